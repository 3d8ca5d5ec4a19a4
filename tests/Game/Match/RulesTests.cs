/*
 * Plays out single situations and checks the rules and the players' behaviour in them: statistics,
 * goalkeepers, who the user controls, goals and own goals, tackles and passes. A situation is set
 * up by putting players and ball in place, then an order or key starts it, and frames run until a
 * condition holds or a fixed time is over. Squads, WholeMatch, Kickabout and Situation supply the
 * game around it and are disposed after each test. Angles for SetAngle and for Dribble count
 * differently, and the order of ownership matters wherever a goal, pass or restart is credited.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale.Tests;

/// <summary>The rules every fan knows.</summary>
public class RulesTests
{
    /// <summary>
    /// Checks before each frame, so a condition that already holds costs no time. After 300 frames
    /// without success the test fails with the given words, instead of running for ever.
    /// </summary>
    private static void Until(Func<bool> holds, string what)
    {
        for (int i = 0; i < 300; i++)
        {
            if (holds()) return;
            Host.Current.Frame();
        }
        Assert.Fail($"{what}: never.");
    }

    /// <summary>
    /// A yaw of 90 faces positive X and -90 negative X. With the ball, the former owner has to let
    /// go first, and 30 frames pass so that the player has settled before he gets an order; without
    /// it, no time passes.
    /// </summary>
    private static void Put(SoccerPlayer player, float x, float z, float yaw, bool withBall = false)
    {
        player.SetPosition(new(x, 0, z), useDefaultY: true);
        player.SetAngle(yaw);
        if (!withBall) return;
        Ball.Instance!.Owner?.GiveBall(null);
        player.GiveBall(Ball.Instance);
        for (int i = 0; i < 30; i++) Host.Current.Frame();
    }

    /// <summary>Completed and misplaced passes, shots wide, on target, saved and blocked, and possession.</summary>
    [Fact]
    public void A_minute_of_play_appears_in_the_statistics()
    {
        using var squads = new Squads();
        squads.Begin(GameState.Match);
        var stats = new GameStats();
        Tree.Place(new GameObject("statistics") { Components = [stats] });
        SoccerPlayer one = squads.A.Players[5]!, two = squads.A.Players[6]!, striker = squads.A.Players[9]!,
            thief = squads.B.Players[5]!, keeper = squads.B.Brankar!;
        // All the passing takes place along this line near one touch line, while the shots further
        // down run through the middle.
        const float free = -55;
        Put(two, 25, free, 90);
        Put(thief, 60, free, -90);
        Put(one, 0, free, 90, withBall: true);
        one.PassBall(two, overridePassPosition: false, default);
        Until(() => two.HasBall, "the pass arrives");
        // Aimed at the opponent's place and not at a team-mate, so it counts as a pass but not as
        // a completed one: 2 passes, 1 completed.
        two.PassBall(thief.Position);
        Until(() => thief.HasBall, "the pass is lost");
        // Ten seconds at sixty frames a second in which the thief keeps the ball. They make up
        // nearly all of the away team's possession of 9.5 to 11.5 checked below.
        for (int i = 0; i < 600; i++) Host.Current.Frame();

        Put(striker, 70, 0, 90, withBall: true);
        striker.ShootAt(new Vector3(PitchSize.GoalLine, 0, 24), power: 0.6f);
        Until(() => Ball.Instance!.Position.X > PitchSize.GoalLine + 3, "the shot goes past");
        // The keeper is switched off only for this shot, so that it surely goes in, and is needed
        // again for the saves.
        keeper.Object.Active = false;
        Put(striker, 70, 0, 90, withBall: true);
        striker.ShootAt(new Vector3(PitchSize.GoalLine, 0, 5), power: 0.5f);
        Until(() => Ball.Instance!.Position.X > PitchSize.GoalLine + 3, "the shot goes in");
        keeper.Object.Active = true;
        Put(striker, 70, 0, 90, withBall: true);
        striker.ShootAt(keeper.Position, power: 0.3f);
        Until(() => keeper.HasBall || Ball.Instance!.WasParried, "the shot is saved");
        // He stands 8 in front of the striker, on the line to the keeper, so the shot hits him
        // first.
        Put(thief, 78, 0, -90);
        Put(striker, 70, 0, 90, withBall: true);
        striker.ShootAt(keeper.Position, power: 0.8f);
        Until(() => Ball.Instance!.WasReflected, "the shot is blocked");
        keeper.GiveBall(null);
        // The keeper collects the ball after the block has ended the shot, which must not count as
        // a save.
        Ball.Instance!.ReachKeeper(keeper);
        Assert.True(keeper.HasBall);
        Put(striker, 70, 0, 90, withBall: true);
        striker.ShootAt(keeper.Position, power: 0.8f);
        Until(() => Ball.Instance!.WasReflected, "the shot is deflected");
        Ball.Instance!.SetPosition(new(85, 1.5f, 0));
        // The ball is sent on towards the goal at 40 after the deflection, so this time the
        // keeper's touch does count as a save and the shot as on target.
        Ball.Instance.Object.Need<Body>().Velocity = new(40, 0, 0);
        Host.Current.Frame();
        Ball.Instance.ReachKeeper(keeper);
        // The blocker is moved away, or he would be in the way of the next shot as well.
        Put(thief, 0, 40, 0);
        Put(striker, 80, 0, 90, withBall: true);
        striker.GiveBall(null);
        // Half the goal's width from the middle is where the post stands, so a shot straight ahead
        // from here must strike it.
        Ball.Instance!.SetPosition(new(PitchSize.GoalLine - 5, 1.5f, squads.B.Branka!.Width / 2));
        Ball.Instance.ShootTo(new(PitchSize.GoalLine, 1.5f, squads.B.Branka!.Width / 2), 0.5f, 1);
        Until(() => Ball.Instance.StruckFrame != null, "the shot hits the post");
        thief.GiveBall(Ball.Instance);
        // A shot that is still under way when logging stops must not be counted, and neither must
        // the save reported afterwards. Otherwise the home team would have 7 shots and the keeper
        // 3 saves.
        stats.ShotStart(TeamSide.Home);
        stats.StopLogging();
        stats.ShotOnTarget(TeamSide.Away, gkSave: true);

        GameTeamStats home = stats.Stats(TeamSide.Home), away = stats.Stats(TeamSide.Away);
        Assert.Equal((2, 1), (home.PassesTotal, home.GetPassesCompleted));
        // On target are the goal, the save and the deflected shot that the keeper reached. The
        // wide one, the blocked one and the one against the post are off target.
        Assert.Equal((6, 3, 3), (home.GetShotsTotal, home.GetShotsOnTargetTotal, home.ShotsOffTarget));
        Assert.Equal((0, 0, 2), (away.PassesTotal, away.GetShotsTotal, away.GetGkSavesTotal));
        Assert.InRange(away.GetPossessionTotal, 9.5f, 11.5f);
        Assert.InRange(home.GetPossessionTotal, 6, 20);
    }

    /// <summary>A goalkeeper must not pick up a back-pass.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_goalkeeper_does_not_pick_up_a_back_pass(bool isBackPass)
    {
        using var squads = new Squads();
        squads.Begin(GameState.Match);
        var keeper = squads.A.Brankar!;
        // Both cases kick the same ball from the same place; only the passer's team differs, so
        // the result can depend on nothing else.
        var passer = (isBackPass ? squads.A : squads.B).Players[9]!;
        Put(passer, -70, 0, -90, withBall: true);
        passer.PassBall(keeper.Position, power: 0.5f);
        Until(() => keeper.HasBall, "the ball comes to the keeper");
        Assert.Equal(!isBackPass, keeper.BallInHands);
    }

    /// <summary>A team-mate has only won the ball, and it rolls to the goalkeeper.</summary>
    [Fact]
    public void A_goalkeeper_picks_up_a_ball_that_nobody_passed_to_him()
    {
        using var squads = new Squads();
        squads.Begin(GameState.Match);
        var (keeper, tackler) = (squads.A.Brankar!, squads.A.Players[9]!);
        Put(tackler, -70, 0, -90, withBall: true);
        tackler.GiveBall(null);
        // The ball is sent off directly and not through the player's PassBall, so it rolls to the
        // keeper from a team-mate without being his pass.
        Ball.Instance!.PassTo(keeper.Position, 0.5f, isThrow: false, updateMarker: false, updateStats: false);
        Until(() => keeper.HasBall, "the ball comes to the keeper");
        Assert.True(keeper.BallInHands);
    }

    /// <summary>He had left it because it was going wide, but it comes to rest in his area.</summary>
    [Fact]
    public void A_goalkeeper_fetches_a_ball_that_never_gets_out()
    {
        using var squads = new Squads();
        squads.Begin(GameState.Match);
        var (keeper, forward) = (squads.A.Brankar!, squads.B.Players[9]!);
        Put(forward, -60, 18, -90, withBall: true);
        forward.GiveBall(null);
        // The target is only 15 further on and well short of the goal line, so the ball stops in
        // play although the keeper is told about a point near the line.
        Ball.Instance!.PassTo(new(-75, 0, 18), 0.3f, isThrow: false, updateMarker: false, updateStats: false);
        ((IBrankarController)keeper.Controller!).SetFocusPoint(new(-93, 0, 18), 2, isGoal: false, cezBranu: true, canMiss: true);
        // The forward is taken to the other half so that he can't fetch the ball himself.
        forward.SetPosition(new(20, 0, 18), useDefaultY: true);
        Until(() => keeper.HasBall, "he fetches the ball");
    }

    /// <summary>A ball in his hands is safe, however he moves them.</summary>
    [Fact]
    public void A_goalkeeper_does_not_throw_the_ball_into_his_own_goal()
    {
        using var squads = new Squads();
        squads.Begin(GameState.Match);
        var keeper = squads.A.Brankar!;
        keeper.GiveBall(Ball.Instance, toHands: true);
        // Only 0.4 in front of his goal line and between the posts, so the hands with the ball
        // swing over the line as he turns to and fro.
        keeper.SetPosition(new(-PitchSize.GoalLine + 0.4f, 0, 2), useDefaultY: true);
        foreach (float yaw in (float[])[90, -90, 90])
        {
            keeper.SetAngle(yaw);
            squads.Run(0.5f);
        }
        keeper.PassBall(new Vector3(-60, 0, 20));
        Until(() => !keeper.HasBall, "the throw");
        squads.Run(1);
        Assert.Equal(0, squads.Goals);
    }

    /// <summary>It makes no difference who had the ball before.</summary>
    [Theory]
    [InlineData(TeamSide.Home)]
    [InlineData(TeamSide.Away)]
    public void A_goalkeeper_goes_for_every_penalty(TeamSide before)
    {
        using var squads = new Squads();
        squads.Begin(GameState.PenaltyAttacking);
        var (ball, keeper) = (Ball.Instance!, squads.B.Brankar!);
        // Somebody from the given team owns the ball before the penalty, so the ball remembers a
        // previous owner from either side.
        Put((before == TeamSide.Home ? squads.A : squads.B).Players[4]!, 0, 0, 0, withBall: true);
        ball.Owner!.GiveBall(null);
        ball.SetPosition(new(PitchSize.PenaltySpot, 0, 0), useDefaultY: true);
        ball.PenaltyShoot(new(12, 10, 0), 0.6f, left: false);
        var body = keeper.Object.Need<Animator>();
        // A hash of 0 or of the state None means that nothing plays on layer 3, so any other state
        // shows that he dives or steps.
        Until(() => body.State(3).Hash is not 0 && body.State(3).Hash != NameHash.Of("None"), "he moves");
    }

    [Fact]
    public void The_user_keeps_the_player_waiting_for_a_goal_kick()
    {
        using var match = new WholeMatch(played: true);
        var (game, mine) = (match.Game, match.Game.TeamA!);
        match.UntilPlay();
        match.PutOut(mine, Moment.GoalKick, game.TeamB!.FieldSide);
        match.Run(60);
        // Everybody goes back first, the waiting player included; only then is he put at 20. In
        // the other order he would end up among the rest.
        foreach (var mate in mine.Players) mate!.SetPosition(new(-60, 0, 0), useDefaultY: true);
        var waiting = (SoccerPlayer)game.ControlledPlayer!;
        waiting.SetPosition(new(20, 0, 0), useDefaultY: true);
        // The ball must be in the air or rolling without an owner, because that is when control
        // could pass to somebody else.
        match.Until(() => game.IsInPlay && WholeMatch.Ball is { HasOwner: false, IsMoving: true });
        match.Run(2);
        Assert.Same(waiting, game.ControlledPlayer);
    }

    /// <summary>
    /// An opponent has robbed the user and shot wide at once, so control was about to pass to a better placed player. Nobody but
    /// the goalkeeper can take the kick.
    /// </summary>
    [Fact]
    public void The_user_keeps_the_goalkeeper_who_takes_his_goal_kick()
    {
        using var match = new WholeMatch(played: true);
        var (game, ball) = (match.Game, WholeMatch.Ball);
        match.UntilPlay();
        SoccerPlayer man = game.TeamA!.Players[9]!, thief = game.TeamB!.Players[5]!;
        // The goal that the user's team defends, whichever side it has. The factors below then
        // place things along X: 0.9 and 0.93 are still on the pitch, 1.3 is far behind the line.
        float goal = game.TeamA.FieldSide == FieldSide.Left ? -PitchSize.GoalLine : PitchSize.GoalLine;
        Vector3 at = new(goal * 0.9f, 1, 30);
        thief.SetPosition(at, useDefaultY: true);
        game.SwitchControlledPlayer(man, ignoreTimer: true, force: true);
        foreach (var player in (SoccerPlayer[])[man, thief])
        {
            ball.Owner?.GiveBall(null);
            player.GiveBall(ball);
            // Only the user's man keeps the ball for a while. The thief gets it and shoots without
            // a frame in between, which leaves the change of control pending.
            if (player == man) match.Run(1);
        }
        thief.GiveBall(null);
        // At Z = 30 the ball passes well outside the goal, and the opponent touched it last, so a
        // goal kick must follow.
        ball.SetPosition(at with { X = goal * 0.93f });
        ball.ShootTo(at with { X = goal * 1.3f }, 0.8f, 1);
        match.Until(() => game.SetPiece is { Kind: Moment.GoalKick, MayKick: true });
        match.Run(60);
        Assert.Same(game.SetPiece?.Taker, game.ControlledPlayer);
    }

    /// <summary>The scorer's team celebrates and the other does not; only a team-mate can be credited with an assist.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Only_the_scoring_team_celebrates_a_goal(bool byTeamMate)
    {
        using var match = new WholeMatch();
        var game = match.Game;
        match.Until(() => game.IsInPlay);
        SoccerPlayer passer = (byTeamMate ? game.TeamA! : game.TeamB!).Players[7]!, scorer = game.TeamA!.Players[9]!;
        var ball = WholeMatch.Ball;
        // The order makes the passer the previous owner when the scorer receives the ball. The
        // assist depends on that and on both being in one team; for an opponent the assister stays
        // 0.
        foreach (var player in (SoccerPlayer[])[passer, scorer])
        {
            ball.Owner?.GiveBall(null);
            player.GiveBall(ball);
        }
        Assert.Equal(byTeamMate ? passer.ID : 0, ball.AssisterId);
        scorer.GiveBall(null);
        ball.SetPosition(new(PitchSize.GoalLine * 0.97f, 1, 8));
        ball.ShootTo(new Vector3(PitchSize.GoalLine * 1.02f, 1, 8), 1, 1);
        match.Until(() => game.Stopped == Stoppage.Goal, 3);
        match.Run(5);
        Assert.Equal((1, 0), (game.UIGameScore.HomeScore, game.UIGameScore.AwayScore));
        Assert.Equal((1, byTeamMate ? 1 : 0), (game.MatchStats.GetGoals(scorer.ID), game.MatchStats.StatsFor(passer.ID).Assists));
        Assert.All(game.TeamA.Players, player => Assert.False(Cries(player!)));
        Assert.All(game.TeamB!.Players, player => Assert.True(Cries(player!)));

        // Reads the animation parameter that is above zero for the team that conceded and not for
        // the scorers.
        static bool Cries(SoccerPlayer player) => player.Object.Need<Animator>().Parameters[PlayerParameters.Other] > 0;
    }

    /// <summary>A defender or goalkeeper who only touches a shot on its way into the goal hasn't scored an own goal.</summary>
    [Theory]
    [InlineData(0, 5, true)]
    [InlineData(0, 0, true)]
    [InlineData(20, 5, false)]
    public void A_deflected_shot_is_an_own_goal_only_if_it_was_going_wide(float aim, int deflecting, bool isShooters)
    {
        using var match = new WholeMatch();
        var game = match.Game;
        match.Until(() => game.IsInPlay);
        SoccerPlayer shooter = game.TeamA!.Players[9]!, opponent = game.TeamB!.Players[deflecting]!;
        var ball = WholeMatch.Ball;
        ball.Owner?.GiveBall(null);
        shooter.GiveBall(ball);
        shooter.GiveBall(null);
        ball.SetPosition(new(PitchSize.GoalLine - 25, 1, 0));
        ball.ShootTo(new Vector3(PitchSize.GoalLine, 1, aim), 0.5f, 1);
        // The touch comes after the shot has been aimed, so the aim of 0 or 20 is known by then
        // and decides who is credited.
        ball.BounceOffBody(opponent);
        // The ball goes in from here in every case, even when the shot was aimed 20 wide, so only
        // the original aim differs between them.
        ball.SetPosition(new(PitchSize.GoalLine - 1, 1, 0));
        ball.Object.Need<Body>().Velocity = 30 * Vector3.UnitX;
        match.Until(() => game.Stopped == Stoppage.Goal, 3);
        Assert.Equal((isShooters ? 1 : 0, isShooters ? 0 : 1), (game.MatchStats.GetGoals(shooter.ID), game.MatchStats.StatsFor(opponent.ID).OwnGoals));
    }

    /// <summary>A slide reaches about as far as a player is tall.</summary>
    [Theory]
    [InlineData(2, 0, true)]
    [InlineData(6, 0, true)]
    [InlineData(6, 90, true)]
    [InlineData(6, 180, false)]
    [InlineData(14, 0, false)]
    public void A_slide_goes_for_the_ball_and_wins_what_it_reaches(float away, float turned, bool wins)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var carrier = game.Oppose(new(away, 0));
        game.Run(30);
        // At 90 he faces the carrier, so the third case starts the slide sideways on and still
        // wins the ball, while at 180 he has his back to it.
        game.Friends[0]!.SetAngle(90 + turned);
        game.Friends[0]!.TacklePlayer(slide: true);
        game.Run(90);
        Assert.Equal(!wins, carrier.HasBall);
    }

    /// <summary>The dribbler turns once the tackle has begun. That doesn't help him, unless the opponent is behind him.</summary>
    [Theory]
    [InlineData(false, 5, 0, 60, true)]
    [InlineData(false, 5, 0, -60, true)]
    [InlineData(false, 3, 3, -60, true)]
    [InlineData(false, 3, -3, 60, true)]
    [InlineData(false, -3, 0, 0, false)]
    [InlineData(false, -3, 0, 60, false)]
    [InlineData(true, 10, 0, 60, true)]
    [InlineData(true, 10, 0, -60, true)]
    [InlineData(true, 7, 7, -60, true)]
    [InlineData(true, 0, 6, -60, true)]
    [InlineData(true, 0, 6, 60, true)]
    public void A_tackle_follows_the_ball(bool slide, float ahead, float beside, float turned, bool wins)
    {
        using var game = new Kickabout(swipe: false, new Vector2(30, 30));
        var man = game.Friends[0]!;
        var carrier = game.Oppose(new(0, 0));
        Dribble(game, carrier, frames: 40, yaw: 0);
        // He is placed only after the dribbler has got going, so that the distances hold at the
        // moment of the tackle. Ahead is the way the dribbler runs, and a negative value puts the
        // tackler behind him.
        man.SetPosition(carrier.Position + new Vector3(ahead, 0, beside), useDefaultY: true);
        man.Controller!.LookAt(game.Ball.Position);
        if (slide) man.TacklePlayer(slide);
        else game.Press(Key.K);
        // The turn begins only now, after the tackle has been ordered, and the ball must change
        // hands within 25 frames.
        Dribble(game, carrier, frames: 25, yaw: turned);
        Assert.Equal(wins, !carrier.HasBall);
    }

    /// <summary>The dribbler comes towards him, and has the ball for less than a third of a second after the key is pressed.</summary>
    [Theory]
    [InlineData(1, 0)]
    [InlineData(2, 1)]
    [InlineData(4, 0)]
    [InlineData(4, 2)]
    public void A_tackle_wins_the_ball_as_soon_as_the_foot_reaches_it(float ahead, float beside)
    {
        using var game = new Kickabout(swipe: false, new Vector2(30, 30));
        var man = game.Friends[0]!;
        var carrier = game.Oppose(new(0, 0));
        Dribble(game, carrier, frames: 40, yaw: 0);
        // Measured from the ball and not from the dribbler's body, since it is the foot's way to
        // the ball that is timed.
        man.SetPosition(game.Ball.Position + new Vector3(ahead, 0, beside), useDefaultY: true);
        man.SetAngle(-90);
        game.Press(Key.K);
        // At sixty frames a second 16 frames are about 0.27 seconds, just under the third of a
        // second allowed.
        Dribble(game, carrier, frames: 16, yaw: 0);
        Assert.False(carrier.HasBall);
    }

    /// <summary>If he lunged for a pass that he can't reach, he would only look late. He doesn't see every pass coming, so he has two tries.</summary>
    [Theory]
    [InlineData(1.5f, true)]
    [InlineData(4.2f, false)]
    public void He_only_lunges_for_a_pass_that_he_can_reach(float beside, bool lunges)
    {
        // Collects over both tries: one lunge is enough for the near pass, and for the far one
        // neither try may show any.
        bool hasLunged = false;
        for (int tries = 0; tries < 2; tries++)
        {
            using var game = new Kickabout(swipe: false, new Vector2(30, 30));
            var man = game.Friends[0]!;
            var carrier = game.Oppose(new(0, 0));
            game.Run(30);
            game.Press(Key.K);
            game.Run(2);
            // The second try throws away one random value, so its decisions fall on other numbers
            // than those of the first.
            for (int drawn = 0; drawn < tries; drawn++) _ = Chance.Value;
            carrier.PassBall(new Vector3(30, 0, 0));
            game.Run(6);
            man.SetPosition(game.Ball.Position + new Vector3(1, 0, beside), useDefaultY: true);
            man.Controller!.LookAt(game.Ball.Position);
            for (int frame = 0; frame < 12; frame++)
            {
                // Looked at after each frame, because a lunge may be over again before the 12
                // frames have passed.
                game.Run(1);
                hasLunged |= man.State == PlayerState.Tackling;
            }
        }
        Assert.Equal(lunges, hasLunged);
    }

    /// <summary>Merely holding the key brings him to the dribbler, but the user has to do more to follow one who turns.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void During_a_long_chase_a_tackle_follows_the_ball_only_if_the_user_steers_to_it(bool steers)
    {
        using var game = new Kickabout(swipe: false, new Vector2(30, 30));
        var man = game.Friends[0]!;
        var carrier = game.Oppose(new(0, 0));
        // The key goes down 40 frames before he is put in the dribbler's way, which makes this a
        // long chase and not a fresh tackle.
        game.Press(Key.K);
        Dribble(game, carrier, frames: 40, yaw: 0);
        man.SetPosition(carrier.Position + 5 * Vector3.UnitX, useDefaultY: true);
        man.Controller!.LookAt(game.Ball.Position);
        // The dribbler is at smaller X than he is, and A steers that way.
        if (steers) game.Press(Key.A);
        Dribble(game, carrier, frames: 25, yaw: 60);
        Assert.Equal(steers, !carrier.HasBall);
    }

    /// <summary>
    /// Renews the order to run before each frame, but only while he has the ball, so a robbed
    /// player isn't driven on. The frames run to the end either way. Here a yaw of 0 means positive
    /// X, unlike SetAngle, where that is 90.
    /// </summary>
    private static void Dribble(Kickabout game, SoccerPlayer carrier, int frames, float yaw)
    {
        for (int frame = 0; frame < frames; frame++)
        {
            if (carrier.HasBall) carrier.Controller!.RunTowards(Vector3.Transform(Vector3.UnitX, Geometry.Yaw(yaw)), allowSprint: false);
            game.Run(1);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void During_a_long_chase_he_blocks_a_kick_at_once_only_if_the_user_steers_to_the_ball(bool steers)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = game.Friends[0]!;
        // So far away that he plays no part when the ball comes rolling.
        game.Oppose(new(60, 0));
        game.Press(Key.K);
        game.Run(40);
        man.SetPosition(default, useDefaultY: true);
        man.SetAngle(90);
        if (steers) game.Press(Key.W);
        // The ball comes towards him but 2.3 to one side. At 28 a second it covers about 8 in the
        // 17 frames, from 4.5 in front of him to behind him, so he has only one chance to stop it.
        game.Roll(new(4.5f, 2.3f), new(-28, 0));
        game.Run(17);
        Assert.Equal(steers, man.HasBall);
    }

    /// <summary>Also when the dribbler's collider is off, as during a kick.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(0.5f)]
    [InlineData(-1)]
    public void A_standing_tackle_from_the_front_ends_at_the_dribblers_body(float beside)
    {
        using var game = new Kickabout(swipe: false, new Vector2(30, 30));
        var man = game.Friends[0]!;
        var carrier = game.Oppose(new(0, 0));
        game.Run(40);
        man.SetPosition(new(5, 0, beside), useDefaultY: true);
        man.Controller!.LookAt(carrier.Position);
        // The target has to be set before the order, since the carrier doesn't have the ball yet
        // when the tackle starts.
        man.SetTackleTarget(carrier);
        man.TacklePlayer(slide: false);
        game.Run(6);
        // He has only just got it, so he can't lose it yet.
        game.GiveBall(carrier);
        for (int frame = 0; frame < 45; frame++)
        {
            carrier.Controller!.LetPast();
            game.Run(1);
            // Checked in every frame, so passing through the dribbler and coming out again would
            // be noticed too. Below 1.5 he would be inside him, and above 5 pushed back behind his
            // start.
            Assert.InRange(man.Position.X - carrier.Position.X, 1.5f, 5);
        }
        Assert.True(carrier.HasBall);
    }

    [Theory]
    [InlineData(30, 0)]
    [InlineData(30, 8)]
    [InlineData(0, 30)]
    [InlineData(0, -30)]
    [InlineData(-30, 5)]
    public void A_pass_leaves_the_foot_soon_after_the_order(float x, float z)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = game.Friends[0]!;
        man.SetAngle(90);
        game.GiveBall(man);
        game.Run(30);
        man.PassBall(new Vector3(x, 0, z));
        // The lower limit keeps the kick from leaving without a swing, the upper one keeps it
        // prompt, even for passes to the side or behind him.
        Assert.InRange(game.RunUntil(() => game.Kicks.Count > 0), 7, 10);
    }

    /// <summary>A passer who sees the slide coming hesitates, and one who kicks the ball into it loses it, too.</summary>
    [Theory]
    [InlineData(3, -4, 40, true)]
    [InlineData(4, 2, 40, true)]
    [InlineData(6, 8, 40, false)]
    [InlineData(6, 8, -40, true)]
    public void The_user_can_still_win_a_ball_that_is_about_to_be_passed(float away, int begun, float to, bool wins)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var carrier = game.Oppose(new(away, 0));
        carrier.SetAngle(to < 0 ? -90 : 90);
        game.Run(30);
        // The sign of begun sets the order. With 2 the pass is ordered 2 frames before the slide,
        // and with -4 the slide starts 4 frames before the pass. With 0 nobody would pass at all.
        if (begun > 0) Pass();
        game.Run(Math.Max(0, begun));
        game.Friends[0]!.TacklePlayer(slide: true);
        game.Run(Math.Max(0, -begun));
        if (begun < 0) Pass();
        game.Run(30);
        Assert.Equal(wins, game.Ball.PreviousOwner == game.Friends[0]);

        // A negative target lies beyond the sliding player at the origin, so the ball is played
        // towards him; a positive one leads away from him.
        void Pass() => carrier.PassBall(new Vector3(to, 0, 0), 0.5f);
    }

    [Fact]
    public void A_pass_is_as_hard_as_it_was_meant()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        // The hard pass comes first, so Kicks[0] must be the faster one.
        foreach (float power in (float[])[1, 0.2f])
        {
            game.GiveBall(game.Friends[0]!);
            game.Run(30);
            game.Friends[0]!.PassBall(new Vector3(30, 0, 0), power);
            game.Run(60);
        }
        Assert.Equal(2, game.Kicks.Count);
        // Only a clear difference is asked for, because the speeds needn't be in proportion to the
        // powers of 1 and 0.2.
        Assert.True(game.Kicks[0].Velocity.Length() > 1.3f * game.Kicks[1].Velocity.Length(), $"{game.Kicks[0].Velocity} {game.Kicks[1].Velocity}");
    }

    /// <summary>The invisible goalkeeper only takes the goal kicks. He once held the ball for good.</summary>
    [Fact]
    public void Without_goalkeepers_a_rolling_ball_goes_in()
    {
        using var game = new Situation(rest: -30, order: static info =>
        {
            info.SetSeasonGame(1);
            info.SetGameParams(1, 1, 1, SpecialMode.NoGoalies);
        });
        game.Free(game.PutMine(9, -30, 0), PitchSize.GoalLine - 12, 0, new(20, 0, 0));
        // Stops at whichever comes first, an owner or the goal line, so the two checks below tell
        // a ball that was held from one that went in. If it stops short, the second one fails.
        game.RunUntil(() => Situation.Ball.HasOwner || game.Ahead(Situation.Ball.Position) > PitchSize.GoalLine, 180);
        Assert.False(Situation.Ball.HasOwner);
        Assert.True(game.Ahead(Situation.Ball.Position) > PitchSize.GoalLine);
    }
}
