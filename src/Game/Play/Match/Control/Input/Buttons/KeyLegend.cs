using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The keys and gamepad buttons of a match or level with what they do.</summary>
public sealed class KeyLegend : Grid
{
    private const float Tall = 45, Sentence = 63;
    private const int InPause = 3;

    /// <summary>What a level must allow for each line to be true there: first those of the keys, then those of the gestures.</summary>
    private static readonly Func<AllowedControls, bool>[] s_needs =
    [
        static may => may.Move, static may => may.Pass, static may => may.Shoot || may.Chase, static may => may.Special, static may => may.Special,
        static may => may.Move, static may => may.Special && Controls.Now == PlayStyle.Gestures,
    ];

    /// <summary>For the settings: everything, for keyboard and gamepad.</summary>
    public KeyLegend(int columns) : this(columns, isPause: false,
        (PlayKeys.Repeat, $"{Loc.Get("match_replay")}, {Loc.Get("control_task")}"), (PlayKeys.Pause, Loc.Get("control_pause")))
    { }

    private KeyLegend(int columns, bool isPause, params ReadOnlySpan<(string Button, Text Action)> others) : base("keys")
    {
        (Columns, CellHeight, Spacing) = (columns, Tall, new(Space.L, Space.Xs));
        Children =
        [
            new Entry(PlayKeys.Run, Loc.Get("control_run"), isPause),
            new Entry(PlayKeys.Pass, $"{Loc.Get("control_pass")}, {Loc.Get("control_switch")}", isPause),
            new Entry(PlayKeys.Shoot, $"{Loc.Get("control_shoot")}, {Loc.Get("control_tackle")}", isPause),
            new Entry(PlayKeys.Special, $"{Loc.Get("control_trick")}, {Loc.Get("control_slide")}", isPause),
            new Entry(PlayKeys.Special, $"{Loc.Get("control_sprint")} ({Loc.Get("control_hold")})", isPause),
        ];
        foreach (var (button, action) in others) new Entry(button, action, isPause).SetParent(this, keepWorld: false);
    }

    /// <summary>For the pause window of a match: only what the user plays with, including the gestures.</summary>
    public static KeyLegend ForMatch()
    {
        var legend = new KeyLegend(InPause, isPause: true, (PlayKeys.Repeat, Loc.Get("match_replay")));
        // Set pieces share a cell with passes, because another row would make the window too tall.
        legend.AddGestures([$"{Loc.Get("help_mouse_pass")}\n{Loc.Get("help_mouse_corner")}", .. Gestures.Skip(1)]);
        legend.Add(new Follower(legend, isLevel: false));
        return legend;
    }

    /// <summary>For the pause window of a level, below its task: only what works there. The task itself explains the gestures on the pitch.</summary>
    public static KeyLegend ForLevel()
    {
        var legend = new KeyLegend(InPause, isPause: true);
        legend.AddGestures([Loc.Get("help_mouse_run"), Loc.Get("help_mouse_trick")]);
        legend.Add(new Follower(legend, isLevel: true));
        return legend;
    }

    /// <summary>Called when other lines are shown than before.</summary>
    public Action? Changed { get; set; }

    private void AddGestures(ReadOnlySpan<Text> gestures)
    {
        foreach (var gesture in gestures)
        {
            new Label(gesture) { Style = Lettering.Small.At(23), Color = Palette.TextSoft, Wraps = true, Active = false }.SetParent(this, keepWorld: false);
        }
    }

    /// <summary>What the mouse or a finger does in open play.</summary>
    public static IEnumerable<Text> Gestures => new[] { "pass", "shoot", "tackle", "slide" }.Select(static action => Loc.Get($"help_mouse_{action}"));

    private sealed class Follower(KeyLegend legend, bool isLevel) : Component
    {
        private PlayStyle? _style;
        private AllowedControls _allowed;

        protected override void OnEnabled() => Follow();
        protected override void OnFrame() => Follow();

        private void Follow()
        {
            var allowed = isLevel && PlayerInputManager.Instance is { } hands ? hands.Allowed : AllowedControls.Play;
            if (_style == Controls.Now && _allowed == allowed) return;
            (_style, _allowed) = (Controls.Now, allowed);
            // In a level, the task calls the buttons on the screen by their labels, so their keys would only confuse.
            bool isByGestures = _style == PlayStyle.Gestures || (isLevel && _style == PlayStyle.Buttons);
            (legend.Columns, legend.CellHeight) = isByGestures ? (2, Sentence) : (InPause, Tall);
            for (int i = 0; i < legend.Children.Count; i++)
            {
                var child = legend.Children[i];
                child.Active = child is Label == isByGestures && (!isLevel || s_needs[i](allowed));
                (child as Entry)?.Repaint();
            }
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
            canvas.KeySign(box.Left + wide / 2, isPad ? box.MidY : box.MidY - 2, PlayKeys.SignOf(button, isPad), isPad, Sign);
            return box.Left + wide;
        }
    }
}
