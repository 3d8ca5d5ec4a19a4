using System.Numerics;
using Raylib_cs;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Window;

/// <summary>The cached texture of a canvas layer.</summary>
internal sealed class LayerTexture(CanvasLayer layer, Func<int, int, PaintSurface> makeSurface) : IDisposable
{
    /// <summary>The maximum texture size that graphics cards can be expected to support.</summary>
    private const int Largest = 8192;

    private PaintSurface? _surface;
    private SKRectI _region;
    private SKMatrix _painted, _last;
    private bool _isMoving;

    /// <summary>The last frame in which the layer was part of the window.</summary>
    public int SeenIn { get; set; }

    /// <summary>Whether it has never been painted.</summary>
    public bool IsNew => _surface == null;

    /// <summary>Whether everything on the layer is gone or outside the window; its last image must not be shown any more.</summary>
    private bool IsNothing => _surface == null || layer.Alpha <= 0 || layer.Bounds.IsEmpty || _region.IsEmpty;

    public bool NeedsPaint()
    {
        _isMoving = layer.ToPixels != _last;
        _last = layer.ToPixels;
        if (_surface == null) return !RegionFor(layer.ToImage(_isMoving)).IsEmpty;
        // A canvas that is being scaled or rotated is drawn from its old texture until it stands still.
        bool isSharp = CanvasLayer.ScaleOf(_painted) is var scale && MathF.Abs(scale - CanvasLayer.ScaleOf(layer.ToPixels)) < 0.002f * scale;
        if (!isSharp && !_isMoving) return true;
        return !layer.Damage.IsEmpty || !_region.Contains(RegionFor(_painted));
    }

    public void Paint()
    {
        var matrix = layer.ToImage(_isMoving);
        var region = RegionFor(matrix);
        var damage = layer.TakeDamage();
        if (region.IsEmpty)
        {
            _region = default;
            return;
        }
        if (_surface == null || matrix != _painted || !_region.Contains(region))
        {
            (_painted, _region) = (matrix, region);
            damage = layer.Bounds;
            if (_surface?.Width != region.Width || _surface.Height != region.Height)
            {
                _surface?.Dispose();
                _surface = makeSurface(region.Width, region.Height);
            }
        }
        var hurt = matrix.MapRect(damage);
        hurt.Offset(-_region.Left, -_region.Top);
        _surface.Paint(new((int)MathF.Floor(hurt.Left) - 1, (int)MathF.Floor(hurt.Top) - 1,
            (int)MathF.Ceiling(hurt.Right) + 1, (int)MathF.Ceiling(hurt.Bottom) + 1), canvas =>
        {
            canvas.Translate(-_region.Left, -_region.Top);
            canvas.Concat(matrix);
            layer.Paint(canvas);
        });
    }

    /// <summary>Draws the texture where its canvas is now.</summary>
    public void Draw(Engine.Screen screen)
    {
        if (IsNothing || layer.Clip.IsEmpty) return;
        if (!_painted.TryInvert(out var back)) return;
        var toPixels = layer.ToPixels.PreConcat(back);
        if (toPixels is { ScaleX: 1, ScaleY: 1, SkewX: 0, SkewY: 0 })
        {
            // Aligning it to whole pixels keeps text sharp.
            toPixels.TransX = MathF.Round(toPixels.TransX);
            toPixels.TransY = MathF.Round(toPixels.TransY);
        }
        bool isCut = layer.Clip.Left > 0 || layer.Clip.Top > 0 || layer.Clip.Right < screen.Size.X || layer.Clip.Bottom < screen.Size.Y;
        float unit = 1 / screen.Density;
        if (isCut)
        {
            var clip = layer.Clip;
            Raylib.BeginScissorMode((int)(clip.Left * unit), (int)(clip.Top * unit), (int)MathF.Ceiling(clip.Width * unit),
                (int)MathF.Ceiling(clip.Height * unit));
        }
        Quad(corner => toPixels.MapPoint(corner) is var at ? new(at.X * unit, at.Y * unit, 0) : default);
        if (isCut) Raylib.EndScissorMode();
    }

    /// <summary>Draws the texture on its canvas in the world.</summary>
    public void DrawInScene()
    {
        if (IsNothing || !_painted.TryInvert(out var back)) return;
        Quad(corner => back.MapPoint(corner) is var at ? layer.Canvas.ToWorld(new(at.X, -at.Y, 0)) : default);
    }

    private void Quad(Func<SKPoint, Vector3> place)
    {
        byte fade = (byte)(layer.Alpha * 255);
        Rlgl.CheckRenderBatchLimit(4);
        Rlgl.SetTexture(_surface!.Texture);
        Rlgl.Begin(DrawMode.Quads);
        Rlgl.Color4ub(fade, fade, fade, fade);
        Corner(0, 0, _region.Left, _region.Top);
        Corner(0, 1, _region.Left, _region.Bottom);
        Corner(1, 1, _region.Right, _region.Bottom);
        Corner(1, 0, _region.Right, _region.Top);
        Rlgl.End();
        Rlgl.SetTexture(0);

        void Corner(float u, float v, float x, float y)
        {
            var at = place(new(x, y));
            Rlgl.TexCoord2f(u, v);
            Rlgl.Vertex3f(at.X, at.Y, at.Z);
        }
    }

    /// <summary>The pixels that the layer needs: all of it, but not much more than the window shows.</summary>
    private SKRectI RegionFor(SKMatrix matrix)
    {
        var bounds = layer.Bounds;
        if (layer.ToPixels.TryInvert(out var back))
        {
            var seen = back.MapRect(layer.Clip);
            bounds = SKRect.Intersect(bounds, seen);
        }
        if (bounds.Width <= 0 || bounds.Height <= 0) return default;
        var pixels = matrix.MapRect(bounds);
        return new((int)MathF.Floor(pixels.Left), (int)MathF.Floor(pixels.Top), Math.Min((int)MathF.Ceiling(pixels.Right), (int)pixels.Left + Largest),
            Math.Min((int)MathF.Ceiling(pixels.Bottom), (int)pixels.Top + Largest));
    }

    public void Dispose()
    {
        _surface?.Dispose();
        _surface = null;
    }
}
