/*
 * Checks the rules that depend on the kind of match: whether a level score goes on to extra time,
 * what the result text says, what a result changes in the saves, and how strong the opponents are.
 * Order or a Set…Game call describes the match in GameInfo.Instance, MatchMode.Of turns that into
 * a mode, and the tests ask the mode or hand it a score. Some tests need just a Host and an
 * invented score, others start a WholeMatch and report to it or play it to its end. GameInfo and
 * the ProgressManager saves are shared singletons, so the saves are prepared before the match is
 * ordered.
 */
using System.Globalization;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.Tests;

public class MatchModeTests
{
    private const int Nation = 104;

    /// <summary>
    /// Puts team 104 on the side given by isHome and its opponent on the other, then lets the
    /// callback choose the kind of match. ResetGame comes before both steps, so what the callback
    /// sets, such as IsMatchLost, is kept.
    /// </summary>
    private static GameInfo Order(Action<GameInfo> order, bool isHome = true)
    {
        var info = GameInfo.Instance;
        var tie = ProgressManager.Instance.Get<TournamentProgress>().GetMatch(0, Nation, open: true);
        // The opponent is whichever team of the open first-round tie isn't 104: a tie 104–31 and a
        // tie 31–104 both give 31. Without such a tie it is team 8, which the expected texts in
        // Verdicts rely on.
        int other = tie == null ? 8 : tie.FirstTeamId == Nation ? tie.SecondTeamId : tie.FirstTeamId;
        info.ResetGame();
        info.SetHomeTeamId(isHome ? Nation : other, isHome, KitType.Home, 0);
        info.SetAwayTeamId(isHome ? other : Nation, !isHome, KitType.Away, 0);
        order(info);
        return info;
    }

    /// <summary>
    /// Each row is a match name, home goals, away goals and whether play goes on. In the second
    /// legs the user is away, so the home goals are the opponent's. After the 2-1, a 2-1 defeat
    /// makes it 3-3 on aggregate with one away goal each, and play goes on; 1-1 puts the user
    /// through 3-2, and 2-0 puts him out 2-3.
    /// </summary>
    public static TheoryData<string, int, int, bool> Ends => new()
    {
        { "quick", 1, 1, true }, { "quick", 2, 1, false },
        { "season", 1, 1, false }, { "career", 0, 0, false }, { "daily", 0, 0, false },
        { "copa group", 1, 1, false }, { "copa quarter-final", 1, 1, true },
        // The first leg was won 2-1 at home.
        { "first leg", 1, 1, false }, { "second leg", 1, 1, false }, { "second leg", 2, 1, true }, { "second leg", 2, 0, false },
        { "tournament second leg", 2, 1, true }, { "tournament second leg", 1, 1, false }, { "tournament final", 1, 1, true },
    };

    [Theory]
    [MemberData(nameof(Ends))]
    public void Only_matches_that_need_a_winner_go_to_extra_time(string match, int home, int away, bool goesOn)
    {
        using var host = new Host();
        var loc = ProgressManager.Instance.Get<LoCProgress>();
        var tournament = ProgressManager.Instance.Get<TournamentProgress>();
        loc.Create();
        // Level 9 is the first leg of the tie whose second leg is ordered below as level 10. Its
        // result is written straight into the save, so no match has to be played for it.
        loc.Save!.MatchNodes = [new() { LevelId = 9, WasPlayed = true, MyScore = 2, TheirScore = 1 }];
        if (match == "tournament second leg")
        {
            // Has to come before Order, which looks up the opponent in the open tie that this
            // creates.
            tournament.Begin(Nation, KitType.Home, 0);
            tournament.ContinueProgress(0, Nation, 2, 1);
        }
        var info = Order(info =>
        {
            // "quick" has no case of its own and ends in the default, and so would a mistyped name
            // from the table.
            switch (match)
            {
                case "season": info.SetSeasonGame(1); break;
                case "career": info.SetCareerGame(1); break;
                case "daily": info.SetChallengeGame(1, SpecialMode.None); break;
                case "copa group": info.SetCopaGame(11); break;
                case "copa quarter-final": info.SetCopaGame(16); break;
                case "first leg": info.SetLoCGame(9, 0); break;
                case "second leg": info.SetLoCGame(10, 1); break;
                case "tournament second leg": info.SetTournamentGame(0, 0); break;
                case "tournament final": info.SetTournamentGame(1, TournamentProgress.Final); break;
                default: info.SetQuickMatchGame(TeamType.Nation); break;
            }
        }, isHome: !match.EndsWith("second leg"));
        // The score is given as home and away goals, not as the user's and the opponent's, so in
        // the second legs the user's goals come last.
        Assert.Equal(goesOn, MatchMode.Of(info).NeedsWinner(new(info, home, away)));
    }

