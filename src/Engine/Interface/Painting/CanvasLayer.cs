using System.Numerics;
using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>The part of a canvas between two nested canvases, cached as an image of its own.</summary>
public sealed class CanvasLayer
{
    internal CanvasLayer(Canvas canvas, int part) => (Canvas, Part) = (canvas, part);

    public Canvas Canvas { get; }
    internal int Part { get; }

    /// <summary>From the canvas' units, y down, to pixels from the top left.</summary>
    public SKMatrix ToPixels { get; internal set; }
    /// <summary>The bounds of everything on it, in canvas units.</summary>
    public SKRect Bounds { get; internal set; }
    /// <summary>The pixels left visible by masks around the canvas.</summary>
    public SKRect Clip { get; internal set; }
    public float Alpha { get; internal set; }
    internal float Blur { get; set; }
    /// <summary>The area that has changed since <see cref="TakeDamage"/>, in canvas units.</summary>
    public SKRect Damage { get; internal set; }

    /// <summary>
    /// From the canvas' units to an image of it. Upright canvases are painted exactly as displayed, rotated ones upright. One that is
    /// opening from almost nothing is painted at its full size, since an image a few pixels wide would be stretched over the whole canvas
    /// while it grows.
    /// </summary>
    public SKMatrix ToImage(bool isMoving)
    {
        var matrix = ToPixels;
        float full = Canvas.PixelsPerUnit,
            least = Math.Min(new Vector2(matrix.ScaleX, matrix.SkewY).Length(), new Vector2(matrix.SkewX, matrix.ScaleY).Length());
        if (isMoving && least < full * 0.5f) return SKMatrix.CreateScale(full, full);
        if (matrix is { SkewX: 0, SkewY: 0, ScaleX: > 0, ScaleY: > 0 }) return matrix;
        float scale = ScaleOf(matrix);
        return SKMatrix.CreateScale(scale, scale);
    }

    public static float ScaleOf(SKMatrix matrix) => MathF.Sqrt(MathF.Abs(matrix.ScaleX * matrix.ScaleY - matrix.SkewX * matrix.SkewY));

    /// <summary>Returns the changed area and clears it.</summary>
    public SKRect TakeDamage()
    {
        var damage = Damage;
        Damage = default;
        return damage;
    }

    internal void Hurt(SKRect region) => Damage = Damage.IsEmpty ? region : region.IsEmpty ? Damage : SKRect.Union(Damage, region);

    /// <summary>Paints the layer, or the part of it inside the target's clip, in canvas units.</summary>
    public void Paint(SKCanvas target)
    {
        int saved = target.Save();
        CanvasPainter.Soften(target, Blur);
        CanvasPainter.PaintPart(target, Canvas, Part);
        target.RestoreToCount(saved);
    }
}
