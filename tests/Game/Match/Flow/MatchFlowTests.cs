using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

public class MatchFlowTests
{
    [Fact]
    public void After_half_time_everything_follows_the_new_sides()
    {
        using var match = new WholeMatch();
        var game = match.Game;
        match.Until(() => game.IsInPlay);
        Assert.Equal((FieldSide.Left, FieldSide.Right), (game.TeamA!.FieldSide, game.TeamB!.FieldSide));
        game.UIGameTime.SetGameTime(44, 59);
        match.Until(() => game is { Stopped: Stoppage.KickOff, State: GameState.Match, UIGameTime.Period: MatchPeriod.SecondHalf });
        Assert.Equal((FieldSide.Right, FieldSide.Left), (game.TeamA.FieldSide, game.TeamB.FieldSide));
        Assert.Same(game.TeamB.GetKickoffPlayer(), Ball.Instance!.Owner);
        foreach (var team in (Team[])[game.TeamA, game.TeamB])
        {
            float home = team.FieldSide == FieldSide.Left ? -1 : 1;
            Assert.Equal(team.FieldSide, team.Branka!.FieldSide);
            Assert.Same(team.Brankar, team.Branka.Brankar);
            Assert.All(team.Players,
                player => Assert.True(player!.Position.X * home > -5, $"{player.ParentTeam!.TeamSide} {player.PlayerNumber} stands at {player.Position}"));
        }
        // Into the goal the home team now defends.
        match.Until(() => game.IsInPlay);
        Shoot(FieldSide.Right);
        match.Until(() => game.UIGameScore.AwayScore == 1, 5);
    }

    [Fact]
    public void The_captain_the_player_chose_wears_the_armband()
    {
        int chosen = 0;
        using var match = new WholeMatch(order: info =>
        {
            chosen = Database.Players.GetPlayerByTeamId(info.HomeTeamId, 8)!.PlayerId;
            ProgressManager.Instance.Get<TeamCustomizationProgress>().SetTeam(new(info.HomeTeamId, chosen, "Our Eleven", "OUR"));
        });
        match.Until(() => match.Game.IsInPlay);
        var captain = Assert.Single(match.Game.TeamA!.Players, player => player!.Object.Need<Figure>().Look.IsCaptain);
        Assert.Equal(chosen, captain!.ID);
    }

    private static void Shoot(FieldSide at)
    {
        var ball = Ball.Instance!;
        ball.Owner?.GiveBall(null);
        float x = at == FieldSide.Right ? PitchSize.GoalLine : -PitchSize.GoalLine;
        ball.SetPosition(new(x * 0.97f, 1, 8));
        ball.ShootTo(new Vector3(x * 1.02f, 1, 8), 1, 1);
    }

    public static TheoryData<Moment, bool, bool, bool> Restarts
    {
        get
        {
            var all = new TheoryData<Moment, bool, bool, bool>();
            foreach (var what in (Moment[])[Moment.ThrowIn, Moment.Corner, Moment.GoalKick])
            {
                foreach (bool secondHalf in (bool[])[false, true])
                {
                    all.Add(what, true, false, secondHalf);
                    all.Add(what, true, true, secondHalf);
                    all.Add(what, false, false, secondHalf);
                }
            }
            return all;
        }
    }

    [Theory]
    [MemberData(nameof(Restarts))]
    public void Every_restart_is_taken_by_the_player_and_by_the_computer(Moment what, bool mine, bool gestures, bool secondHalf)
    {
        using var match = new WholeMatch(played: true, gestures: gestures, shown: gestures);
        var game = match.Game;
        if (secondHalf) match.ToSecondHalf();
        else match.UntilPlay();
        Team taking = mine ? game.TeamA! : game.TeamB!, others = game.OtherTeam(taking)!;
        match.PutOut(others, what, what == Moment.Corner ? others.FieldSide : taking.FieldSide);
        Assert.Equal((false, true), (game.IsInPlay, game.BallIsLocked));
        if (mine)
        {
            match.Until(() => game.SetPiece is { MayKick: true }, 5);
            Assert.Equal((what, taking), (game.Moment, game.SetPiece!.Value.Taker!.ParentTeam));
            match.Run(30);
            Take(match, what, gestures);
        }
        match.Until(() => game is { IsInPlay: true, BallIsLocked: false }, 8);
        match.Until(() => WholeMatch.Ball.PreviousOwner?.ParentTeam == taking && WholeMatch.Ball.IsMoving, 3);
        Assert.Equal((GameState.Match, true), (game.State, game.ControlledPlayer is { IsPlayerControlled: true }));
        if (what == Moment.Corner && !mine)
        {
            Assert.True(Stadium.Instance!.IsInPenaltyArea(WholeMatch.Ball.Target, others.FieldSide), $"{WholeMatch.Ball.Target}");
        }
    }

