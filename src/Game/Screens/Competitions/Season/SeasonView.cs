using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A league: its table, the player's matches and the next one.</summary>
public sealed class SeasonView : MenuView
{
    private readonly Panel _table = new("table") { Grow = 1, Corner = Radius.Window, Padding = new(Space.L, Space.M) };
    private readonly Panel _matches = new("matches") { Width = 675, Corner = Radius.Window, Spacing = Space.Xs };
    private readonly Column _next = new("next") { Grow = 1 };

    public SeasonView() : base("season")
    {
        Children =
        [
            MenuArea.Content(new Row
            {
                Frame = Frame.Fill(),
                Spacing = Space.Columns,
                Children =
                [
                    _table, _matches,
                    new Column { Width = 456, Spacing = Space.Columns, Children = [_next, new Row { Height = Sizes.Button, Spacing = Space.S, Children = [Restart, Kit] }] },
                ],
            }),
        ];
    }

    public ActionButton Restart { get; } = new(Loc.Get("season_new"), ButtonKind.Secondary, Icon.Swap) { Grow = 1 };
    /// <summary>Opens the kit chooser for this mode.</summary>
    public IconButton Kit { get; } = new(Icon.Shirt, name: "kit") { Width = Sizes.Button };

    public void ShowTable(IReadOnlyList<Standing> standings, int own) => _table.Refill(
    [
        new LeagueTable(Accent.Season, standings, own, 1, 0, Loc.Get("label_team"), LeagueTable.Number(Loc.Get("table_played"), s => s.Played),
            LeagueTable.Number(Loc.Get("table_goal_difference"), s => s.Difference, isSigned: true), LeagueTable.Points(Loc.Get("table_points"))) { Grow = 1 },
    ]);

    public void ShowMatches(IEnumerable<FixtureRow> matches) =>
        _matches.Refill([new Label(Loc.Get("realcareer_my_matches")) { Style = Lettering.Label, Color = Palette.TextFaint, Height = 33 }, .. matches]);

    public void ShowNext(NextMatch next)
    {
        next.Grow = 1;
        _next.Refill([next]);
    }
}
