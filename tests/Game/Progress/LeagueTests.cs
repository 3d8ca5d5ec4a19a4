/*
 * Checks league play from the fixture list to the table, season objectives, player figures and
 * match pay, for both the single season and the career with its ten leagues. Tests of progress
 * start a host from the _game field, fetch the schedule and the table through Get, and play rounds
 * with ContinueProgress, which has to move both forward together. Closing one host and starting
 * another on the same _game acts as quitting and reopening the game, so whatever the second host
 * finds has come from storage. The scheduler, rating and footballer tests need no host and work on
 * plain objects.
 */
namespace Vantrel.Kickvale.Tests;

/// <summary>Fixtures, tables and seasons.</summary>
public sealed class LeagueTests : IDisposable
{
    private const int Club = Core.RealCareerDefaultTeamID;

    /// <summary>
    /// xUnit builds a new instance of the class for each test case, so no case sees the progress of
    /// another, and Dispose releases the game at the end.
    /// </summary>
    private readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    private static T Get<T>() where T : class, IGameModeProgressNoKit, new() => ProgressManager.Instance.Get<T>();
    /// <summary>
    /// A null game reads as a bare "-", so it shows up as a differing string in the comparison and
    /// not as an exception.
    /// </summary>
    private static string Told(SeasonScheduleGame? game) => $"{game?.HomeTeamId}-{game?.AwayTeamId}";

    [Fact]
    public void In_a_league_every_club_meets_all_others_home_and_away()
    {
        // Four clubs that meet twice give 6 rounds of 2 games, 12 in all. In the full list the
        // second half repeats the sides of the first, so 1-4 appears twice.
        var league = new RealCareerScheduler(1, 4, 2);
        league.SetTeams([1, 2, 3, 4]);
        Assert.Equal(["1-4", "2-3", "1-2", "3-4", "1-3", "4-2", "1-4", "2-3", "1-2", "3-4", "1-3", "4-2"], league.GetAllGamesUntil(99).Select(Told));
        // Seen from one club the sides alternate between home and away: the third round is 2-4
        // here but 4-2 in the full list, and each opponent is met once on either side.
        Assert.Equal(["2-3", "1-2", "2-4", "3-2", "2-1", "4-2"], league.GetGamesOf(2).Select(Told));
        Assert.Equal(["1-4"], league.GetAllGamesUntil(null, league.GetGameForRound(2, 1), 2).Select(Told));
        // The last argument leaves out the games of club 2. Both bounds count: from round 2 to
        // round 3 gives one game of each round, 3-4 and 1-3.
        Assert.Equal(["3-4", "1-3"], league.GetAllGamesUntil(league.GetGameForRound(2, 2), league.GetGameForRound(2, 3), 2).Select(Told));
        // These three calls depend on their order. Reading the unplayed games uses them up: after
        // the first call took 5, the same call with 6 gives one game and then none.
        Assert.Equal(5, league.GetUnplayedGames(5).Count());
        Assert.Equal(["4-2"], league.GetUnplayedGames(6).Select(Told));
        Assert.Empty(league.GetUnplayedGames(6));
    }

    [Fact]
    public void Fixtures_that_lack_a_team_count_as_damaged()
    {
        using (_game.Start())
        {
            Assert.True(Get<RealCareerSchedule>().BeginCareer());
            // One slot of the first league loses its club, so fixtures that refer to slot 3 can no
            // longer be resolved to a team.
            Get<RealCareerSchedule>().Save!.Schedulers[0].SlotToId.Remove(3);
            // Two saves put the damage into both copies of the file; with a single save, the older
            // intact copy could still be loaded and Save would not be null.
            for (int file = 0; file < 2; file++) Get<RealCareerSchedule>().SaveProgress();
        }
        using (_game.Start()) Assert.Null(Get<RealCareerSchedule>().Save);
    }

