using System.Numerics;

namespace Vantrel.Engine.Interface;

/// <summary>Lets the player move between the controls with the arrow keys, WASD or a gamepad's left stick, and press them.</summary>
internal sealed class KeyWalk(InterfaceSystem system)
{
    private static readonly (Key Key, Vector2 Way)[] s_arrows =
    [
        (Key.Left, -Vector2.UnitX), (Key.Right, Vector2.UnitX), (Key.Up, Vector2.UnitY), (Key.Down, -Vector2.UnitY),
        (Key.A, -Vector2.UnitX), (Key.D, Vector2.UnitX), (Key.W, Vector2.UnitY), (Key.S, -Vector2.UnitY),
        (Key.PadLeft, -Vector2.UnitX), (Key.PadRight, Vector2.UnitX), (Key.PadUp, Vector2.UnitY), (Key.PadDown, -Vector2.UnitY),
    ];

    /// <summary>
    /// How often the focus is checked, and how long a control must have been offered before Space presses it: Space is also a key of the
    /// game. In frames.
    /// </summary>
    private const int BetweenChecks = 10, BeforeSpace = 60;

    /// <summary>How long an arrow or the stick must be held until it steps again, and how long between further steps. In frames.</summary>
    private const int BeforeRepeat = 24, BetweenRepeats = 7;
    /// <summary>How far the stick must be pushed to count, and how far back it must go to be at rest again.</summary>
    private const float Pushed = 0.6f, Released = 0.4f;

    private readonly List<Control> _controls = [];
    /// <summary>What had the focus on the screens behind this one, the nearest last: going back returns to it.</summary>
    private readonly List<Ref<Control>> _left = [];
    private Ref<Control> _focus, _revealed;
    private bool _byKeys;
    private int _sinceCheck, _sinceOffer = BeforeSpace, _untilRepeat;
    /// <summary>The frame in which Enter or the like was last pressed.</summary>
    private int _lastPress = int.MaxValue;
    private Vector2 _stick, _way;

    public Control? Focus
    {
        get => _focus.Value;
        set
        {
            var before = _focus.Value;
            if (before == value) return;
            if (value != null && _left.IndexOf(value) is >= 0 and var known) _left.RemoveRange(known, _left.Count - known);
            else if (before != null && !IsReachable(before)) _left.Add(before);
            _focus.Value = value;
            _sinceOffer = BeforeSpace;
            before?.Stir();
            value?.Stir();
        }
    }

    /// <summary>The control that receives all keys, such as a text field being edited.</summary>
    public IKeyTaker? Taker { get; set; }

    public void PressedElsewhere(GameObject? target)
    {
        // Enter must not press what had the focus before, because the focus is invisible while a pointer is used.
        if (target?.GetInParents<Control>() is { } pressed)
        {
            if (Focus != pressed) Focus = null;
            _left.RemoveAll(known => known.Value is { } left && left != pressed && IsReachable(left));
        }
        if (Taker is not RectTransform taker) return;
        for (var at = target; at != null; at = at.Parent)
        {
            if (at == taker) return;
        }
        Taker.LoseKeys();
    }

    public void Read(InputState input)
    {
        // A single button would keep its whole closed screen in memory.
        _controls.Clear();
        _focus = Focus;
        for (int i = _left.Count - 1; i >= 0; i--)
        {
            if (_left[i].Value == null) _left.RemoveAt(i);
        }
        if (_byKeys != input.ByKeys)
        {
            _byKeys = input.ByKeys;
            Focus?.Stir();
        }
        if (Taker is LiveObject { IsDestroyed: true }) Taker = null;
        if (Taker is GameObject { ActiveInTree: false }) Taker.LoseKeys();
        // Typing while an empty field has the focus starts editing it.
        if (Taker == null && input.Typed is [not ' ', ..] && Focus is TextField { Text.Length: 0 } field && IsReachable(field)) field.Activate();
        if (Taker != null)
        {
            Taker.TakeKeys(input);
            if (input.Device == InputDevice.Gamepad) Steer(input);
            return;
        }
        if (!input.ByKeys)
        {
            _revealed = default;
            return;
        }
        OfferEnter();
        Steer(input);
        if (input.AnyPressed) Press(input);
        Reveal();
    }