    /// <summary>
    /// The user is at home in these rows, so the first number of a score or of bothLegs is his. He
    /// wins 1-0 in one tournament row, yet team 8 goes through because both legs add up to 2-3. On
    /// a level score the shootout side decides. The expected string is empty for no text, one word
    /// for a plain text key, or a key and the id of the team that is filled in.
    /// </summary>
    public static TheoryData<GameType, int, bool, int, int, TeamSide?, (int, int)?, string> Verdicts => new()
    {
        { GameType.QuickMatch, 0, false, 2, 1, null, null, "match_winner 104" }, { GameType.QuickMatch, 0, false, 1, 1, TeamSide.Away, null, "match_winner 8" },
        { GameType.Season, 0, false, 1, 1, null, null, "" }, { GameType.Season, 0, false, 0, 1, null, null, "match_winner 8" },
        { GameType.Copa, 11, true, 1, 1, null, null, "copa_msg_lost" }, { GameType.Copa, 11, false, 1, 0, null, null, "match_winner 104" },
        { GameType.Tournament, 0, false, 2, 0, null, null, "tournament_info_2" },
        { GameType.Tournament, 0, false, 1, 0, null, (2, 3), "match_through 8" },
        { GameType.Tournament, TournamentProgress.Final, false, 1, 0, null, null, "match_winner 104" },
        { GameType.LoC, 10, true, 1, 0, null, (1, 2), "loc_msg_lost" }, { GameType.LoC, 10, false, 1, 1, TeamSide.Home, (3, 3), "match_through 104" },
    };

    [Theory]
    [MemberData(nameof(Verdicts))]
    public void A_result_says_who_won_or_what_to_do_now(GameType type, int place, bool isLost, int home, int away, TeamSide? shootout,
        (int, int)? bothLegs, string expected)
    {
        using var host = new Host();
        var info = Order(info =>
        {
            switch (type)
            {
                case GameType.Season: info.SetSeasonGame(1); break;
                case GameType.Copa: info.SetCopaGame(place); break;
                case GameType.Tournament: info.SetTournamentGame(0, place); break;
                case GameType.LoC: info.SetLoCGame(place, 1); break;
                default: info.SetQuickMatchGame(TeamType.Nation); break;
            }
            info.IsMatchLost = isLost;
        });
        // Splitting an empty string gives one empty word, not an empty array, which is why the
        // first pattern is [""]. It must stay ahead of the last one, which would look up an empty
        // key.
        string[] words = expected.Split(' ');
        Text said = words switch
        {
            [""] => "",
            [var key, var team] => Loc.Fill(Loc.Get(key), GivenNames.Of(Database.Teams.GetTeamById(int.Parse(team, CultureInfo.InvariantCulture))!)),
            _ => Loc.Get(words[0]),
        };
        // Both sides are read from the same text table, so a new wording doesn't break the test,
        // but a wrong key or team does.
        Assert.Equal(said.Read(), MatchMode.Of(info).Verdict(new(info, home, away, shootout), bothLegs).Read());
    }

    [Theory]
    [InlineData(2, 1, true)]
    [InlineData(1, 1, false)]
    [InlineData(0, 1, false)]
    public void A_special_match_can_be_played_until_it_is_won(int goals, int conceded, bool isWon)
    {
        // The challenge has to be begun before the match is ordered, and it also creates the cycle
        // whose SpecialMode is read below. The inner Order works on GameInfo.Instance and doesn't
        // need the outer info.
        using var match = new WholeMatch(played: true, order: info =>
        {
            ProgressManager.Instance.Get<DailyChallengeProgress>().Begin("Mara");
            Order(info => info.SetChallengeGame(1, SpecialMode.None));
        });
        var special = ProgressManager.Instance.Get<DailyChallengeProgress>().Save!.Cycle!.SpecialMode!;
        special.Open = true;
        // The score is reported directly, without playing. A draw must leave the special match
        // uncompleted just as a defeat does.
        MatchMode.Of(GameInfo.Instance).Report(new(GameInfo.Instance, goals, conceded), match.Game);
        Assert.Equal(isWon, special.Completed);
    }

