using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;

namespace Vantrel.Engine;

/// <summary>
/// The player's input, frame by frame. Devices and scripts report at any time; each
/// press belongs to exactly one frame, and even an immediate release doesn't lose it.
/// </summary>
public sealed class InputState
{
    private static readonly int s_keys = Enum.GetValues<Key>().Length;

    private readonly Queue<InputEvent> _events = new();
    private readonly bool[] _down = new bool[s_keys];
    private readonly int[] _changed = new int[s_keys];
    private readonly float[] _sticks = new float[Enum.GetValues<PadAxis>().Length];
    private readonly List<Touch> _touches = [];
    private readonly StringBuilder _typed = new();
    private readonly Func<Key, bool> _isDown, _isPressed, _isReleased;
    private int _frame;
    private InputDevice _playedBefore;

    public InputState()
    {
        _isDown = IsDown;
        _isPressed = IsPressed;
        _isReleased = IsReleased;
        Map.Axis("Horizontal", [Key.Left, Key.A, Key.PadLeft], [Key.Right, Key.D, Key.PadRight], PadAxis.LeftX);
        Map.Axis("Vertical", [Key.Down, Key.S, Key.PadDown], [Key.Up, Key.W, Key.PadUp], PadAxis.LeftY);
    }

    public InputMap Map { get; } = new();

    public Vector2 Mouse { get; private set; }
    public float Wheel { get; private set; }
    /// <summary>The characters typed in this frame.</summary>
    public string Typed { get; private set; } = "";
    public ReadOnlySpan<Touch> Touches => CollectionsMarshal.AsSpan(_touches);
    public bool AnyPressed { get; private set; }
    /// <summary>The device the player used last.</summary>
    public InputDevice Device { get; private set; }
    /// <summary>The device used to play. Escape doesn't count, because mouse players press it too, nor do clicks on buttons and windows.</summary>
    public InputDevice PlayDevice { get; private set; }
    /// <summary>The player last used keys or a gamepad rather than mouse or finger.</summary>
    public bool ByKeys => Device is InputDevice.Keyboard or InputDevice.Gamepad;
    /// <summary>Raised when the gamepad in use is disconnected, or its battery is empty.</summary>
    public Signal PadLost { get; } = new();
    /// <summary>How the buttons of the gamepad used last are labelled.</summary>
    public PadLabels PadLabels { get; private set; }

    public bool IsDown(Key key) => _down[(int)key];
    public bool IsPressed(Key key) => _down[(int)key] && _changed[(int)key] == _frame;
    public bool IsReleased(Key key) => !_down[(int)key] && _changed[(int)key] == _frame && _frame > 0;
    public bool IsDown(string button) => Map.Any(button, _isDown);
    public bool IsPressed(string button) => Map.Any(button, _isPressed);
    public bool IsReleased(string button) => Map.Any(button, _isReleased);
    public float Axis(string name) => Map.Read(name, this);
    public float Stick(PadAxis axis) => _sticks[(int)axis];

    // ---- Reports from devices and scripts --------------------------------------------------------------------------

    public void ReportKey(Key key, bool down) => _events.Enqueue(new(down ? InputEventKind.KeyDown : InputEventKind.KeyUp, (int)key, default));
    public void ReportMouse(Vector2 at) => _events.Enqueue(new(InputEventKind.MouseMove, 0, at));
    public void ReportWheel(float lines) => _events.Enqueue(new(InputEventKind.Wheel, 0, new(0, lines)));
    public void ReportText(char letter) => _events.Enqueue(new(InputEventKind.Text, letter, default));
    /// <summary>Called when a gamepad is used, with the name under which it is known to the system.</summary>
    public void ReportPad(string name) => PadLabels = LabelsOf(name);
    public void ReportPadLost() => _events.Enqueue(new(InputEventKind.PadLost, 0, default));
    public void ReportStick(PadAxis axis, float value) => _events.Enqueue(new(InputEventKind.Pad, (int)axis, new(value, 0)));
    /// <summary>Pushes the left stick: to the right and up.</summary>
    public void ReportStick(Vector2 pushed)
    {
        ReportStick(PadAxis.LeftX, pushed.X);
        ReportStick(PadAxis.LeftY, pushed.Y);
    }

    public void ReportFinger(int finger, TouchPhase phase, Vector2 at) => _events.Enqueue(new(phase switch
    {
        TouchPhase.Began => InputEventKind.FingerDown,
        TouchPhase.Ended => InputEventKind.FingerUp,
        TouchPhase.Canceled => InputEventKind.FingerCancel,
        _ => InputEventKind.FingerMove,
    }, finger, at));

    /// <summary>Releases everything, for example when the window loses focus.</summary>
    public void ReleaseAll()
    {
        for (int key = 0; key < s_keys; key++)
        {
            if (_down[key]) ReportKey((Key)key, false);
        }
        foreach (var touch in _touches)
        {
            if (!touch.IsOver) ReportFinger(touch.Finger, TouchPhase.Canceled, touch.Position);
        }
        for (int axis = 1; axis < _sticks.Length; axis++) ReportStick((PadAxis)axis, 0);
    }

