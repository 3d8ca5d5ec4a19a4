/*
 * Paints canvas layers into cached textures and draws these over the window or inside a scene.
 * Prepare comes first in a frame, because the drawing methods only look up textures and skip
 * layers that have none. Overlay canvases go through Draw; for the others, BeginScene sorts a list
 * that DrawBeyond empties from far to near. Prepare does its painting and freeing between
 * BeginPainting and EndPainting, which hand the shared OpenGL state to SkiaSharp and back.
 */
using System.Diagnostics;
using System.Numerics;
using Raylib_cs;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>Draws the canvases of a host. Each layer is cached as a texture until something on it changes.</summary>
internal sealed class InterfaceDrawer : IDrawer, ISceneCanvases
{
    /// <summary>
    /// A layer last seen in frame 10 is freed in frame 41, the first where the difference exceeds
    /// 30.
    /// </summary>
    private const int FramesKept = 30;
    /// <summary>In milliseconds. New layers that would take longer are painted in the next frames, but at least one in each.</summary>
    private const double PaintingTime = 10;

    private readonly GRContext? _gpu;
    private readonly bool _isComplete;
    private readonly DesktopClipboard _clipboard = new();
    private readonly Dictionary<CanvasLayer, LayerTexture> _layers = [];
    private readonly List<CanvasLayer> _leaving = [];
    private readonly List<(Canvas Canvas, float Distance)> _standing = [];
    private int _frame, _painted;
    private double _longestPainting;

    /// <param name="isComplete">Every frame shows everything, however long that takes.</param>
    public InterfaceDrawer(bool isComplete = false)
    {
        _isComplete = isComplete;
        // Without a graphics card _gpu stays null, which makes MakeSurface choose the processor
        // and turns the context calls below into no-ops.
        if (GlState.IsSoftware) return;
        GlState.Settle();
        using var functions = GRGlInterface.Create();
        _gpu = GRContext.CreateGl(functions);
        GlState.Restore();
    }

    private PaintSurface MakeSurface(int width, int height) => _gpu == null ? new CpuSurface(width, height) : new GpuSurface(_gpu, width, height);

    /// <summary>Paints all changed layers together, since switching between painting and drawing is expensive.</summary>
    public void Prepare(Host host)
    {
        host.System<InterfaceSystem>().Clipboard = _clipboard;
        long began = Stopwatch.GetTimestamp();
        _frame++;
        _painted = 0;
        var canvases = host.System<InterfaceSystem>().Canvases;
        int cover = Cover(canvases), begun = 0;
        for (int i = 0; i < canvases.Count; i++)
        {
            // With four canvases and a cover at 2, the order is 2, 3, 0, 1. This affects painting
            // only; Draw keeps the order of the list.
            foreach (var layer in canvases[(cover + i) % canvases.Count].Layers)
            {
                if (layer.Bounds.IsEmpty) continue;
                if (!_layers.TryGetValue(layer, out var texture)) _layers[layer] = texture = new(layer, MakeSurface);
                // Marked even if painting is postponed below, so that a waiting layer isn't freed
                // as hidden.
                texture.SeenIn = _frame;
                // NeedsPaint also notes whether the layer has moved since the last call, so it has
                // to run before the time limit can skip the layer.
                if (!texture.NeedsPaint()) continue;
                // Only new layers count and wait. If the first takes 12 ms, the second is skipped,
                // stays new and is tried again in the next frame. Layers that already have an
                // image are repainted regardless of the time.
                if (texture.IsNew && !_isComplete && begun++ > 0 && Stopwatch.GetElapsedTime(began).TotalMilliseconds > PaintingTime) continue;
                // The switch to painting is made at the first layer that needs it, so a frame
                // without changes doesn't pay for it.
                if (_painted++ == 0) BeginPainting();
                texture.Paint();
            }
        }
        if (_painted > 0)
        {
            EndPainting();
            _longestPainting = Math.Max(_longestPainting, Stopwatch.GetElapsedTime(began).TotalMilliseconds);
        }
        FreeHidden();
    }

    /// <summary>A canvas that covers everything else is painted first, so that no scene is visible before its curtain.</summary>
    private static int Cover(IReadOnlyList<Canvas> canvases)
    {
        // Searched from the end, since later canvases are drawn on top. Index 0 needs no check, as
        // it is the result anyway.
        for (int i = canvases.Count - 1; i > 0; i--)
        {
            if (canvases[i] is { CatchesPointer: true, Mode: CanvasMode.Overlay, Enabled: true }) return i;
        }
        return 0;
    }

