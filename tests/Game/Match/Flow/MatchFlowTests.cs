/*
 * Plays simulated football matches frame by frame and checks how the clock, the stoppages, goals
 * and goalkeepers behave, above all when the whistle for the end of a half may come. A test
 * typically builds a match, runs it until play is on, puts players, ball, score or clock where it
 * needs them, then runs on and looks at the stoppage or the score. Carry pins the ball to a player
 * for one frame, and AttackUntilTimeIsUp repeats that from 44:59 until time is up, so that a test
 * can start in added time with an attack under way. The ball, the statistics and the progress are
 * reached through static members, so a match has to exist before a test reads its ball or figures.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

/// <summary>
/// Run counts frames, while the limit of Until is in seconds of 60 frames, as the goalkeeper test
/// shows: it runs atLeast * 60 frames and then waits for at most atMost - atLeast. Mixing the two
/// up makes a limit 60 times too long or too short.
/// </summary>
public class MatchFlowTests
{
    /// <summary>A match of the career that is played from the beginning.</summary>
    private const int HomeDebut = 39;

    /// <summary>In a two-minute match, the seconds he may take would be minutes.</summary>
    [Fact]
    public void The_clock_waits_while_a_goalkeeper_holds_the_ball()
    {
        // Ninety minutes in two are 5400 / 120 = 45 seconds on the clock for each second played.
        // That is why 60 frames have to add between 40 and 50 here.
        using var match = new WholeMatch(played: true);
        match.UntilPlay();
        var keeper = match.Game.HomeTeam.Brankar!;
        keeper.GiveBall(WholeMatch.Ball, toHands: true);
        var clock = match.Game.UIGameTime;
        int caught = Now();
        match.Run(60);
        Assert.Equal(caught, Now());
        keeper.GiveBall(null);
        match.Run(60);
        Assert.InRange(Now() - caught, 40, 50);

        // A goal kick is the second way for a goalkeeper to hold up play. The clock is read once
        // the ball is out and must show the same time after play has resumed and the kick has been
        // taken. Being in play again is not enough to start it; the ball has to leave its owner.
        match.PutOut(match.Game.HomeTeam, Moment.GoalKick, match.Game.AwayTeam.FieldSide);
        int stopped = Now();
        match.Until(() => match.Game.IsInPlay, 8);
        match.Until(() => !WholeMatch.Ball.HasOwner, 5);
        Assert.Equal(stopped, Now());
        match.Run(60);
        Assert.InRange(Now() - stopped, 40, 50);

        int Now() => clock.GameMinutes * 60 + clock.GameSeconds;
    }

    /// <summary>The ball stays in the air.</summary>
    [Fact]
    public void At_half_time_no_landing_place_is_marked()
    {
        // The match is shown because the marker for the landing place belongs to what is
        // displayed.
        using var match = new WholeMatch(shown: true);
        match.UntilPlay();
        match.Game.UIGameTime.SetGameTime(44, 59);
        var ball = WholeMatch.Ball;
        // The condition also does the work. Whenever no marker is active, it takes the ball from
        // its owner and plays a high pass that sets a new one, then returns false so that the wait
        // goes on. The whistle is checked first, since a pass played after it would mark a place
        // again and spoil the final check.
        match.Until(() =>
        {
            if (match.Game.Stopped == Stoppage.Whistle) return true;
            if (ball.BallTargetMarker!.Active) return false;
            ball.Owner?.GiveBall(null);
            ball.SetPosition(new(-10, 1, 0));
            ball.PassTo(new(10, 0, 40), 1, isThrow: false, updateMarker: true, updateStats: false);
            return false;
        });
        Assert.False(ball.BallTargetMarker!.Active);
    }

    /// <summary>The user's waits for an order first.</summary>
    [Theory]
    [InlineData(true, 4, 7)]
    [InlineData(false, 1, 2)]
    public void A_goalkeeper_goes_on_by_himself(bool isUsers, int atLeast, int atMost)
    {
        // With the values for the user's goalkeeper, he must still have the ball after 4 * 60 =
        // 240 frames and must have released it within 7 - 4 = 3 more seconds. The opponents'
        // goalkeeper has to wait for one second and be done by the second.
        using var match = new WholeMatch(played: true);
        match.UntilPlay();
        var keeper = (isUsers ? match.Game.HomeTeam : match.Game.AwayTeam).Brankar!;
        keeper.GiveBall(WholeMatch.Ball, toHands: true);
        match.Run(atLeast * 60);
        Assert.True(keeper.HasBall);
        match.Until(() => !keeper.HasBall, atMost - atLeast);
    }

    /// <summary>An opponent near the ball's path runs into it while it is on its way. A team-mate right in front of him blocks it, too.</summary>
    [Theory]
    [InlineData(4, 0)]
    [InlineData(10, 7)]
    [InlineData(35, 8)]
    [InlineData(55, 20)]
    [InlineData(5, 1, true)]
    public void A_goalkeeper_never_throws_the_ball_at_anyone_on_its_way(float ahead, float beside, bool isMate = false)
    {
        using var match = new WholeMatch();
        match.UntilPlay();
        Team mine = match.Game.HomeTeam, others = match.Game.AwayTeam;
        SoccerPlayer keeper = mine.Brankar!, free = mine.GetPlayer(9)!;
        // Team-mates who stand exactly where the goalkeeper stands are no use as receivers, and
        // opponents on the far goal line are in nobody's way. That leaves one possible throw, 55
        // ahead.
        foreach (var player in mine.Players) player!.Position = keeper.Position;
        foreach (var player in others.Players) player!.Position = new(PitchSize.GoalLine, 0, 0);
        free.Position = keeper.Position + new Vector3(55, 0, 0);
        // This check makes the next one meaningful: the throw is on before the extra player is
        // moved, so a null afterwards can only come from him. In the case 55 and 20, he is level
        // with the receiver and 20 to the side, and that still rules the throw out.
        Assert.Same(free, KeeperOutlet.ToThrowTo(keeper, others));
        (isMate ? mine : others).GetPlayer(8)!.Position = keeper.Position + new Vector3(ahead, 0, beside);
        Assert.Null(KeeperOutlet.ToThrowTo(keeper, others));
    }

    /// <summary>After a corner, the freest team-mate often stands on the goal line, where the opponents soon press him.</summary>
    /// <summary>The user's goalkeeper has just caught it, and an opponent stands right in front of him.</summary>
    [Theory]
    [InlineData(1.4f)]
    [InlineData(4)]
    public void A_goalkeeper_never_kicks_the_ball_into_an_opponent_in_front_of_him(float away)
    {
        using var at = new Situation(played: true, seed: 7);
        var keeper = at.Mine.Brankar!;
        at.Put((AiTestPlayer)keeper, -88, 0);
        // The opponent stands on a line turned by 25 degrees from the direction that the user
        // holds, and faces the goalkeeper. The kick therefore has to get past someone who is close
        // but not exactly on the line of aim.
        var way = Vector3.Transform(at.At(1, 0), Geometry.Yaw(-25));
        var opponent = (AiTestPlayer)at.Others.Players[9]!;
        opponent.SetPosition(keeper.Position + away * way, useDefaultY: true);
        opponent.SetAngle(Geometry.YawOf(-way));
        at.Play(keeper);
        // The ball is taken from whoever has it before the goalkeeper gets it, so that it doesn't
        // have two owners.
        Situation.Ball.Owner?.GiveBall(null);
        keeper.GiveBall(Situation.Ball, toHands: true);
        // Which key points up the pitch depends on the side that the user's team attacks, so it is
        // worked out from the direction and not fixed.
        at.Input.ReportKey(at.At(1, 0).X > 0 ? Key.D : Key.A, true);
        at.Input.ReportKey(Key.K, true);
        at.Run(15);
        at.Input.ReportKey(Key.K, false);
        // The kick leaves his hands some time after the key is released. Only then do the 20
        // frames of flight begin, after which the ball must be free, must not have bounced off
        // anybody and must be more than 12 away from him along the ground.
        at.RunUntil(() => !Situation.Ball.HasOwner, 120);
        at.Run(20);
        Assert.False(Situation.Ball.HasOwner || Situation.Ball.WasReflected);
        Assert.True(((Situation.Ball.Position - keeper.Position) with { Y = 0 }).Length() > 12);
    }

    /// <summary>
    /// Follows the choice of receiver in three steps. A back who is 25 to the side but no further
    /// forward gets nothing. Moved 15 up the pitch, he is chosen. A winger 50 ahead and 20 to the
    /// other side is then preferred to him.
    /// </summary>
    [Fact]
    public void A_goalkeeper_throws_the_ball_forward()
    {
        using var match = new WholeMatch();
        match.UntilPlay();
        Team mine = match.Game.HomeTeam, others = match.Game.AwayTeam;
        SoccerPlayer keeper = mine.Brankar!, back = mine.GetPlayer(3)!, winger = mine.GetPlayer(9)!;
        foreach (var player in mine.Players) player!.Position = keeper.Position;
        foreach (var player in others.Players) player!.Position = new(PitchSize.GoalLine, 0, 0);
        back.Position = keeper.Position + new Vector3(0, 0, 25);
        Assert.Null(KeeperOutlet.ToThrowTo(keeper, others));
        back.Position += new Vector3(15, 0, 0);
        Assert.Same(back, KeeperOutlet.ToThrowTo(keeper, others));
        winger.Position = keeper.Position + new Vector3(50, 0, -20);
        Assert.Same(winger, KeeperOutlet.ToThrowTo(keeper, others));
    }

    /// <summary>
    /// Goes from the worst choice to the best and back. The only mate up the pitch has all
    /// opponents 3 away from him, so he is chosen only if a challenge is allowed. A free mate 40
    /// ahead is then preferred, although he is much nearer than the 90 of the marked one.
    /// </summary>
    [Fact]
    public void A_goalkeeper_kicks_the_ball_to_a_team_mate_who_need_not_challenge_for_it()
    {
        using var match = new WholeMatch();
        match.UntilPlay();
        Team mine = match.Game.HomeTeam, others = match.Game.AwayTeam;
        SoccerPlayer keeper = mine.Brankar!, free = mine.GetPlayer(3)!, marked = mine.GetPlayer(9)!;
        var ball = Ball.Instance!;
        ball.SetPosition(keeper.Position, useDefaultY: true);
        foreach (var player in mine.Players) player!.Position = keeper.Position;
        marked.Position = keeper.Position + new Vector3(90, 0, 0);
        foreach (var player in others.Players) player!.Position = marked.Position + new Vector3(3, 0, 0);
        Assert.Null(KeeperOutlet.ToKickTo(keeper, others, ball, mayChallenge: false));
        Assert.Same(marked, KeeperOutlet.ToKickTo(keeper, others, ball)?.Mate);
        free.Position = keeper.Position + new Vector3(40, 0, 25);
        Assert.Same(free, KeeperOutlet.ToKickTo(keeper, others, ball)?.Mate);
        // A duel this close to his goal would be too dangerous to lose.
        marked.Position = free.Position;
        // Both mates now stand 40 ahead and 25 to the side, with the opponents 3 beyond them. The
        // same duel that was acceptable at 90 is refused here, even though challenges are allowed
        // by default.
        foreach (var player in others.Players) player!.Position = free.Position + new Vector3(3, 0, 0);
        Assert.Null(KeeperOutlet.ToKickTo(keeper, others, ball));
        // With an opponent in front of him, he doesn't wait.
        others.Players[9]!.Position = keeper.Position + new Vector3(8, 0, 0);
        // Up to here, only the choice was asked for. Now he really has the ball, and the game has
        // to be told so before he acts. He gets 120 frames, and the loop also ends when somebody
        // else takes the ball, which the next check would reveal.
        keeper.GiveBall(ball);
        match.Game.SetGoalKeeperHasBall();
        for (int i = 0; i < 120 && ball.Owner == keeper; i++) match.Run(1);
        Assert.False(ball.HasOwner);
        Assert.True(PitchSize.Contains(ball.Target, 8), $"{ball.Target}");
    }

    /// <summary>A cross that nobody has touched goes in.</summary>
    [Fact]
    public void A_goal_is_a_shot_on_target_however_the_ball_got_there()
    {
        using var match = new WholeMatch();
        match.UntilPlay();
        var ball = WholeMatch.Ball;
        // Having the ball for a moment makes a home player its last owner. The ball is then moved
        // and kicked without naming anyone, so this is what connects the goal with the home team.
        match.Game.HomeTeam.GetPlayer(5)!.GiveBall(ball);
        ball.Owner!.GiveBall(null);
        ball.SetPosition(new(PitchSize.GoalLine - 3, 1, 8));
        // It is played as a pass from 3 in front of the line to 5 behind it. No shot is reported
        // on the way, so the one shot and the one on target can only have been counted because of
        // the goal.
        ball.PassTo(new(PitchSize.GoalLine + 5, 0, 8), 1, isThrow: false, updateMarker: false, updateStats: true);
        match.Until(() => match.Game.UIGameScore.HomeScore == 1, 5);
        var figures = GameStats.Instance!.Stats(TeamSide.Home);
        Assert.Equal((1, 1), (figures.GetShotsTotal, figures.GetShotsOnTargetTotal));
    }

    /// <summary>Only a match that is joined late starts with the user's kick-off in the second half.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(HomeDebut)]
    public void After_half_time_everything_follows_the_new_sides(int level)
    {
        using var match = new WholeMatch(order: info =>
        {
            // Level 0 leaves the order as it is and gives an ordinary match. The other case joins
            // the career match with that number.
            if (level > 0) info.SetPratciseGame(level);
        });
        var game = match.Game;
        match.Until(() => game.IsInPlay);
        Assert.Equal((FieldSide.Left, FieldSide.Right), (game.TeamA!.FieldSide, game.TeamB!.FieldSide));
        game.UIGameTime.SetGameTime(44, 59);
        // Waits for the kick-off itself and not just for the second half, because sides, goals and
        // positions are compared while everyone is lined up and before anyone runs.
        match.Until(() => game is { Stopped: Stoppage.KickOff, State: GameState.Match, UIGameTime.Period: MatchPeriod.SecondHalf });
        Assert.Equal((FieldSide.Right, FieldSide.Left), (game.TeamA.FieldSide, game.TeamB.FieldSide));
        Assert.Same(game.TeamB.GetKickoffPlayer(), Ball.Instance!.Owner);
        foreach (var team in (Team[])[game.TeamA, game.TeamB])
        {
            // The sign turns each team's own half into the positive side, and 5 beyond the halfway
            // line is tolerated. For a team on the left, a player at x = 3 gives -3, which passes,
            // and one at x = 6 gives -6, which fails.
            float home = team.FieldSide == FieldSide.Left ? -1 : 1;
            Assert.Equal(team.FieldSide, team.Branka!.FieldSide);
            Assert.Same(team.Brankar, team.Branka.Brankar);
            Assert.All(team.Players,
                player => Assert.True(player!.Position.X * home > -5, $"{player.ParentTeam!.TeamSide} {player.PlayerNumber} stands at {player.Position}"));
        }
        // Into the goal the home team now defends.
        match.Until(() => game.IsInPlay);
        // The home team has moved to the right, so a ball into the right goal must count for the
        // away team. Had the goals kept their old owners, the home score would go up and the wait
        // would run out.
        Shoot(FieldSide.Right);
        match.Until(() => game.UIGameScore.AwayScore == 1, 5);
    }

    [Fact]
    public void The_captain_the_player_chose_wears_the_armband()
    {
        // The team's id is only known inside the order, so the captain is picked and saved there,
        // before play starts. The variable carries his id out to the last check. Single fails if
        // nobody wears the armband and also if two players do.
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

    /// <summary>
    /// Takes the ball from its owner and shoots it along a straight line at z = 8, from 3 % of the
    /// way short of the goal line to 2 % beyond it. The flight is so short that no player has much
    /// chance to interfere.
    /// </summary>
    private static void Shoot(FieldSide at)
    {
        var ball = Ball.Instance!;
        ball.Owner?.GiveBall(null);
        float x = at == FieldSide.Right ? PitchSize.GoalLine : -PitchSize.GoalLine;
        ball.SetPosition(new(x * 0.97f, 1, 8));
        ball.ShootTo(new Vector3(x * 1.02f, 1, 8), 1, 1);
    }

    [Fact]
    public void The_coach_does_not_gesture_over_a_replay()
    {
        using var match = new WholeMatch(played: true, gestures: true, shown: true, order: static info => info.SetPratciseGame(3));
        var replay = match.Game.Show!.ReplayManager;
        // False if there is no hand at all as well as if its canvas is switched off, so the same
        // question works before the hand first appears and during the replay.
        bool Gestures() => Find.Any<TutorialHand>() is { Canvas.Enabled: true };
        // Each try holds a finger still for four frames, since both ends of the drag are the same
        // point. That doesn't do what the coach asks for, so his gesture must come up sooner or
        // later.
        match.Until(() =>
        {
            match.Drag(new(800, 400), new(800, 400), 4);
            return Gestures();
        }, 60);
        replay.ReplayMode(true);
        Assert.True(replay.IsReplaying);
        Assert.False(Gestures());
        // Leaving the replay has to bring the gesture back, not merely allow a later one. No frame
        // is run between the two calls, so both changes must take effect at once.
        replay.ReplayMode(false);
        Assert.True(Gestures());
    }

    /// <summary>
    /// Goal is given the team that the goal counts for, which for an own goal is not the scorer's.
    /// It isn't told who scored, so the player must have had the ball before. In the second case
    /// the score is 0:1, and he has no goals and one own goal.
    /// </summary>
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

    /// <summary>
    /// The progress is created anew in the order, before the match, so that the counter starts
    /// without goals from elsewhere. An opponents' goal must leave it at 0, but the entry itself
    /// still has to be found.
    /// </summary>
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

    /// <summary>At 1:0 they pull themselves together, and at 0:3 they take it easy.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(3, 0)]
    [InlineData(0, 3)]
    public void The_users_opponents_make_up_for_a_one_sided_score(int mine, int theirs)
    {
        using var match = new WholeMatch(played: true);
        match.UntilPlay();
        float before = match.Game.Rules.OpponentPace;
        bool isAhead = mine > theirs;
        // The score is set one goal short, and the last goal goes through Goal, which is where the
        // pace has to change. For 3:0 that means 2:0 and a goal by the user's team; for 0:3 it
        // means 0:2 and one by the others. The pace is compared with the one at the start of play.
        match.Game.UIGameScore.SetScore(isAhead ? mine - 1 : mine, isAhead ? theirs : theirs - 1);
        match.Game.Goal(isAhead ? match.Game.TeamA! : match.Game.TeamB!, ownGoal: false);
        Assert.Equal(isAhead ? 1 : -1, MathF.Sign(match.Game.Rules.OpponentPace - before));
    }

    /// <summary>
    /// The shots are reported straight to the statistics while the ball stays where it is. No goal
    /// is scored, so a higher pace can only come from these figures.
    /// </summary>
    [Fact]
    public void Opponents_who_are_outplayed_pull_themselves_together_even_if_nobody_scores()
    {
        using var match = new WholeMatch(played: true);
        match.UntilPlay();
        float before = match.Game.Rules.OpponentPace;
        for (int i = 0; i < 4; i++)
        {
            GameStats.Instance!.ShotStart(TeamSide.Home);
            GameStats.Instance.ShotOnTarget(TeamSide.Away, gkSave: true);
        }
        Assert.True(match.Game.Rules.OpponentPace > before);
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
        // At the usual 45 seconds on the clock per second played, these 120 frames would add about
        // 90, so a clock that runs on can't go unnoticed.
        match.Run(120);
        Assert.Equal(seconds, Seconds());
        // The pause window must still react while the match stands still. Single also demands that
        // the sound row holds exactly one switch.
        match.Game.Show!.ResultWindow.Sound.Children.OfType<Switch>().Single().IsOn = false;
        Assert.False(Settings.Sounds);
        match.Press(resume, 3);
        // More than 60 seconds on the clock take under a second and a half at the usual rate. The
        // limit of 5 leaves time for the window to close.
        match.Until(() => Seconds() > seconds + 60, 5);

        int Seconds() => match.Game.UIGameTime.GameMinutes * 60 + match.Game.UIGameTime.GameSeconds;
    }

    [Fact]
    public void The_whistle_waits_until_an_attack_is_over()
    {
        using var match = new WholeMatch();
        var game = match.Game;
        match.UntilPlay();
        game.UIGameTime.SetGameTime(44, 59);
        // Only frames after time is up are counted, because late grows in the body while every
        // round runs a frame. He is put back in the attack each time, so after 60 such frames play
        // must still be on. Once the ball is deep in his own half, the whistle has one second to
        // come.
        for (int late = 0; late < 60; match.Run(1))
        {
            Carry(game.TeamA!.GetPlayer(10)!, PitchSize.GoalLine * 0.7f);
            if (game.UIGameTime.ShouldFinish) late++;
        }
        Assert.True(game.IsInPlay);
        Carry(game.TeamA!.GetPlayer(3)!, -PitchSize.GoalLine * 0.5f);
        match.Until(() => game.Stopped == Stoppage.Whistle, 1);
    }

    /// <summary>Even with a player in the penalty area, the whistle comes soon after the time shown, and in a short match even sooner.</summary>
    [Theory]
    [InlineData(1, 120, 180)]
    [InlineData(5, 240, 360)]
    public void An_attack_does_not_keep_a_half_going(int length, int atLeast, int atMost)
    {
        // Counts how long the referee waits after time is up. A match of length 1 allows 120 to
        // 180 frames, two to three seconds, and one of length 5 allows 240 to 360. The loop gives
        // up at 600, so a whistle that never comes fails the range and doesn't hang the test.
        using var match = new WholeMatch(order: info => info.SetGameParams(1, 1, length, SpecialMode.None));
        var game = match.Game;
        match.UntilPlay();
        game.UIGameTime.SetGameTime(44, 59);
        int late = 0;
        for (; game.IsInPlay && late < 600; match.Run(1))
        {
            Carry(game.TeamA!.GetPlayer(10)!, PitchSize.GoalLine * 0.9f);
            // He keeps the ball.
            ((AiTestTeam)game.TeamA.TeamAI!).ActionCooldown(2);
            if (game.UIGameTime.ShouldFinish) late++;
        }
        Assert.InRange(late, atLeast, atMost);
    }

    /// <summary>The last pass has just reached him, in front of the goal or on the wing.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(55)]
    public void A_chance_that_begins_after_time_is_up_is_long_enough_for_a_shot_or_a_cross(float z)
    {
        using var match = new WholeMatch(order: static info => info.SetGameParams(1, 1, 1, SpecialMode.None));
        var game = match.Game;
        match.UntilPlay();
        game.UIGameTime.SetGameTime(44, 59);
        for (int late = 0; late < 220; match.Run(1))
        {
            Assert.True(game.IsInPlay);
            // For the first 110 frames after time is up he is at 0.6 of the way to the goal line,
            // then at 0.9. The chance thus begins at 110 and must last until 220, longer than the
            // 180 that an attack from the start may get in a match of the same length.
            Carry(game.TeamA!.GetPlayer(10)!, PitchSize.GoalLine * (late < 110 ? 0.6f : 0.9f), z);
            ((AiTestTeam)game.TeamA.TeamAI!).ActionCooldown(2);
            if (game.UIGameTime.ShouldFinish) late++;
        }
    }

    [Theory]
    [InlineData(85, Stoppage.None)]
    [InlineData(60, Stoppage.None)]
    [InlineData(30, Stoppage.Whistle)]
    public void Only_a_cross_is_still_in_play_when_an_attack_has_lasted_too_long(float target, Stoppage then)
    {
        using var match = new WholeMatch();
        var game = match.Game;
        match.UntilPlay();
        game.UIGameTime.SetGameTime(44, 59);
        var winger = game.TeamA!.GetPlayer(10)!;
        for (int late = 0; late < 110; match.Run(1))
        {
            Carry(winger, PitchSize.GoalLine * 0.9f);
            ((AiTestTeam)game.TeamA.TeamAI!).ActionCooldown(2);
            if (game.UIGameTime.ShouldFinish) late++;
        }
        winger.GiveBall(null);
        WholeMatch.Ball.SetPosition(new(60, 1, 60));
        // The ball is put in place by hand, so it has to be marked as passed before it is kicked.
        // From x = 60, targets at 85 and 60 count as crosses, but one at 30 goes away from the
        // goal and lets the whistle come.
        WholeMatch.Ball.SetIsPassed(true);
        WholeMatch.Ball.PassTo(new(target, 0, 0), 1, isThrow: false, updateMarker: false, updateStats: false);
        match.Run(30);
        Assert.Equal(then, game.Stopped);
    }

    /// <summary>The user already holds the key for passes when the referee would whistle.</summary>
    [Fact]
    public void A_cross_that_is_being_charged_when_time_runs_out_is_still_played()
    {
        using var at = new Situation(played: true, rest: -40);
        var winger = at.PutMine(7, 75, 45);
        at.PutMine(9, 80, 5);
        at.Play(winger);
        Situation.GiveBall(winger);
        at.Game.UIGameTime.SetGameTime(44, 59);
        at.RunUntil(() => at.Game.UIGameTime.ShouldFinish, 600);
        // The longest that he is allowed in a short match.
        at.Run(158);
        Assert.True(winger.HasBall && at.Game.IsInPlay);
        at.Input.ReportKey(Key.J, true);
        at.Run(15);
        at.Input.ReportKey(Key.J, false);
        at.Run(30);
        Assert.True(at.Game.IsInPlay && !Situation.Ball.HasOwner);
    }

    /// <summary>Swiped in front of the goal from the wing, it is neither a pass nor on target.</summary>
    [Fact]
    public void A_shot_across_the_goal_is_still_in_play_when_an_attack_has_lasted_too_long()
    {
        using var match = new WholeMatch(order: static info => info.SetGameParams(1, 1, 1, SpecialMode.None));
        var winger = AttackUntilTimeIsUp(match, 0.9f, late: 160);
        winger.GiveBall(null);
        WholeMatch.Ball.SetPosition(new(88, 1, 50));
        // The direction is nearly all along z, with a little lift and slightly back from the goal
        // line. The ball crosses the area without heading for the goal.
        WholeMatch.Ball.SwipeShoot(Vector3.Normalize(new(-0.1f, 0.3f, -1)), 0.6f, 30, gkMode: false);
        match.Run(20);
        Assert.True(match.Game.IsInPlay);
        // The extra time is not endless: once the ball is no longer dangerous, the half has to
        // end.
        match.Until(() => !match.Game.IsInPlay, 6);
    }

    [Fact]
    public void A_long_shot_that_has_begun_is_still_in_play_when_an_attack_has_lasted_too_long()
    {
        using var match = new WholeMatch();
        var forward = AttackUntilTimeIsUp(match, 0.9f);
        // He is moved back and told to shoot without a frame in between, so the referee has no
        // chance to whistle before the shot has begun. The ball leaves his foot only later, hence
        // the wait for it to have no owner.
        Carry(forward, 42);
        forward.ShootBall();
        match.Until(static () => !WholeMatch.Ball.HasOwner, 2);
        match.Run(10);
        Assert.True(match.Game.IsInPlay);
        match.Until(() => !match.Game.IsInPlay, 5);
    }

    /// <summary>Players celebrate and despair at different speeds.</summary>
    [Fact]
    public void After_a_goal_in_the_last_second_of_a_half_everyone_plays_on_at_the_usual_speed()
    {
        using var match = new WholeMatch();
        var game = match.Game;
        ScoreInLastSecond(match, 44);
        match.Until(() => game is { UIGameTime.Period: MatchPeriod.SecondHalf, IsInPlay: true });
        // Both teams are checked, because one celebrates and the other despairs, and either could
        // keep a changed speed into the second half.
        Assert.All(game.TeamA!.Players.Concat(game.TeamB!.Players), player => Assert.Equal(game.BaseAnimSpeed, player!.Controller!.AnimSpeed));
    }

    [Fact]
    public void Both_teams_can_take_penalties_after_a_goal_in_the_last_second()
    {
        using var match = new WholeMatch();
        var game = match.Game;
        // The away team is put ahead first, so that the home goal in the last minute of extra time
        // makes it 1:1 and leads to penalties. With no goal for the others, it would decide the
        // match.
        game.UIGameScore.IncAwayScore(updateValue: true);
        ScoreInLastSecond(match, 119);
        match.Until(() => game.IsPenaltyShootout);
        for (int kick = 0; kick < 2; kick++)
        {
            // A kick is over when MayKick goes from true to false. Waiting for both in turn keeps
            // the loop from counting one kick twice, and two rounds cover one kick by each team.
            match.Until(() => game.SetPiece is { MayKick: true });
            match.Until(() => game.SetPiece is { MayKick: false }, 5);
        }
    }

    private static void ScoreInLastSecond(WholeMatch match, int minute)
    {
        match.UntilPlay();
        match.Game.UIGameTime.SetGameTime(minute, 59);
        // The attack near the goal holds back the whistle until time is up. Goal is then called
        // before another frame is run, so the half is still open when the goal counts.
        for (; !match.Game.UIGameTime.ShouldFinish; match.Run(1)) Carry(match.Game.TeamA!.GetPlayer(10)!, PitchSize.GoalLine * 0.9f);
        match.Game.Goal(match.Game.TeamA!, ownGoal: false);
        Assert.Equal(Stoppage.Goal, match.Game.Stopped);
    }

    /// <summary>Neither a goal kick nor a kick-off would be worth taking.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(-6)]
    public void A_shot_after_time_is_up_ends_the_half(float z)
    {
        using var match = new WholeMatch();
        var game = match.Game;
        var forward = AttackUntilTimeIsUp(match, 0.9f);
        forward.GiveBall(null);
        WholeMatch.Ball.SetPosition(new(PitchSize.GoalLine - 3, 1, z));
        WholeMatch.Ball.ShootTo(new(PitchSize.GoalLine + 5, 1, z), 0.5f, 1);
        // A kick-off also ends the wait, so a wrong restart shows up as a wrong result and not as
        // a timeout. At z = 30 the ball goes wide and the score stays 0; at -6 it is in, and the
        // goal counts although no kick-off follows.
        match.Until(() => game.Stopped is Stoppage.Whistle or Stoppage.KickOff, 10);
        Assert.Equal((Stoppage.Whistle, z < 0 ? 1 : 0), (game.Stopped, game.Result.Home));
    }

    /// <summary>The attack has lasted as long as it may when the ball crosses the line.</summary>
    [Fact]
    public void The_whistle_never_comes_between_the_line_and_the_net()
    {
        using var match = new WholeMatch(order: static info => info.SetGameParams(1, 1, 1, SpecialMode.None));
        var game = match.Game;
        // After 150 late frames the shot still has 15 to go to the line, so the time allowed for
        // the attack runs out around the moment when it goes in. Only the score is checked, since
        // a whistle in between would cost the goal.
        var forward = AttackUntilTimeIsUp(match, 0.9f, late: 150);
        forward.GiveBall(null);
        WholeMatch.Ball.SetPosition(new(PitchSize.GoalLine - 15, 1, -9));
        WholeMatch.Ball.ShootTo(new(PitchSize.GoalLine + 5, 1, -9), 0.3f, 1);
        match.Until(() => game.Stopped is Stoppage.Whistle or Stoppage.KickOff, 10);
        Assert.Equal(1, game.Result.Home);
    }

    [Theory]
    [InlineData(0, false, true)]
    [InlineData(1, false, true)]
    [InlineData(2, false, false)]
    [InlineData(1, true, false)]
    public void When_time_is_up_only_a_run_at_goal_past_the_last_defender_is_played_to_its_end(int defenders, bool turnsBack, bool goesOn)
    {
        using var match = new WholeMatch();
        var game = match.Game;
        var forward = AttackUntilTimeIsUp(match, 0.7f);
        foreach (var enemy in game.TeamB!.Players)
        {
            // The count goes down with each field player. With 1, the first is put at 70, ahead of
            // the forward at 30, and the others at -30, behind him. The goalkeeper is left out, so
            // he is never counted as the last defender.
            if (enemy!.Type == FieldObjectType.FieldPlayer) enemy.SetPosition(new(defenders-- > 0 ? 70 : -30, 0, enemy.Position.Z), useDefaultY: true);
        }
        Carry(forward, 30);
        ((AiTestTeam)game.TeamA!.TeamAI!).ActionCooldown(2);
        for (int i = 0; i < 45; i++)
        {
            // He is turned round again in every frame, since he would otherwise turn back towards
            // the goal by himself.
            if (turnsBack) forward.SetAngle(-90);
            match.Run(1);
        }
        Assert.Equal(goesOn ? Stoppage.None : Stoppage.Whistle, game.Stopped);
        if (goesOn) match.Until(() => game.Stopped != Stoppage.None, 10);
    }

    /// <summary>Time is up while the ball is on its way. The defenders are between him and the goal, but not near him.</summary>
    [Theory]
    [InlineData(38)]
    [InlineData(44)]
    public void When_time_is_up_a_through_ball_still_reaches_a_free_forward_and_he_may_play_it(float target)
    {
        using var match = new WholeMatch();
        var game = match.Game;
        match.UntilPlay();
        var (passer, forward) = (game.TeamA!.GetPlayer(6)!, game.TeamA.GetPlayer(10)!);
        game.UIGameTime.SetGameTime(44, 59);
        // The passer stands on the halfway line while the clock runs from 44:59, so no attack is
        // under way that could delay the whistle. The final check makes sure that time really has
        // run out by the end.
        for (int i = 0; i < 65; i++)
        {
            Carry(passer, 0);
            match.Run(1);
        }
        foreach (var enemy in game.TeamB!.Players) if (enemy!.Type == FieldObjectType.FieldPlayer) enemy.SetPosition(new(80, 0, enemy.Position.Z), useDefaultY: true);
        // The forward starts 14 behind the point that the pass is played to, so for 38 he runs
        // from 24 and for 44 from 30. The wait also ends when play stops, so an early whistle
        // fails the last check.
        forward.SetPosition(new(target - 14, 0, 20), useDefaultY: true);
        forward.SetAngle(90);
        Carry(passer, 0);
        passer.SetAngle(90);
        passer.PassBall(forward, overridePassPosition: true, new(target, 0, 20));
        match.Until(() => forward.HasBall || !game.IsInPlay, 3);
        match.Run(20);
        Assert.True(game.UIGameTime.ShouldFinish && game.IsInPlay);
    }

    /// <summary>He has shot from so far away that no attack had begun yet.</summary>
    [Fact]
    public void When_time_is_up_a_long_shot_is_still_on_its_way()
    {
        using var match = new WholeMatch();
        var forward = AttackUntilTimeIsUp(match, 0.7f);
        forward.GiveBall(null);
        WholeMatch.Ball.SetPosition(new(38, 1, 0));
        WholeMatch.Ball.ShootTo(new(PitchSize.GoalLine, 1, 0), 1, 1);
        match.Run(10);
        Assert.Equal(Stoppage.None, match.Game.Stopped);
    }

    /// <summary>The attack has nearly lasted as long as it may. The user lets go of the key in time or never.</summary>
    [Theory]
    [InlineData(25)]
    [InlineData(600)]
    public void When_time_is_up_a_shot_that_the_user_is_charging_is_still_taken(int held)
    {
        using var match = new WholeMatch(played: true);
        var game = match.Game;
        var forward = AttackUntilTimeIsUp(match, 0.85f);
        // The key only reaches the player whom the user controls, so the forward is made that
        // player, whatever the usual limits on switching say.
        game.SwitchControlledPlayer(forward, ignoreTimer: true, force: true);
        foreach (var enemy in game.TeamB!.Players) if (enemy!.Type == FieldObjectType.FieldPlayer) enemy.SetPosition(new(-30, 0, enemy.Position.Z), useDefaultY: true);
        for (int i = 0; i < 150; i++)
        {
            Carry(forward, PitchSize.GoalLine * 0.85f);
            match.Run(1);
        }
        match.Host.Input.ReportKey(Key.K, true);
        // Released after 25 frames, the shot is an ordinary one. With 600 the key is never
        // released within the 100 frames allowed, so the shot has to go off by itself. The speed
        // at the end tells a real shot from a ball that he has merely lost.
        for (int frame = 0; forward.HasBall; frame++)
        {
            if (frame == held) match.Host.Input.ReportKey(Key.K, false);
            match.Run(1);
            Assert.True(game.Stopped == Stoppage.None && frame < 100, $"{game.Stopped} after {frame}");
        }
        Assert.True(WholeMatch.Ball.Speed > 30);
    }

    /// <summary>The attack has lasted as long as it may when the last pass reaches him in front of the area, with the defenders ahead of him.</summary>
    /// <param name="pressed">How many frames after the pass the user presses the key for shots, or -1.</param>
    [Theory]
    [InlineData(15, true)]
    [InlineData(50, true)]
    [InlineData(-1, false)]
    public void When_time_is_up_the_last_pass_may_still_be_shot_but_not_carried_on(int pressed, bool shoots)
    {
        using var match = new WholeMatch(played: true);
        var game = match.Game;
        var passer = AttackUntilTimeIsUp(match, 0.5f, late: 110);
        var striker = game.TeamA!.GetPlayer(9)!;
        foreach (var enemy in game.TeamB!.Players) if (enemy!.Type == FieldObjectType.FieldPlayer) enemy.SetPosition(new(90, 0, enemy.Position.Z), useDefaultY: true);
        striker.SetPosition(new(52, 0, 30), useDefaultY: true);
        striker.SetAngle(90);
        passer.PassBall(striker, overridePassPosition: false, default);
        game.SwitchControlledPlayer(striker, ignoreTimer: true, force: true);
        bool hasReceived = false;
        // Runs until the whistle or until the ball leaves him after he has received it. If he
        // shot, play is still on at that point; if he only carried the ball, the whistle ended the
        // loop. For -1 no press is ever sent, only a release at i = 19.
        for (int i = 0; game.IsInPlay && (striker.HasBall || !hasReceived); i++)
        {
            if (i == pressed) match.Host.Input.ReportKey(Key.K, true);
            if (i == pressed + 20) match.Host.Input.ReportKey(Key.K, false);
            match.Run(1);
            hasReceived |= striker.HasBall;
            Assert.True(i < 200);
        }
        Assert.True(hasReceived);
        Assert.Equal(shoots, game.IsInPlay);
    }

    [Fact]
    public void When_time_is_up_a_goalkeeper_who_has_caught_the_ball_ends_the_half()
    {
        using var match = new WholeMatch();
        var game = match.Game;
        var forward = AttackUntilTimeIsUp(match, 0.9f);
        forward.GiveBall(null);
        game.TeamB!.Brankar!.GiveBall(WholeMatch.Ball, toHands: true);
        match.Run(2);
        Assert.Equal(Stoppage.Whistle, game.Stopped);
    }

    /// <summary>
    /// The ball is 5 above a defender near his own goal and counts as his. Two frames later play
    /// must still be on, because he has it under control only when it is down. After that the
    /// whistle has two seconds.
    /// </summary>
    [Fact]
    public void When_time_is_up_a_cross_is_played_until_a_defender_has_cleared_it_or_brought_it_down()
    {
        using var match = new WholeMatch();
        var game = match.Game;
        AttackUntilTimeIsUp(match, 0.7f).GiveBall(null);
        var defender = game.TeamB!.GetPlayer(3)!;
        WholeMatch.Ball.SetPosition(defender.Position with { X = 75, Y = 5 });
        defender.SetPosition(WholeMatch.Ball.Position, useDefaultY: true);
        defender.GiveBall(WholeMatch.Ball);
        match.Run(2);
        Assert.Equal(Stoppage.None, game.Stopped);
        match.Until(() => game.Stopped == Stoppage.Whistle, 2);
    }

    /// <summary>The attack has already lasted as long as it may, but the goalkeeper has dropped its last shot in front of him.</summary>
    [Fact]
    public void When_time_is_up_a_ball_that_is_loose_after_a_save_is_still_played()
    {
        // Whether the goalkeeper holds a shot depends on the seed, so seeds are tried until he has
        // dropped two. Those that he holds, or that are not parried within 60 frames, are skipped.
        // The limit on the seed keeps the search from going on forever.
        for (int seed = 1, dropped = 0; dropped < 2; seed++)
        {
            Assert.True(seed < 40, "He holds them all.");
            using var match = new WholeMatch(seed);
            var game = match.Game;
            var forward = AttackUntilTimeIsUp(match, 0.8f, late: 155);
            var (keeper, ball) = (game.TeamB!.Brankar!, WholeMatch.Ball);
            keeper.SetPosition(new(PitchSize.GoalLine - 3, 0, 0), useDefaultY: true);
            forward.GiveBall(null);
            // The ball starts 16 in front of him and 4.4 to his side, and is shot at the same z.
            // It flies straight past him at a distance where he has to reach for it.
            ball.SetPosition(keeper.Position - new Vector3(16, 0, 4.4f), useDefaultY: true);
            ball.ShootTo(new(PitchSize.GoalLine, 1, -4.4f), 1, 1);
            for (int i = 0; i < 60 && !ball.WasParried && !ball.HasOwner; i++) match.Run(1);
            if (!ball.WasParried || ball.HasOwner) continue;
            dropped++;
            while (ball.WasParried && game.Stopped == Stoppage.None) match.Run(1);
            // Some roll out of the area, where nobody could score at once.
            Assert.False(ball.WasParried && game.Stopped == Stoppage.Whistle && Stadium.Instance!.IsInPenaltyArea(ball.Position, game.TeamB!.FieldSide));
        }
    }

    /// <summary>
    /// A throw-in must turn into the whistle at once, so the last wait is over immediately. A
    /// corner is set up as usual, and the wait then gives its attack 15 seconds to come to an end.
    /// </summary>
    [Theory]
    [InlineData(Moment.ThrowIn, Stoppage.Whistle)]
    [InlineData(Moment.Corner, Stoppage.Corner)]
    public void When_time_is_up_a_corner_is_still_taken_but_no_throw_in(Moment restart, Stoppage then)
    {
        using var match = new WholeMatch();
        var game = match.Game;
        AttackUntilTimeIsUp(match, 0.7f);
        match.PutOut(game.TeamB!, restart, game.TeamB!.FieldSide);
        Assert.Equal(then, game.Stopped);
        // It is the last attack.
        match.Until(() => game.Stopped == Stoppage.Whistle, 15);
    }

    /// <summary>Otherwise, the whistle would come while the throw-in is in the air, or right after the user has kicked off.</summary>
    [Theory]
    [InlineData(false, 5, Stoppage.ThrowIn)]
    [InlineData(false, 40, Stoppage.Whistle)]
    [InlineData(true, 5, Stoppage.KickOff)]
    [InlineData(true, 40, Stoppage.Whistle)]
    public void Play_only_restarts_if_it_can_go_on_for_a_moment(bool isGoal, int second, Stoppage then)
    {
        using var match = new WholeMatch(order: static info => info.SetGameParams(1, 1, 3, SpecialMode.None));
        var game = match.Game;
        match.UntilPlay();
        game.UIGameTime.SetGameTime(44, 59);
        // Runs by the clock and not by frames, up to 45:05 or 45:40. He is kept on the halfway
        // line, because an attack would put the whistle off and hide what is being tested.
        for (; game.UIGameTime.GameMinutes < 45 || game.UIGameTime.GameSeconds < second; match.Run(1)) Carry(game.TeamA!.GetPlayer(10)!, 0);
        if (isGoal) game.Goal(game.TeamA!, ownGoal: false);
        else match.PutOut(game.TeamA!, Moment.ThrowIn, FieldSide.Left);
        // The stop for a goal is skipped, as the choice between a kick-off and the whistle is only
        // made after it.
        match.Until(() => game.Stopped is not (Stoppage.None or Stoppage.Goal), 15);
        Assert.Equal(then, game.Stopped);
    }

    /// <summary>The first half's time runs out while a forward has the ball.</summary>
    /// <param name="ahead">Where he is: 0 is the middle of the pitch, 1 the opponents' goal line.</param>
    /// <param name="late">For how many frames he keeps the ball after that.</param>
    private static SoccerPlayer AttackUntilTimeIsUp(WholeMatch match, float ahead, int late = 0)
    {
        // Works only in the first half, when the home team attacks to the right and a positive x
        // is an attack. The match must not have been played beyond 44:59, because the clock is set
        // to that. The caller gets the forward back and usually takes the ball from him next.
        match.UntilPlay();
        match.Game.UIGameTime.SetGameTime(44, 59);
        var forward = match.Game.TeamA!.GetPlayer(10)!;
        for (; !match.Game.UIGameTime.ShouldFinish; match.Run(1))
        {
            Carry(forward, PitchSize.GoalLine * ahead);
            // A kick that he has already begun would end the attack.
            ((AiTestTeam)match.Game.TeamA!.TeamAI!).ActionCooldown(0.1f);
        }
        // With late at 0 this does nothing and time has only just run out. Otherwise he is put
        // back in every frame, so the attack lasts exactly that much longer, as long as the
        // referee lets it.
        for (int i = 0; i < late; i++)
        {
            Carry(forward, PitchSize.GoalLine * ahead);
            ((AiTestTeam)match.Game.TeamA!.TeamAI!).ActionCooldown(2);
            match.Run(1);
        }
        return forward;
    }

    /// <summary>
    /// Lasts for one frame only: the player moves on as soon as the match runs, so loops call it
    /// before each Run. The old owner loses the ball first, even if it is the same player, and he
    /// is moved before he gets it so that it arrives where he now stands.
    /// </summary>
    private static void Carry(SoccerPlayer player, float x, float z = 0)
    {
        WholeMatch.Ball.Owner?.GiveBall(null);
        player.SetPosition(new(x, 0, z), useDefaultY: true);
        player.GiveBall(WholeMatch.Ball);
    }
}