    /// <summary>Scrolls to the focus, whether the player or a page has moved it there.</summary>
    private void Reveal()
    {
        if (Focus is not { } focus || focus == _revealed.Value) return;
        _revealed = focus;
        ViewOf(focus)?.Reveal(focus);
    }

    private void Steer(InputState input)
    {
        var stick = StickWay(input);
        if (stick != _stick)
        {
            _stick = stick;
            if (stick != default) Step(stick);
        }
        foreach (var (key, way) in s_arrows)
        {
            if (input.IsPressed(key)) Step(way);
        }
        if (_untilRepeat == 0) return;
        if (!IsHeld(_way, input)) _untilRepeat = 0;
        else if (--_untilRepeat == 0 && Go(_way)) _untilRepeat = BetweenRepeats;
    }

    /// <summary>Only a step that led somewhere is repeated: in play, the same stick may be held when a window opens.</summary>
    private void Step(Vector2 way)
    {
        _way = way;
        _untilRepeat = Go(way) ? BeforeRepeat : 0;
    }

    private bool Go(Vector2 way) => Taker is Control writing ? writing.TakeArrow(way) : Walk(way);

    private bool IsHeld(Vector2 way, InputState input)
    {
        if (way == _stick) return true;
        foreach (var (key, leads) in s_arrows)
        {
            if (leads == way && input.IsDown(key)) return true;
        }
        return false;
    }

    private Vector2 StickWay(InputState input)
    {
        var push = new Vector2(input.Stick(PadAxis.LeftX), input.Stick(PadAxis.LeftY));
        if (_stick != default && Vector2.Dot(push, _stick) > Released) return _stick;
        if (push.Length() < Pushed) return default;
        return MathF.Abs(push.X) > MathF.Abs(push.Y) ? new(MathF.Sign(push.X), 0) : new(0, MathF.Sign(push.Y));
    }

    private void Press(InputState input)
    {
        if (input.IsPressed(Key.Enter) || input.IsPressed(Key.PadSouth) || input.IsPressed(Key.Space)
            || (system.StartConfirms && input.IsPressed(Key.PadStart)))
        {
            bool isSpace = input.IsPressed(Key.Space);
            bool hasFocus = Focus is { Interactable: true } focus && IsReachable(focus) && Controls().Contains(focus);
            var target = hasFocus ? Focus : isSpace ? null : Offered();
            if (isSpace && _sinceOffer < BeforeSpace) target = null;
            if (target?.IsNewSince(_lastPress) == true) return;
            _lastPress = Host.Current.Clock.Frame;
            if (target == null) return;
            Focus = target;
            target.Activate();
        }
        else if (input.IsPressed(Key.Escape) || input.IsPressed(Key.PadEast))
        {
            Find(Key.Escape)?.Activate();
        }
        else
        {
            Controls(alsoUnwalked: true).FirstOrDefault(control =>
                ((control.Key is not (Key.None or Key.Enter or Key.Escape) && input.IsPressed(control.Key)) || input.IsPressed(control.PadKey))
                && IsReachable(control))?.Activate();
        }
    }

    /// <summary>Moves on to the next or previous field, as in a form.</summary>
    public void WriteNext(TextField from, int step)
    {
        var fields = Controls().OfType<TextField>().Where(field => field == from || (field.Interactable && IsReachable(field))).ToList();
        int next = fields.IndexOf(from) + step;
        if (next < 0 || next >= fields.Count) return;
        fields[next].Activate();
        fields[next].Parent?.GetInParents<ScrollView>()?.Reveal(fields[next]);
    }

