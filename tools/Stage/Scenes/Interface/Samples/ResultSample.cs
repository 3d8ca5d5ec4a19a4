/*
 * Builds the half-time screen: a painted match with its controls, blurred and dimmed, under a
 * window with score, scorers, statistics and actions. Match draws the backdrop in one go, while
 * the window's rows are built from parts by Result, Goals, Statistics and Actions. The two colours
 * at the top tie things together, as the home colour marks the player's tag and both mark the
 * sides in each figure. Scores, scorers and figures are fixed separately, so a new result has to
 * be entered in each of them.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Interface;

/// <summary>Half time over a match.</summary>
public sealed class ResultSample : SampleScreen
{
    private static readonly SKColor s_home = SampleTeam.Vale.Home.Body, s_away = SampleTeam.Harbour.Home.Body.Lighter(0.12f);

    public override string Name => "sample-result";

    protected override IEnumerable<RectTransform> Parts() =>
    [
        new Canvas("match") { Frame = Frame.Fill(), Blur = 7.5f, Children = [new Art(Match) { Frame = Frame.Fill() }] },
        new DimLayer(0.5f),
        new WindowFrame(Say("Half time"), Accent.Season, Result(), Goals(), Statistics(), Actions()) { Frame = Frame.Center(1410, 960) },
    ];

    private static void Match(SKCanvas canvas, SKRect box)
    {
        canvas.Fill(box, 0, new SKColor(0xFF3FA34B), new SKColor(0xFF2C8A41));
        // Steps by two, so columns 0, 2, 4, 6 and 8 of ten are lightened and the ones between keep
        // the plain green, which gives mown stripes.
        for (int i = 0; i < 10; i += 2) canvas.Fill(box.Column(i, 10), 0, SKColors.White.Alpha(0.045f));
        var safe = box.Inset(Space.Margin);
        canvas.Glass(Area.Box(safe.Left, safe.Top, 552, 84));
        canvas.Stick(safe.Left + 156, safe.Bottom - 150, 132, -0.62f, 0.9f);
        canvas.PlayerTag(Area.Around(box.MidX, safe.Bottom - 99, 345, 72), "9", "Lindqvist", 0.72f, s_home);
        canvas.PowerBar(Area.Around(box.MidX, safe.Bottom - 24, 495, 36), 0.66f);
        // Centre of the main button; the smaller ones are placed from it and move along. Their
        // centres lie 192 to 198 away, and the radii 90 and 64 take 154, so about 40 stays free
        // between them.
        float x = safe.Right - 102, y = safe.Bottom - 105;
        canvas.RoundAction(x, y, 90, Icon.Target, "Shoot", Palette.Primary, isMain: true, held: 0.66f);
        canvas.RoundAction(x - 195, y + 33, 64, Icon.Pass, "Pass", Palette.Energy);
        canvas.RoundAction(x - 153, y - 123, 64, Icon.Cross, "Cross", Palette.Coins);
        canvas.RoundAction(x + 12, y - 192, 64, Icon.Sprint, "Sprint", Palette.Warning);
    }

    /// <summary>
    /// Mirrored around the score: badge, then name on the home side, name, then badge on the away
    /// side, with each name aligned towards its own badge.
    /// </summary>
    private static Row Result() => new()
    {
        Height = 138,
        Spacing = Space.L,
        Across = Across.Center,
        Children = [BadgeOf(SampleTeam.Vale, 138), NameOf(SampleTeam.Vale, TextAlign.Left), new Art(Score) { Width = 318, Height = 138 }, NameOf(SampleTeam.Harbour, TextAlign.Right), BadgeOf(SampleTeam.Harbour, 138)],
    };

    /// <summary>
    /// Needs a team name of two words parted by one space. The first goes on the upper line and the
    /// second on the softer lower one; a single word would fail at words[1], and a third would not
    /// be shown.
    /// </summary>
    private static Column NameOf(SampleTeam team, TextAlign align)
    {
        string[] words = team.Name.Split(' ');
        return new() { Grow = 1, Children = [new Label(words[0]) { Style = Lettering.Heading.At(39), Align = align }, new Label(words[1]) { Style = Lettering.Heading.At(39), Color = Palette.TextSoft, Align = align }] };
    }

    private static void Score(SKCanvas canvas, SKRect box)
    {
        // The shadow needs the outline as a path of its own. The values 0.16 and 18 have to equal
        // those given to ScoreSlab, or shadow and slab would differ in shape.
        using (var slab = Shapes.Slab(box, 0.16f, 18)) canvas.Shadow(slab, 30, 10, 0.5f);
        canvas.ScoreSlab(box, 0.16f, 18);
        canvas.Text("2", box.MidX - 75, box.MidY, Lettering.Score.At(111), Palette.Ink);
        canvas.Text("1", box.MidX + 75, box.MidY, Lettering.Score.At(111), Palette.Ink);
        // The dash between the digits; a corner of 4.5 is half its height of 9, so its ends are
        // round.
        canvas.Fill(Area.Around(box.MidX, box.MidY, 30, 9), 4.5f, Palette.Ink.Alpha(0.5f));
    }

    private static Row Goals() => new()
    {
        Height = 78,
        Padding = new(162, 0),
        Spread = Spread.Between,
        Across = Across.Start,
        Children = [new Column { Spacing = 3, Children = [Goal("Lindqvist", "12'"), Goal("Okoro", "38'")] }, new Column { Children = [Goal("Van Doorn", "29'", isAway: true)] }],
    };

    /// <summary>
    /// A home line reads ball, minute, name. For an away goal the same three parts are put in
    /// reverse, so that the ball ends up at the outer right and the two lists mirror each other.
    /// </summary>
    private static Row Goal(string name, string minute, bool isAway = false)
    {
        RectTransform[] parts =
        [
            Picture(24, (canvas, box) => canvas.Ball(box.MidX, box.MidY, 12, Palette.Ink)),
            new Label(minute) { Style = Lettering.Figures.At(23), Color = Palette.TextFaint, Width = 48 },
            new Label(name) { Style = Lettering.Body, Color = Palette.TextSoft },
        ];
        return new(name) { Height = 36, Spacing = Space.S, Across = Across.Center, Children = isAway ? [.. parts.Reverse()] : parts };
    }

    /// <summary>
    /// Six figures in two columns make three rows, filled in the order listed.
    /// </summary>
    private RectTransform Statistics() => new StatisticsField
    {
        Grow = 1,
        Columns = 2,
        Spacing = new(66, 24),
        Padding = new(Space.Xl, Space.Columns),
        Children = [Figure("Possession", 56, 44, "%"), Figure("Passes", 148, 121), Figure("Shots", 9, 5), Figure("Corners", 3, 4), Figure("On target", 5, 2), Figure("Fouls", 2, 6)],
    };

    /// <summary>
    /// Takes plain counts as well as percentages: possession passes 56 and 44 with "%", shots just
    /// 9 and 5. The label is put through Say when drawn, while the raw text also names the part.
    /// </summary>
    private Art Figure(string label, int home, int away, string unit = "") => new((canvas, box) => canvas.Versus(box, Say(label), home, away, s_home, s_away, unit), label);

    /// <summary>
    /// The empty growing part takes the free width and so sets the button that goes on with the
    /// match apart at the right.
    /// </summary>
    private Row Actions() => new()
    {
        Spacing = Space.L,
        Children =
        [
            new ActionButton(Say("Line-up"), ButtonKind.Secondary, Icon.Shirt) { Width = 345 }, new ActionButton(Say("Tactics"), ButtonKind.Secondary, Icon.Sliders) { Width = 345 },
            new RectTransform { Grow = 1 }, new ActionButton(Say("Second half"), icon: Icon.Play) { Width = 450 },
        ],
    };

    private sealed class StatisticsField : Grid
    {
        /// <summary>
        /// Paints only the sunken field; the figures in it are laid out by Grid and draw
        /// themselves.
        /// </summary>
        protected override void Paint(SKCanvas canvas, SKRect box) => canvas.Inlay(box, Radius.Card);
    }
}
