using System.Diagnostics;
using Raylib_cs;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Window;

/// <summary>Draws the canvases of a host. Each layer keeps its picture on the graphics card until something on it changes.</summary>
internal sealed class InterfaceDrawer : IDrawer
{
    private const int FramesKept = 30;

    private readonly GRContext? _card;
    private readonly Dictionary<CanvasLayer, LayerPicture> _pictures = [];
    private readonly List<CanvasLayer> _leaving = [];
    private int _frame, _painted;
    private double _longestPainting;

    public InterfaceDrawer()
    {
        if (GlState.IsSoftware) return;
        GlState.Settle();
        using var functions = GRGlInterface.Create();
        _card = GRContext.CreateGl(functions);
        GlState.Restore();
    }

    private Sheet MakeSheet(int width, int height) => _card == null ? new ProcessorSheet(width, height) : new CardSheet(_card, width, height);

    /// <summary>Paints all changed pictures in one go, since changing between painting and drawing costs.</summary>
    public void Prepare(Host host)
    {
        long began = Stopwatch.GetTimestamp();
        _frame++;
        _painted = 0;
        foreach (var canvas in host.System<InterfaceSystem>().Canvases)
        {
            foreach (var layer in canvas.Layers)
            {
                if (layer.Bounds.IsEmpty) continue;
                if (!_pictures.TryGetValue(layer, out var picture)) _pictures[layer] = picture = new(layer, MakeSheet);
                picture.SeenIn = _frame;
                if (!picture.NeedsPaint()) continue;
                if (_painted++ == 0) BeginPainting();
                picture.Paint();
            }
        }
        if (_painted > 0)
        {
            EndPainting();
            _longestPainting = Math.Max(_longestPainting, Stopwatch.GetElapsedTime(began).TotalMilliseconds);
        }
        FreeHidden();
    }

    public void Draw(Host host)
    {
        foreach (var canvas in host.System<InterfaceSystem>().Canvases) Draw(canvas, host.Screen);
    }

    /// <summary>Draws a canvas with those on it into the frame that is being drawn.</summary>
    public void Draw(Canvas canvas, Engine.Screen screen)
    {
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
        foreach (var layer in canvas.Layers)
        {
            if (_pictures.TryGetValue(layer, out var picture)) picture.Draw(screen);
        }
        Raylib.EndBlendMode();
    }

    public void Tell(IDictionary<string, object> figures)
    {
        figures["interfaceLayers"] = _pictures.Count;
        figures["interfacePaintMsMost"] = Math.Round(_longestPainting, 1);
    }

    private void BeginPainting()
    {
        GlState.Settle();
        _card?.ResetContext();
    }

    private void EndPainting()
    {
        _card?.Flush();
        GlState.Restore();
    }

    private void FreeHidden()
    {
        foreach (var (layer, picture) in _pictures)
        {
            if (_frame - picture.SeenIn > FramesKept) _leaving.Add(layer);
        }
        if (_leaving.Count == 0) return;
        BeginPainting();
        foreach (var layer in _leaving)
        {
            _pictures[layer].Dispose();
            _pictures.Remove(layer);
        }
        _leaving.Clear();
        EndPainting();
    }

    public void Dispose()
    {
        foreach (var picture in _pictures.Values) picture.Dispose();
        _pictures.Clear();
        _card?.Dispose();
    }
}