    [Theory]
    [InlineData(Moment.ThrowIn, false, false)]
    [InlineData(Moment.ThrowIn, false, true)]
    [InlineData(Moment.ThrowIn, true, true)]
    [InlineData(Moment.Corner, false, false)]
    [InlineData(Moment.Corner, false, true)]
    [InlineData(Moment.Corner, true, false)]
    [InlineData(Moment.Corner, true, true)]
    [InlineData(Moment.GoalKick, false, false)]
    [InlineData(Moment.GoalKick, false, true)]
    [InlineData(Moment.GoalKick, true, true)]
    public void A_restart_can_be_taken_after_a_pause_or_a_replay(Moment what, bool gestures, bool replay)
    {
        using var match = new WholeMatch(played: true, gestures: gestures, shown: true);
        var game = match.Game;
        match.UntilPlay();
        match.Run(120);
        match.PutOut(game.TeamB!, what, what == Moment.Corner ? game.TeamB!.FieldSide : game.TeamA!.FieldSide);
        match.Until(() => game.SetPiece is { MayKick: true }, 5);
        match.Run(30);
        for (int i = 0; i < 2; i++)
        {
            Interrupt();
            match.Run(40);
            Assert.True(Time.IsHeld);
            Interrupt();
            match.Run(40);
            Assert.False(Time.IsHeld);
        }
        Take(match, what, gestures);
        match.Until(() => game is { IsInPlay: true, BallIsLocked: false }, 8);
        match.Until(() => WholeMatch.Ball.PreviousOwner?.ParentTeam == game.TeamA && WholeMatch.Ball.IsMoving, 3);

        void Interrupt()
        {
            if (replay) game.Show!.ReplayManager.ToggleReplay();
            else match.Press(Key.Escape, 3);
        }
    }

    public static TheoryData<Moment, int, bool> Interruptions
    {
        get
        {
            var all = new TheoryData<Moment, int, bool>();
            foreach (var what in (Moment[])[Moment.ThrowIn, Moment.Corner, Moment.GoalKick])
            {
                for (int after = -90; after < 70; after += 10)
                {
                    all.Add(what, after, true);
                    if (after % 30 == 0) all.Add(what, after, false);
                }
            }
            return all;
        }
    }

    /// <summary>Before the players are in position, while power is building up, and during the run-up.</summary>
    [Theory]
    [MemberData(nameof(Interruptions))]
    public void A_replay_at_any_moment_of_a_restart_does_not_stop_the_match(Moment what, int after, bool replay)
    {
        using var match = new WholeMatch(played: true, shown: true);
        var game = match.Game;
        match.UntilPlay();
        match.Run(120);
        match.PutOut(game.TeamB!, what, what == Moment.Corner ? game.TeamB!.FieldSide : game.TeamA!.FieldSide);
        if (after < 0)
        {
            match.Run(100 + after);
            Interrupt();
            match.Run(30);
            Interrupt();
        }
        match.Until(() => game.SetPiece is { MayKick: true }, 5);
        match.Run(20);
        if (after >= 0)
        {
            match.Host.Input.ReportKey(Key.K, true);
            match.Run(Math.Min(after, 15));
            if (after > 15) match.Host.Input.ReportKey(Key.K, false);
            match.Run(Math.Max(0, after - 15));
            Interrupt();
            match.Run(30);
            Interrupt();
            match.Host.Input.ReportKey(Key.K, false);
            match.Run(60);
        }
        for (int i = 0; i < 4 && !game.IsInPlay; i++)
        {
            match.Press(Key.K, 12);
            match.Run(90);
        }
        Assert.True(game is { IsInPlay: true, BallIsLocked: false }, $"{game.Stopped} {game.SetPiece} {game.SetPiece?.Taker?.State}");

        void Interrupt()
        {
            if (replay) game.Show!.ReplayManager.ReplayMode(!game.Show.ReplayManager.IsReplaying);
            else match.Press(Key.Escape, 3);
        }
    }