    [Fact]
    public void A_defeat_ends_a_winning_streak()
    {
        using var match = new WholeMatch(played: true, order: info =>
        {
            ProgressManager.Instance.Get<AchievementProgress>().Create();
            ProgressManager.Instance.Get<SeasonSchedule>().Begin(8, KitType.Home, 0);
        });
        match.UntilPlay();
        Assert.Equal(1, Play(1, goals: 1, conceded: 0));
        // Shows something only because the win before it has left the streak at 1. The two calls
        // can't be swapped.
        Assert.Equal(0, Play(2, goals: 0, conceded: 1));

        // Orders the given round, reports the score to the one running match, and returns the
        // streak as the achievement now counts it.
        int Play(int round, int goals, int conceded)
        {
            var info = Order(info => info.SetSeasonGame(round));
            MatchMode.Of(info).Report(new(info, goals, conceded), match.Game);
            return ProgressManager.Instance.Get<AchievementProgress>().ItemOf(Core.AchievementSeasonWinningStreakId).CurrentProgress;
        }
    }

    [Fact]
    public void The_first_match_of_the_career_completes_its_place_and_nothing_else()
    {
        // Picks both the place opened in the career save and the match that is started, so the two
        // uses have to stay the same.
        const int lastMinutes = 2;
        using var match = new WholeMatch(played: true, order: info =>
        {
            var career = ProgressManager.Instance.Get<CareerProgress>();
            career.Create();
            career.Save!.Progress[lastMinutes].Open = true;
            ProgressManager.Instance.Get<AchievementProgress>().Create();
            info.SetPratciseGame(lastMinutes);
        });
        var outcome = MatchMode.Of(GameInfo.Instance).Report(new(GameInfo.Instance, 2, 0), match.Game);
        Assert.True(outcome is { Won: true, IsFirst: true });
        // The achievements were created above, so a win counted by mistake would show up here as
        // progress.
        Assert.All(ProgressManager.Instance.Get<AchievementProgress>().Save!.Progress.Values, achievement => Assert.Equal(0, achievement.CurrentProgress));
    }

    [Fact]
    public void A_match_is_recorded_and_the_next_one_starts_clean()
    {
        using var match = new WholeMatch(played: true, order: info =>
        {
            ProgressManager.Instance.Get<TournamentProgress>().Begin(Nation, KitType.Home, 0);
            Order(info => info.SetTournamentGame(0, 0));
        });
        match.UntilPlay();
        match.Game.UIGameScore.SetScore(2, 1);
        // One second before the 90th minute, so little is left to play.
        match.Game.UIGameTime.SetGameTime(89, 59);
        match.UntilOver(() => match.Game.IsFinished);
        // Read from the game and not assumed to be 2-1, as a goal can still fall in the time that
        // is left. It must also be read before the next match sets the score back to 0-0.
        var (home, away) = (match.Game.UIGameScore.HomeScore, match.Game.UIGameScore.AwayScore);
        var tournament = ProgressManager.Instance.Get<TournamentProgress>();
        Assert.Equal(1, tournament.GetMatch(0, Nation, open: true)!.GamesPlayed);
        // The second leg is begun only when the first match has gone back to the main menu.
        match.Until(() => match.Host.Scenes.Active.Index == Core.SceneMainMenu);

        Order(info => info.SetTournamentGame(0, 0), isHome: false);
        match.Begin();
        match.UntilPlay();
        Assert.Equal((0, 0, 0, false),
            (match.Game.UIGameScore.HomeScore, match.Game.UIGameScore.AwayScore, match.Game.UIGameTime.GameMinutes, match.Game.IsFinished));
        // The sides change for the second leg, and FirstLeg follows them: a 2-1 at home in the
        // first leg is now (1, 2), with the new home team's goals first.
        Assert.Equal((away, home), MatchMode.Of(GameInfo.Instance).FirstLeg);
        Assert.Same(match.Game, Game.Instance);
    }

