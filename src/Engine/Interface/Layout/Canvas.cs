using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.View;

namespace Vantrel.Engine.Interface;

/// <summary>
/// A UI layer over the screen, 1920 x 1080 units or slightly more unless it says otherwise. It is cached until something on it changes, so
/// anything that moves constantly should get its own canvas, which can be nested in another.
/// </summary>
public class Canvas : RectTransform
{
    public static readonly Vector2 Reference = new(1920, 1080);

    /// <summary>How much larger everything must become before a canvas changes its shape.</summary>
    private const float WorthIt = 1.2f;

    private bool _enabled = true, _unsettled = true, _isSettling;
    private Vector2 _screen;
    private float? _match, _planeDistance;
    private float _leastWidth = Reference.X;
    private Vector2? _tall;
    private CanvasMode _mode;
    private Ref<Camera> _camera;
    private float _blur, _pixelsPerUnit = 1;
    private CanvasLayers? _layers;
    private bool _allChanged = true;

    public Canvas(string name = "") : base(name) => Add(new CanvasPresence());

    /// <summary>Shows or hides the canvas; the object and its components keep running.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            if (value) Appear();
            MarkChanged();
        }
    }

    /// <summary>The frame in which it was last shown.</summary>
    internal int ShownAt { get; private set; }

    internal void Appear() => ShownAt = Host.CurrentOrNone?.Clock.Frame ?? 0;

    /// <summary>Whether it reacts to pointers.</summary>
    public bool TakesPointer { get; set; } = true;
    /// <summary>Whether arrow keys move between its buttons. Turn this off where they control something else.</summary>
    public bool TakesKeys { get; set; } = true;
    /// <summary>A bar next to the actual page: the arrow keys reach it but don't start there.</summary>
    public bool IsBar { get; init; }
    /// <summary>Canvases with higher values are drawn on top. Only applies to root canvases.</summary>
    public int SortingOrder { get; set; }

    public CanvasMode Mode { get => _mode; set { _mode = value; Relayout(); } }
    /// <summary>The camera that a <see cref="CanvasMode.Camera"/> canvas is placed in front of, or through which a canvas in the world is touched.</summary>
    public Camera? Camera { get => _camera.Value; set { _camera.Value = value; Relayout(); } }
    /// <summary>Distance from its camera; if null, the distance at which <see cref="UnitsPerWorldUnit"/> applies.</summary>
    public float? PlaneDistance { get => _planeDistance; set { _planeDistance = value; Relayout(); } }
    public const float UnitsPerWorldUnit = 108;

    /// <summary>Blurs the canvas and everything on it, for example behind a window; in units.</summary>
    public float Blur { get => _blur; set { if (_blur != value) { _blur = value; MarkChanged(); } } }

    /// <summary>0 fits the reference size to the window's width, 1 to its height, and values in between mix the two; null always shows all of it.</summary>
    public float? Match { get => _match; set { _match = value; Relayout(); } }

    /// <summary>The width that fits into any window, in units. If a canvas needs less than the reference, all of it is larger in narrow windows.</summary>
    public float LeastWidth { get => _leastWidth; set { _leastWidth = value; Relayout(); } }

    /// <summary>The size that fits into tall windows instead, for layouts that adapt to them, so that everything on them is larger.</summary>
    public Vector2? TallReference { get => _tall; set { _tall = value; Relayout(); } }

    public bool IsRoot => (Parent as RectTransform)?.Canvas == null;
    public float PixelsPerUnit => Root._pixelsPerUnit;

    /// <summary>The outermost canvas.</summary>
    public Canvas Root
    {
        get
        {
            var root = this;
            while ((root.Parent as RectTransform)?.Canvas is { } outer) root = outer;
            return root;
        }
    }

    /// <summary>From the units of a root canvas, y down, to pixels from the top left.</summary>
    internal SKMatrix OnScreen => new(_pixelsPerUnit, 0, _screen.X / 2, 0, _pixelsPerUnit, _screen.Y / 2, 0, 0, 1);

    /// <summary>A screen position, in pixels from the bottom left, in the coordinates of an element of this canvas. NaN if it can't be seen.</summary>
    public Vector2 FromScreen(Vector2 place, RectTransform element)
    {
        var root = Root;
        var inside = root._mode == CanvasMode.World ? root.Touch(place) : (place - root._screen / 2) / root._pixelsPerUnit;
        if (root == element) return inside;
        var local = element.ToLocal(root.ToWorld(new(inside, 0)));
        return new(local.X, local.Y);
    }

    /// <summary>The screen position, in pixels from the bottom left, of a point of an element, measured from its pivot.</summary>
    public Vector2 ToScreen(Vector2 point, RectTransform element)
    {
        var root = Root;
        var world = element.ToWorld(new(point, 0));
        if (root._mode == CanvasMode.World && root.Camera is { } camera)
        {
            var seen = camera.WorldToScreen(world);
            return new(seen.X, seen.Y);
        }
        var local = root.ToLocal(world);
        return new Vector2(local.X, local.Y) * root._pixelsPerUnit + root._screen / 2;
    }

    /// <summary>Where the line of sight through a screen position meets a canvas in the world.</summary>
    private Vector2 Touch(Vector2 place)
    {
        if (Camera is not { } camera) return new(float.NaN);
        var (from, way) = camera.ScreenToRay(place);
        Vector3 start = ToLocal(from), end = ToLocal(from + way);
        float share = start.Z / (start.Z - end.Z);
        var met = Vector3.Lerp(start, end, share);
        return share > 0 ? new(met.X, met.Y) : new(float.NaN);
    }

    /// <summary>The visible layers of this canvas and of those nested in it, from back to front.</summary>
    public IReadOnlyList<CanvasLayer> Layers => (_layers ??= new(this)).Update();

    /// <summary>Incremented with each change on this canvas or those nested in it.</summary>
    internal int Stamp { get; private set; }

    internal void MarkChanged()
    {
        Stamp++;
        for (var at = Parent; at != null; at = at.Parent)
        {
            if (at is Canvas outer) outer.Stamp++;
        }
    }

    internal void MarkAllChanged()
    {
        _allChanged = true;
        MarkChanged();
    }

    internal bool TakeFullDamage()
    {
        bool all = _allChanged;
        _allChanged = false;
        return all;
    }

    internal void MarkUnsettled() => _unsettled = true;

    /// <summary>Moving, rotating or fading a canvas repaints nothing.</summary>
    private protected override void Change(Change change)
    {
        if (change == Interface.Change.Own) base.Change(change);
        else MarkChanged();
    }

    /// <summary>Lays out everything on the canvas, if needed.</summary>
    internal void LayOut()
    {
        if (!IsRoot)
        {
            ((RectTransform)Parent!).Canvas!.LayOut();
            return;
        }
        var screen = Host.CurrentOrNone?.Screen.Size ?? Reference;
        if (_mode == CanvasMode.Camera) StandBeforeCamera();
        if (_isSettling || (!_unsettled && screen == _screen)) return;
        _isSettling = true;
        try { Settle(screen); }
        finally { _isSettling = false; }
    }

    private void Settle(Vector2 screen)
    {
        _screen = screen;
        _pixelsPerUnit = _mode == CanvasMode.World ? 1 : ScaleFor(screen);
        if (_mode == CanvasMode.Overlay && Scale.X != _pixelsPerUnit) Scale = new(_pixelsPerUnit);
        // One layout pass may trigger another, for example when a scroll view's content has shrunk; the limit prevents endless loops.
        for (int round = 0; round < 5 && (_unsettled || round == 0); round++)
        {
            _unsettled = false;
            if (_mode == CanvasMode.World) SetPlace(Wanted(), new(Position.X, Position.Y));
            else SetPlace(screen / _pixelsPerUnit, _mode == CanvasMode.Overlay ? screen / 2 : new(Position.X, Position.Y));
        }
        if (_mode == CanvasMode.Camera) StandBeforeCamera();
        MarkChanged();
    }

    /// <summary>Fills the view of its camera exactly.</summary>
    private void StandBeforeCamera()
    {
        if (Camera is not { } camera || _screen == default) return;
        float halfHeight = camera.HalfHeight, units = _screen.Y / _pixelsPerUnit;
        float distance = _planeDistance ?? units / UnitsPerWorldUnit / 2 / halfHeight;
        var scale = new Vector3(halfHeight * distance * 2 / units);
        var place = camera.Eye + camera.Object.Forward * distance;
        if (WorldPosition == place && WorldRotation == camera.Object.WorldRotation && Scale == scale) return;
        Scale = scale;
        WorldRotation = camera.Object.WorldRotation;
        WorldPosition = place;
    }

    private float ScaleFor(Vector2 screen)
    {
        var fit = screen / Reference;
        if (_match is not { } match)
        {
            float wide = Math.Min(screen.X / _leastWidth, fit.Y), tall = _tall is { } size ? Math.Min(screen.X / size.X, screen.Y / size.Y) : 0;
            return tall > wide * WorthIt ? tall : wide;
        }
        return MathF.Pow(2, float.Lerp(MathF.Log2(fit.X), MathF.Log2(fit.Y), match));
    }
}
