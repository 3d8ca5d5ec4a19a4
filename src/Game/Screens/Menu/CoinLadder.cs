/*
 * Shows a column of rewards with a raised frame on the step to be paid next, and a button for
 * watching a clip. Paid sets the state directly, for example on opening, while Climb adds one step
 * and lets the frame travel. Rise holds the clock of that movement and writes its progress to
 * Steps.Climbed, from which Steps paints the frame. When all steps are paid, a cover with the
 * countdown lies over everything and the button is switched off.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Each clip watched pays one step more than the previous one. After the last step the ladder is covered until it restarts.</summary>
internal sealed class CoinLadder : Column
{
    private const float Gap = 15;
    private readonly Steps _steps;
    private readonly Column _cover;
    private readonly Rise _rise;

    public CoinLadder(params int[] rewards) : base("ladder")
    {
        Width = 420;
        Padding = Space.L;
        Spacing = Space.M;
        _steps = new(rewards) { Grow = 1 };
        Rest = new("", "rest") { Style = Lettering.Score, Align = TextAlign.Center };
        _rise = Add(new Rise { Steps = _steps });
        _cover = new Cover
        {
            IsFree = true,
            Frame = Frame.Fill(),
            Spread = Spread.Center,
            Spacing = Space.M,
            Padding = Space.L,
            CatchesPointer = true,
            Active = false,
            Children =
            [
                Title(Palette.Coins), new Row { Spread = Spread.Center, Children = [new IconImage(Icon.Clock, 84) { Color = Palette.Coins }] },
                new Label(Loc.Get("reset_in")) { Style = Lettering.Body, Color = Palette.TextSoft, Align = TextAlign.Center, Height = 36 }, Rest,
            ],
        };
        // The cover comes last so that it lies over the others. Note, Watch and Loading already
        // exist here, since property initializers run before the constructor's body.
        Children = [Title(Palette.Ink), _steps, Note, Watch, Loading, _cover];
    }

    private static Label Title(SKColor color) =>
        new(Loc.Get("label_free_coins")) { Style = Lettering.Tile.At(39), Color = color, Align = TextAlign.Center, Height = 48 };

    public ActionButton Watch { get; } = new(Loc.Get("watch_ad"), icon: Icon.Play) { Height = Sizes.Play, Key = Key.None };
    /// <summary>Replaces the button until a clip is ready.</summary>
    public Row Loading { get; } = new("loading")
    {
        Height = Sizes.Play,
        Spread = Spread.Center,
        Across = Across.Center,
        Active = false,
        Children = [new Spinner(72)],
    };
    /// <summary>The line above the button: when the ladder starts again.</summary>
    public Label Note { get; } = new("", "note")
    {
        Style = Lettering.Strong with { Even = true },
        Color = Palette.Ink.Alpha(0.85f),
        Align = TextAlign.Center,
        Height = 30,
    };
    /// <summary>The countdown on the cover.</summary>
    public Label Rest { get; }

    /// <summary>Number of steps already paid.</summary>
    public int Paid
    {
        get => _steps.Paid;
        set
        {
            _steps.Paid = value;
            // Keys must not reach the button under the cover.
            (_cover.Active, Watch.Interactable) = (value >= _steps.Count, value < _steps.Count);
        }
    }
    /// <summary>Called when a step has been paid: a moment later the frame moves up.</summary>
    public void Climb()
    {
        // Progress goes back to 0 together with the higher count, so the frame still stands on the
        // old step until Rise moves it. Without this it would jump to the new step at once.
        _steps.Climbed = 0;
        Paid++;
        _rise.Begin();
    }

    /// <summary>
    /// Just one of the two is active. Both have the height Sizes.Play, so swapping them leaves the
    /// space they take unchanged.
    /// </summary>
    public bool IsLoading { set => (Watch.Active, Loading.Active) = (!value, value); }

    protected override float Overflow => 60;
    protected override void Paint(SKCanvas canvas, SKRect box) => canvas.Tinted(box, Palette.Coins, Radius.Window);

    private sealed class Rise : Component
    {
        private const float Wait = 1, Length = 0.25f;
        /// <summary>
        /// Starts at the end of the movement, so nothing moves before Begin sets it to 0.
        /// </summary>
        private float _time = Wait + Length;

        public required Steps Steps { get; init; }

        public void Begin() => _time = 0;

        protected override void OnFrame()
        {
            if (_time >= Wait + Length) return;
            _time += Time.Delta;
            // Stays at 0 for the first second, then rises fast and slows down: at 1.125 s it is
            // about 0.71. The clamp makes the last frame land on 1 even if its time step goes
            // beyond the end.
            Steps.Climbed = MathF.Sin(Math.Clamp((_time - Wait) / Length, 0, 1) * MathF.PI / 2);
        }
    }

    private sealed class Cover : Column
    {
        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            canvas.Fill(box, Radius.Window, Palette.Night);
            canvas.Edge(box, Radius.Window, 2.2f, 0.3f, 0.05f);
        }
    }

    /// <summary>Lowest step first.</summary>
    private sealed class Steps(int[] rewards) : RectTransform("steps")
    {
        private int _paid;
        private float _climbed = 1;

        public int Count => rewards.Length;
        public int Paid { get => _paid; set { _paid = value; Repaint(); } }
        public float Climbed { get => _climbed; set { _climbed = value; Repaint(); } }

        protected override float Overflow => 30;

        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            for (int i = 0; i < Count; i++)
            {
                // At rest the frame hides the current step, so its plain row is left out. While
                // the frame is still on its way the row is drawn, or there would be a hole.
                if (i != _paid || _climbed < 1) Step(canvas, PlaceOf(box, i), i, isDone: i < _paid);
            }
            if (_paid >= Count) return;
            var to = PlaceOf(box, _paid);
            // The first step has none below it, so there the frame starts in its final place.
            // Otherwise it starts at the previous step, and the distance shrinks as `_climbed`
            // goes to 1.
            float from = _paid == 0 ? to.Top : PlaceOf(box, _paid - 1).Top;
            Present(canvas, to.Move(0, (from - to.Top) * (1 - _climbed)).Inset(-9, -3));
        }

        /// <summary>
        /// Counts the rows backwards: of five, step 0 takes row 4 and step 4 takes row 0.
        /// </summary>
        private SKRect PlaceOf(SKRect box, int step) => box.Row(Count - 1 - step, Count, Gap).Inset(12, 0);

        private void Step(SKCanvas canvas, SKRect r, int step, bool isDone)
        {
            canvas.Fill(r, Radius.Control, Palette.Ink.Alpha(isDone ? 0.62f : 0.16f));
            var ink = isDone ? Palette.Success : Palette.Ink.Alpha(0.62f);
            if (isDone) canvas.Icon(Icon.Check, r.Left + 48, r.MidY, 36, ink);
            else canvas.Coin(r.Left + 48, r.MidY, 21);
            canvas.Text(Amount(step), r.CutLeft(84).CutRight(48), Lettering.Figures.At(33), ink, TextAlign.Center);
        }

        private void Present(SKCanvas canvas, SKRect r)
        {
            canvas.Shadow(r, Radius.Control, 27, 9, 0.5f, Palette.Coins.Shade(0.7f));
            canvas.Fill(r, Radius.Control, SKColors.White, Palette.Paper);
            canvas.Coin(r.Left + 57, r.MidY, 33);
            // Shows the amount of the step it is leaving until progress reaches 0.5, which the
            // sine curve does after a third of the movement. Below 0.5 at least one step must have
            // been paid, or the index would be -1; Climb raises the count in the same call that
            // resets the progress.
            canvas.Text(Amount(_climbed < 0.5f ? _paid - 1 : _paid), r.CutLeft(93).CutRight(57), Lettering.Score.At(48), Palette.Ink, TextAlign.Center);
        }

        private Text Amount(int step) => Loc.Number(rewards[step]);
    }
}