    /// <summary>What Enter presses while nothing within reach has the focus.</summary>
    private Control? Offered() => WayBack() ?? Find(Key.Enter);

    /// <summary>What led away from this screen.</summary>
    private Control? WayBack()
    {
        for (int i = _left.Count - 1; i >= 0; i--)
        {
            if (_left[i].Value is { Interactable: true } left && Controls().Contains(left) && IsReachable(left)) return left;
        }
        return null;
    }

    /// <summary>Focuses the control that Enter would press, or else the first one, to make it visible, unless another control has the focus.</summary>
    private void OfferEnter()
    {
        _sinceOffer++;
        if (++_sinceCheck < BetweenChecks) return;
        _sinceCheck = 0;
        if (Focus is { Interactable: true } focus && IsReachable(focus)) return;
        var back = WayBack();
        var next = back ?? Find(Key.Enter) ?? Nearest(null, default);
        // A page doesn't begin in the bar, but the player may have left it from there.
        if (next == null || (back == null && next.Canvas is not { IsBar: false })) return;
        Focus = next;
        _sinceOffer = 0;
    }

    /// <summary>The frontmost control with this key.</summary>
    private Control? Find(Key key)
    {
        var controls = Controls();
        for (int i = controls.Count - 1; i >= 0; i--)
        {
            var control = controls[i];
            if ((control.Key == key || (key == Key.Escape && control.TakesEscape)) && control.Interactable && IsReachable(control)) return control;
        }
        return null;
    }

    /// <summary>Returns whether there was anything to move to or to change.</summary>
    private bool Walk(Vector2 way)
    {
        var from = Focus is { } focus && IsReachable(focus) ? focus.Origin ?? focus : null;
        if (from != null && from.TakeArrow(way)) return true;
        var best = (from == null ? Offered() : null) ?? Nearest(from, way);
        if (best == null) return false;
        // From a bar, the way into the page leads to its main control.
        if (from is { Canvas.IsBar: true } && best is { Canvas.IsBar: false }) best = Find(Key.Enter) ?? best;
        Focus = best;
        return true;
    }

    private Control? Nearest(Control? from, Vector2 way)
    {
        Control? best = null;
        float nearest = float.PositiveInfinity;
        var start = from == null ? PlaceOfGone() : null;
        foreach (var control in Controls())
        {
            if (control == from || !control.Interactable) continue;
            float distance = from == null ? FromStart(control, start) : Distance(from, control, way);
            if (distance >= nearest || !(ViewOf(control) == ViewOf(from) ? IsReachable(control) : IsOpen(control))) continue;
            (best, nearest) = (control, distance);
        }
        if (best == null || best.Parent == from?.Parent) return best;
        var entrance = best.Entrance;
        // The way to the right must not end at a tab on the left.
        return from != null && Vector2.Dot(Middle(entrance) - Middle(from), way) < 4 ? best : entrance;
    }

    /// <summary>Where the focus was on this page before the control disappeared, for example because a reward was claimed.</summary>
    private Vector2? PlaceOfGone()
    {
        for (int i = _left.Count; i >= 0; i--)
        {
            var gone = i == _left.Count ? Focus : _left[i].Value;
            if (gone is { Canvas: { } page } && IsSeen(page)) return Middle(gone);
        }
        return null;
    }

    /// <summary>
    /// If Enter presses nothing, the first arrow key focuses the control nearest to the start, by default the top left. Bars come last, after
    /// anything that would have to be scrolled to.
    /// </summary>
    private float FromStart(Control control, Vector2? start)
    {
        var (at, screen) = (Middle(control), Host.Current.Screen.Size);
        float way = start is { } place ? Vector2.Distance(at, place) : Math.Max(0, at.X - at.Y + screen.Y), far = screen.X + screen.Y;
        return way + (control.Canvas is { IsBar: true } ? 2 * far : IsSeen(control) ? 0 : far);
    }

