/*
 * Turns the state that raylib holds for the current frame into events for the host's InputState.
 * DesktopWindow calls Listen first in each frame, which empties the library's queue of pressed
 * keys; IsStruck and IsHeld then answer from that set, and Report uses it to find key presses that
 * the frame comparison misses. Report goes on to text, mouse, touches and gamepads. Mouse clicks
 * and wheel turns are also compared with ClickCounter, whose counts don't depend on the frame
 * rate, and the differences are carried from one frame to the next.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;
using Vantrel.Engine;

namespace Vantrel.Window;

/// <summary>Forwards mouse, keyboard, touch and gamepad input to the game.</summary>
internal sealed class DesktopInput : IDisposable
{
    /// <summary>
    /// Finger 0 is the mouse, so touch ids are shifted by one: touch 0 becomes finger 1.
    /// </summary>
    private const int FirstTouch = 1;
    private const int MaxPads = 4;
    private static readonly (KeyboardKey From, Key To)[] s_keys = Keys().ToArray();
    private static readonly (GamepadButton From, Key To)[] s_pad =
    [
        (GamepadButton.RightFaceDown, Key.PadSouth), (GamepadButton.RightFaceRight, Key.PadEast), (GamepadButton.RightFaceLeft, Key.PadWest),
        (GamepadButton.RightFaceUp, Key.PadNorth), (GamepadButton.LeftTrigger1, Key.PadLeftShoulder), (GamepadButton.RightTrigger1, Key.PadRightShoulder),
        (GamepadButton.LeftTrigger2, Key.PadLeftTrigger), (GamepadButton.RightTrigger2, Key.PadRightTrigger), (GamepadButton.MiddleRight, Key.PadStart),
        (GamepadButton.MiddleLeft, Key.PadSelect), (GamepadButton.LeftFaceUp, Key.PadUp), (GamepadButton.LeftFaceDown, Key.PadDown),
        (GamepadButton.LeftFaceLeft, Key.PadLeft), (GamepadButton.LeftFaceRight, Key.PadRight),
    ];

    /// <summary>
    /// The last position of each finger that is down, needed to report where it was lifted.
    /// </summary>
    private readonly Dictionary<int, Vector2> _fingers = [];
    private readonly List<int> _gone = [];
    private readonly HashSet<KeyboardKey> _struck = [];
    private readonly ClickCounter _clicks = new();
    /// <summary>
    /// The last reported pointer position, in the host's coordinates.
    /// </summary>
    private Vector2 _mouse;
    /// <summary>
    /// Presses counted by ClickCounter minus presses seen by the library. It is negative while the
    /// counter lags behind.
    /// </summary>
    private int _unreported;
    /// <summary>
    /// Notches counted in the previous frame, if the library reported no wheel movement in it.
    /// </summary>
    private float _turnedBefore;
    private readonly List<PadReading> _pads = [];
    /// <summary>
    /// Kept while a gamepad stays connected, so that its name isn't fetched in every frame.
    /// </summary>
    private readonly string?[] _padNames = new string?[MaxPads];
    private Gamepads? _gamepads;

    /// <summary>Records the keys pressed since the last frame, including those already released.</summary>
    public void Listen()
    {
        // Must run just once per frame: reading the queue empties it, so a second call would
        // forget the keys of the first.
        _struck.Clear();
        for (int key = Raylib.GetKeyPressed(); key != 0; key = Raylib.GetKeyPressed()) _struck.Add((KeyboardKey)key);
    }

    public bool IsStruck(KeyboardKey key) => _struck.Contains(key);
    public bool IsHeld(KeyboardKey key) => IsStruck(key) || Raylib.IsKeyDown(key);

    /// <summary>Reports everything since the devices were last read.</summary>
    public void Report(Host host)
    {
        var input = host.Input;
        foreach (var (from, to) in s_keys)
        {
            // The list of keys limits only the repeats, as && binds tighter than ||. First presses
            // are reported for every key in the table.
            if (Raylib.IsKeyPressed(from) || Raylib.IsKeyPressedRepeat(from) && to is Key.Backspace or Key.Delete or Key.Left or Key.Right)
            {
                // A repeat is sent as a release and a new press, since the key is still down from
                // before.
                if (Raylib.IsKeyPressedRepeat(from)) input.ReportKey(to, false);
                input.ReportKey(to, true);
            }
            if (Raylib.IsKeyReleased(from)) input.ReportKey(to, false);
            // The library compares only the key's state in this frame and the last. A key in the
            // queue that doesn't count as pressed was either tapped between the two, which gives
            // up, down, up here, or released and pressed again, which gives up, down and leaves it
            // held.
            if (!_struck.Contains(from) || Raylib.IsKeyPressed(from)) continue;
            input.ReportKey(to, false);
            input.ReportKey(to, true);
            if (!Raylib.IsKeyDown(from)) input.ReportKey(to, false);
        }
        for (int letter = Raylib.GetCharPressed(); letter != 0; letter = Raylib.GetCharPressed())
        {
            // ReportText takes a single UTF-16 unit, so characters beyond U+FFFF, such as most
            // emoji, are left out.
            if (letter <= char.MaxValue) input.ReportText((char)letter);
        }
        ReportMouse(host, input);
        ReportTouches(host, input);
        ReportPads(input);
    }

    private void ReportMouse(Host host, InputState input)
    {
        var place = Raylib.GetMousePosition();
        var at = ToScreen(host, place);
        // Until the pointer first moves, the library reports it in the corner, and its real position would look like a movement.
        if (at != _mouse && (place != default || _mouse != default))
        {
            _mouse = at;
            input.ReportMouse(at);
            if (Raylib.IsMouseButtonDown(MouseButton.Left)) input.ReportFinger(0, TouchPhase.Moved, at);
        }
        if (Raylib.IsMouseButtonPressed(MouseButton.Left)) input.ReportFinger(0, TouchPhase.Began, at);
        if (Raylib.IsMouseButtonReleased(MouseButton.Left)) input.ReportFinger(0, TouchPhase.Ended, at);
        // HasMissedClick has to come first, because it must update its count in every frame. A
        // click it finds while the pointer is elsewhere or the window lacks focus is thus used up
        // and dropped, as the counter also sees clicks meant for other programs.
        if (HasMissedClick() && Raylib.IsCursorOnScreen() && Raylib.IsWindowFocused() && IsIdle(MouseButton.Left))
        {
            input.ReportFinger(0, TouchPhase.Began, at);
            input.ReportFinger(0, TouchPhase.Ended, at);
        }
        ReportButton(input, MouseButton.Right, Key.MouseRight);
        ReportButton(input, MouseButton.Middle, Key.MouseMiddle);
        ReportWheel(input);
    }

    /// <summary>The library only knows the last notch of a frame, and may report it one frame later than it was counted.</summary>
    private void ReportWheel(InputState input)
    {
        float turned = _clicks.TakeTurn(), wheel = Raylib.GetMouseWheelMove();
        // Three fast notches may be counted in one frame, while the library reports 1 in the next:
        // the larger of 1 and 3 + 0 is sent. Where the counter gives 0, the library's own value
        // remains.
        if (wheel != 0) input.ReportWheel(MathF.MaxMagnitude(wheel, _turnedBefore + turned));
        // Carried over for one frame only, so turns that the library never reports don't add up.
        _turnedBefore = wheel == 0 ? turned : 0;
    }

    /// <summary>The library may report a press one frame later than it was counted, so only a difference that lasts means anything.</summary>
    private bool HasMissedClick()
    {
        // Example: a missed click raises the count from 0 to 1, and nothing is reported yet. If
        // the library shows the press in the next frame, the count returns to 0; if not, it has
        // kept its sign, so one click is reported and taken off. Two missed clicks come out in two
        // successive frames. A lasting negative count is also moved towards 0, but reports
        // nothing.
        int before = _unreported;
        _unreported += _clicks.TakePresses() - (Raylib.IsMouseButtonPressed(MouseButton.Left) ? 1 : 0);
        if (Math.Sign(before) * Math.Sign(_unreported) <= 0) return false;
        _unreported -= Math.Sign(before);
        return before > 0;
    }

    private static bool IsIdle(MouseButton button) => !Raylib.IsMouseButtonDown(button) && !Raylib.IsMouseButtonReleased(button);

    private static void ReportButton(InputState input, MouseButton button, Key key)
    {
        if (Raylib.IsMouseButtonPressed(button)) input.ReportKey(key, true);
        if (Raylib.IsMouseButtonReleased(button)) input.ReportKey(key, false);
    }

    // If the desktop also turns the first finger into the mouse, only the mouse is reported.
    private void ReportTouches(Host host, InputState input)
    {
        // A count of 0 also ends the touches that were already being followed.
        int count = Raylib.IsMouseButtonDown(MouseButton.Left) && Raylib.GetTouchPointCount() <= 1 ? 0 : Raylib.GetTouchPointCount();
        // Starts with all known fingers; those still touching are removed in the loop, and what
        // remains has been lifted.
        _gone.Clear();
        _gone.AddRange(_fingers.Keys);
        for (int i = 0; i < count; i++)
        {
            int finger = FirstTouch + Raylib.GetTouchPointId(i);
            var at = ToScreen(host, Raylib.GetTouchPosition(i));
            if (!_fingers.TryGetValue(finger, out var before)) input.ReportFinger(finger, TouchPhase.Began, at);
            else if (before != at) input.ReportFinger(finger, TouchPhase.Moved, at);
            _fingers[finger] = at;
            _gone.Remove(finger);
        }
        foreach (int finger in _gone)
        {
            input.ReportFinger(finger, TouchPhase.Ended, _fingers[finger]);
            _fingers.Remove(finger);
        }
    }

    private void ReportPads(InputState input)
    {
        _pads.Clear();
        // Some keyboards and mice also register as a gamepad, often as the first one, so all gamepads are read.
        for (int pad = 0; pad < MaxPads; pad++)
        {
            if (!Raylib.IsGamepadAvailable(pad))
            {
                // Makes the next gamepad in this slot have its own name read.
                _padNames[pad] = null;
                continue;
            }
            _pads.Add(new(pad, _padNames[pad] ??= Raylib.GetGamepadName_(pad), Held(pad), Pushed(pad, GamepadAxis.LeftX, GamepadAxis.LeftY),
                Pushed(pad, GamepadAxis.RightX, GamepadAxis.RightY)));
        }
        // Created on the first report, because it needs the host's input, and then kept. It is
        // called even when no gamepad is connected, with an empty span.
        _gamepads ??= new(input);
        _gamepads.Report(CollectionsMarshal.AsSpan(_pads));
    }

    private static uint Held(int pad)
    {
        uint held = 0;
        foreach (var (from, to) in s_pad)
        {
            if (Raylib.IsGamepadButtonDown(pad, from)) held |= PadReading.Bit(to);
        }
        return held;
    }

    /// <summary>
    /// The library counts a stick pushed down as positive, the game one pushed up, hence the minus.
    /// </summary>
    private static Vector2 Pushed(int pad, GamepadAxis x, GamepadAxis y) => new(Raylib.GetGamepadAxisMovement(pad, x), -Raylib.GetGamepadAxisMovement(pad, y));

    public void Dispose() => _clicks.Dispose();

    /// <summary>
    /// Window coordinates start at the top left, the host's at the bottom left and in pixels. With
    /// a density of 2 and a height of 1440, (100, 50) becomes (200, 1340). The screen must have
    /// been resized for this frame beforehand.
    /// </summary>
    private static Vector2 ToScreen(Host host, Vector2 window) =>
        new(window.X * host.Screen.Density, host.Screen.Size.Y - window.Y * host.Screen.Density);

    private static IEnumerable<(KeyboardKey, Key)> Keys()
    {
        // These three loops rely on letters, digits and function keys being numbered in sequence
        // in both enums.
        for (int i = 0; i < 26; i++) yield return ((KeyboardKey)((int)KeyboardKey.A + i), Key.A + i);
        for (int i = 0; i < 10; i++) yield return ((KeyboardKey)((int)KeyboardKey.Zero + i), Key.D0 + i);
        for (int i = 0; i < 12; i++) yield return ((KeyboardKey)((int)KeyboardKey.F1 + i), Key.F1 + i);
        // Left and right modifiers share one key of the game, as do both Enter keys.
        foreach (var pair in ((KeyboardKey, Key)[])
        [
            (KeyboardKey.Space, Key.Space), (KeyboardKey.Enter, Key.Enter), (KeyboardKey.KpEnter, Key.Enter), (KeyboardKey.Escape, Key.Escape),
            (KeyboardKey.Back, Key.Escape), (KeyboardKey.Tab, Key.Tab), (KeyboardKey.Backspace, Key.Backspace), (KeyboardKey.Delete, Key.Delete),
            (KeyboardKey.Insert, Key.Insert), (KeyboardKey.Home, Key.Home), (KeyboardKey.End, Key.End), (KeyboardKey.PageUp, Key.PageUp),
            (KeyboardKey.PageDown, Key.PageDown), (KeyboardKey.Left, Key.Left), (KeyboardKey.Right, Key.Right), (KeyboardKey.Up, Key.Up),
            (KeyboardKey.Down, Key.Down), (KeyboardKey.LeftShift, Key.Shift), (KeyboardKey.RightShift, Key.Shift), (KeyboardKey.LeftControl, Key.Control),
            (KeyboardKey.RightControl, Key.Control), (KeyboardKey.LeftAlt, Key.Alt), (KeyboardKey.RightAlt, Key.Alt), (KeyboardKey.LeftSuper, Key.Command),
            (KeyboardKey.RightSuper, Key.Command), (KeyboardKey.Minus, Key.Minus), (KeyboardKey.Equal, Key.Equals), (KeyboardKey.Comma, Key.Comma),
            (KeyboardKey.Period, Key.Period), (KeyboardKey.Slash, Key.Slash), (KeyboardKey.Semicolon, Key.Semicolon), (KeyboardKey.Apostrophe, Key.Quote),
            (KeyboardKey.Grave, Key.BackQuote), (KeyboardKey.Backslash, Key.Backslash), (KeyboardKey.LeftBracket, Key.LeftBracket),
            (KeyboardKey.RightBracket, Key.RightBracket),
        ])
        {
            yield return pair;
        }
    }
}
