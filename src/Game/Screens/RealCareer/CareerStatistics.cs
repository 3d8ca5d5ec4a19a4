/*
 * Shows four tabs over one page column: a league table, the club's matches, the best players of
 * its league and the club's own squad figures. Build starts at the club's league and opens the
 * first tab; after that Tabs.Changed calls Show, which builds the chosen page afresh from the
 * records and swaps it in. The arrows of the table change _league and call Show again. Only the
 * table follows _league; the other tabs stay with the player's club and its league.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The tables of all leagues, the club's matches, and the best players of its league.</summary>
internal sealed class CareerStatistics : CareerPage
{
    /// <summary>
    /// Listed is the length of each best-player list. Rules must match the realcareer_about_ texts,
    /// which are numbered from 1.
    /// </summary>
    private const int Listed = 5, Rules = 4;
    private readonly Column _page = new("page") { Grow = 1 };
    /// <summary>
    /// The league in the table, counted from 1 at the top. Switching tabs doesn't reset it, so the
    /// player comes back to the league he last looked at.
    /// </summary>
    private int _league;

    public Tabs Tabs { get; } = new(Loc.Get("realcareer_table"), Loc.Get("realcareer_my_matches"),
        Loc.Get("realcareer_best_players"), Loc.Get("realcareer_my_team"))
    { Accent = Accent };

    public override Text Title => Loc.Get("label_statistics");

    public override RectTransform Build()
    {
        _league = Pyramid.Save!.MyLeagueId;
        Tabs.Changed.Add(Show);
        // Fills the page at once, without waiting for a tab to change.
        Show(0);
        return new Column { Frame = Frame.Fill(), Spacing = Space.L, Children = [Tabs, _page] };
    }

    private void Show(int tab)
    {
        // Tab 0 falls through to the table, so the numbers here must keep to the order of the
        // names given to Tabs.
        RectTransform page = tab switch { 1 => Matches(), 2 => Best(), 3 => new SquadTable(Club, Pyramid.GetStatsForTeam(Club), 165), _ => Table() };
        page.Grow = 1;
        _page.ReplaceChildren([page]);
    }

    private Panel Table()
    {
        // The two counts given to LeagueTable depend on where the league stands. League 1 has none
        // above it and passes 1 instead of Movers as the first; the lowest league has none below
        // it and passes 0 as the second.
        var save = Pyramid.Save!;
        return new("table")
        {
            Corner = Radius.Window,
            Padding = new(Space.L, Space.M),
            Spacing = Space.Xs,
            Children =
            [
                new Row
                {
                    // The empty item of touch width on the left balances the question button on
                    // the right, so the league's name and its arrows stay in the middle.
                    Height = 78, Spacing = Space.L, Across = Across.Center,
                    Children =
                    [
                        new RectTransform { Width = Sizes.Touch }, new RectTransform { Grow = 1 }, Turn(Icon.Back, -1),
                        new Label(Loc.Fill(Loc.Get("label_league_x"), _league)) { Style = Lettering.Heading, Width = 420, Align = TextAlign.Center },
                        Turn(Icon.Next, 1), new RectTransform { Grow = 1 },
                        new IconButton(Icon.Question, name: "about") { Clicked = AboutClicked },
                    ],
                },
                new LeagueTable(Accent, Standings(_league), Club, _league > 1 ? RealCareerProgressSave.Movers : 1,
                    _league < save.LeaguesLength ? RealCareerProgressSave.Movers : 0, Loc.Get("label_team"),
                    LeagueTable.Number(Loc.Get("table_played"), s => s.Played), LeagueTable.Number(Loc.Get("table_won"), s => s.Won),
                    LeagueTable.Number(Loc.Get("table_drawn"), s => s.Drawn), LeagueTable.Number(Loc.Get("table_lost"), s => s.Lost),
                    LeagueTable.Number(Loc.Get("table_goals_for"), s => s.For), LeagueTable.Number(Loc.Get("table_goals_against"), s => s.Against),
                    LeagueTable.Number(Loc.Get("table_goal_difference"), s => s.Difference, isSigned: true),
                    TableColumn.Form(Loc.Get("table_form")), LeagueTable.Points(Loc.Get("table_points"))) { Grow = 1 },
            ],
        };
    }

    private IconButton Turn(Icon icon, int by) => new(icon, name: by < 0 ? "higher" : "lower")
    {
        Clicked = () =>
        {
            MainMenu.Click();
            int leagues = Pyramid.Save!.LeaguesLength;
            // Wraps round at both ends. With 5 leagues, going back from 1 gives (0 - 1 + 5) % 5 +
            // 1 = 5, and going on from 5 gives 1. Adding leagues keeps the left side from being
            // negative, as % in C# would keep the minus sign.
            _league = (_league - 1 + by + leagues) % leagues + 1;
            Show(0);
        },
    };

    private void AboutClicked()
    {
        MainMenu.Click();
        var about = new NotesPopup(Loc.Get("realcareer_about_title"), Accent, [.. Enumerable.Range(1, Rules)
            .Select(i => Loc.Get($"realcareer_about_{i}"))]);
        about.OpenOnce(about.Done);
    }

    private static Panel Matches()
    {
        // Rounded up, so an odd number of games leaves the longer half first. With 7 games, half
        // is 4 and the rounds come as 1, 5, 2, 6, 3, 7, 4; the 8 that would pair with 4 is
        // filtered out. In two columns the season then reads downwards, first half on the left.
        int half = (Schedule.NumGames + 1) / 2;
        return new("matches")
        {
            Corner = Radius.Window,
            Children = [new Grid
            {
                Grow = 1, Columns = 2, Spacing = new(Space.Columns, Space.Xs),
                Children = [.. Enumerable.Range(1, half).SelectMany(round => new[] { round, round + half })
                    .Where(round => round <= Schedule.NumGames).Select(Fixture)],
            }],
        };
    }

    private static FixtureRow Fixture(int round)
    {
        // Each round from 1 to NumGames must have a game, as the result is used without a check.
        // Once NextGame is null, no row is accented.
        var game = Schedule.GetGameByRound(round)!;
        return FixtureRow.Of(game, Club, game == Schedule.NextGame ? Accent : null);
    }

    private static Columns Best() => new(upper: 0.5f)
    {
        Spacing = Space.Gap,
        Children =
        [
            List("table_goals", Icon.Target, stats => stats.Goals), List("table_assists", Icon.Pass, stats => stats.Assists),
            List("table_rating", Icon.Star, stats => stats.AverageRating, "0.0"),
        ],
    };

    private static TopList List(string title, Icon icon, Func<PlayerStats, float> figure, string format = "0")
    {
        // Players without statistics are left out. Equal figures are ordered by goals plus
        // assists, so 9 goals and 4 assists come before 9 and 2. Sorting uses the exact figure,
        // not the text: ratings of 7.44 and 7.36 both read 7.4 but keep their order.
        var best = from row in Pyramid.Save!.LeagueTeams(Pyramid.Save.MyLeagueId)
                   from player in Database.Players.GetPlayersByTeamId(row.ClubId)
                   let stats = Pyramid.GetStatsForTeam(row.ClubId)?.GetStatsForPlayer(player.PlayerId)
                   where stats != null
                   orderby figure(stats) descending, stats.Goals + stats.Assists descending
                   select new TopList.Entry(GivenNames.Of(player).Full, Team(row.ClubId), NameOf(row.ClubId), figure(stats).ToString(format, Loc.Culture));
        return new(Loc.Get(title), icon, Accent, best.Take(Listed)) { Grow = 1, Width = 1 };
    }
}
