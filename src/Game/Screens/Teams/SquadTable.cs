/*
 * Shows a team's players as a table, with a line of headings and a line for each player, sorted by
 * one figure. The _figures array ties it together: headings, cell values, column widths and the
 * sort refer to the same index in it. Fill builds the lines from the current sort state. A click
 * on a heading changes that state and calls Fill again, which replaces the children instead of
 * reordering them.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A squad with its figures in a competition. Clicking a heading sorts by it; clicking it again reverses the order.</summary>
internal sealed class SquadTable : Panel
{
    /// <summary>
    /// An index into _figures, so it must change with the order of the entries there: 0 is matches
    /// played, 1 is goals.
    /// </summary>
    private const int Goals = 1;

    /// <param name="Share">The width of its column, compared with the average. Some headings are long in every language.</param>
    private sealed record Figure(Text Head, float Share, Func<PlayerStats, float> Of, string Format = "0");

    private readonly int _team;
    private readonly TeamStats? _stats;
    private readonly float _wide;
    private readonly Figure[] _figures =
    [
        new(Loc.Get("table_played"), 0.55f, stats => stats.MatchesPlayed), new(Loc.Get("table_goals"), 0.85f, stats => stats.Goals),
        new(Loc.Get("table_assists"), 1.35f, stats => stats.Assists),
        new(Loc.Get("table_scorer"), 0.65f, stats => stats.Goals + stats.Assists), new(Loc.Get("table_rating"), 1.2f, stats => stats.AverageRating, "0.0"),
    ];
    private int _sorted = Goals;
    private bool _isReversed;

    /// <param name="column">The width of a column of figures.</param>
    public SquadTable(int team, TeamStats? stats, float column) : base("squad")
    {
        (_team, _stats, _wide) = (team, stats, column);
        Corner = Radius.Window;
        Padding = new(Space.L, Space.M);
        Spacing = Space.Xs;
        // Comes last, because it reads the team, statistics and column width set above.
        Fill();
    }

    /// <summary>
    /// Pairs players with positions by their place in the catalogue. Zip stops at the shorter
    /// sequence, so no more than eleven players appear.
    /// </summary>
    private void Fill()
    {
        var figure = _figures[_sorted].Of;
        // Attackers first, where figures are equal.
        var squad = Database.Players.GetPlayersByTeamId(_team).Zip(UI.SquadSheet.Positions).Reverse()
            .Select(entry => (Player: entry.First, Position: entry.Second, Stats: _stats?.GetStatsForPlayer(entry.First.PlayerId) ?? new()));
        // LINQ sorting is stable in both directions, so equal figures keep the reversed catalogue
        // order: a DL and an FC with 2 goals each come out FC first either way.
        var sorted = _isReversed ? squad.OrderBy(entry => figure(entry.Stats)) : squad.OrderByDescending(entry => figure(entry.Stats));
        this.ReplaceChildren(
        [
            Line("", "", Lettering.Label, Palette.TextFaint, [.. _figures.Select(Head)]),
            .. sorted.Select((entry, i) => Footballer(entry.Player, entry.Position, entry.Stats, i)),
        ]);
    }

    private RectTransform Head(Figure figure, int index)
    {
        // The click handler captures this value, which stays right because Fill makes new headings
        // after each click. From goals descending, a click on goals gives (1, true), the next (1,
        // false); another heading starts descending.
        bool isSorted = index == _sorted;
        return new Heading(figure.Head, isSorted ? _isReversed ? Icon.Up : Icon.Down : null)
        {
            Clicked = () =>
            {
                AudioManager.Instance?.PlayRandomSoundOfType(SoundType.ButtonClick);
                (_sorted, _isReversed) = (index, isSorted && !_isReversed);
                Fill();
            },
        };
    }

    private ListRow Footballer(TeamPlayerDefinition player, string position, PlayerStats stats, int index)
    {
        var names = GivenNames.Of(player);
        // Without a match played the cells show a dash, but sorting still uses the raw figures.
        // Ratings are sorted unrounded too: 7.24 and 7.21 both read 7.2 but are not a tie.
        var line = Line(position, names.Full, Lettering.Body, Palette.Text, [.. _figures.Select(figure =>
            new Label(stats.MatchesPlayed > 0
                ? figure.Of(stats).ToString(figure.Format, Loc.Culture)
                : "–") { Style = Lettering.Figures, Align = TextAlign.Right })]);
        line.Grow = 1;
        return new(names.Last)
        {
            Index = index,
            Grow = 1,
            Height = float.NaN,
            Children = [new Row { Frame = Frame.Fill(), Across = Across.Center, Children = [line] }],
        };
    }

    private Row Line(string position, Text name, TextStyle style, SKColor color, RectTransform[] figures)
    {
        // Headings and cells get their widths by index, which keeps the columns aligned, so
        // figures must follow the order of _figures. With _wide at 100, played gets 55 and assists
        // 135.
        for (int i = 0; i < figures.Length; i++) figures[i].Width = _figures[i].Share * _wide;
        return new()
        {
            Height = 42,
            Padding = new(Space.M, 0),
            Spacing = 9,
            Across = Across.Center,
            Children =
            [
                new Label(position) { Style = Lettering.Strong, Color = Palette.TextFaint, Width = 60 },
                new Label(name) { Style = style, Color = color, Grow = 1 }, .. figures,
            ],
        };
    }

    private sealed class Heading : Button
    {
        /// <summary>
        /// A null order means that the table is sorted by another column: no arrow, and fainter
        /// text.
        /// </summary>
        public Heading(Text text, Icon? order) : base(text)
        {
            Height = 42;
            Children =
            [
                new Row
                {
                    Frame = Frame.Fill(), Across = Across.Center, Spread = Spread.End,
                    Children =
                    [
                        .. order == null ? [] : (RectTransform[])[new IconImage(order, 21) { Color = Palette.Text }],
                        new Label(text) { Style = Lettering.Label, Color = order == null ? Palette.TextFaint : Palette.Text, Align = TextAlign.Right },
                    ],
                },
            ];
        }

        protected override float Overflow => 12;

        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            if (Hover > 0) canvas.Fill(box, Radius.Chip, Palette.Text.Alpha(0.1f * Hover));
            if (IsFocused) canvas.FocusRing(box, Radius.Chip);
        }
    }
}