    // ---- Frame -----------------------------------------------------------------------------------------------------

    internal void BeginFrame()
    {
        _frame++;
        _playedBefore = PlayDevice;
        Wheel = 0;
        AnyPressed = false;
        if (Typed.Length > 0) Typed = "";
        for (int i = _touches.Count - 1; i >= 0; i--)
        {
            if (_touches[i].IsOver) _touches.RemoveAt(i);
            else _touches[i] = _touches[i] with { Phase = TouchPhase.Stationary, Delta = default };
        }
        while (_events.TryPeek(out var next) && Apply(next)) _events.Dequeue();
        if (_typed.Length == 0) return;
        Typed = _typed.ToString();
        _typed.Clear();
    }

    /// <summary>Call this if a press of this frame was on a menu: people who play with keys or a gamepad click there too.</summary>
    internal void KeepPlayDevice()
    {
        if (_playedBefore is InputDevice.Keyboard or InputDevice.Gamepad) PlayDevice = _playedBefore;
    }

    /// <summary>Returns false for a second change of the same key or finger, which belongs to the next frame.</summary>
    private bool Apply(InputEvent happened)
    {
        switch (happened.Kind)
        {
            case InputEventKind.KeyDown or InputEventKind.KeyUp:
                bool down = happened.Kind == InputEventKind.KeyDown;
                if (_down[happened.Id] == down) return true;
                if (_changed[happened.Id] == _frame) return false;
                _down[happened.Id] = down;
                _changed[happened.Id] = _frame;
                if (down) Use(DeviceOf((Key)happened.Id), toPlay: (Key)happened.Id != Key.Escape);
                AnyPressed |= down;
                return true;
            case InputEventKind.MouseMove:
                Mouse = happened.At;
                return true;
            case InputEventKind.Wheel:
                Wheel += happened.At.Y;
                return true;
            case InputEventKind.Text:
                _typed.Append((char)happened.Id);
                return true;
            case InputEventKind.Pad:
                _sticks[happened.Id] = happened.At.X;
                if (MathF.Abs(happened.At.X) > 0.5f) Use(InputDevice.Gamepad);
                return true;
            case InputEventKind.PadLost:
                if (Device == InputDevice.Gamepad) PadLost.Raise();
                return true;
            default:
                return ApplyFinger(happened);
        }
    }

    private bool ApplyFinger(InputEvent happened)
    {
        int at = IndexOf(happened.Id);
        if (happened.Kind == InputEventKind.FingerDown)
        {
            if (at >= 0) return !_touches[at].IsOver;
            _touches.Add(new(happened.Id, TouchPhase.Began, happened.At, default));
            AnyPressed = true;
            Use(happened.Id == 0 ? InputDevice.Mouse : InputDevice.Touch);
            return true;
        }
        if (at < 0 || _touches[at].IsOver) return true;
        var before = _touches[at];
        // A movement also belongs to the next frame, or nobody would know where the finger has touched.
        if (before.Phase == TouchPhase.Began) return false;
        var phase = happened.Kind switch
        {
            InputEventKind.FingerUp => TouchPhase.Ended,
            InputEventKind.FingerCancel => TouchPhase.Canceled,
            _ => TouchPhase.Moved,
        };
        _touches[at] = before with { Phase = phase, Position = happened.At, Delta = before.Delta + happened.At - before.Position };
        return true;
    }

    private void Use(InputDevice device, bool toPlay = true)
    {
        Device = device;
        if (toPlay) PlayDevice = device;
    }

    private static InputDevice DeviceOf(Key key) => key switch
    {
        >= Key.MouseRight => InputDevice.Mouse,
        >= Key.PadSouth => InputDevice.Gamepad,
        _ => InputDevice.Keyboard,
    };

    private static PadLabels LabelsOf(string name)
    {
        bool Has(params ReadOnlySpan<string> words)
        {
            foreach (string word in words)
            {
                if (name.Contains(word, StringComparison.OrdinalIgnoreCase)) return true;
            }
            return false;
        }
        if (Has("xbox", "x-box")) return PadLabels.Letters;
        if (Has("nintendo", "switch", "joy-con", "joycon") || name.StartsWith("Pro Controller", StringComparison.OrdinalIgnoreCase))
        {
            return PadLabels.MirroredLetters;
        }
        // "Wireless Controller", without the name of a maker, is what a gamepad with shapes calls itself.
        return Has("playstation", "dualshock", "dualsense", "sony", "ps3", "ps4", "ps5", "wireless controller") ? PadLabels.Shapes : PadLabels.Letters;
    }

    private int IndexOf(int finger)
    {
        for (int i = 0; i < _touches.Count; i++)
        {
            if (_touches[i].Finger == finger) return i;
        }
        return -1;
    }
}