    /// <summary>The table has already counted it.</summary>
    [Theory]
    [InlineData(Core.RealCareerScheduleSaveFileName, Core.RealCareerScheduleProgressIndexKey)]
    [InlineData(Core.SeasonScheduleSaveFileName, Core.SeasonScheduleProgressIndexKey)]
    public void A_damaged_file_of_the_fixtures_has_no_match_played_twice(string file, string key)
    {
        bool isCareer = file == Core.RealCareerScheduleSaveFileName;
        int newest;
        using (var host = _game.Start())
        {
            Assert.True(isCareer ? Get<RealCareerSchedule>().BeginCareer() : Get<SeasonSchedule>().Begin(Club, KitType.Home, 0));
            // The other side scores as many goals as the round number, so the results are 1-1, 1-2
            // and 1-3, and a result restored from the wrong round would be noticed.
            for (int round = 1; round <= 3; round++) Assert.True(Continue(round, 1, round));
            // The stored index tells which copy was written last. It must be read while this host
            // is still running, because the storage is reached through it.
            newest = host.Storage.Preferences.GetInt(key);
        }
        // Index 0 stands for the plain file name and any other index is formatted into a backup
        // name. Only the newest copy is spoilt, so the schedule that can still be read may lag
        // behind the table.
        _game.Spoil(newest == 0 ? $"{file}.save" : $"{string.Format(Core.ProgressSaveBackupFormat, file, newest)}.save", "noise");
        using (_game.Start())
        {
            var last = isCareer ? Get<RealCareerSchedule>().GetGameByRound(3)! : Get<SeasonSchedule>().GetGameByRound(3)!;
            // Min and Max make the check independent of whether the club played round 3 at home or
            // away.
            Assert.Equal((true, 1, 3), (last.WasPlayed, Math.Min(last.HomeScore, last.AwayScore), Math.Max(last.HomeScore, last.AwayScore)));
            int rounds = isCareer ? Get<RealCareerSchedule>().NumGames : Get<SeasonSchedule>().NumGames;
            for (int round = 4; round <= rounds; round++) Assert.True(Continue(round, 0, 0));
            SeasonProgressTeam[] table = isCareer ? Get<RealCareerProgress>().Save!.Leagues.SelectMany(league => league.Teams).ToArray() : Get<SeasonProgress>().Save!.Teams;
            // If round 3 were open again and played a second time, the rows would end with more
            // matches than there are rounds.
            Assert.All(table, team => Assert.Equal(rounds, team.NumMatches));
        }

        bool Continue(int round, int own, int other) => isCareer
            ? Get<RealCareerSchedule>().ContinueProgress(round, Club, own, other, keepSides: false)
            : Get<SeasonSchedule>().ContinueProgress(round, Club, own, other, keepSides: false);
    }

    [Fact]
    public void Before_the_first_match_the_table_is_in_the_order_of_the_names_it_shows()
    {
        using var host = _game.Start();
        Get<SeasonSchedule>().Begin(Club, KitType.Home, 0);
        Get<RealCareerSchedule>().BeginCareer();
        foreach (SeasonProgressTeam[] table in (SeasonProgressTeam[][])[Get<SeasonProgress>().Save!.Teams, Get<RealCareerProgress>().Save!.MyLeague!.Teams])
        {
            string[] names = [.. table.Select(row => GivenNames.ShortOf(Database.Teams.GetTeamById(row.ClubId)!).Read())];
            // Order sorts into a new sequence, so equality proves that the table itself was
            // already sorted. The names are the short ones as read in the current language,
            // compared by the rules of the current culture, not by club id.
            Assert.Equal(names.Order(StringComparer.CurrentCulture), names);
        }
    }

    [Fact]
    public void A_season_goes_on_after_each_match_and_ends_with_the_last()
    {
        int rounds;
        using (_game.Start())
        {
            var season = Get<SeasonSchedule>();
            Assert.True(season.Begin(Club, KitType.Away, 0));
            rounds = season.NumGames;
            Assert.Equal(9, rounds);
            // An away game is needed to show how scores are assigned to sides; the rounds before
            // it are filled with goalless draws, since rounds are played in order.
            var away = Enumerable.Range(1, rounds).Select(round => season.GetGameByRound(round)!).First(game => game.AwayTeamId == Club);
            for (int round = 1; round < away.Round; round++) Assert.True(season.ContinueProgress(round, Club, 0, 0, keepSides: false));
            // The sum plus 1000 yields an id that belongs to neither side, so the round must be
            // refused and stay open for the valid call that follows.
            Assert.False(season.ContinueProgress(away.Round, away.HomeTeamId + away.AwayTeamId + 1000, 1, 0, keepSides: false));
            Assert.True(season.ContinueProgress(away.Round, Club, 2, 1, keepSides: false));
            // Scores are passed as own goals first, so 2 and 1 in an away game are stored as 1 for
            // the home side and 2 for the away side.
            Assert.Equal((1, 2), (away.HomeScore, away.AwayScore));
            // A round that was played is refused, which keeps its result and the table from being
            // changed by a second report.
            Assert.False(season.ContinueProgress(away.Round, Club, 5, 0, keepSides: false));
        }
        using (_game.Start())
        {
            var season = Get<SeasonSchedule>();
            var table = Get<SeasonProgress>();
            while (season.NextGame is { } game)
            {
                Assert.Equal(game.Round, table.GetWeek(Club));
                Assert.False(season.SeasonEnded);
                // The return value is not asserted here, but a refused round would fail the next
                // check, as the rows would be one match short of game.Round.
                season.ContinueProgress(game.Round, Club, 9, 0, keepSides: false);
                Assert.All(table.Save!.Teams, team => Assert.Equal(game.Round, team.NumMatches));
            }
            Assert.True(season.SeasonEnded);
            // Each goal scored is conceded by another club of the same table, so the two sums can
            // differ only if a game was applied to one side alone.
            Assert.Equal(table.Save!.Teams.Sum(team => team.GoalsForward), table.Save.Teams.Sum(team => team.GoalsAgainst));
            Assert.True(table.SeasonWon(Club));
            Assert.Equal((ResultType.Season, ResultType.Season), (PlayResults.Finished, PlayResults.Reward));
        }
    }

