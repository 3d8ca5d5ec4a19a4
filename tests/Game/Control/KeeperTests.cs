/*
 * Checks how a goalkeeper chooses, times and calls off a save, how long he may hold the ball, and
 * how he wins it and throws it. Apart from the plain table for SaveMove.For, each test builds its
 * own Squads, fetches the keeper through KeeperOf, begins a game state and only then places or
 * hands over the ball. Shots are not kicked: SetFocusPoint gives the controller the place and the
 * flight time, and the result is read from the animator or the positions. Time passes only through
 * squads.Run and Host.Frame, so checks made between those calls see a standing game.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Kickvale;
using Vantrel.Tests.Game.Match.Players;

namespace Vantrel.Tests.Game.Control;

public class KeeperTests
{
    /// <summary>
    /// Index under which the animator is asked for his saves. A transition hash of 0 there means
    /// that no save has begun.
    /// </summary>
    private const int Actions = 3;

    /// <summary>
    /// The team must already have a goalkeeper, as the null checks are suppressed here.
    /// </summary>
    private static (SoccerPlayer Keeper, NewBrankarController Controller, Animator Animator) KeeperOf(Team team) =>
        (team.Brankar!, team.Brankar!.Object.Need<NewBrankarController>(), team.Brankar.Object.Need<Animator>());

    /// <summary>Places are shares of the goal: how far beside him, and how high.</summary>
    [Theory]
    [InlineData(0.05f, 0.1f, false, false, "zdvihnutie_lopty")]
    [InlineData(0.05f, 0.5f, false, false, "easycatch")]
    [InlineData(0.05f, 0.9f, false, false, "catch_easy_jump")]
    [InlineData(0.2f, 0.1f, false, false, "dive_catch")]
    [InlineData(0.2f, 0.5f, false, false, "dive_catch")]
    [InlineData(0.2f, 0.9f, false, false, "catch_easy_jump")]
    [InlineData(0.4f, 0.1f, false, false, "dive_catch")]
    [InlineData(0.4f, 0.4f, false, false, "medium_jump_catch")]
    [InlineData(0.4f, 0.6f, false, false, "master_catch")]
    [InlineData(0.4f, 0.4f, true, false, "master_catch")]
    [InlineData(0.4f, 0.6f, true, false, "dive_catch")]
    [InlineData(0.05f, 0.1f, false, true, "master_catch")]
    [InlineData(0.05f, 0.5f, false, true, "dive_catch")]
    [InlineData(0.05f, 0.9f, false, true, "dive_catch")]
    public void Each_shot_has_its_save(float beside, float high, bool misses, bool isBlind, string save) =>
        Assert.Equal(save, SaveMove.For(beside * 20, high * 8, 20, 8, misses, isBlind).State);

    /// <summary>However long the ball flies, he waits until his dive meets it.</summary>
    [Theory]
    [InlineData(8, 1, 1.5f)]
    [InlineData(-8, 6.5f, 2.2f)]
    [InlineData(1, 3.5f, 1.2f)]
    [InlineData(-8, 1, 0.1f)]
    public void He_waits_for_the_ball(float beside, float high, float flight)
    {
        using var squads = new Squads();
        var (keeper, controller, animator) = KeeperOf(squads.B);
        squads.Begin(GameState.Match);
        Ball.Instance!.SetPosition(new(30, 0, 0), useDefaultY: true);
        squads.Run(0.5f);
        var goal = squads.B.Branka!;
        // The expected save comes from the same function as in the table above, so this test is
        // about timing and side only. The distance goes in without its sign; the side is checked
        // at the end.
        var save = SaveMove.For(MathF.Abs(beside), high, goal.Width, goal.Height, misses: false, isBlind: false);

        controller.SetFocusPoint(keeper.Position with { Y = high } + new Vector3(0, 0, beside), flight, isGoal: true, cezBranu: true, canMiss: false);
        float waited = 0;
        // Counts the time in frames of 1/60 s until the save begins. The assertion inside also
        // ends the loop if he never moves.
        for (; animator.Transition(Actions).Hash == 0; waited += 1 / 60f)
        {
            Assert.True(waited < flight);
            squads.Host.Frame();
        }
        // A flight shorter than the catch time gives an expected wait of 0, not a negative one: he
        // has to start at once. The tolerance is three frames.
        Assert.Equal(Math.Max(0, flight - save.CatchTime), waited, 0.05f);
        squads.Run(save.CatchTime);
        Assert.Equal(save.StateHash, animator.State(Actions).Hash);
        // The product is positive only if he moved to the ball's side: for -8, his own offset must
        // be negative, too. Saves without any reach are left out.
        if (save.FarthestReach > 0) Assert.True((keeper.Position.Z - goal.BrankarSpot.Z) * beside > 0, $"{keeper.Position}");
    }

    [Fact]
    public void He_stays_when_somebody_else_gets_the_ball_first()
    {
        using var squads = new Squads();
        var (keeper, controller, animator) = KeeperOf(squads.B);
        squads.Begin(GameState.Match);
        Ball.Instance!.SetPosition(new(30, 0, 0), useDefaultY: true);
        controller.SetFocusPoint(keeper.Position + new Vector3(0, 1, 8), 2, isGoal: true, cezBranu: true, canMiss: false);
        squads.Run(0.3f);
        squads.B.Players[3]!.GiveBall(Ball.Instance);
        // With the 0.3 s before, this makes 2.8 s and so outlasts the flight of 2 s. A save still
        // pending would have been due by now.
        squads.Run(2.5f);
        Assert.Equal(0, animator.Transition(Actions).Hash);
        Assert.True(Vector3.Distance(keeper.Position, controller.BasePosition) < 3, $"{keeper.Position}");
    }

    /// <summary>How often he picks the wrong height and the wrong side, in percent.</summary>
    [Theory]
    [InlineData(GameState.Match, false, 15, 59, 0)]
    [InlineData(GameState.Match, false, 100, 24, 0)]
    [InlineData(GameState.Corner, false, 30, 0, 0)]
    [InlineData(GameState.PenaltyAttacking, false, 21, 50, 50)]
    [InlineData(GameState.PenaltyAttacking, true, 21, 65, 65)]
    public void Now_and_then_he_is_wrong(GameState state, bool isShootout, float away, float wrongHeight, float wrongSide)
    {
        // Enough for a tolerance of 4 points: at 50 percent, the standard error of 2000
        // independent shots is about 1.1 points.
        const int shots = 2000;
        using var squads = new Squads();
        var (keeper, controller, animator) = KeeperOf(squads.B);
        squads.Begin(state, isShootout);
        Ball.Instance!.SetPosition(keeper.Position - new Vector3(away, 0, 0));
        int high = 0, side = 0;
        for (int i = 0; i < shots; i++)
        {
            int beside = i % 2 == 0 ? 8 : -8;
            // No frame runs between the shots, so ball and keeper stay where they are. The
            // parameters are read right after this call, which therefore has to set them itself,
            // with a flight time of 0.
            controller.SetFocusPoint(keeper.Position with { Y = 1 } + new Vector3(0, 0, beside), 0, isGoal: true, cezBranu: true, canMiss: true);
            if (animator.Parameters[PlayerParameters.SaveNumber] != (int)KeeperSave.LowDive) high++;
            // On the right he is mirrored for what passes him at lower z.
            if (animator.Parameters[PlayerParameters.Mirrored] != beside < 0) side++;
        }
        Assert.Equal(wrongHeight, 100f * high / shots, 4f);
        Assert.Equal(wrongSide, 100f * side / shots, 4f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_human_may_hold_the_ball_for_six_seconds(bool isLeft)
    {
        using var squads = new Squads();
        var team = isLeft ? squads.A : squads.B;
        var (keeper, _, _) = KeeperOf(team);
        team.IsPlayerControlled = true;
        squads.Begin(GameState.Match);
        squads.Game.SwitchControlledPlayer(keeper, ignoreTimer: true, force: true);
        keeper.GiveBall(Ball.Instance, toHands: true);
        // Of the six seconds, 4.5 are left, and the text shows the whole ones.
        squads.Run(1.5f);
        Assert.True(squads.Names.BrankarTimerCanvas.Enabled);
        Assert.Equal("4", squads.Names.BrankarTimerText.Text);
        // This makes 5.7 s, just within the limit; the next run goes on to 8.2 s, well past it.
        squads.Run(4.2f);
        Assert.True(keeper.HasBall);
        squads.Run(2.5f);
        Assert.False(keeper.HasBall);
        Assert.False(squads.Names.BrankarTimerCanvas.Enabled);
        // The sign maps both teams onto one range: the ball must be aimed into the keeper's own
        // half, at most 40 from the halfway line.
        Assert.InRange(Ball.Instance!.Target.X * (isLeft ? -1 : 1), 0, 40);
    }

    [Fact]
    public void He_takes_the_ball_off_a_lone_attackers_feet_and_goes_home_without_it()
    {
        using var squads = new Squads();
        var (keeper, controller, _) = KeeperOf(squads.B);
        var attacker = squads.A.Players[9]!;
        squads.Begin(GameState.Match);
        attacker.SetPosition(new(80, 0, 4), useDefaultY: true);
        attacker.SetAngle(90);
        attacker.GiveBall(Ball.Instance);
        squads.Run(0.5f);
        controller.AddTarget();
        // Stops at the frame in which he wins the ball. After 240 frames without it, the assertion
        // below fails.
        for (int i = 0; i < 240 && !keeper.HasBall; i++)
        {
            attacker.MovePlayerTo(new(PitchSize.GoalLine, 0, 0), allowSprint: false);
            foreach (var player in squads.Everybody) player.Tick(Time.Delta);
            squads.Host.Frame();
        }
        Assert.True(keeper.BallInHands);
        keeper.GiveBall(null);
        Ball.Instance!.SetPosition(default, useDefaultY: true);
        squads.Run(5);
        Assert.True(Vector3.Distance(keeper.Position, controller.BasePosition) < 3, $"{keeper.Position}");
    }

    [Fact]
    public void He_does_not_run_after_his_own_throw()
    {
        using var squads = new Squads();
        var (keeper, controller, _) = KeeperOf(squads.B);
        squads.Begin(GameState.Match);
        keeper.GiveBall(Ball.Instance, toHands: true);
        squads.Run(0.5f);
        keeper.PassBall(new Vector3(60, 0, 20));
        // Looks after every frame for 1.5 s, since a single check at the end would miss a focus
        // that came and went.
        for (int i = 0; i < 90; i++)
        {
            squads.Run(1 / 60f);
            Assert.False(controller.HasFocus);
        }
        Assert.False(keeper.HasBall);
    }
}
