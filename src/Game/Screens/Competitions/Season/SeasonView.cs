/*
 * Lays out the season screen: the league table, the player's matches, and a card for the next
 * match with the restart and kit buttons. The buttons are exposed as properties and do nothing
 * until the owner assigns their Clicked. Data comes in through ShowTable, ShowMatches and
 * ShowNext, each of which replaces the content of its own container. The standings are kept, so
 * switching IsDetailView can rebuild the table without asking the owner again.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A league: its table, the player's matches and the next one.</summary>
internal sealed class SeasonView : MenuView
{
    /// <summary>
    /// Holds a single LeagueTable, which FillTable swaps as a whole.
    /// </summary>
    private readonly Column _table = new("table") { Grow = 1 };
    private readonly Panel _matches = new("matches") { Width = 675, Corner = Radius.Window, Padding = new(Space.L, Space.M), Spacing = Space.Xs };
    private readonly Column _next = new("next") { Grow = 1 };
    /// <summary>
    /// The rows from the last ShowTable. It starts empty rather than null, so IsDetailView can be
    /// set before any data has arrived.
    /// </summary>
    private IReadOnlyList<Standing> _standings = [];
    private int _own;

    public SeasonView() : base("season")
    {
        Children =
        [
            MenuArea.Content(new Columns(upper: 0.57f)
            {
                Frame = Frame.Fill(),
                Spacing = Space.Columns,
                Children =
                [
                    new Panel("league")
                    {
                        Grow = 1, Corner = Radius.Window, Padding = new(Space.L, Space.M), Spacing = Space.S,
                        Children =
                        [
                            new Row
                            {
                                Height = Sizes.Touch, Spacing = Space.S, Across = Across.Center,
                                Children = [new Label(Loc.Get("realcareer_table")) { Style = Lettering.Tile, Grow = 1 }, Team, Expand, Help],
                            }, _table,
                        ],
                    },
                    _matches,
                    new Column
                    {
                        Width = 456, Spacing = Space.Columns,
                        Children = [_next, new Row { Height = Sizes.Button, Spacing = Space.S, Children = [Restart, Kit] }],
                    },
                ],
            }),
        ];
    }

    public ActionButton Restart { get; } = new(Loc.Get("season_new"), ButtonKind.Secondary, Icon.Swap) { Grow = 1 };
    /// <summary>Opens the kit chooser for this mode.</summary>
    public IconButton Kit { get; } = new(Icon.Shirt, name: "kit") { Width = Sizes.Button };

    /// <summary>Opens the record of the player's team.</summary>
    public IconButton Team { get; } = new(Icon.Shield, name: "team") { Width = Sizes.Touch, Height = Sizes.Touch };
    /// <summary>Switches between the short and the whole table.</summary>
    public IconButton Expand { get; } = new(Icon.Enlarge, name: "expand") { Width = Sizes.Touch, Height = Sizes.Touch };
    public IconButton Help { get; } = new(Icon.Question, name: "help") { Width = Sizes.Touch, Height = Sizes.Touch };

    /// <summary>The whole table takes the place of the matches.</summary>
    public bool IsDetailView
    {
        get;
        // There is no check for an unchanged value: each assignment rebuilds the table, even false
        // on false.
        set
        {
            (field, _matches.Active, Expand.Icon) = (value, !value, value ? Icon.Close : Icon.Enlarge);
            // Has to follow the assignment above, because FillTable reads IsDetailView to choose
            // its columns.
            FillTable();
        }
    }

    /// <summary>
    /// The id in own is kept next to the rows, so a later rebuild still knows which club is the
    /// player's.
    /// </summary>
    public void ShowTable(IReadOnlyList<Standing> standings, int own)
    {
        (_standings, _own) = (standings, own);
        FillTable();
    }

    private void FillTable()
    {
        // The short table has three figures: played, goal difference and points. The detailed one
        // puts these five between played and goal difference, which makes eight.
        TableColumn[] more = IsDetailView
            ?
            [
                LeagueTable.Number(Loc.Get("table_won"), s => s.Won), LeagueTable.Number(Loc.Get("table_drawn"), s => s.Drawn),
                LeagueTable.Number(Loc.Get("table_lost"), s => s.Lost), LeagueTable.Number(Loc.Get("table_goals_for"), s => s.For),
                LeagueTable.Number(Loc.Get("table_goals_against"), s => s.Against),
            ]
            : [];
        _table.ReplaceChildren(
        [
            new LeagueTable(Accent.Season, _standings, _own, 1, 0, Loc.Get("label_team"),
                [
                    LeagueTable.Number(Loc.Get("table_played"), s => s.Played), .. more,
                    LeagueTable.Number(Loc.Get("table_goal_difference"), s => s.Difference, isSigned: true), LeagueTable.Points(Loc.Get("table_points")),
                ]) { Grow = 1 },
        ]);
    }

    /// <summary>
    /// The heading is one of the replaced children, so it is built again each time. The rows follow
    /// in the order given.
    /// </summary>
    public void ShowMatches(IEnumerable<FixtureRow> matches) =>
        _matches.ReplaceChildren([new Label(Loc.Get("realcareer_my_matches")) { Style = Lettering.Tile, Height = Sizes.Touch }, .. matches]);

    /// <summary>The card of the next match, or of the final result.</summary>
    public NextMatch? Next { get; private set; }

    public void ShowNext(NextMatch next)
    {
        // Kept up to date with the card on screen, because the owner reaches the play button
        // through Next to give it the focus. A stale card would send the focus to a removed
        // button.
        Next = next;
        // Lets the card take the height left above the row of buttons.
        next.Grow = 1;
        _next.ReplaceChildren([next]);
    }
}