    [Fact]
    public void All_leagues_keep_step_and_clubs_move_between_them()
    {
        using var host = _game.Start();
        var schedule = Get<RealCareerSchedule>();
        var pyramid = Get<RealCareerProgress>();
        Assert.True(schedule.BeginCareer());
        for (int round = 1; round <= 18; round++)
        {
            Assert.InRange(pyramid.GetWeek(Club), round, round);
            // Checked before each round: all leagues must have played the same number of games,
            // although the player takes part in only one of them.
            Assert.Single(schedule.Save!.Schedulers.Select(league => league.TotalGamesPlayed).Distinct());
            Assert.True(schedule.ContinueProgress(round, Club, 9, 0, keepSides: false, isSkip: true));
            Assert.All(pyramid.Save!.AllTeams, team => Assert.Equal(round, team.NumMatches));
        }
        var save = pyramid.Save!;
        Assert.All(save.AllTeams, team => Assert.Equal(18, team.Matches.Count));
        Assert.Equal(1, pyramid.GetPosition(Club));
        Assert.All(save.Stats, squad => Assert.All(squad.PlayerStats.Values, player => Assert.Equal(18, player.MatchesPlayed)));

        // League and place are copied out now because StartNewSeason moves the clubs within this
        // same save and the old values would be lost.
        var places = save.AllTeams.ToDictionary(team => team.ClubId, team => (League: team.LeagueId, Place: save.GetPosition(team.ClubId)));
        int coins = Currency.Instance.Coins;
        Assert.True(schedule.StartNewSeason(Club, out var turn));
        // The career starts in league 10, the lowest, and smaller numbers are higher leagues, so
        // first place leads from 10 to 9.
        Assert.Equal((10, 9, 1), (turn.From, turn.To, turn.Place));
        Assert.Equal(coins + turn.Coins, Currency.Instance.Coins);
        Assert.All(save.AllTeams, team =>
        {
            var (league, place) = places[team.ClubId];
            // The first three go up and places 8 to 10 go down, except at the ends: third in
            // league 5 moves to 4 and eighth to 6, while third in league 1 and tenth in league 10
            // stay.
            Assert.Equal(place <= 3 && league > 1 ? league - 1 : place >= 8 && league < 10 ? league + 1 : league, team.LeagueId);
        });
        Assert.Equal(9, save.MyLeagueId);
        Assert.Equal(1, pyramid.GetWeek(Club));
        // A new season can't be started while the current one still has matches to play, so a
        // repeated call neither moves clubs nor pays again.
        Assert.False(schedule.StartNewSeason(Club, out _));
    }

