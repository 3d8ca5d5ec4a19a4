using System.Numerics;

namespace Vantrel.Engine.Interface;

/// <summary>The interface of a host: its canvases, its pointers, its keys, and whatever of it is moving.</summary>
public sealed class InterfaceSystem : HostSystem
{
    private readonly List<Canvas> _all = [], _roots = [];
    private List<IMoving> _moving = [], _moved = [];
    private readonly PointerEvents _pointers;
    private bool _rootsKnown;

    public InterfaceSystem()
    {
        _pointers = new(this);
        Keys = new(this);
        // The first text would wait for it, and the painting library looks through all fonts of the machine before.
        Task.Run(static () => FontFamily.Inter);
    }

    internal KeyWalk Keys { get; }

    public IClipboard Clipboard { get; set; } = new OwnClipboard();

    /// <summary>The canvases that stand in no other, from the back to the front.</summary>
    public IReadOnlyList<Canvas> Canvases
    {
        get
        {
            if (_rootsKnown && IsSorted()) return _roots;
            _rootsKnown = true;
            _roots.Clear();
            foreach (var canvas in _all)
            {
                if (canvas.IsRoot) _roots.Add(canvas);
            }
            // Equals keep the order in which they came.
            for (int i = 1; i < _roots.Count; i++)
            {
                for (int k = i; k > 0 && IsOver(_roots[k - 1], _roots[k]); k--) (_roots[k - 1], _roots[k]) = (_roots[k], _roots[k - 1]);
            }
            return _roots;
        }
    }

    /// <summary>Whether a finger, or the mouse, is over something that catches it. True already in the frame of the press.</summary>
    public bool IsPointerOver(int finger = 0) => _pointers.IsOver(finger);

    public RectTransform? ElementAt(Vector2 screen) => HitTest.At(Canvases, screen);

    /// <summary>The player's language has changed: every <see cref="Text"/> is read anew, also on hidden screens.</summary>
    public void ReadTextsAgain()
    {
        var elements = new List<RectTransform>();
        Find.All(elements, inactive: true);
        foreach (var element in elements) element.ReadAgain();
    }

    internal void Join(Canvas canvas)
    {
        _all.Add(canvas);
        _rootsKnown = false;
    }

    internal void Leave(Canvas canvas)
    {
        _all.Remove(canvas);
        _rootsKnown = false;
    }

    /// <summary>Lets something move in each frame until it stands still.</summary>
    internal void Move(IMoving moving)
    {
        if (!_moving.Contains(moving)) _moving.Add(moving);
    }

    protected internal override void OnInput()
    {
        LayOut();
        _pointers.Read(Host.Current.Input);
        Keys.Read(Host.Current.Input);
    }

    protected internal override void OnAnimate()
    {
        // Whoever moves may set others going, also those that have just come to rest.
        (_moving, _moved) = (_moved, _moving);
        foreach (var moving in _moved)
        {
            if (moving is not LiveObject { IsDestroyed: true } && moving.Move(Time.UnscaledDelta)) Move(moving);
        }
        _moved.Clear();
    }

    protected internal override void OnLayout() => LayOut();

    protected internal override void OnFrameEnd() => LayOut();

    private void LayOut()
    {
        var canvases = Canvases;
        for (int i = 0; i < canvases.Count; i++) canvases[i].LayOut();
    }

    private static bool IsOver(Canvas canvas, Canvas other)
    {
        bool first = canvas.Mode == CanvasMode.Overlay, second = other.Mode == CanvasMode.Overlay;
        return first != second ? first : canvas.SortingOrder > other.SortingOrder;
    }

    private bool IsSorted()
    {
        for (int i = 1; i < _roots.Count; i++)
        {
            if (IsOver(_roots[i - 1], _roots[i])) return false;
        }
        return true;
    }
}
