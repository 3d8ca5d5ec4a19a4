using System.Numerics;

namespace Vantrel.Engine.Interface;

/// <summary>Lets the player move between the controls with arrow keys or a gamepad, and press them.</summary>
internal sealed class KeyWalk(InterfaceSystem system)
{
    private static readonly (Key Key, Vector2 Way)[] s_arrows =
    [
        (Key.Left, -Vector2.UnitX), (Key.Right, Vector2.UnitX), (Key.Up, Vector2.UnitY), (Key.Down, -Vector2.UnitY),
        (Key.PadLeft, -Vector2.UnitX), (Key.PadRight, Vector2.UnitX), (Key.PadUp, Vector2.UnitY), (Key.PadDown, -Vector2.UnitY),
    ];

    private readonly List<Control> _controls = [];
    private Ref<Control> _focus;
    private bool _byKeys;

    public Control? Focus
    {
        get => _focus.Value;
        set
        {
            var before = _focus.Value;
            if (before == value) return;
            _focus.Value = value;
            before?.Stir();
            value?.Stir();
        }
    }

    /// <summary>The control that receives all keys, such as a text field being edited.</summary>
    public IKeyTaker? Taker { get; set; }

    public void PressedElsewhere(GameObject? target)
    {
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
            return;
        }
        if (!input.AnyPressed || !input.ByKeys) return;
        foreach (var (key, way) in s_arrows)
        {
            if (input.IsPressed(key)) Walk(way);
        }
        if (input.IsPressed(Key.Enter) || input.IsPressed(Key.PadSouth) || input.IsPressed(Key.Space))
        {
            if (Focus is { Interactable: true } focus && IsReachable(focus)) focus.Activate();
            else if (!input.IsPressed(Key.Space)) PressByKey(Key.Enter);
        }
        else if (input.IsPressed(Key.Escape) || input.IsPressed(Key.PadEast))
        {
            PressByKey(Key.Escape);
        }
        else
        {
            foreach (var control in Controls(alsoUnwalked: true))
            {
                if (control.Key is not (Key.None or Key.Enter or Key.Escape) && input.IsPressed(control.Key) && IsReachable(control)) { control.Activate(); return; }
            }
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

    private void PressByKey(Key key)
    {
        var controls = Controls();
        for (int i = controls.Count - 1; i >= 0; i--)
        {
            if (controls[i].Key != key || !controls[i].Interactable || !IsReachable(controls[i])) continue;
            controls[i].Activate();
            return;
        }
    }

    private void Walk(Vector2 way)
    {
        var from = Focus is { } focus && IsReachable(focus) ? focus : null;
        if (from != null && from.TakeArrow(way)) return;
        Control? best = null;
        float nearest = float.PositiveInfinity;
        foreach (var control in Controls())
        {
            if (control == from || !control.Interactable) continue;
            float distance = from == null ? (control.Key == Key.Enter ? 0 : 1 + FromTopLeft(control)) : Distance(from, control, way);
            if (distance >= nearest || !IsReachable(control)) continue;
            (best, nearest) = (control, distance);
        }
        if (best == null) return;
        Focus = best;
        (best.Parent?.GetInParents<ScrollView>())?.Reveal(best);
    }

    private static float FromTopLeft(Control control)
    {
        var at = Middle(control);
        // Anything scrolled beyond the top edge is no closer than what is visible there.
        return Math.Max(0, at.X - at.Y + Host.Current.Screen.Size.Y);
    }

    /// <summary>Controls straight ahead count as closer than those to the side; those behind are ignored.</summary>
    private static float Distance(Control from, Control to, Vector2 way)
    {
        var step = Middle(to) - Middle(from);
        float ahead = Vector2.Dot(step, way), aside = MathF.Abs(step.X * way.Y) + MathF.Abs(step.Y * way.X);
        if (ahead < 4) return float.PositiveInfinity;
        // Overlapping rows and columns count as straight ahead.
        var half = (Half(from) + Half(to)) * 0.8f;
        float free = MathF.Abs(way.X) > 0 ? half.Y : half.X;
        return ahead + aside * (aside > free ? 3 : 0.3f);
    }

    private static Vector2 Half(Control control) => control.LastSize * (control.Canvas?.PixelsPerUnit ?? 1) / 2;

    private static Vector2 Middle(RectTransform element) =>
        element.Canvas?.ToScreen(element.LastSize * (new Vector2(0.5f) - element.Pivot), element) ?? default;

    /// <summary>Whether a pointer could press it, directly or after scrolling to it.</summary>
    private bool IsReachable(Control control)
    {
        var hit = system.ElementAt(Middle(control));
        for (GameObject? at = hit; at != null; at = at.Parent)
        {
            if (at == control) return true;
        }
        if (control.Parent?.GetInParents<ScrollView>() is not { } view) return false;
        for (GameObject? at = system.ElementAt(Middle(view)); at != null; at = at.Parent)
        {
            if (at == view) return true;
        }
        return false;
    }

    /// <param name="alsoUnwalked">Also include canvases whose arrow keys control something else: a control's own key still works there.</param>
    private List<Control> Controls(bool alsoUnwalked = false)
    {
        _controls.Clear();
        foreach (var canvas in system.Canvases)
        {
            if (canvas.ActiveInTree) Collect(canvas, alsoUnwalked);
        }
        return _controls;
    }

    private void Collect(GameObject at, bool alsoUnwalked)
    {
        if (!at.Active || at is Canvas { Enabled: false } or Canvas { TakesPointer: false } or RectTransform { TakesInput: false }) return;
        if (at is Canvas { TakesKeys: false } && !alsoUnwalked) return;
        if (at is Control control) _controls.Add(control);
        foreach (var child in at.Children) Collect(child, alsoUnwalked);
    }
}
