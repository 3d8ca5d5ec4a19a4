using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The keys and gamepad buttons of a match or level with what they do.</summary>
public sealed class KeyLegend : Grid
{
    private const float Tall = 45, Sentence = 63;
    private const int InPause = 3;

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

    /// <summary>For the pause window: only what the user plays with, including the gestures.</summary>
    /// <param name="repeats">What <see cref="PlayKeys.Repeat"/> does there.</param>
    public static KeyLegend ForPause(Text repeats)
    {
        var legend = new KeyLegend(InPause, isPause: true, (PlayKeys.Repeat, repeats));
        // Set pieces share a cell with passes, because another row would make the window too tall.
        foreach (var gesture in Gestures.Skip(1).Prepend($"{Loc.Get("help_mouse_pass")}\n{Loc.Get("help_mouse_corner")}"))
        {
            new Label(gesture) { Style = Lettering.Small.At(23), Color = Palette.TextSoft, Wraps = true, Active = false }.SetParent(legend, keepWorld: false);
        }
        legend.Add(new Follower(legend));
        return legend;
    }

    /// <summary>What the mouse or a finger does in open play.</summary>
    public static IEnumerable<Text> Gestures => new[] { "pass", "shoot", "tackle", "slide" }.Select(static action => Loc.Get($"help_mouse_{action}"));

    private sealed class Follower(KeyLegend legend) : Component
    {
        private PlayStyle? _style;

        protected override void OnEnabled() => Follow();
        protected override void OnFrame() => Follow();

        private void Follow()
        {
            if (_style == Controls.Now) return;
            _style = Controls.Now;
            bool isByGestures = _style == PlayStyle.Gestures;
            (legend.Columns, legend.CellHeight) = isByGestures ? (2, Sentence) : (InPause, Tall);
            foreach (var child in legend.Children)
            {
                child.Active = child is Label == isByGestures;
                (child as Entry)?.Repaint();
            }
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