    [Fact]
    public void A_ball_that_flies_out_over_the_corner_flag_is_thrown_in_beside_it()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.Game.TeamB!.GetPlayer(5)!.GiveBall(WholeMatch.Ball);
        match.Game.TeamB.GetPlayer(5)!.GiveBall(null);
        WholeMatch.Ball.SetPosition(new(PitchSize.GoalLine + 3, 5, PitchSize.TouchLine + 1), useDefaultY: false);
        match.Game.Aut(false);
        match.Until(() => match.Game.SetPiece is { Kind: Moment.ThrowIn, MayKick: true }, 5);
        Assert.InRange(match.Game.SetPiece!.Value.Taker!.Position.X, PitchSize.GoalLine - 5, PitchSize.GoalLine);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_nearest_player_runs_to_meet_the_users_goal_kick(bool gestures)
    {
        using var match = new WholeMatch(played: true, gestures: gestures, shown: true);
        match.UntilPlay();
        match.PutOut(match.Game.TeamB!, Moment.GoalKick, match.Game.TeamA!.FieldSide);
        match.Until(() => match.Game.SetPiece is { MayKick: true }, 5);
        Take(match, Moment.GoalKick, gestures);
        match.Until(() => match.Game.IsInPlay, 8);
        match.Run(2);
        Assert.True(match.Game.ControlledPlayer is { Type: FieldObjectType.FieldPlayer, Controller.IsMoving: true });
    }

