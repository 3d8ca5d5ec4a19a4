using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>All keys and gamepad buttons of a match with what they do, for the settings and the pause.</summary>
public sealed class KeyLegend : Grid
{
    private const float Tall = 45, Sentence = 63;
    private const int InPause = 3;

    /// <param name="columns">If omitted, the legend is for the pause window and explains the gestures instead if they are in use.</param>
    public KeyLegend(int? columns = null) : base("keys")
    {
        Columns = columns ?? InPause;
        CellHeight = Tall;
        Spacing = new(Space.L, Space.Xs);
        Children =
        [
            new Entry(PlayKeys.Run, Loc.Get("control_run")),
            new Entry(PlayKeys.Pass, $"{Loc.Get("control_pass")}, {Loc.Get("control_switch")}"),
            new Entry(PlayKeys.Shoot, $"{Loc.Get("control_shoot")}, {Loc.Get("control_tackle")}"),
            new Entry(PlayKeys.Special, $"{Loc.Get("control_trick")}, {Loc.Get("control_slide")}"),
            new Entry(PlayKeys.Special, $"{Loc.Get("control_sprint")} ({Loc.Get("control_hold")})"),
            new Entry(PlayKeys.Pause, Loc.Get("control_pause")),
        ];
        if (columns != null) return;
        foreach (var gesture in Gestures)
        {
            new Label(gesture) { Style = Lettering.Small.At(23), Color = Palette.TextSoft, Wraps = true, Active = false }.SetParent(this, keepWorld: false);
        }
        Add(new Follower(this));
    }

    /// <summary>What the mouse or a finger does in a match.</summary>
    public static IEnumerable<Text> Gestures => new[] { "pass", "shoot", "tackle", "slide" }.Select(static action => Loc.Get($"help_mouse_{action}"));

    private sealed class Follower(KeyLegend legend) : Component
    {
        protected override void OnEnabled() => Follow();
        protected override void OnFrame() => Follow();

        private void Follow()
        {
            bool isByGestures = Controls.Now == PlayStyle.Gestures;
            int columns = isByGestures ? 2 : InPause;
            if (legend.Columns == columns) return;
            (legend.Columns, legend.CellHeight) = (columns, isByGestures ? Sentence : Tall);
            foreach (var child in legend.Children) child.Active = child is Label == isByGestures;
        }
    }

    /// <summary>The key on the keyboard, the button on the gamepad, and the action.</summary>
    private sealed class Entry(string button, Text action) : RectTransform("key"), IReadable
    {
        private const float Sign = 36, Keys = 96, Pads = 60, Gap = 12;

        string IReadable.Text => action;

        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            canvas.KeySign(box.Left + Keys / 2, box.MidY - 2, PlayKeys.SignOf(button, isPad: false), isPad: false, Sign);
            canvas.KeySign(box.Left + Keys + Pads / 2, box.MidY, PlayKeys.SignOf(button, isPad: true), isPad: true, Sign);
            var words = new SKRect(box.Left + Keys + Pads + Gap, box.Top, box.Right, box.Bottom);
            var style = Lettering.Body;
            float wide = TextPainter.Measure(action, style);
            canvas.Text(action, words, wide > words.Width ? style.At(style.Size * words.Width / wide) : style, Palette.TextSoft);
        }
    }
}