    [Fact]
    public void A_career_match_is_paid_in_the_save_that_records_its_result()
    {
        // Declared before the match because using variables are disposed in reverse order: the
        // match, which writes to this folder, ends first.
        using var game = new SavedGame();
        using var match = new WholeMatch(played: true, data: game.Folder, order: info =>
        {
            Schedule.BeginCareer();
            // Records home matches as 0-0 until the next one is away. A home match would add
            // stadium income, and the coins checked below would no longer show the pay for the
            // match alone.
            while (Schedule.NextGame is { HomeTeamId: Core.RealCareerDefaultTeamID } atHome)
            {
                Schedule.ContinueProgress(atHome.Round, atHome.HomeTeamId, 0, 0, keepSides: false);
            }
            var next = Schedule.NextGame!;
            info.ResetGame();
            info.SetHomeTeamId(next.HomeTeamId, next.HomeTeamId == Core.RealCareerDefaultTeamID, KitType.Home, 0);
            info.SetAwayTeamId(next.AwayTeamId, next.AwayTeamId == Core.RealCareerDefaultTeamID, KitType.Home, 0);
            info.SetCareerGame(next.Round);
        });
        match.UntilPlay();
        match.Game.UIGameTime.SetGameTime(89, 59);
        match.UntilOver(() => Schedule.GetGameByRound(GameInfo.Instance.Round)!.WasPlayed);
        match.Run(2);
        match.Host.Storage.WrittenAt(Preferences.FileName);        // waits for the write
        // Kept before the copy is started, because Currency.Instance is read again there and has
        // to show the same amount from the saved files.
        int coins = Currency.Instance.Coins;

        // What a game killed now would find.
        using (var copy = game.Copy())
        using (copy.Start())
        {
            Assert.Contains(Schedule.AllMyGames, round => round.WasPlayed);
            // Only home matches earn stadium income, 20 coins or more.
            Assert.InRange(coins, 1, 19);
            Assert.Equal(coins, Currency.Instance.Coins);
        }
    }

    /// <summary>
    /// The last number is the expected sign of Ease. Teams 3 and 4 meet twice with the user on
    /// either side, so the sign has to turn around with him.
    /// </summary>
    [Theory]
    [InlineData(3, 4, true, -1)]
    [InlineData(3, 4, false, 1)]
    [InlineData(4, 5, true, 0)]
    public void Opponents_play_as_well_as_their_rating_compared_with_the_users_team(int home, int away, bool isHome, int easier)
    {
        using var host = new Host();
        var info = GameInfo.Instance;
        info.ResetGame();
        info.SetHomeTeamId(home, isHome, KitType.Home, 0);
        info.SetAwayTeamId(away, !isHome, KitType.Away, 0);
        info.SetQuickMatchGame(TeamType.Club);
        float ease = MatchMode.Of(info).Ease;
        // Rounding to one decimal makes close ratings count as equal: 0.04 becomes 0 and gives
        // sign 0, while -0.3 stays and gives -1.
        Assert.Equal(easier, MathF.Sign(MathF.Round(ease, 1)));
    }

    [Fact]
    public void Opponents_get_better_from_the_lowest_league_to_the_middle_one()
    {
        using var game = new SavedGame();
        using var host = game.Start();
        Schedule.BeginCareer();
        GameInfo.Instance.SetCareerGame(1);
        var save = ProgressManager.Instance.Get<RealCareerProgress>().Save!;
        int[] leagues = [.. Enumerable.Range(1, save.LeaguesLength).Reverse()];
        Assert.Equal(leagues[0], save.MyLeagueId);
        // Collected into an array at once, because the lambda changes the save and the checks
        // below go through the result several times.
        float[] eases = [.. leagues.Select(league =>
        {
            save.MyLeagueId = league;
            return MatchMode.Of(GameInfo.Instance).Ease;
        })];
        Assert.Equal(eases.OrderDescending(), eases);
        // With five leagues, 5 / 2 is 2, so there must be three different values. As they don't
        // rise and the last is 0, Ease falls in two steps and the top league has none left.
        Assert.Equal(leagues.Length / 2, eases.Distinct().Count() - 1);
        Assert.Equal(0, eases[^1]);
    }

    /// <summary>
    /// Looked up on each use instead of being kept, since one test reads it again after a second
    /// game has been started from a copy.
    /// </summary>
    private static RealCareerSchedule Schedule => ProgressManager.Instance.Get<RealCareerSchedule>();

    [Fact]
    public void The_result_also_names_who_scored_before_the_user_joined()
    {
        using var match = new WholeMatch(played: true, order: static info => info.SetPratciseGame(2));
        match.UntilKickOff();
        var (goals, score) = (match.Game.MatchStats.Goals, match.Game.UIGameScore);
        Assert.Equal((1, 1), (score.HomeScore, score.AwayScore));
        // Sorted by side, so it doesn't matter which team scored first.
        Assert.Equal([TeamSide.Home, TeamSide.Away], goals.Select(static goal => goal.Side).Order());
        Assert.All(goals, static goal => Assert.InRange(int.Parse(goal.Minute, CultureInfo.InvariantCulture), 1, 70));
    }
}
