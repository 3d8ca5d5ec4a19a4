using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The keys and gamepad buttons of a match or level with what they do.</summary>
public sealed class KeyLegend : Grid
{
    private const float Tall = 45, Line = 420, Sentence = 63, Sentences = 140;
    private const int InPause = 3;

    /// <summary>For each line that depends on it, what a level must allow for it to be true there.</summary>
    private readonly Dictionary<RectTransform, Func<AllowedControls, bool>> _needs = [];
    private AllowedControls _allowed = AllowedControls.Play;

    /// <summary>For the settings: everything, for keyboard and gamepad.</summary>
    public KeyLegend() : this(columns: 1, isPause: false,
        (PlayKeys.Repeat, $"{Loc.Get("match_replay")}, {Loc.Get("control_task")}"), (PlayKeys.Pause, Loc.Get("control_pause")))
    {
        LeastCell = Line;
        // On a Mac, F11 belongs to the system.
        if (!OperatingSystem.IsMacOS()) AddLine(new Entry(PlayKeys.FullScreen, Loc.Get("control_fullscreen"), isPause: false));
    }

    private KeyLegend(int columns, bool isPause, params ReadOnlySpan<(string Button, Text Action)> others) : base("keys")
    {
        (Columns, CellHeight, Spacing) = (columns, Tall, new(Space.L, Space.Xs));
        AddLine(new Entry(PlayKeys.Run, Loc.Get("control_run"), isPause), static may => may.Move);
        AddLine(new Entry(PlayKeys.Pass, $"{Loc.Get("control_pass")}, {Loc.Get("control_switch")}", isPause), static may => may.Pass);
        Text shoot = Loc.Get("control_shoot"), either = $"{shoot}, {Loc.Get("control_tackle")}";
        AddLine(new Entry(PlayKeys.Shoot, new(() => (_allowed.Chase ? either : shoot).Read()), isPause), static may => may.Shoot || may.Chase);
        AddLine(new Entry(PlayKeys.Special, $"{Loc.Get("control_trick")}, {Loc.Get("control_slide")} ({Loc.Get("control_tap")})", isPause), static may => may.Special);
        AddLine(new Entry(PlayKeys.Special, $"{Loc.Get("control_sprint")} ({Loc.Get("control_hold")})", isPause), static may => may.Special);
        foreach (var (button, action) in others) AddLine(new Entry(button, action, isPause));
    }

    private void AddLine(RectTransform line, Func<AllowedControls, bool>? needs = null)
    {
        line.SetParent(this, keepWorld: false);
        if (needs != null) _needs[line] = needs;
    }

    /// <summary>For the pause window of a match: only what the user plays with, including the gestures.</summary>
    public static KeyLegend ForMatch()
    {
        var legend = new KeyLegend(InPause, isPause: true, (PlayKeys.Repeat, Loc.Get("match_replay")));
        legend.AddGestures("run", "trick", "pass", "ahead", "shoot");
        legend.AddGestures("switch", "tackle", "slide", "chase", "corner");
        legend.Add(new Follower(legend, isLevel: false));
        return legend;
    }

    /// <summary>For the pause window of a level, below its task: only what works there. The task itself explains the gestures on the pitch.</summary>
    public static KeyLegend ForLevel()
    {
        var legend = new KeyLegend(InPause, isPause: true);
        legend.AddGesture(Loc.Get("help_mouse_run"), static may => may.Move);
        legend.AddGesture(Loc.Get("help_mouse_trick"), static may => may.Special && Controls.Now == PlayStyle.Gestures);
        legend.Add(new Follower(legend, isLevel: true));
        return legend;
    }

    /// <summary>Called when the lines it shows have changed.</summary>
    public Action? Changed { get; set; }

    /// <summary>Several gestures in one cell, each on a line of its own.</summary>
    private void AddGestures(params ReadOnlySpan<string> gestures)
    {
        Text lines = "";
        foreach (string gesture in gestures) lines = lines.Length == 0 ? Loc.Get($"help_mouse_{gesture}") : $"{lines}\n{Loc.Get($"help_mouse_{gesture}")}";
        AddGesture(lines);
    }

    private void AddGesture(Text gesture, Func<AllowedControls, bool>? needs = null) =>
        AddLine(new Label(gesture) { Style = Lettering.Small.At(20), Color = Palette.TextSoft, Wraps = true, Active = false }, needs);

    private sealed class Follower(KeyLegend legend, bool isLevel) : Component
    {
        private PlayStyle? _style;

        protected override void OnEnabled() => Follow();
        protected override void OnFrame() => Follow();

        private void Follow()
        {
            var allowed = isLevel && PlayerInputManager.Instance is { } hands ? hands.Allowed : AllowedControls.Play;
            if (_style == Controls.Now && legend._allowed == allowed) return;
            (_style, legend._allowed) = (Controls.Now, allowed);
            // In a level, the task calls the buttons on the screen by their labels, so their keys would only confuse.
            bool isByGestures = _style == PlayStyle.Gestures || (isLevel && _style == PlayStyle.Buttons);
            int shown = 0;
            foreach (var line in legend.Children)
            {
                line.Active = line is Label == isByGestures
                    && (!isLevel || !legend._needs.TryGetValue((RectTransform)line, out var isTrue) || isTrue(allowed));
                (line as Entry)?.Repaint();
                if (line.Active) shown++;
            }
            (legend.Columns, legend.CellHeight) = isByGestures ? (Math.Clamp(shown, 1, 2), isLevel ? Sentence : Sentences) : (InPause, Tall);
            legend.Changed?.Invoke();
        }
    }

    /// <summary>The key, the button on the gamepad, and the action.</summary>
    private sealed class Entry(string button, Text action, bool isPause) : RectTransform("key"), IReadable
    {
        private const float Sign = 36, Keys = 96, Pads = 60, Gap = 12;

        string IReadable.Text => action;

        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            bool isByPad = Controls.Now == PlayStyle.Gamepad;
            if (!isPause || !isByPad) box.Left = Show(canvas, box, isPad: false, Keys);
            if (!isPause || isByPad) box.Left = Show(canvas, box, isPad: true, Pads);
            box.Left += Gap;
            var style = Lettering.Body;
            float wide = TextPainter.Measure(action, style);
            canvas.Text(action, box, wide > box.Width ? style.At(style.Size * box.Width / wide) : style, Palette.TextSoft);
        }

        /// <summary>Returns where it ends.</summary>
        private float Show(SKCanvas canvas, SKRect box, bool isPad, float wide)
        {
            string sign = PlayKeys.SignOf(button, isPad);
            if (sign.Length > 0) canvas.KeySign(box.Left + wide / 2, isPad ? box.MidY : box.MidY - 2, sign, isPad, Sign);
            return box.Left + wide;
        }
    }
}