    [Theory]
    [InlineData(Moment.ThrowIn)]
    [InlineData(Moment.GoalKick)]
    [InlineData(Moment.Corner)]
    public void The_pass_key_takes_throw_ins_goal_kicks_and_corners_too(Moment what)
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.PutOut(match.Game.TeamB!, what, (what == Moment.Corner ? match.Game.TeamB : match.Game.TeamA)!.FieldSide);
        match.Until(() => match.Game.SetPiece is { MayKick: true }, 5);
        match.Press(Key.J, 12);
        match.Until(() => match.Game.IsInPlay, 8);
        // A corner finds a team-mate.
        if (what == Moment.Corner) Assert.InRange(Vector3.Distance(WholeMatch.Ball.Target, match.Game.ControlledPlayer!.Position), 0, 12);
    }

    private static void Take(WholeMatch match, Moment what, bool gestures)
    {
        if (!gestures)
        {
            match.Press(Key.K, 12);
            return;
        }
        var ball = WholeMatch.Ball.Position;
        var from = WholeMatch.OnScreen(ball);
        if (what == Moment.GoalKick) match.Drag(from, from + new Vector2(0, 200), 9);
        else match.Drag(WholeMatch.OnScreen(ball * 0.7f), WholeMatch.OnScreen(ball * 0.7f), 3);
    }

    [Fact]
    public void The_user_kicks_off_the_first_career_match()
    {
        using var match = new WholeMatch(played: true, order: static info => info.SetPratciseGame(2));
        match.UntilPlay();
        Assert.Equal(match.Game.HumanTeam, ((SoccerPlayer)WholeMatch.Ball.Owner!).ParentTeam);
    }

    [Fact]
    public void A_shootout_with_the_coach_never_waits_for_what_the_player_can_not_do()
    {
        using var match = new WholeMatch(played: true, gestures: true, shown: true, order: static info => info.SetPratciseGame(3));
        var game = match.Game;
        int lessons = 0;
        match.Until(() =>
        {
            if (Time.IsHeld) lessons++;
            // Impatient input: on the ball while he kicks, and anywhere else.
            Vector2 from = game.Moment == Moment.Penalty ? WholeMatch.OnScreen(WholeMatch.Ball.Position) : new(800, 400);
            match.Drag(from, game.Moment == Moment.Penalty ? from + new Vector2(60, 200) : from, 4);
            if (game.Stopped == Stoppage.Whistle || game.WaitForTap || !game.Show!.ResultWindow.IsHidden) match.Press(Key.Enter, 2);
            return game.IsFinished;
        }, 60);
        Assert.True(lessons > 0);
    }

    [Fact]
    public void The_coach_does_not_gesture_over_a_replay()
    {
        using var match = new WholeMatch(played: true, gestures: true, shown: true, order: static info => info.SetPratciseGame(3));
        var replay = match.Game.Show!.ReplayManager;
        bool Gestures() => Find.Any<TutorialHand>() is { Canvas.Enabled: true };
        match.Until(() =>
        {
            match.Drag(new(800, 400), new(800, 400), 4);
            return Gestures();
        }, 60);
        replay.ReplayMode(true);
        Assert.True(replay.IsReplaying);
        Assert.False(Gestures());
        replay.ReplayMode(false);
        Assert.True(Gestures());
    }

    /// <summary>Without aiming, a soft kick down the middle is saved, and one at full power stays under the crossbar.</summary>
    [Theory]
    [InlineData(4, 0, 0)]
    [InlineData(80, 2, 8)]
    public void A_penalty_by_key_needs_power_but_no_exact_timing(int held, int least, int most)
    {
        using var match = new WholeMatch(played: true);
        var game = match.Game;
        match.UntilPlay();
        game.PenaltyShootout();
        match.Until(() =>
        {
            if (game.WaitForTap) match.Press(Key.Enter, 2);
            if (game.SetPiece is { Kind: Moment.Penalty, MayKick: true }) match.Press(Key.K, held);
            return game.Stopped == Stoppage.Whistle;
        }, 200);
        Assert.InRange(game.UIGameScore.HomeScore, least, most);
    }

    [Fact]
    public void Misses_in_a_shootout_are_judged_at_once_although_time_is_up()
    {
        using var match = new WholeMatch(seed: 1, order: static info => info.SetGameParams(1, 1, 0, SpecialMode.None));
        var game = match.Game;
        match.Until(() => game.GameShouldFinish, 600);
        game.PenaltyShootout();
        var (home, away) = (game.UIGameScore.HomePenalties, game.UIGameScore.AwayPenalties);
        int judged = 0, shown = 0, behind = 0;
        bool isOpen = false;
        match.Until(() =>
        {
            int kicks = home.CurrentAttempt + away.CurrentAttempt;
            if (game.SetPiece is { MayKick: true }) isOpen = true;
            // After five kicks each, the row on the screen starts again.
            if (kicks != shown && kicks > 0) (judged, behind, isOpen) = (judged + 1, 0, false);
            shown = kicks;
            if (isOpen && MathF.Abs(WholeMatch.Ball.Position.X) > PitchSize.GoalLine + 2) behind++;
            Assert.True(behind < 30, $"kick {judged + 1}");
            return game.Stopped == Stoppage.Whistle;
        }, 200);
        Assert.True(judged > game.UIGameScore.HomeScore + game.UIGameScore.AwayScore);
    }

    [Theory]
    // Goals of both teams, kicks of both teams.
    [InlineData(0, 0, 0, 0, false)]
    [InlineData(3, 0, 3, 3, true)]
    [InlineData(3, 1, 4, 4, true)]
    [InlineData(3, 2, 4, 4, false)]
    [InlineData(3, 0, 4, 3, true)]
    [InlineData(3, 4, 5, 4, true)]
    [InlineData(4, 3, 5, 4, false)]
    [InlineData(5, 4, 6, 5, false)]
    [InlineData(5, 4, 6, 6, true)]
    [InlineData(4, 4, 5, 5, false)]
    public void A_shootout_ends_as_soon_as_it_is_decided(int home, int away, int homeKicks, int awayKicks, bool isDecided) =>
        Assert.Equal(isDecided, Game.IsShootoutDecided(home, away, homeKicks, awayKicks));

    [Theory]
    [InlineData(false, 1, 0)]
    [InlineData(true, 0, 1)]
    public void An_own_goal_counts_for_the_others_and_not_for_its_scorer(bool isOwnGoal, int home, int away)
    {
        using var match = new WholeMatch();
        match.UntilPlay();
        var scorer = match.Game.TeamA!.GetPlayer(5)!;
        scorer.GiveBall(WholeMatch.Ball);
        match.Game.Goal(isOwnGoal ? match.Game.TeamB! : match.Game.TeamA, isOwnGoal);
        var figures = match.Game.MatchStats.StatsFor(scorer.ID);
        Assert.Equal((home, away, home, away), (match.Game.UIGameScore.HomeScore, match.Game.UIGameScore.AwayScore, figures.Goals, figures.OwnGoals));
    }

    [Theory]
    [InlineData(true, 1)]
    [InlineData(false, 0)]
    public void Only_goals_of_the_users_team_count_towards_his_achievements(bool isMine, int counted)
    {
        using var match = new WholeMatch(played: true, order: static _ => ProgressManager.Instance.Get<AchievementProgress>().Create());
        match.UntilPlay();
        match.Game.Goal(isMine ? match.Game.TeamA! : match.Game.TeamB!, ownGoal: false);
        Assert.True(ProgressManager.Instance.Get<AchievementProgress>().GetProgressById(Core.AchievementGeneralGoalsId, out var goals));
        Assert.Equal(counted, goals!.CurrentProgress);
    }

    [Fact]
    public void Extra_time_without_a_winner_leads_to_a_shootout()
    {
        using var match = new WholeMatch(played: true);
        match.UntilPlay();
        match.Game.UIGameTime.SetGameTime(119, 59);
        match.Until(() => match.Game.IsPenaltyShootout);
        Assert.False(match.Game.IsFinished);
    }

    [Theory]
    [InlineData(Key.Escape, Key.Escape)]
    [InlineData(Key.PadStart, Key.PadEast)]
    public void The_clock_stands_still_during_a_pause(Key pause, Key resume)
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.Press(pause, 3);
        int seconds = Seconds();
        match.Run(120);
        Assert.Equal(seconds, Seconds());
        match.Game.Show!.ResultWindow.Sound.Children.OfType<Switch>().Single().IsOn = false;
        Assert.False(Settings.Sounds);
        match.Press(resume, 3);
        match.Until(() => Seconds() > seconds + 60, 5);

        int Seconds() => match.Game.UIGameTime.GameMinutes * 60 + match.Game.UIGameTime.GameSeconds;
    }

    [Fact]
    public void Saves_in_a_shootout_count_towards_achievements()
    {
        using var match = new WholeMatch(played: true, order: static _ => ProgressManager.Instance.Get<AchievementProgress>().Create());
        var game = match.Game;
        match.UntilPlay();
        game.PenaltyShootout();
        match.Until(() =>
        {
            if (game.WaitForTap) match.Press(Key.Enter, 2);
            if (game.SetPiece is { Kind: Moment.Penalty, MayKick: true }) match.Press(Key.K, 80);
            if (game.SetPiece is { Kind: Moment.Save, MayKick: false } && WholeMatch.Ball.IsMoving) game.SetGoalKeeperHasBall();
            return game.Stopped == Stoppage.Whistle;
        }, 200);
        Assert.True(ProgressManager.Instance.Get<AchievementProgress>().GetProgressById(Core.AchievementGeneralPenaltyCatchesId, out var saves));
        Assert.Equal((0, new string('x', saves!.CurrentProgress)), (game.UIGameScore.AwayScore, game.UIGameScore.AwayPenalties.Kicks));
    }

    [Fact]
    public void The_whistle_waits_until_an_attack_is_over()
    {
        using var match = new WholeMatch();
        var game = match.Game;
        match.UntilPlay();
        game.UIGameTime.SetGameTime(44, 59);
        for (int late = 0; late < 60; match.Run(1))
        {
            Carry(game.TeamA!.GetPlayer(10)!, PitchSize.GoalLine * 0.7f);
            if (game.UIGameTime.ShouldFinish) late++;
        }
        Assert.True(game.IsInPlay);
        Carry(game.TeamA!.GetPlayer(3)!, -PitchSize.GoalLine * 0.5f);
        match.Until(() => game.Stopped == Stoppage.Whistle, 1);

        static void Carry(SoccerPlayer player, float x)
        {
            WholeMatch.Ball.Owner?.GiveBall(null);
            player.SetPosition(new(x, 0, 0), useDefaultY: true);
            player.GiveBall(WholeMatch.Ball);
        }
    }

    [Theory]
    [InlineData(30)]
    [InlineData(-30)]
    public void A_corner_is_taken_on_the_side_where_the_ball_went_out(float side)
    {
        using var match = new WholeMatch();
        match.UntilPlay();
        match.PutOut(match.Game.TeamA!, Moment.Corner, match.Game.TeamA!.FieldSide, side);
        match.Until(() => match.Game.Moment == Moment.Corner && WholeMatch.Ball.Owner != null);
        Assert.Equal(MathF.Sign(side), MathF.Sign(WholeMatch.Ball.Position.Z));
        Assert.InRange(MathF.Abs(WholeMatch.Ball.Position.Z), 50, 70);
        Assert.Same(match.Game.TeamB, WholeMatch.Ball.Owner!.ParentTeam);
    }
}
