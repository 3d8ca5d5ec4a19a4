/*
 * Plays out goalkeeper situations in a running match and checks where he stands, what he does and
 * who has the ball afterwards. Most tests build a Squads, start GameState.Match, place the players
 * and the ball, then advance time in seconds or in steps of a sixtieth of a second; three use
 * other fixtures to click, tap or hold a finger down. The ball is reached through static members,
 * so a test creates its fixture first and disposes of it at the end. X runs along the pitch and Z
 * across it; the goal of squads.B lies at PitchSize.GoalLine on the positive side, so upfield for
 * its goalkeeper is negative X. Players without a part in a scene are often switched off or parked
 * far away, so that only the placed ones decide the result.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale.Tests;

/// <summary>Where a goalkeeper stands, when he comes out, and how he plays the ball.</summary>
public class KeeperPlayTests
{
    /// <summary>
    /// Follows the countdown from the moment he gets the ball in his hands until the display goes
    /// away.
    /// </summary>
    [Fact]
    public void The_screen_says_how_long_the_users_goalkeeper_waits_for_an_order()
    {
        using var squads = new Squads();
        var (keeper, _, _) = Squads.KeeperOf(squads.A);
        squads.A.IsPlayerControlled = true;
        squads.Begin(GameState.Match);
        squads.Game.SwitchControlledPlayer(keeper, ignoreTimer: true, force: true);
        keeper.GiveBall(Ball.Instance, toHands: true);
        // The checks fall about 1.5, 3.7 and 5.7 seconds after he got the ball. They expect 3,
        // then 1, then no display, so a change to the waiting time or to the rounding of the
        // number shows up here.
        squads.Run(1.5f);
        Assert.True(squads.Names.BrankarTimerCanvas.Enabled);
        Assert.Equal("Release the ball: 3", squads.Names.BrankarTimerText.Text);
        squads.Run(2.2f);
        Assert.Equal("Release the ball: 1", squads.Names.BrankarTimerText.Text);
        squads.Run(2);
        Assert.False(squads.Names.BrankarTimerCanvas.Enabled);
    }

    /// <summary>Nobody is free, and the user still holds the mouse button.</summary>
    [Fact]
    public void He_releases_the_ball_as_soon_as_the_countdown_ends()
    {
        using var game = new Situation(played: true, rest: 60);
        var keeper = game.Mine.Brankar!;
        keeper.GiveBall(Situation.Ball, toHands: true);
        // The finger goes down and is not lifted again, so the button counts as held during the
        // whole wait and while he has to release the ball.
        game.Input.ReportFinger(0, TouchPhase.Began, new(640, 400));
        // The pattern doesn't match if the controller is null or of another kind, so the wait is
        // over only when a goalkeeper's controller has counted down to 1. What follows covers the
        // rest of the countdown and the release.
        game.RunUntil(() => keeper.Controller is IBrankarController { SecondsToRelease: 1 }, 400);
        game.Run(120);
        Assert.False(keeper.HasBall);
    }

    /// <summary>The ball goes where the user steers; without input, never towards his own goal.</summary>
    [Theory]
    [InlineData(90, null, -1)]
    [InlineData(-90, null, -1)]
    [InlineData(-90, 1f, 1)]
    public void His_kicks_go_out_of_goal(float yaw, float? steered, int way)
    {
        using var squads = new Squads();
        var (keeper, controller, _) = Squads.KeeperOf(squads.B);
        squads.B.IsPlayerControlled = true;
        squads.Begin(GameState.Match);
        squads.Game.SwitchControlledPlayer(keeper, ignoreTimer: true, force: true);
        keeper.GiveBall(Ball.Instance, toHands: true);
        squads.Run(0.5f);
        keeper.SetAngle(yaw);
        // With null, the pattern doesn't match and no input is given, so yaw 90, which faces his
        // own goal, must still come out as -1, upfield. In the last case he faces upfield at yaw
        // -90 but is steered to X = 1, and the steering wins although it points at his own goal.
        if (steered is { } x) controller.InputRunTowards(new(x, 0, 0), allowSprint: false);
        Assert.Equal(way, controller.LookDirection.X, 0.01f);
    }

    /// <summary>Also if the grass that was clicked is closer to the goalkeeper than to anyone else.</summary>
    [Theory]
    [InlineData(0, 20)]
    [InlineData(0, -36)]
    [InlineData(2, 50)]
    [InlineData(25, -5)]
    public void A_click_on_the_grass_sends_his_ball_to_a_team_mate_and_never_out_of_play(float ahead, float aside)
    {
        using var match = new WholeMatch(played: true, gestures: true);
        match.UntilPlay();
        var (keeper, ball) = (match.Game.HomeTeam.Brankar!, WholeMatch.Ball);
        // Whoever has the ball once play is on must let go of it before the goalkeeper gets it.
        // GiveBall(null) is how a player gives up the ball in these tests.
        ball.Owner?.GiveBall(null);
        keeper.SetPosition(new(-88, 0, 0), useDefaultY: true);
        keeper.GiveBall(ball, toHands: true);
        match.Run(80);
        // The place is worked out from where he stands after the wait, not from where he was put.
        // With (2, 50), the click is 2 ahead of him and 50 to the side. The drag then starts and
        // ends at this same point, which makes it a click.
        var at = WholeMatch.OnScreen(keeper.Position + new Vector3(ahead, 0, aside));
        match.Drag(at, at, 3);
        match.Until(() => !keeper.HasBall, 2);
        // The wait also ends when play stops, so a ball that goes out is noticed at once. It then
        // has no owner, the team below is null, and the check fails just as it does if an opponent
        // gets the ball.
        match.Until(() => ball.HasOwner || !match.Game.IsInPlay, 5);
        Assert.Same(match.Game.HomeTeam, ball.Owner?.ParentTeam);
    }

    /// <summary>He runs on while the goalkeeper draws back, and until the ball lands.</summary>
    /// <param name="most">How far beyond the place that was clicked he may get it.</param>
    [Theory]
    [InlineData(6, 14)]
    [InlineData(10, 14)]
    [InlineData(20, 3)]
    public void A_click_ahead_of_a_runner_is_a_throw_into_his_run(float ahead, float most)
    {
        using var game = new Kickabout(swipe: true, new(0, -50), new(-50, 30));
        game.GuardGoal();
        var (runner, keeper) = (game.Friends[1]!, game.Friends[2]!);
        keeper.SetPosition(new(-90, 0, 0), useDefaultY: true);
        game.Play(keeper);
        keeper.GiveBall(game.Ball, toHands: true);
        game.Run(40);
        // His destination is far up the pitch, so he is still running forwards when the click
        // comes. The clicked place is measured from where he is at that moment.
        runner.MovePlayerTo(new(90, 0, 30), allowSprint: true);
        game.Run(50);
        var clicked = runner.Position + new Vector3(ahead, 0, 0);
        game.Tap(clicked);
        game.RunUntil(() => runner.HasBall);
        // A click 6 ahead with 14 to spare lets him get the ball between 3 and 20 ahead of where
        // he was when it was clicked. A click 20 ahead with 3 to spare narrows that to between 17
        // and 23.
        Assert.InRange(runner.Position.X, clicked.X - 3, clicked.X + most);
        Assert.True(runner.Object.Forward.X > 0, "He had to turn back.");
    }

    /// <summary>A tap on the key is a sound clearance; holding it only makes the kick longer.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(45)]
    public void His_long_kick_goes_beyond_the_halfway_line(float turn)
    {
        using var squads = new Squads();
        var (keeper, _, _) = Squads.KeeperOf(squads.B);
        squads.B.IsPlayerControlled = true;
        squads.Begin(GameState.Match);
        squads.Game.SwitchControlledPlayer(keeper, ignoreTimer: true, force: true);
        float before = 0;
        // The limit starts at the halfway line, X = 0, and moves to each landing place. The tap
        // must therefore land at a negative X, and the kick with the key held must land further on
        // than the tap did. The order of the two values matters.
        foreach (float held in (ReadOnlySpan<float>)[0, 1])
        {
            keeper.SetPosition(new(90, 0, 0), useDefaultY: true);
            keeper.GiveBall(Ball.Instance, toHands: true);
            squads.Run(1.5f);
            // The target is only 60 away, so from X = 90 it is at 30 straight ahead, or at about
            // 48 when turned by 45 degrees. Both are still in his own half, so the kick has to go
            // well beyond the target to pass the check.
            keeper.ShootBall(keeper.Position + 60 * Vector3.Transform(-Vector3.UnitX, Geometry.Yaw(turn)), fromGround: false, KickHand.PowerOf(held));
            // He draws back before the ball leaves him, so the landing place is read only after he
            // has let go, or after two seconds at most.
            for (int i = 0; i < 120 && keeper.HasBall; i++) squads.Run(1 / 60f);
            var landing = Ball.Instance!.Target;
            Assert.True(landing.X < before && PitchSize.Contains(landing), $"{landing}");
            before = landing.X;
        }
    }

    /// <summary>
    /// Runs for both teams, because their goals lie at opposite ends and a mistake in a sign would
    /// show at only one of them.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void He_cannot_carry_the_ball_into_his_own_goal(bool isLeft)
    {
        using var squads = new Squads();
        var team = isLeft ? squads.A : squads.B;
        var (keeper, controller, _) = Squads.KeeperOf(team);
        team.IsPlayerControlled = true;
        squads.Begin(GameState.Match);
        squads.Game.SwitchControlledPlayer(keeper, ignoreTimer: true, force: true);
        keeper.GiveBall(Ball.Instance, toHands: true);
        squads.Run(0.5f);
        for (int i = 0; i < 240 && keeper.HasBall; i++)
        {
            // The input is repeated in each step, so he is pushed towards his own goal for as long
            // as he has the ball.
            controller.InputRunTowards(-team.Branka!.Forward, allowSprint: false);
            // After two seconds of pushing, he is also told to kick towards the centre of the
            // pitch. The ball must stay in front of the line while he draws back, too.
            if (i == 120) keeper.ShootBall(default, fromGround: false);
            squads.Run(1 / 60f);
            // Checked in each step, since a ball that crossed the line and came back would go
            // unnoticed at the end. The absolute value makes one limit do for both goals.
            Assert.InRange(MathF.Abs(Ball.Instance!.Position.X), 0, PitchSize.GoalLine);
        }
        Assert.False(keeper.HasBall);
    }

    /// <summary>
    /// Covers three things in a row: he wins the ball, he keeps it when the attacker tackles him,
    /// and he returns to his place once it is gone.
    /// </summary>
    [Fact]
    public void He_takes_the_ball_off_a_lone_attackers_feet_and_goes_home_without_it()
    {
        using var squads = new Squads();
        var (keeper, controller, _) = Squads.KeeperOf(squads.B);
        var attacker = squads.A.Players[9]!;
        squads.Begin(GameState.Match);
        attacker.SetPosition(new(80, 0, 4), useDefaultY: true);
        attacker.SetAngle(90);
        attacker.GiveBall(Ball.Instance);
        squads.Run(0.5f);
        controller.AddTarget();
        for (int i = 0; i < 240 && !keeper.HasBall; i++)
        {
            // The order is given anew in each step, so the attacker keeps heading for the middle
            // of the goal. The players are then ticked by hand before the frame runs.
            attacker.MovePlayerTo(new(PitchSize.GoalLine, 0, 0), allowSprint: false);
            foreach (var player in squads.Everybody) player.Tick(Time.Delta);
            squads.Host.Frame();
        }
        // The tackle comes after he has the ball, and the next check expects it to be in his hands
        // still.
        attacker.SetTackleTarget(keeper);
        attacker.FinishTackling(slide: false);
        Assert.True(keeper.BallInHands);
        keeper.GiveBall(null);
        // The ball is put on the centre spot so that nothing near his goal keeps him out. He then
        // has five seconds to get within 3 of his base position.
        Ball.Instance!.SetPosition(default, useDefaultY: true);
        squads.Run(5);
        Assert.True(Vector3.Distance(keeper.Position, controller.BasePosition) < 3, $"{keeper.Position}");
    }

    /// <summary>The shot has been blocked and drops to another attacker close to him, while he is still watching it.</summary>
    [Theory]
    [InlineData(5, 0)]
    [InlineData(2, 5)]
    public void He_goes_at_the_feet_of_an_attacker_who_gets_a_blocked_shot(float ahead, float beside)
    {
        using var squads = new Squads();
        var (keeper, controller, _) = Squads.KeeperOf(squads.B);
        var attacker = squads.A.Players[9]!;
        foreach (var player in squads.Everybody) if (player != keeper && player != attacker) player.Object.Active = false;
        squads.Begin(GameState.Match);
        Ball.Instance!.SetPosition(new(70, 0, 0), useDefaultY: true);
        // Gives him a shot to watch, aimed at the spot where he stands and 1 above the ground.
        // Only a tenth of a second passes before the attacker gets the ball, so he has to break
        // off from the shot rather than finish with it.
        controller.SetFocusPoint(keeper.Position with { Y = 1 }, 1, isGoal: true, cezBranu: true, canMiss: true);
        squads.Run(0.1f);
        // A negative X offset is upfield, so (5, 0) puts the attacker straight in front of him and
        // (2, 5) mostly to his side.
        attacker.SetPosition(keeper.Position + new Vector3(-ahead, 0, beside), useDefaultY: true);
        attacker.SetAngle(90);
        attacker.GiveBall(Ball.Instance);
        for (int i = 0; i < 90 && !keeper.HasBall; i++)
        {
            foreach (var player in squads.Everybody) player.Tick(Time.Delta);
            squads.Run(1 / 60f);
        }
        Assert.True(keeper.BallInHands);
    }

    /// <summary>He has pushed a shot aside far in front of it, and an opponent may get the ball.</summary>
    [Fact]
    public void He_hurries_back_to_an_empty_goal()
    {
        using var squads = new Squads();
        var (keeper, ball) = (squads.B.Brankar!, Ball.Instance!);
        foreach (var player in squads.Everybody) if (player != keeper) player.Object.Active = false;
        squads.Begin(GameState.Match);
        keeper.SetPosition(new(74, 0, 15), useDefaultY: true);
        ball.SetPosition(new(92, 0, -50), useDefaultY: true);
        squads.Run(2);
        // The lower limit of 0 also rules out that he runs past his goal line.
        Assert.InRange(PitchSize.GoalLine - keeper.Position.X, 0, 15);
    }

    /// <summary>The ball cannot be lifted over him into an empty goal from the wing, neither directly nor after a pass through his area.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void He_stays_in_his_goal_while_the_ball_is_on_the_wing(bool isPassed)
    {
        using var squads = new Squads();
        var (keeper, controller, _) = Squads.KeeperOf(squads.B);
        var winger = squads.A.Players[9]!;
        foreach (var player in squads.Everybody) if (player != keeper && player != winger) player.Object.Active = false;
        squads.Begin(GameState.Match);
        winger.SetPosition(new(76, 0, 36), useDefaultY: true);
        if (isPassed)
        {
            // The pass starts near the middle, at Z = 5, and goes out to the winger at Z = 36. The
            // ball thus crosses the area in front of him before the wing becomes the danger.
            Ball.Instance!.SetPosition(new(72, 0, 5), useDefaultY: true);
            Ball.Instance.PassTo(winger.Position, 0.5f, isThrow: false, updateMarker: false, updateStats: false);
        }
        else
        {
            winger.GiveBall(Ball.Instance);
            controller.AddTarget();
        }
        for (int i = 0; i < 90; i++)
        {
            keeper.Tick(Time.Delta);
            squads.Run(1 / 60f);
            // Checked in each step for a second and a half, so that a short run out and back fails
            // as well. He may stand a little in front of his line but no further out than 9.
            Assert.InRange(PitchSize.GoalLine - keeper.Position.X, 1, 9);
        }
    }

    /// <summary>
    /// From his line, he would leave both corners open. With a defender in the way, nobody can shoot at once, and with one next to the attacker, a lob over the user's
    /// goalkeeper would be too easy.
    /// </summary>
    [Theory]
    [InlineData(30, 13, 17)]
    [InlineData(57, 3, 8)]
    [InlineData(70, 3, 8)]
    public void He_comes_out_to_an_attacker_whom_nobody_else_can_stop(float defenderAt, float least, float most)
    {
        using var squads = new Squads();
        var (attacker, defender) = (squads.A.Players[9]!, squads.B.Players[3]!);
        foreach (var player in squads.Everybody) if (player != squads.B.Brankar && player != attacker && player != defender) player.Object.Active = false;
        squads.B.IsPlayerControlled = true;
        squads.Begin(GameState.Match);
        attacker.SetPosition(new(60, 0, 5), useDefaultY: true);
        // The attacker is at X = 60. A defender at 30 is far behind him, so the goalkeeper has to
        // come out 13 to 17. One at 57 is right beside the attacker and one at 70 is between him
        // and the goal, so in both cases 3 to 8 is enough.
        defender.SetPosition(new(defenderAt, 0, 4), useDefaultY: true);
        attacker.GiveBall(Ball.Instance);
        squads.Run(3);
        Assert.InRange(PitchSize.GoalLine - squads.B.Brankar!.Position.X, least, most);
    }

    /// <summary>He doesn't wait on his line for a long ball that he reaches before the forward, but he doesn't race a forward who is closer.</summary>
    [Theory]
    [InlineData(20, true)]
    [InlineData(66, false)]
    public void He_comes_out_for_a_ball_behind_his_defence_if_he_is_there_first(float forwardAt, bool comes)
    {
        using var squads = new Squads();
        var (keeper, _, _) = Squads.KeeperOf(squads.B);
        var (passer, forward) = (squads.A.Players[5]!, squads.A.Players[10]!);
        foreach (var player in squads.Everybody) if (player != keeper && player != passer && player != forward) player.Object.Active = false;
        squads.Begin(GameState.Match);
        passer.SetPosition(default, useDefaultY: true);
        // The ball is sent to (78, 6). From X = 20 the forward is about 58 away from there, from
        // 66 only about 13, and that decides whether the goalkeeper should come.
        forward.SetPosition(new(forwardAt, 0, 12), useDefaultY: true);
        // The passer has the ball for a moment and lets go of it, so that it has been his before
        // it is launched as a pass.
        passer.GiveBall(Ball.Instance);
        passer.GiveBall(null);
        Ball.Instance!.SetPosition(new(3, 0, 0), useDefaultY: true);
        Ball.Instance.SetIsPassed(true);
        Ball.Instance.Launch(new(KickKind.Pass, new(78, 0, 6)));
        squads.Run(1.3f);
        // Makes sure that the ball is still on its way and outside the penalty area. Only then
        // does the next check show that he set off early instead of reacting to a ball that had
        // arrived.
        Assert.InRange(Ball.Instance.Position.X, 30, PitchSize.GoalLine - PitchSize.PenaltyAreaDepth);
        Assert.Equal(comes, PitchSize.GoalLine - keeper.Position.X > 9);
    }

    /// <summary>
    /// Whether he throws or kicks, he has to turn smoothly and face the target by the time the ball
    /// leaves him.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void He_turns_to_where_he_sends_the_ball_while_he_draws_back(bool throws)
    {
        using var squads = new Squads();
        var (keeper, controller, _) = Squads.KeeperOf(squads.B);
        squads.Begin(GameState.Match);
        keeper.GiveBall(Ball.Instance, toHands: true);
        squads.Run(1.5f);
        // The target is 4 upfield and 40 to the side, about 84 degrees away from straight upfield,
        // so a goalkeeper looking up the pitch has a long way to turn.
        var target = keeper.Position + new Vector3(-4, 0, 40);
        if (throws) keeper.PassBall(target);
        else keeper.ShootBall(target, fromGround: false);
        float facing = Geometry.YawOf(keeper.Object.Forward), fastest = 0;
        while (keeper.HasBall)
        {
            squads.Run(1 / 60f);
            float turned = Geometry.YawOf(keeper.Object.Forward);
            // The angle turned in one step, times 60, is the speed in degrees per second: 5
            // degrees in a step are 300. A jump of 84 degrees would give about 5000, far above the
            // 500 allowed below, while less than 100 would mean that he hardly turned.
            fastest = Math.Max(fastest, 60 * MathF.Abs(Geometry.AngleBetween(facing, turned)));
            facing = turned;
        }
        Assert.InRange(fastest, 100, 500);
        Assert.Equal(0, Geometry.AngleBetween(facing, Geometry.YawOf(target - keeper.Position)), 8f);
    }

    /// <summary>A striker has run to the defender while the goalkeeper was drawing back.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void He_does_not_kick_the_ball_to_an_opponent_in_front_of_his_goal(bool isMarked)
    {
        using var squads = new Squads();
        var (keeper, ball, defender, striker) = (squads.B.Brankar!, Ball.Instance!, squads.B.Players[3]!, squads.A.Players[9]!);
        // Puts the opponents far up the pitch and spreads them across it. The product is taken
        // before the remainder, so number 7 stands at Z = 28 and number 12 at 8.
        foreach (var player in squads.Everybody) if (player.ParentTeam == squads.A) player.SetPosition(new(-60, 0, 4 * player.PlayerNumber % 40), useDefaultY: true);
        squads.Begin(GameState.Match);
        defender.SetPosition(keeper.Position + new Vector3(-45, 0, 25), useDefaultY: true);
        keeper.GiveBall(ball, toHands: true);
        squads.Run(1.5f);
        defender.SetIsPasee();
        keeper.ShootBall(KeeperOutlet.Lead(defender), fromGround: false);
        // The striker arrives after the kick has been ordered and before the ball has left,
        // exactly where it was meant to go. The goalkeeper has to change his mind while drawing
        // back.
        if (isMarked) striker.SetPosition(KeeperOutlet.Lead(defender), useDefaultY: true);
        while (keeper.HasBall) squads.Run(1 / 60f);
        // Each comparison works both ways. With the striker there, the ball must land more than 20
        // from the defender, who no longer counts as its receiver; without him, it must land
        // within 20 and he must still be the receiver.
        Assert.Equal(isMarked, Vector3.Distance(ball.Target, defender.Position) > 20);
        Assert.Equal(isMarked, !defender.IsPasee);
    }

    /// <summary>The defender would get the ball first, but with an opponent close by, he would lose it at once. Everybody else is marked and far up the pitch.</summary>
    [Theory]
    [InlineData(16, false)]
    [InlineData(30, true)]
    public void He_only_kicks_the_ball_to_a_defender_who_has_time_to_play_it(float away, bool isChosen)
    {
        using var squads = new Squads();
        var (keeper, ball, defender, striker) = (squads.B.Brankar!, Ball.Instance!, squads.B.Players[3]!, squads.A.Players[9]!);
        // Players of both teams with the same number get the same place, for instance Z = -5 for
        // number 5. That is how everybody is marked. The defender and the striker are moved away
        // from this row later.
        foreach (var player in squads.Everybody) if (player != keeper) player.SetPosition(new(-20, 0, 10 * player.PlayerNumber - 55), useDefaultY: true);
        squads.Begin(GameState.Match);
        keeper.GiveBall(ball, toHands: true);
        squads.Run(1.5f);
        defender.SetPosition(keeper.Position + new Vector3(-45, 0, 25), useDefaultY: true);
        striker.SetPosition(defender.Position - new Vector3(away, 0, 0), useDefaultY: true);
        // Asks for the choice directly, without a kick. If there is nobody to kick to, the result
        // is null and counts as the defender not being chosen, which is enough for the first case.
        Assert.Equal(isChosen, KeeperOutlet.ToKickTo(keeper, squads.A, ball)?.Mate == defender);
    }

    /// <summary>
    /// His own throw must not draw his attention, neither while he draws back nor while the ball is
    /// on its way.
    /// </summary>
    [Fact]
    public void He_does_not_run_after_his_own_throw()
    {
        using var squads = new Squads();
        var (keeper, controller, _) = Squads.KeeperOf(squads.B);
        squads.Begin(GameState.Match);
        keeper.GiveBall(Ball.Instance, toHands: true);
        squads.Run(0.5f);
        keeper.PassBall(new Vector3(60, 0, 20));
        for (int i = 0; i < 90; i++)
        {
            squads.Run(1 / 60f);
            Assert.False(controller.HasFocus);
        }
        // Without this, the test would also pass if he had simply kept the ball.
        Assert.False(keeper.HasBall);
    }

    /// <summary>Nobody else is near it, and an attacker would soon be there.</summary>
    [Fact]
    public void He_takes_back_a_throw_that_has_hardly_left_him()
    {
        using var squads = new Squads();
        var (keeper, ball) = (squads.B.Brankar!, Ball.Instance!);
        foreach (var player in squads.Everybody) if (player != keeper) player.SetPosition(new(-60, 0, 0), useDefaultY: true);
        squads.Begin(GameState.Match);
        keeper.GiveBall(ball);
        keeper.GiveBall(null);
        ball.SetPosition(keeper.Position - 6 * Vector3.UnitX, useDefaultY: true);
        // The pass comes first, and the velocity set after it replaces whatever speed it gave the
        // ball. The ball then rolls away from him at 8, starting 6 in front of him.
        ball.PassTo(ball.Position - Vector3.UnitX, 0.1f, isThrow: false, updateMarker: false, updateStats: false);
        ball.Object.Need<Body>().Velocity = -8 * Vector3.UnitX;
        int frames = 0;
        // The loop goes on for twice as long as is allowed below, so that a late catch is reported
        // with its number of steps and told apart from none at all.
        for (; frames < 300 && !keeper.HasBall; frames++) squads.Run(1 / 60f);
        Assert.True(frames < 150, $"{frames}, {keeper.Position}, {ball.Position}, {ball.Speed}");
    }

    /// <summary>An attacker who got it there would have only him ahead. If anyone else is closer, he stays in his goal.</summary>
    [Theory]
    [InlineData(20, 20, true)]
    [InlineData(50, 20, false)]
    [InlineData(20, 50, false)]
    public void He_fetches_a_ball_that_lies_just_outside_his_area_if_he_is_there_first(float attackerAt, float defenderAt, bool comes)
    {
        using var squads = new Squads();
        var (keeper, ball) = (squads.B.Brankar!, Ball.Instance!);
        foreach (var player in squads.Everybody)
        {
            // The teams stand at different distances upfield, spread over Z from 0 to 36. At 20,
            // both are far from the ball; at 50, either the attackers or the defenders are close
            // enough to make him stay.
            if (player != keeper) player.SetPosition(new(player.ParentTeam == squads.A ? attackerAt : defenderAt, 0, 4 * player.PlayerNumber % 40), useDefaultY: true);
        }
        squads.Begin(GameState.Match);
        ball.SetPosition(new(PitchSize.GoalLine - PitchSize.PenaltyAreaDepth - 3, 0, 0), useDefaultY: true);
        squads.Run(1);
        // More than 12 from his line counts as having come out for the ball, which lies 3 beyond
        // the edge of his area.
        Assert.Equal(comes, PitchSize.GoalLine - keeper.Position.X > 12);
    }

    /// <summary>An attacker is closer to it, but he still has to take it and shoot.</summary>
    /// <param name="isPlayed">Whether the user has clicked on him.</param>
    /// <param name="isSteered">Whether the user is still steering upfield.</param>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void He_does_not_watch_a_ball_that_lies_in_front_of_his_goal(bool isPlayed, bool isSteered)
    {
        using var squads = new Squads();
        var (keeper, ball, attacker) = (squads.B.Brankar!, Ball.Instance!, squads.A.Players[9]!);
        foreach (var player in squads.Everybody) if (player != keeper && player != attacker) player.Object.Active = false;
        squads.B.IsPlayerControlled = isPlayed;
        squads.Begin(GameState.Match);
        if (isPlayed) squads.Game.SwitchControlledPlayer(keeper, ignoreTimer: true, force: true);
        attacker.SetPosition(new(89, 0, 18), useDefaultY: true);
        keeper.SetPosition(new(88.5f, 0, -2), useDefaultY: true);
        // The attacker is about 9 from the ball and the goalkeeper about 13, so a mere comparison
        // of distances would keep him from going.
        ball.SetPosition(new(93, 0, 10), useDefaultY: true);
        for (int i = 0; i < 150 && !keeper.HasBall; i++)
        {
            // Steers him upfield, away from the ball, in each step. He has to go for it in spite
            // of that.
            if (isSteered) keeper.Controller!.InputRunTowards(-Vector3.UnitX, allowSprint: false);
            squads.Run(1 / 60f);
        }
        Assert.True(keeper.BallInHands, $"{keeper.Position}");
    }

    /// <summary>A defender has deflected it, and an attacker runs after it.</summary>
    [Theory]
    [InlineData(77, 15, 30)]
    [InlineData(82, 16, 22)]
    [InlineData(86, 16, 18)]
    public void He_gets_a_rebound_that_would_roll_past_him_for_a_corner(float from, float aside, float speed)
    {
        using var squads = new Squads();
        var (keeper, ball, attacker) = (squads.B.Brankar!, Ball.Instance!, squads.A.Players[9]!);
        foreach (var player in squads.Everybody) if (player != keeper && player != attacker) player.Object.Active = false;
        squads.Begin(GameState.Match);
        attacker.SetPosition(new(from - 6, 0, aside + 2), useDefaultY: true);
        keeper.SetPosition(new(93, 0, 5), useDefaultY: true);
        // A defender has the ball for a moment and lets go of it, so that it comes from the
        // goalkeeper's own team. He can do that although he has been switched off.
        squads.B.Players[3]!.GiveBall(ball);
        squads.B.Players[3]!.GiveBall(null);
        ball.SetPosition(new(from, 0.5f, aside));
        ball.PassTo(ball.Position + 20 * Vector3.UnitX, 0.5f, isThrow: false, updateMarker: false, updateStats: false);
        // The order matters: the pass sets the ball moving, then it stops counting as a pass, and
        // at last its velocity is replaced by the one under test, towards the goal line and
        // slightly upwards.
        ball.SetIsPassed(false);
        ball.Object.Need<Body>().Velocity = new(speed, 2, 0);
        for (int i = 0; i < 150 && !keeper.HasBall; i++)
        {
            // The attacker follows the ball's current place in each step, so he stays a rival for
            // it all the way.
            attacker.MovePlayerTo(ball.Position, allowSprint: true);
            squads.Run(1 / 60f);
        }
        Assert.True(keeper.BallInHands, $"{keeper.Position}, {ball.Position}");
    }

    /// <summary>
    /// With the ball wide on either side, he should shift towards it without leaving his goal.
    /// </summary>
    [Theory]
    [InlineData(50)]
    [InlineData(-50)]
    public void He_covers_the_post_on_the_side_of_the_ball(float side)
    {
        using var squads = new Squads();
        squads.Begin(GameState.Match);
        Ball.Instance!.SetPosition(new(squads.B.Brankar!.Position.X * 0.4f, 0, side), useDefaultY: true);
        squads.Run(3);
        // Multiplying by the sign of the side turns both cases into one: he must be 2 to 10 away
        // from the middle, on the side of the ball.
        Assert.InRange(squads.B.Brankar.Position.Z * MathF.Sign(side), 2, 10);
    }

    /// <summary>Otherwise, every shot from there would have to go to the same corner.</summary>
    [Theory]
    [InlineData(20, 20)]
    [InlineData(25, -14)]
    public void Seen_from_the_ball_he_leaves_as_much_room_at_the_near_post_as_at_the_far_one(float ahead, float side)
    {
        using var squads = new Squads();
        squads.Begin(GameState.Match);
        var (keeper, attacker) = (squads.B.Brankar!, squads.A.Players[9]!);
        attacker.SetPosition(new(PitchSize.GoalLine - ahead, 0, side), useDefaultY: true);
        attacker.GiveBall(Ball.Instance);
        squads.Run(3);
        // The two limits are each other's reciprocal, 1 / 1.25 = 0.8, so it makes no difference
        // which of the posts is the near one.
        Assert.InRange(Room(1) / Room(-1), 0.8f, 1.25f);

        // The angle, seen from the ball, between the post and the goalkeeper. It is the same for
        // both posts if he stands on the line that halves the open angle.
        float Room(int post) => MathF.Abs(Geometry.AngleBetween(YawTo(new(PitchSize.GoalLine, 0, post * PitchSize.GoalWidth / 2)), YawTo(keeper.Position)));

        float YawTo(Vector3 point) => Geometry.YawOf(point - Ball.Instance!.Position);
    }

    /// <summary>A shot there takes less time than one at the far post, and nobody else is in its way.</summary>
    [Theory]
    [InlineData(20, 19)]
    [InlineData(28, -18)]
    public void He_covers_the_near_post_more_than_the_far_one_if_he_is_alone_with_an_attacker(float ahead, float side)
    {
        using var squads = new Squads();
        var (keeper, attacker) = (squads.B.Brankar!, squads.A.Players[9]!);
        foreach (var player in squads.Everybody) if (player != keeper && player != attacker) player.Object.Active = false;
        squads.Begin(GameState.Match);
        attacker.SetPosition(new(PitchSize.GoalLine - ahead, 0, side), useDefaultY: true);
        attacker.GiveBall(Ball.Instance);
        squads.Run(3);
        // The near post is the one on the attacker's side, so for Z = 19 it is post 1. A ratio
        // below 1 means that he is closer to the path of a shot there than to one at the far post.
        Assert.InRange(From(MathF.Sign(side)) / From(-MathF.Sign(side)), 0.5f, 0.85f);

        float From(int post)
        {
            Vector3 ball = Ball.Instance!.Position with { Y = 0 }, way = Vector3.Normalize(new Vector3(PitchSize.GoalLine, 0, post * PitchSize.GoalWidth / 2) - ball);
            // The cross product with a vector of length 1 gives his distance from the straight
            // line between ball and post. If he is 10 from the ball and 5 degrees off that line,
            // it is about 0.9.
            return Vector3.Cross(way, keeper.Position - ball).Length();
        }
    }

    /// <summary>The next shot comes from where a cross lands, not from where it was kicked. A long ball would bounce over his goal line if nobody got it.</summary>
    [Theory]
    [InlineData(85, 50, 1)]
    [InlineData(85, -50, -1)]
    [InlineData(8, 8, 1)]
    [InlineData(8, -8, -1)]
    public void He_moves_across_while_a_cross_or_long_ball_is_in_the_air(float from, float aside, int side)
    {
        using var squads = new Squads();
        var forward = squads.A.Players[10]!;
        foreach (var player in squads.Everybody) if (player != squads.B.Brankar && player != forward) player.Object.Active = false;
        squads.Begin(GameState.Match);
        forward.SetPosition(new(78, 0, side * -22), useDefaultY: true);
        Ball.Instance!.SetPosition(new(from, 0, aside), useDefaultY: true);
        Ball.Instance.SetIsPassed(true);
        // The ball starts on one side and comes down on the other, at the forward's feet. X = 85
        // makes it a cross from beside the goal, X = 8 a long ball from near the halfway line.
        Ball.Instance.Launch(new(KickKind.Pass, new(78, 0, side * -22)));
        squads.Run(1);
        // For side 1, the ball lands at Z = -22 and he must be between -1 and -8. The negated side
        // makes that positive in both directions.
        Assert.InRange(squads.B.Brankar!.Position.Z * -side, 1, 8);
    }

    /// <summary>If nobody got it, it would roll into the goal. On the ground, he could do nothing about the receiver's shot.</summary>
    [Fact]
    public void He_does_not_dive_for_a_pass_that_an_attacker_in_front_of_him_receives()
    {
        using var squads = new Squads();
        var (keeper, controller, _) = Squads.KeeperOf(squads.B);
        SoccerPlayer passer = squads.A.Players[9]!, receiver = squads.A.Players[10]!;
        foreach (var player in squads.Everybody) if (player != keeper && player != passer && player != receiver) player.Object.Active = false;
        squads.Begin(GameState.Match);
        passer.SetPosition(new(70, 0, 40), useDefaultY: true);
        receiver.SetPosition(new(88, 0, 12), useDefaultY: true);
        receiver.SetAngle(-45);
        passer.GiveBall(Ball.Instance);
        squads.Run(0.5f);
        passer.PassBall(receiver, overridePassPosition: true, receiver.Position);
        for (int i = 0; i < 120 && !receiver.HasBall; i++)
        {
            squads.Host.Frame();
            // Checked in each frame up to the one in which the receiver gets the ball, because a
            // dive begun and finished earlier would not show at the end.
            Assert.False(controller.IsAnimating);
        }
        // The loop also ends after 120 frames, so this makes sure that the pass has really
        // arrived.
        Assert.True(receiver.HasBall);
    }

    /// <summary>Otherwise, a first-time shot would always find the corner open that he has just left.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void He_is_on_his_way_to_the_other_side_when_a_pass_across_his_goal_arrives(int side)
    {
        using var squads = new Squads();
        SoccerPlayer keeper = squads.B.Brankar!, passer = squads.A.Players[9]!, receiver = squads.A.Players[10]!;
        foreach (var player in squads.Everybody) if (player != keeper && player != passer && player != receiver) player.Object.Active = false;
        squads.Begin(GameState.Match);
        passer.SetPosition(new(68, 0, side * -13), useDefaultY: true);
        receiver.SetPosition(new(68, 0, side * 13), useDefaultY: true);
        passer.GiveBall(Ball.Instance);
        // Gives him time to settle for a shot by the passer, so that the movement measured below
        // is his answer to the pass.
        squads.Run(3);
        float before = keeper.Position.Z * side;
        passer.PassBall(receiver, overridePassPosition: true, receiver.Position);
        for (int i = 0; i < 120 && !receiver.HasBall; i++) squads.Host.Frame();
        Assert.True(receiver.HasBall);
        // Measures how far he has moved towards the receiver's side, not where he is. At least 3
        // shows that he is on his way when the ball arrives, and at most 12 that he doesn't rush
        // across and beyond.
        Assert.InRange(keeper.Position.Z * side - before, 3, 12);
    }
}
