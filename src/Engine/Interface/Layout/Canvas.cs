using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.View;

namespace Vantrel.Engine.Interface;

/// <summary>
/// A sheet of the interface over the screen, 1920 x 1080 units or a little more. It keeps its picture until something on it changes, so
/// what moves all the time gets a canvas of its own, which may stand inside another one.
/// </summary>
public class Canvas : RectTransform
{
    public static readonly Vector2 Reference = new(1920, 1080);

    private bool _enabled = true, _unsettled = true, _isSettling;
    private Vector2 _screen;
    private float? _match, _planeDistance;
    private CanvasMode _mode;
    private Ref<Camera> _camera;
    private float _blur, _pixelsPerUnit = 1;
    private CanvasLayers? _layers;
    private bool _allChanged = true;

    public Canvas(string name = "") : base(name) => Add(new CanvasPresence());

    /// <summary>Shows or hides the canvas; the object and its components go on.</summary>
    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            MarkChanged();
        }
    }

    /// <summary>Whether pointers find anything on it.</summary>
    public bool TakesPointer { get; set; } = true;
    /// <summary>Whether arrow keys walk over its buttons. Off where they steer something else.</summary>
    public bool TakesKeys { get; set; } = true;
    /// <summary>Higher lies over lower. Counts among canvases that stand in no other.</summary>
    public int SortingOrder { get; set; }

    public CanvasMode Mode { get => _mode; set { _mode = value; Relayout(); } }
    /// <summary>What a canvas of the mode <see cref="CanvasMode.Camera"/> stands before, and through whose eyes one in the world is touched.</summary>
    public Camera? Camera { get => _camera.Value; set { _camera.Value = value; Relayout(); } }
    /// <summary>How far before its camera it stands; unless given, where <see cref="UnitsPerWorldUnit"/> hold.</summary>
    public float? PlaneDistance { get => _planeDistance; set { _planeDistance = value; Relayout(); } }
    public const float UnitsPerWorldUnit = 108;

    /// <summary>Softens the canvas with all that stands on it, as behind a window; in units.</summary>
    public float Blur { get => _blur; set { if (_blur != value) { _blur = value; MarkChanged(); } } }

    /// <summary>0 fits the reference size to the window's width, 1 to its height, between them both; none always shows all of it.</summary>
    public float? Match { get => _match; set { _match = value; Relayout(); } }

    public bool IsRoot => (Parent as RectTransform)?.Canvas == null;
    /// <summary>Pixels of a unit.</summary>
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

    /// <summary>From the units of a canvas that stands in no other, y down, to pixels from the top left.</summary>
    internal SKMatrix OnScreen => new(_pixelsPerUnit, 0, _screen.X / 2, 0, _pixelsPerUnit, _screen.Y / 2, 0, 0, 1);

    /// <summary>A place on the screen, in pixels from the bottom left, as seen by an element of this canvas. Not a number where it can't be seen.</summary>
    public Vector2 FromScreen(Vector2 place, RectTransform element)
    {
        var root = Root;
        var inside = root._mode == CanvasMode.World ? root.Touch(place) : (place - root._screen / 2) / root._pixelsPerUnit;
        if (root == element) return inside;
        var local = element.ToLocal(root.ToWorld(new(inside, 0)));
        return new(local.X, local.Y);
    }

    /// <summary>Where a point of an element, measured from its pivot, is seen on the screen, in pixels from the bottom left.</summary>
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

    /// <summary>Where the line of sight through a place on the screen meets a canvas in the world.</summary>
    private Vector2 Touch(Vector2 place)
    {
        if (Camera is not { } camera) return new(float.NaN);
        var (from, way) = camera.ScreenToRay(place);
        Vector3 start = ToLocal(from), end = ToLocal(from + way);
        float share = start.Z / (start.Z - end.Z);
        var met = Vector3.Lerp(start, end, share);
        return share > 0 ? new(met.X, met.Y) : new(float.NaN);
    }

    /// <summary>What is seen of it and of the canvases on it, from the back to the front.</summary>
    public IReadOnlyList<CanvasLayer> Layers => (_layers ??= new(this)).Update();

    /// <summary>Grows with each change on this canvas and those on it.</summary>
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

    /// <summary>Moving, turning or fading a canvas paints nothing anew.</summary>
    private protected override void Change(Change change)
    {
        if (change == Interface.Change.Own) base.Change(change);
        else MarkChanged();
    }

    /// <summary>Gives everything on the canvas its place, if that is not done.</summary>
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
        // A layout may ask for another one, as when a scroll view finds its content shorter; more than a few would never end.
        for (int round = 0; round < 5 && (_unsettled || round == 0); round++)
        {
            _unsettled = false;
            if (_mode == CanvasMode.World) SetPlace(Wanted(), new(Position.X, Position.Y));
            else SetPlace(screen / _pixelsPerUnit, _mode == CanvasMode.Overlay ? screen / 2 : new(Position.X, Position.Y));
        }
        if (_mode == CanvasMode.Camera) StandBeforeCamera();
        MarkChanged();
    }

    /// <summary>Fills the picture of its camera exactly.</summary>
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
        if (_match is not { } match) return Math.Min(fit.X, fit.Y);
        return MathF.Pow(2, float.Lerp(MathF.Log2(fit.X), MathF.Log2(fit.Y), match));
    }
}