    public void Draw(Host host)
    {
        // The textures hold colours already multiplied by their alpha; ordinary blending would
        // multiply them twice and darken soft edges.
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
        PixelCounter.Begin();
        foreach (var canvas in host.System<InterfaceSystem>().Canvases)
        {
            if (canvas.Mode != CanvasMode.Overlay) continue;
            foreach (var layer in canvas.Layers)
            {
                if (_layers.TryGetValue(layer, out var texture)) texture.Draw(host.Screen);
            }
        }
        Raylib.EndBlendMode();
        PixelCounter.End("interface");
    }

    // ---- Canvases in the scene -------------------------------------------------------------------------------------

    public void BeginScene(Host host, Camera camera)
    {
        _standing.Clear();
        foreach (var canvas in host.System<InterfaceSystem>().Canvases)
        {
            // The distance is measured along the view direction, not straight from the eye to the
            // canvas.
            if (canvas.Mode != CanvasMode.Overlay) _standing.Add((canvas, Vector3.Dot(canvas.WorldPosition - camera.Eye, camera.Object.Forward)));
        }
        // The closest comes first, since they are taken from the end.
        _standing.Sort(static (a, b) => a.Distance != b.Distance ? a.Distance.CompareTo(b.Distance) : b.Canvas.SortingOrder.CompareTo(a.Canvas.SortingOrder));
    }

    /// <summary>
    /// Draws the canvases at this distance or farther and removes them. With 2, 5 and 9 waiting, a
    /// call with 5 draws 9, then 5, and leaves 2 for a later call with a smaller distance.
    /// </summary>
    public void DrawBeyond(Camera camera, float distance)
    {
        if (_standing.Count == 0 || _standing[^1].Distance < distance) return;
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        // Canvases can be seen from behind too.
        Rlgl.DisableBackfaceCulling();
        var (projection, view) = (Rlgl.GetMatrixProjection(), Rlgl.GetMatrixModelview());
        // The corners arrive in world coordinates, so the whole camera goes into the projection
        // and the model view stays neutral.
        Rlgl.SetMatrixProjection(Matrix4x4.Transpose(camera.ViewProjection));
        Rlgl.SetMatrixModelView(Matrix4x4.Identity);
        for (; _standing.Count > 0 && _standing[^1].Distance >= distance; _standing.RemoveAt(_standing.Count - 1))
        {
            foreach (var layer in _standing[^1].Canvas.Layers)
            {
                if (_layers.TryGetValue(layer, out var texture)) texture.DrawInScene();
            }
        }
        // Corners are only collected until now; they must be drawn before the old matrices return,
        // or they would land in the wrong place.
        Rlgl.DrawRenderBatchActive();
        Rlgl.SetMatrixProjection(projection);
        Rlgl.SetMatrixModelView(view);
        Rlgl.EnableBackfaceCulling();
    }

    public void AddStatistics(IDictionary<string, object> figures)
    {
        figures["interfaceLayers"] = _layers.Count;
        figures["interfacePaintMsMost"] = Math.Round(_longestPainting, 1);
    }

    private void BeginPainting()
    {
        // Pending shapes are drawn first, while the window library's state is still in force; only
        // then is SkiaSharp told to forget what it remembers.
        GlState.Settle();
        _gpu?.ResetContext();
    }

    private void EndPainting()
    {
        // SkiaSharp's waiting work has to be submitted before the restore, since it changes the
        // state again.
        _gpu?.Flush();
        GlState.Restore();
    }

    private void FreeHidden()
    {
        // Gathered first, so that the state is switched once for all of them, and not at all if
        // none leaves.
        foreach (var (layer, texture) in _layers)
        {
            if (_frame - texture.SeenIn > FramesKept || layer.Canvas.IsDestroyed) _leaving.Add(layer);
        }
        if (_leaving.Count == 0) return;
        BeginPainting();
        foreach (var layer in _leaving)
        {
            _layers[layer].Dispose();
            _layers.Remove(layer);
        }
        _leaving.Clear();
        EndPainting();
    }

    public void Dispose()
    {
        // Surfaces on the graphics card depend on the context, so it is disposed of last.
        foreach (var texture in _layers.Values) texture.Dispose();
        _layers.Clear();
        _gpu?.Dispose();
    }
}