    [Fact]
    public void No_objective_is_repeated_until_all_have_been_set()
    {
        using var host = _game.Start();
        var pyramid = Get<RealCareerProgress>();
        Get<RealCareerSchedule>().BeginCareer();
        var seen = new List<int>();
        for (int season = 0; season < 9; season++)
        {
            Assert.Equal(4, pyramid.AvailableSeasonObjectives.Count());
            seen.Add(pyramid.AvailableSeasonObjectives.First().Id);
            pyramid.CreateSeasonObjectives();
        }
        // Four objectives are available, so the first four picks must be the ids 1 to 4 in
        // whatever order.
        Assert.Equal([1, 2, 3, 4], seen.Take(4).Order());
        // Zip pairs each pick with the next one, which also covers the step from one cycle of four
        // to another, where the last objective could otherwise come straight back.
        Assert.All(seen.Zip(seen.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
    }

    /// <summary>After nine wins, one defeat and eight draws, 20 goals to 12, in third place.</summary>
    [Theory]
    [InlineData(RealCareerSeasonObjectiveType.Standing, 4, 3, null, true)]
    [InlineData(RealCareerSeasonObjectiveType.Standing, 3, 3, null, false)]
    [InlineData(RealCareerSeasonObjectiveType.Standing, 2, 3, null, true)]
    [InlineData(RealCareerSeasonObjectiveType.Match, 1, 1, null, true)]
    [InlineData(RealCareerSeasonObjectiveType.Match, 2, 0, false, false)]
    [InlineData(RealCareerSeasonObjectiveType.Match, 4, 9, true, true)]
    [InlineData(RealCareerSeasonObjectiveType.Match, 5, 10, null, false)]
    [InlineData(RealCareerSeasonObjectiveType.General, 1, 12, null, true)]
    [InlineData(RealCareerSeasonObjectiveType.General, 1, 11, false, false)]
    [InlineData(RealCareerSeasonObjectiveType.General, 2, 35, true, true)]
    [InlineData(RealCareerSeasonObjectiveType.PlayerStats, 2, 7, true, true)]
    [InlineData(RealCareerSeasonObjectiveType.PlayerStats, 2, 8, null, false)]
    public void An_objective_is_judged_as_soon_as_its_outcome_is_certain(RealCareerSeasonObjectiveType type, int id, int value, bool? before, bool atEnd)
    {
        using var host = _game.Start();
        // The four lists of objectives are replaced by a single definition, so the judgement rests
        // on the values of the test case and not on the shipped data. IsReverse turns the value
        // into an upper limit: with 12 goals conceded, a limit of 11 has already failed, while 12
        // stays open until the end.
        Database.All = Database.All with
        {
            SeasonObjectives = With(type, new() { Id = id, Type = type, Value = value, IsReverse = type == RealCareerSeasonObjectiveType.General }),
        };
        var pyramid = Get<RealCareerProgress>();
        pyramid.Create(1, 10, [Club, .. Database.Teams.Clubs.Select(club => club.ID).Where(other => other != Club).Take(9)]);
        var rows = pyramid.Save!.Leagues[0].Teams;
        // The games go straight into one row and nothing sorts the table, so the swap after the
        // loop is what puts the club third. The goals are 9 times 2, then 0, then 2 times 1, which
        // makes 20, against 10 plus 2, which makes 12.
        for (int i = 0; i < 18; i++)
        {
            rows[0].ApplyGame(new(i + 1, Club, rows[9].ClubId)
            {
                HomeScore = i < 9 ? 2 : i == 9 ? 0 : i < 12 ? 1 : 0,
                AwayScore = i == 9 ? 10 : i is > 9 and < 12 ? 1 : 0,
            });
        }
        (rows[0], rows[2]) = (rows[2], rows[0]);
        // One player has 7 goals: a target of 7 is met at once, while 8 stays open and fails only
        // when the season ends.
        pyramid.GetStatsForTeam(Club)!.PlayerStats.Values.First().AddMatchStats(7, 0, 0);

        Assert.Equal(before, Judged(ended: false));
        Assert.Equal(atEnd, Judged(ended: true));

        bool? Judged(bool ended)
        {
            // A fresh item is used for each call, because an objective judged by the first call
            // would no longer be open for the second. Null means that the outcome is still
            // undecided.
            var objective = new RealCareerSeasonObjectiveProgressItem { Id = id, Type = type };
            pyramid.Save.SeasonObjectives = new() { [0] = objective };
            pyramid.CheckCurrentSeasonObjectives(Club, ended);
            return objective.IsOpen ? null : objective.Completed;
        }
    }

    /// <summary>
    /// Exactly one list receives the definition, and the others are empty rather than null.
    /// </summary>
    private static RealCareerSeasonObjectivesDatabase With(RealCareerSeasonObjectiveType type, RealCareerSeasonObjectiveDefinition only) => new()
    {
        Standing = type == RealCareerSeasonObjectiveType.Standing ? [only] : [],
        PlayerStats = type == RealCareerSeasonObjectiveType.PlayerStats ? [only] : [],
        Match = type == RealCareerSeasonObjectiveType.Match ? [only] : [],
        General = type == RealCareerSeasonObjectiveType.General ? [only] : [],
    };

    [Fact]
    public void A_goalkeeper_is_rated_by_what_he_kept_out()
    {
        var keeper = new PlayerStats(1);
        keeper.AddMatchStats(0, 0, 0);
        Assert.Equal(7.6f, keeper.AddRating(TeamPositionType.Goalkeeper, matchResult: 1,
            teamGA: 0, teamGF: 2, playerAssists: 0, playerGoals: 0, gkSaves: 3), 3);
        keeper.AddMatchStats(0, 0, 0);
        Assert.Equal(1, keeper.AddRating(TeamPositionType.Goalkeeper, matchResult: 2, teamGA: 5, teamGF: 0, playerAssists: 0, playerGoals: 0, gkSaves: 0));
        // The average is the mean of both ratings: (7.6 + 1) / 2 = 4.3. Each rating is added after
        // the AddMatchStats call of its match.
        Assert.Equal(4.3f, keeper.AverageRating, 3);
    }

    /// <summary>Wins, draws, goals for and against; the first row stands higher.</summary>
    [Theory]
    [InlineData(2, 0, 3, 3, 1, 1, 9, 1)]
    [InlineData(1, 1, 5, 1, 1, 1, 6, 3)]
    [InlineData(1, 1, 4, 2, 1, 1, 3, 1)]
    public void Points_decide_then_goal_difference_then_goals(int wins, int draws, int goals,
        int conceded, int otherWins, int otherDraws, int otherGoals, int otherConceded)
    {
        // The three cases isolate one criterion each: more points despite a goal difference of 0
        // against 8, then level points with 4 against 3, then level points and difference with 4
        // goals against 3.
        using var host = _game.Start();
        // Both rows have five matches, so the losses follow from wins and draws.
        SeasonProgressTeam Row(int club, int won, int drawn, int scored, int let) => new(club)
        {
            NumWins = won,
            NumDraws = drawn,
            NumLoses = 5 - won - drawn,
            GoalsForward = scored,
            GoalsAgainst = let,
        };
        // The better row is placed second on purpose: Order is stable, so a comparer that found
        // the rows equal would leave them as 1, 2 and fail.
        var rows = new[] { Row(1, otherWins, otherDraws, otherGoals, otherConceded), Row(2, wins, draws, goals, conceded) };
        Assert.Equal([2, 1], rows.Order(new SeasonProgressComparer()).Select(row => row.ClubId));
        var career = rows.Select(row => new RealCareerProgressTeam(row.ClubId, 1)
        {
            NumWins = row.NumWins,
            NumDraws = row.NumDraws,
            NumLoses = row.NumLoses,
            GoalsForward = row.GoalsForward,
            GoalsAgainst = row.GoalsAgainst,
        });
        Assert.Equal([2, 1], career.Order(new RealCareerProgressComparer()).Select(row => row.ClubId));
    }

    /// <summary>In the lowest league, away from home.</summary>
    [Theory]
    [InlineData(2, 0, false, 10 + 2 * 4 + 3)]
    [InlineData(3, 3, false, 4 + 3 * 4)]
    [InlineData(0, 0, false, 4 + 3)]
    [InlineData(0, 1, true, 2 + 10)]
    public void A_career_match_pays_for_result_goals_clean_sheet_and_best_player(int own, int others, bool isOwnMan, int coins)
    {
        using var host = _game.Start();
        Get<RealCareerSchedule>().BeginCareer();
        // A win brings 10, a draw 4 and a defeat 2, with 4 for each own goal, 3 for conceding none
        // and 10 if the best player is the club's own. So 2-0 pays 10 + 8 + 3 = 21, and 0-1 with
        // the best player pays 12.
        Assert.Equal(coins, UI.CareerPay.Of(own, others, isOwnMan, homeStadium: false).Total);
    }

    [Fact]
    public void A_footballers_matches_add_up()
    {
        var figures = new PlayerStats(1);
        figures.AddMatchStats(goals: 3, assists: 1, ownGoals: 0);
        figures.AddMatchStats(goals: 1, assists: 2, ownGoals: 1);
        // A hat-trick is counted per match: 3 goals and then 1 give a total of 4 but one
        // hat-trick.
        Assert.Equal((2, 4, 3, 1, 1), (figures.MatchesPlayed, figures.Goals, figures.Assists, figures.Hattricks, figures.OwnGoals));
    }
}
