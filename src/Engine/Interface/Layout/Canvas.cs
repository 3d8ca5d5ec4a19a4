using System.Numerics;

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
    private float? _match;
    private float _blur;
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

    /// <summary>Softens the canvas with all that stands on it, as behind a window; in units.</summary>
    public float Blur { get => _blur; set { if (_blur != value) { _blur = value; MarkChanged(); } } }

    /// <summary>0 fits the reference size to the window's width, 1 to its height, between them both; none always shows all of it.</summary>
    public float? Match { get => _match; set { _match = value; Relayout(); } }

    public bool IsRoot => (Parent as RectTransform)?.Canvas == null;
    /// <summary>Pixels of a unit.</summary>
    public float PixelsPerUnit => IsRoot ? Scale.X : ((RectTransform)Parent!).Canvas!.PixelsPerUnit;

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
        if (_isSettling || (!_unsettled && screen == _screen)) return;
        _isSettling = true;
        _screen = screen;
        float scale = ScaleFor(screen);
        if (Scale.X != scale) Scale = new(scale);
        // A layout may ask for another one, as when a scroll view finds its content shorter; more than a few would never end.
        for (int round = 0; _unsettled && round < 4; round++)
        {
            _unsettled = false;
            SetPlace(screen / scale, screen / 2);
        }
        SetPlace(screen / scale, screen / 2);
        _isSettling = false;
    }

    private float ScaleFor(Vector2 screen)
    {
        var fit = screen / Reference;
        if (_match is not { } match) return Math.Min(fit.X, fit.Y);
        return MathF.Pow(2, float.Lerp(MathF.Log2(fit.X), MathF.Log2(fit.Y), match));
    }
}
