/*
 * Builds the league screen: the table on the left, the next match and the top scorers on the
 * right. The base class sets the language and calls Parts, which joins the results of Table,
 * NextMatch and Scorers. Head and Line both go through Cells, which hands out the shared column
 * widths, so that headings stand over their figures. The standings are fixed data: nothing is
 * sorted or added up, and the position in the array is the rank.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Interface;

public sealed class TableSample : SampleScreen
{
    /// <summary>
    /// Goals is the difference as ready text, with its sign, and Form holds one letter for each of
    /// five matches.
    /// </summary>
    private sealed record Standing(SampleTeam Team, int Played, int Won, int Drawn, int Lost, string Goals, int Points, string Form);

    /// <summary>
    /// Keep the rows in order of rank, because Line takes place and zone from the index. The
    /// numbers agree with each other and should go on doing so: Thunder has 9 + 1 + 2 = 12 matches
    /// and 9 × 3 + 1 = 28 points.
    /// </summary>
    private static readonly Standing[] s_standings =
    [
        new(SampleTeam.Thunder, 12, 9, 1, 2, "+14", 28, "WWDWW"), new(SampleTeam.Harbour, 12, 8, 2, 2, "+11", 26, "WLWWD"),
        new(SampleTeam.Vale, 12, 7, 3, 2, "+9", 24, "WWWDL"), new(SampleTeam.Quarry, 12, 6, 4, 2, "+6", 22, "DWDWW"),
        new(SampleTeam.Pines, 12, 6, 2, 4, "+3", 20, "LWLWW"), new(SampleTeam.Castle, 12, 5, 2, 5, "0", 17, "WLDLW"),
        new(SampleTeam.Royal, 12, 4, 3, 5, "−2", 15, "LDWLD"), new(SampleTeam.Millbrook, 12, 3, 3, 6, "−7", 12, "LLWDL"),
        new(SampleTeam.Sunfield, 12, 2, 2, 8, "−14", 8, "LLDLW"), new(SampleTeam.Comet, 12, 1, 2, 9, "−20", 5, "LDLLL"),
    ];

    public override string Name => "sample-table";

    protected override IEnumerable<RectTransform> Parts() =>
    [
        StillGround.Evening(calm: 0.5f),
        MenuArea.Corners(Bar("Valley league", Accent.Season)),
        MenuArea.Content(new Row { Frame = Frame.Fill(), Spacing = Space.Columns, Children = [Table(), new Column { Width = 525, Spacing = Space.Columns, Children = [NextMatch(), Scorers()] }] }),
    ];

    /// <summary>
    /// Select passes each standing together with its index to Line, so the first entry becomes
    /// place 1.
    /// </summary>
    private Panel Table() => new("table")
    {
        Grow = 1,
        Corner = Radius.Window,
        Spacing = 4,
        Children =
        [
            new Tabs(Say("Table"), Say("Results"), Say("Scorers"), Say("Team of the week")) { Accent = Accent.Season },
            Cells(new Label(Say("Team")) { Style = Lettering.Label, Color = Palette.TextFaint }, 102, Head("P"), Head("W"), Head("D"), Head("L"), Head("GD"), Head("Form"), Head("Pts")),
            .. s_standings.Select(Line),
        ],
    };

    /// <summary>
    /// One width for each column after the name, in the order P, W, D, L, GD, Form, Pts. A new
    /// column needs an entry here, a Head in Table and a cell in Line; an eighth cell without a
    /// width would run past the end of the array.
    /// </summary>
    private static readonly float[] s_widths = [72, 72, 72, 72, 96, 192, 84];

    /// <summary>Heads and rows share their columns.</summary>
    private static Row Cells(RectTransform name, float indent, params RectTransform[] cells)
    {
        // The name takes all the width that is left. The figures are thus placed from the right
        // edge, and the different indents of heading and rows don't shift them.
        name.Grow = 1;
        for (int i = 0; i < cells.Length; i++) cells[i].Width = s_widths[i];
        return new() { Height = 48, Padding = new(indent, 0, Space.L, 0), Children = [name, .. cells] };
    }

    private Label Head(string text) => new(Say(text)) { Style = Lettering.Label, Color = Palette.TextFaint, Align = TextAlign.Right };

    /// <summary>
    /// Turns one standing into a row: zone stripe, place, badge, then the cells that line up with
    /// the headings.
    /// </summary>
    private static ListRow Line(Standing standing, int index)
    {
        bool isOwn = standing.Team == SampleTeam.Vale;
        var ink = isOwn ? Palette.Text : Palette.TextSoft;
        // Takes an object because the goal difference is text while the other figures are numbers.
        Label Figure(object value) => new($"{value}") { Style = Lettering.Figures.At(24) with { Weight = FontWeight.Medium }, Color = ink, Align = TextAlign.Right };
        // Places 1 and 2 get the success colour, 3 and 4 the energy colour, 9 and 10 the danger
        // colour, and 5 to 8 none. The own team comes first in the test: Vale has index 2 but
        // shows white, not the energy colour.
        var zone = isOwn ? SKColors.White : index switch { < 2 => Palette.Success, < 4 => Palette.Energy, > 7 => Palette.Danger, _ => SKColors.Transparent };
        var cells = Cells(new Label(standing.Team.Name) { Style = (isOwn ? Lettering.Strong : Lettering.Body).At(26) }, Space.L,
            Figure(standing.Played), Figure(standing.Won), Figure(standing.Drawn), Figure(standing.Lost), Figure(standing.Goals),
            new Art((canvas, box) => canvas.Form(box.Right, box.MidY, standing.Form)),
            new Label($"{standing.Points}") { Style = Lettering.Figures.At(30) with { Weight = FontWeight.Bold }, Align = TextAlign.Right });
        // Cells doesn't let its row grow, so this is set here to make the cells fill what stripe,
        // place and badge leave over.
        cells.Grow = 1;
        return new(standing.Team.Name)
        {
            Index = index,
            Own = isOwn ? Accent.Season : null,
            Grow = 1,
            Height = float.NaN,
            Children =
            [
                new Row
                {
                    // The 9 on the left sets the stripe off from the edge; the right side stays at
                    // 0 so that the figures end where the headings do.
                    Frame = Frame.Fill(9, 0, 0, 0), Spacing = 9,
                    Children =
                    [
                        new Column { Width = 6, Padding = new(0, 15), Children = [new Image { Color = zone, Radius = 3, Grow = 1 }] },
                        new Label($"{index + 1}") { Style = Lettering.Figures, Color = ink, Width = 45, Align = TextAlign.Center }, BadgeOf(standing.Team, 48), cells,
                    ],
                },
            ],
        };
    }

    /// <summary>
    /// Grows while Scorers does not, so this panel takes the rest of the height in the right
    /// column.
    /// </summary>
    private TintedPanel NextMatch() => new(Accent.Season.Base, "next")
    {
        Grow = 1,
        Padding = Space.Columns,
        Children =
        [
            new Label(Say("Round 13")) { Style = Lettering.Tile, Color = Palette.Ink, Align = TextAlign.Center },
            new Row { Grow = 1, Across = Across.Center, Children = [Side(SampleTeam.Vale), new Label("vs") { Style = Lettering.Heading.At(45), Color = Palette.Ink }, Side(SampleTeam.Quarry)] },
            new Label(Say("Home · Hollow Lane · evening")) { Style = Lettering.Small with { Weight = FontWeight.SemiBold }, Color = Palette.Ink.Alpha(0.85f), Align = TextAlign.Center },
            new ActionButton(Say("Play"), icon: Icon.Play) { Height = Sizes.Play },
        ],
    };

    /// <summary>
    /// Shows just the first word of the name, so "Kickvale Rovers" becomes "Kickvale"; a name
    /// without a space would stay whole.
    /// </summary>
    private static Column Side(SampleTeam team) => new()
    {
        Grow = 1,
        Spacing = Space.S,
        Children = [BadgeOf(team, 144), new Label(team.Name.Split(' ')[0]) { Style = Lettering.Strong.At(26), Color = Palette.Ink, Align = TextAlign.Center }],
    };

    /// <summary>
    /// The list is shown as written, so it has to be kept in order of goals. The flag texts are
    /// drawn by canvas.Flag when the sprite is painted.
    /// </summary>
    private Panel Scorers()
    {
        (string Name, string Flag, SampleTeam Team, int Goals)[] list =
        [
            ("J. Ashdown", "rows #FFFFFF; cross #CE1124 50 20", SampleTeam.Thunder, 11), ("M. Lindqvist", "rows #0B6BB0; cross #FFCC12 37 19", SampleTeam.Vale, 9),
            ("T. Van Doorn", "rows #AE1C28 #FFFFFF #21468B", SampleTeam.Harbour, 8),
        ];
        return new("scorers")
        {
            Corner = Radius.Window,
            Padding = new(Space.M, Space.L),
            Spacing = Space.Xs,
            Children =
            [
                new Row { Padding = new(Space.M, 0), Height = 45, Children = [new Label(Say("Top scorers")) { Style = Lettering.Label, Color = Palette.TextFaint }] },
                .. list.Select((scorer, i) => new ListRow(scorer.Name)
                {
                    Index = i,
                    Children =
                    [
                        new Row
                        {
                            // The name grows and so pushes the goals to the right edge, whatever
                            // its length.
                            Frame = Frame.Fill(Space.M, 0, Space.L, 0), Spacing = Space.M, Across = Across.Center,
                            Children =
                            [
                                BadgeOf(scorer.Team, 48), new Image(new Sprite(45, 30, (canvas, box) => canvas.Flag(scorer.Flag, box))),
                                new Label(scorer.Name) { Style = Lettering.Body.At(26), Grow = 1 }, new Label($"{scorer.Goals}") { Style = Lettering.Figures.At(30) with { Weight = FontWeight.Bold } },
                            ],
                        },
                    ],
                }),
            ],
        };
    }
}
