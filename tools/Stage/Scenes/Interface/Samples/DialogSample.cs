/*
 * Builds the dialog picture: the parts inherited from the shop are blurred and dimmed, and a
 * purchase window is laid over them. Parts sets the order from back to front, while Question and
 * Answers fill the window's body and its button row. Sum supplies the two amount lines that
 * Question puts into a SumField.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Interface;

/// <summary>The shop with a question over it.</summary>
public sealed class DialogSample : ShopSample
{
    public override string Name => "sample-dialog";

    /// <summary>
    /// The inherited parts become children of one Canvas, so a single blur of 7.5 covers the whole
    /// shop while the window stays sharp. Inside the window, the empty growing part between
    /// Question and Answers takes the spare height and holds the buttons at the bottom.
    /// </summary>
    protected override IEnumerable<RectTransform> Parts() =>
    [
        new Canvas("behind") { Frame = Frame.Fill(), Blur = 7.5f, Children = [.. base.Parts()] },
        new DimLayer(),
        new WindowFrame(Say("Buy this ball?"), Accent.Loc, Question(), new RectTransform { Grow = 1 }, Answers()) { Frame = Frame.Center(840, 678), Closed = () => Log.Info("closed") },
    ];

    private Row Question() => new()
    {
        Spacing = Space.Xxl,
        Height = 320,
        Children =
        [
            new Art((canvas, box) =>
            {
                // The glow reaches 195 from the centre but the art is 240 wide, so it passes each
                // side by 75; Reach must stay above that, and is 90.
                canvas.Glow(box.MidX, box.MidY, 195, Accent.Loc.Light.Alpha(0.6f));
                canvas.Ball(box.MidX, box.MidY, 114, Accent.Loc.Base.Shade(0.2f), 0.9f, 0.3f);
            }) { Width = 240, Reach = 90 },
            new Column
            {
                Grow = 1, Spacing = Space.M,
                Children =
                [
                    new Label(Say("Aurora ball")) { Style = Lettering.Heading },
                    new Label(Say("You keep it for good and can choose it before every match.")) { Style = Lettering.Body, Color = Palette.TextSoft, Wraps = true },
                    new RectTransform { Grow = 1 },
                    new SumField { Height = 126, Padding = new(Space.L, 9), Children = [Sum("Price", "600", Palette.Coins), Sum("You keep", "4,250", Palette.Text)] },
                ],
            },
        ],
    };

    private Grid Answers() => new()
    {
        Columns = 2,
        Spacing = new(Space.Gap),
        CellHeight = 102,
        Children = [new ActionButton(Say("Not now"), ButtonKind.Secondary), new ActionButton(Say("Buy"), icon: Icon.Check) { Pose = ControlState.Focused }],
    };

    /// <summary>
    /// The label grows and so pushes coin and amount to the right edge. The amount is shown as
    /// passed, so the caller writes the digit grouping, as in "4,250".
    /// </summary>
    private Row Sum(string label, string amount, SKColor color) => new()
    {
        Grow = 1,
        Spacing = Space.S,
        Across = Across.Center,
        Children = [new Label(Say(label)) { Style = Lettering.Body, Color = Palette.TextSoft, Grow = 1 }, new CoinImage(30), new Label(amount) { Style = Lettering.Figures.At(30) with { Weight = FontWeight.Bold }, Color = color }],
    };

    private sealed class SumField : Column
    {
        protected override void Paint(SKCanvas canvas, SKRect box) => canvas.Inlay(box);
    }
}