    /// <summary>Controls straight ahead count as closer than those to the side; those behind are ignored.</summary>
    private static float Distance(Control from, Control to, Vector2 way)
    {
        var step = Middle(to) - Middle(from);
        float ahead = Vector2.Dot(step, way), aside = MathF.Abs(step.X * way.Y) + MathF.Abs(step.Y * way.X);
        // A bar is above or below the page, even if one of its buttons is farther to the right.
        if (ahead < 4 || (way.X != 0 && (from.Canvas?.IsBar ?? false) != (to.Canvas?.IsBar ?? false))) return float.PositiveInfinity;
        var half = Half(from) + Half(to);
        var (along, across) = MathF.Abs(way.X) > 0 ? (half.X, half.Y) : (half.Y, half.X);
        // Something above whose middle is a little farther to the right isn't to the right.
        if (aside > across && ahead < along) return float.PositiveInfinity;
        // Neither is something much farther below than to the right.
        if (way.X != 0 && aside - across > ahead) return float.PositiveInfinity;
        // What counts is the gap in between, so that a wide neighbour is as close as a narrow one. Overlapping rows and columns are straight ahead.
        // To the left and right, the same row counts most.
        float distance = MathF.Max(0, ahead - along) + ahead * 0.05f + aside * (aside <= across * 0.95f ? 0.3f : way.X != 0 ? 4 : 3);
        // From the far end of a page, the way up leads to the top of the page first, and then to the bar above it.
        return to.Canvas is { IsBar: true } && from.Canvas is { IsBar: false } ? distance + Host.Current.Screen.Size.X : distance;
    }

    private static Vector2 Half(Control control) => control.LastSize * (control.Canvas?.PixelsPerUnit ?? 1) / 2;

    private static Vector2 Middle(RectTransform element) =>
        element.Canvas?.ToScreen(element.LastSize * (new Vector2(0.5f) - element.Pivot), element) ?? default;

    /// <summary>Whether a pointer could press it, directly or after scrolling to it.</summary>
    public bool IsReachable(Control control) => IsSeen(control) || (ViewOf(control) is { } view && IsSeen(view));

    /// <summary>Whether nothing covers most of it, such as a card above a map.</summary>
    private bool IsOpen(Control control)
    {
        var aside = new Vector2(Half(control).X / 2, 0);
        return IsSeen(control) && IsSeen(control, -aside) && IsSeen(control, aside);
    }

    /// <summary>Whether nothing covers its middle, or a point next to it.</summary>
    private bool IsSeen(RectTransform element, Vector2 off = default)
    {
        for (GameObject? at = system.ElementAt(Middle(element) + off); at != null; at = at.Parent)
        {
            if (at == element) return true;
        }
        return false;
    }

    private static ScrollView? ViewOf(Control? control) => control?.Parent?.GetInParents<ScrollView>();

    /// <param name="alsoUnwalked">Also include canvases whose arrow keys control something else: a control's own key still works there.</param>
    private List<Control> Controls(bool alsoUnwalked = false)
    {
        _controls.Clear();
        // Indexes, because this also runs in play, where nothing may be allocated.
        for (int i = 0; i < system.Canvases.Count; i++)
        {
            if (system.Canvases[i].ActiveInTree) Collect(system.Canvases[i], alsoUnwalked);
        }
        return _controls;
    }

    private void Collect(GameObject at, bool alsoUnwalked)
    {
        if (!at.Active || at is Canvas { Enabled: false } or Canvas { TakesPointer: false } or RectTransform { TakesInput: false }) return;
        if (at is Canvas { TakesKeys: false } && !alsoUnwalked) return;
        // A view scrolls along with the focus, so its bar is only for the mouse.
        if (at is Control control and not ScrollBar) _controls.Add(control);
        for (int i = 0; i < at.Children.Count; i++) Collect(at.Children[i], alsoUnwalked);
    }
}
