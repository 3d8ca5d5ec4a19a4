/*
 * Shows one objective as a card whose layout is built once and whose contents are set by Show.
 * Show stores the state, fills the labels and bar, and swaps the claim button with the state line;
 * Paint later uses the stored state for the glow and the top stripe. Celebrate is separate: it
 * starts the burst and the shine without changing the state, so the caller also has to call Show.
 * Burst keeps its own clock and goes idle when its time is up.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A season objective: its medal, how far the club is, and its pay.</summary>
internal sealed class ObjectiveCard : Column
{
    public const float LeastHeight = 780;

    private readonly Burst _burst = new();
    private readonly Shine _shine = new(Radius.Window) { IsFree = true };
    /// <summary>
    /// Kept for Paint, which runs later than Show and gets no state passed in.
    /// </summary>
    private ObjectiveState _state;

    public ObjectiveCard(Sprite medal, Text text) : base(text)
    {
        Padding = Space.L;
        Spacing = Space.M;
        CatchesPointer = true;
        Medal = new(medal) { Width = 186, Height = 186 };
        Task = new(text) { Style = Lettering.Lead, Wraps = true, Align = TextAlign.Center, Height = 108 };
        // State and Claim stand next to each other in the list because Show keeps just one of them
        // active. The shine and burst come last, to lie over the rest.
        Children =
        [
            new RectTransform { Height = 6 },
            new Row { Height = 186, Spread = Spread.Center, Children = [Medal] },
            Task, new RectTransform { Grow = 1 }, Progress, Bar, new RectTransform { Grow = 1 },
            new Row { Height = 54, Spacing = Space.S, Spread = Spread.Center, Across = Across.Center, Children = [new CoinImage(42), Coins] },
            State, Claim, _shine, _burst,
        ];
    }

    /// <summary>
    /// Set in the constructor, as it needs the sprite passed in. The parts with initializers exist
    /// before the constructor's body runs, so they can go straight into Children.
    /// </summary>
    private Image Medal { get; }
    private Label Task { get; }
    private Label Coins { get; } = new("", "coins") { Style = Lettering.Score.At(36), Color = Palette.Coins };
    /// <summary>How far the club is, in up to two lines.</summary>
    private Label Progress { get; } = new("", "progress")
    {
        Style = Lettering.Strong,
        Color = Palette.TextSoft,
        Align = TextAlign.Center,
        Wraps = true,
        Height = 66,
        Down = 1,
    };
    /// <summary>
    /// Show hides it with Alpha, not Active, so the card's layout doesn't shift when there is no
    /// share.
    /// </summary>
    private ProgressBar Bar { get; } = new() { Height = 21 };
    private Inlay State { get; } = new("state") { Height = Sizes.Button, Spread = Spread.Center, Across = Across.Center };
    /// <summary>Takes the place of the state while the coins are waiting.</summary>
    public ActionButton Claim { get; } = new("", ButtonKind.Coins) { Name = "claim", Height = Sizes.Button };

    /// <param name="share">How full the bar is; null for none.</param>
    public void Show(ObjectiveState state, int coins, Text progress, float? share)
    {
        _state = state;
        // The same colour is used for the bar and the sign here, and for the glow and stripe in
        // Paint.
        var color = ColorOf(state);
        bool isFailed = state == ObjectiveState.Failed;
        (Medal.Color, Task.Color) = isFailed ? (Palette.Locked, Palette.TextFaint) : (SKColors.White, Palette.Text);
        (Progress.Text, Coins.Text, Claim.Text) = (progress, Loc.Number(coins), Loc.Fill(Loc.Get("label_claim_x"), Loc.Number(coins)));
        (Bar.Alpha, Bar.Value, Bar.Color) = (share == null ? 0 : 1, share ?? 0, color);
        (Claim.Active, State.Active) = (state == ObjectiveState.Completed, state != ObjectiveState.Completed);
        // Rebuilt on each call, even for a completed objective, whose state line is inactive. That
        // is why the last arm can say "in progress" without Completed ever showing it.
        State.ReplaceChildren(
        [
            new IconImage(SignOf(state), 33) { Color = color },
            new Label(Loc.Get(state switch
            {
                ObjectiveState.Claimed => "label_claimed",
                ObjectiveState.Failed => "label_failed",
                _ => "label_inprogress",
            })) { Style = Lettering.Strong, Color = Palette.TextSoft },
        ]);
        Repaint();
    }

    /// <summary>A check mark springs up over the medal, and a wave of light runs out from it.</summary>
    public void Celebrate()
    {
        _burst.Begin();
        _shine.Pass();
    }

    /// <summary>
    /// Completed and Claimed share the check mark, and ColorOf gives them the same colour.
    /// </summary>
    public static Icon SignOf(ObjectiveState state) =>
        state switch { ObjectiveState.Running => Icon.Clock, ObjectiveState.Failed => Icon.Close, _ => Icon.Check };

    public static SKColor ColorOf(ObjectiveState state) => state switch
    {
        ObjectiveState.Running => Palette.Energy,
        ObjectiveState.Failed => Palette.Danger,
        _ => Palette.Success,
    };

    protected override float Overflow => 75;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Panel(box, Radius.Window);
        var color = ColorOf(_state);
        // The glow reaches 240 from a point 110 below the top, so it would stick out 130 above the
        // card. Within keeps it, and the stripe, inside the rounded corners.
        canvas.Within(box, Radius.Window, () =>
        {
            canvas.Glow(box.MidX, box.Top + 110, 240, color.Alpha(_state == ObjectiveState.Failed ? 0.14f : 0.42f));
            canvas.Fill(box.TakeTop(9), 0, color);
        });
    }

    private sealed class Burst : Canvas
    {
        /// <summary>
        /// The check pops up from 0 to 0.5, the wave runs from 0.25 to 1.25, and the fade takes the
        /// last 0.3, from 1.3 to 1.6. Stay must outlast the wave, or the ring is cut off.
        /// </summary>
        private const float Pop = 0.5f, Wave = 1, Stay = 1.6f;
        /// <summary>
        /// Starts at the end, so the burst counts as finished until Begin.
        /// </summary>
        private float _time = Stay;

        public Burst() : base("burst")
        {
            (IsFree, Frame, TakesPointer, Enabled) = (true, Frame.Top(282), false, false);
            Add(new Clock(this));
        }

        /// <summary>
        /// Sets the time back to 0, so a call during a burst starts it over.
        /// </summary>
        public void Begin() => (_time, Enabled) = (0, true);

        /// <summary>
        /// The ring grows to a radius of 210, more than half of the 282 given to the frame, and
        /// needs this room outside it.
        /// </summary>
        protected override float Overflow => 120;

        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            // The value left stays 1 until the fade begins and then falls to 0; it dims the glow,
            // disc and check together.
            float pop = Timing.Spring(Playback.Share(_time, 0, Pop)), wave = Playback.Share(_time, Pop * 0.5f, Wave),
                left = 1 - Playback.Share(_time, Stay - 0.3f, 0.3f);
            if (wave is > 0 and < 1) canvas.Ring(box.MidX, box.MidY, 60 + 150 * Timing.Out(wave), SKColors.White.Alpha(1 - wave), 14 * (1 - wave) + 1);
            canvas.Glow(box.MidX, box.MidY, 180 * pop + 1, Palette.Success.Alpha(0.5f * left));
            canvas.Disc(box.MidX, box.MidY, 63 * pop, Palette.Success.Alpha(left));
            canvas.Icon(Icon.Check, box.MidX, box.MidY, 84 * pop, Palette.Ink.Alpha(left));
        }

        private sealed class Clock(Burst burst) : Engine.Component
        {
            protected override void OnFrame()
            {
                // Between bursts no time is added and no repaint is requested.
                if (!burst.Enabled) return;
                burst._time += Engine.Time.UnscaledDelta;
                // Switches the burst off in the first frame that reaches 1.6.
                burst.Enabled = burst._time < Stay;
                burst.Repaint();
            }
        }
    }
}
