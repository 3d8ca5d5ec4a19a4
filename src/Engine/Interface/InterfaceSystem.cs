using System.Numerics;

namespace Vantrel.Engine.Interface;

/// <summary>The UI of a host: its canvases, pointers, keyboard navigation and running animations.</summary>
public sealed class InterfaceSystem : HostSystem
{
    private readonly List<Canvas> _all = [], _roots = [];
    private List<IMoving> _moving = [], _moved = [];
    private readonly PointerEvents _pointers;
    private readonly List<Label> _labels = [];
    private bool _rootsKnown;
    private InputDevice _device;

    public InterfaceSystem()
    {
        _pointers = new(this);
        Keys = new(this);
        // Loaded in advance: otherwise the first text would have to wait while the painting library scans all system fonts.
        Task.Run(static () => FontFamily.Inter);
    }

    internal KeyWalk Keys { get; }

    /// <summary>The control that Enter presses, if the player is using keys.</summary>
    public Control? Focus => Host.Current.Input.ByKeys ? Keys.Focus : null;

    /// <summary>The text field in which the player is writing, if any.</summary>
    public TextField? Writing => Keys.Taker as TextField;

    /// <summary>Whether a gamepad's start button presses what Enter would. In a match, it pauses.</summary>
    public bool StartConfirms { get; set; }

    public IClipboard Clipboard { get; set; } = new OwnClipboard();

    /// <summary>The root canvases, from back to front.</summary>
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
            // Canvases with the same order stay in order of creation.
            for (int i = 1; i < _roots.Count; i++)
            {
                for (int k = i; k > 0 && IsOver(_roots[k - 1], _roots[k]); k--) (_roots[k - 1], _roots[k]) = (_roots[k], _roots[k - 1]);
            }
            return _roots;
        }
    }

    /// <summary>Whether a finger, or the mouse, is over something that catches it. Already true in the frame of the press.</summary>
    public bool IsPointerOver(int finger = 0) => _pointers.IsOver(finger);

    /// <summary>Whether a press of this frame was only the second of a double click, meant for a page or window that the first one has closed.</summary>
    public bool HasIgnoredPress { get; internal set; }

    /// <summary>Repeats this frame's presses, for elements that only began to take pointers after them.</summary>
    public void PressAgain() => _pointers.PressAgain(Host.Current.Input);

    public RectTransform? ElementAt(Vector2 screen) => HitTest.At(Canvases, screen);

    /// <summary>Call this after changing the language: refreshes every <see cref="Text"/>, including those on hidden screens.</summary>
    public void ReadTextsAgain()
    {
        var elements = new List<RectTransform>();
        Find.All(elements, inactive: true);
        foreach (var element in elements) element.ReadAgain();
    }

    /// <summary>Texts that name keys or gestures follow the device. Only labels whose words have changed are laid out again.</summary>
    public void ReadLabelsAgain()
    {
        _labels.Clear();
        Find.All(_labels, inactive: true);
        foreach (var label in _labels) label.ReadAgain();
        _labels.Clear();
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

    /// <summary>Updates something each frame until it stops moving.</summary>
    internal void Move(IMoving moving)
    {
        if (!_moving.Contains(moving)) _moving.Add(moving);
    }

    protected internal override void OnInput()
    {
        HasIgnoredPress = false;
        LayOut();
        _pointers.Read(Host.Current.Input);
        Keys.Read(Host.Current.Input);
        if (_device == Host.Current.Input.PlayDevice) return;
        _device = Host.Current.Input.PlayDevice;
        ReadLabelsAgain();
    }

    protected internal override void OnAnimate()
    {
        // A moving element may start others, including ones that have just stopped.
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
