/*
 * Drives first-generation players and goalkeepers a few frames at a time, and checks their speed,
 * facing, position, callbacks and animations. The movement tests get a game from Two, give orders
 * to the friend at (0, 40) and read his controller after some frames, 60 to the second. The
 * goalkeeper tests get squads from Goal, announce a shot with Shoot and look at one animator
 * layer. Both helpers hand over an object that the calling test disposes of.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale.Tests;

/// <summary>What is specific to the first-generation movement. Actions are tested with the second generation.</summary>
public class FirstGenerationTests
{
    /// <summary>
    /// The animator layer on which the saves are looked up.
    /// </summary>
    private const int Gloves = 3;
    /// <summary>
    /// Seconds until an announced shot arrives. The save test runs for just as long after each
    /// shot.
    /// </summary>
    private const float Flight = 1.2f;

    /// <summary>
    /// The friends stand 40 metres apart along Z, so a run along X by the second one doesn't lead
    /// past the first.
    /// </summary>
    private static Kickabout Two(out SoccerPlayer played, out SoccerPlayer other)
    {
        var game = new Kickabout(PlayerGeneration.First, swipe: true, new(0, 0), new(0, 40));
        (played, other) = (game.Friends[0]!, game.Friends[1]!);
        return game;
    }

    /// <summary>He needs a third of a second to accelerate, and is slower with the ball.</summary>
    [Theory]
    [InlineData(false, 11)]
    [InlineData(true, 8.8f)]
    public void He_runs_the_way_he_is_told(bool hasBall, float speed)
    {
        using var game = Two(out _, out var runner);
        if (hasBall) game.GiveBall(runner);
        // Directions are passed reversed.
        runner.MovePlayerTowards(-Vector3.UnitX, allowSprint: false);
        // Five of the roughly twenty frames of acceleration: he must be moving, but at less than
        // half his speed, so below 5.5 of 11.
        game.Run(5);
        Assert.InRange(runner.Controller!.Speed, 0.1f, 0.5f * speed);
        // By now 45 frames have passed on a single order, which is enough to keep him running.
        // Even at 8.8 with the slow start, that takes him about 5 metres, beyond the 4 asked for
        // below.
        game.Run(40);
        Assert.Equal(speed, runner.Controller.Speed, 0.1f);
        Assert.Equal(speed, runner.Controller.RealAvgSpeed, 1f);
        Assert.True(runner.Position.X > 4 && MathF.Abs(runner.Position.Z - 40) < 0.5f, $"{runner.Position}");
    }

    /// <summary>
    /// The sprint needs its order and UpdateSprint repeated in each frame until it begins. The turn
    /// is a right angle, from +X to +Z.
    /// </summary>
    [Fact]
    public void A_sprint_begins_after_half_a_second_and_ends_in_a_sharp_turn()
    {
        using var game = Two(out _, out var runner);
        var controller = runner.Controller!;
        int frames = 0;
        // Counts the frames run before the sprint: 30 give 0.5 seconds, and the tolerance allows
        // about three either way. The limit of 60 keeps the loop from running forever.
        for (; !controller.IsSprinting; frames++)
        {
            Assert.True(frames < 60);
            runner.MovePlayerTowards(-Vector3.UnitX, allowSprint: true);
            controller.UpdateSprint(true);
            game.Run(1);
        }
        Assert.Equal(0.5f, frames / 60f, 0.05f);
        game.Run(20);
        Assert.Equal(14.3f, controller.Speed, 0.1f);
        runner.MovePlayerTowards(-Vector3.UnitZ, allowSprint: true);
        // No frame has run since the order, so the call itself must end the sprint.
        Assert.False(controller.IsSprinting);
    }

    /// <summary>
    /// The path has a right angle at the corner. The callback must stay silent there, and the two
    /// extra seconds at the end would expose a second call.
    /// </summary>
    [Fact]
    public void A_path_is_run_to_its_end_and_then_reported_once()
    {
        using var game = Two(out _, out var walker);
        int arrivals = 0;
        Vector3 corner = new(15, 0, 40), end = new(15, 0, 25);
        Assert.True(walker.Controller!.MovePlayerOnPath([corner, end], allowSprint: false, force: false, () => arrivals++));
        game.RunUntil(() => Vector3.Distance(walker.Position, corner) < 1, 300);
        Assert.Equal(0, arrivals);
        game.RunUntil(() => arrivals > 0, 300);
        Assert.True(Vector3.Distance(walker.Position, end) < 1, $"{walker.Position}");
        game.Run(120);
        Assert.Equal(1, arrivals);
        Assert.False(walker.Controller.IsMoving);
    }

    /// <summary>With the ball he turns first, and runs on by himself once he faces the new direction.</summary>
    [Fact]
    public void The_player_on_the_ball_turns_round_before_running_back()
    {
        using var game = Two(out _, out var carrier);
        game.GiveBall(carrier);
        Vector3 start = carrier.Position, home = start - new Vector3(20, 0, 0);
        Assert.True(carrier.MovePlayerTo(home, allowSprint: false));
        game.Run(12);
        Assert.True(Vector3.Distance(carrier.Position, start) < 1.5f, $"{carrier.Position}");
        game.RunUntil(() => Vector3.Distance(carrier.Position, home) < 1, 300);
        Assert.True(carrier.HasBall);
    }

    /// <summary>He keeps facing an opponent dribbling towards him, and backs away more slowly than he runs.</summary>
    [Theory]
    [InlineData(15, true)]
    [InlineData(26, false)]
    public void A_defender_faces_the_opponent_on_the_ball(float away, bool faces)
    {
        using var game = Two(out _, out var defender);
        var carrier = game.Oppose(new(away, 40));
        carrier.SetAngle(-90);
        for (int i = 0; i < 60; i++)
        {
            defender.MovePlayerTo(new(-40, 0, 40), allowSprint: false);
            game.Run(1);
        }
        // His target lies towards -X and the opponent towards +X, so a forward X near 1 means that
        // he runs backwards, at half of 11.
        Assert.Equal(faces, defender.Object.Forward.X > 0.9f);
        Assert.Equal(faces ? 5.5f : 11, defender.Controller!.Speed, 0.3f);
    }

    [Fact]
    public void Without_the_ball_he_stays_on_the_pitch()
    {
        using var game = Two(out _, out var player);
        player.SetPosition(new(0, 0, 60));
        // Three seconds at 11 metres per second would carry him some 30 metres on from 60 if
        // nothing held him back.
        for (int i = 0; i < 180; i++)
        {
            player.MovePlayerTowards(-Vector3.UnitZ, allowSprint: false);
            game.Run(1);
        }
        Assert.True(Stadium.Instance!.IsInsideField(player.Position, out _), $"{player.Position}");
        // He must also get to within a metre of the line; otherwise a player who never moved would
        // pass.
        Assert.True(player.Position.Z > PitchSize.TouchLine - 1, $"{player.Position}");
    }

    /// <summary>
    /// The lock holds back only his position: the same order still turns him towards +Z.
    /// </summary>
    [Fact]
    public void Locked_he_turns_and_stays_where_he_is()
    {
        using var game = Two(out _, out var player);
        var place = player.Position;
        player.Controller!.LockMovement(true);
        for (int i = 0; i < 120; i++)
        {
            player.MovePlayerTowards(-Vector3.UnitZ, allowSprint: false);
            game.Run(1);
        }
        Assert.True(player.Object.Forward.Z > 0.9f, $"{player.Object.Forward}");
        Assert.True(Vector3.Distance(place, player.Position) < 0.1f, $"{player.Position}");
    }

    // ---- Goalkeepers -----------------------------------------------------------------------------------------------

    private static Squads Goal(out SoccerPlayer keeper, out BrankarController controller, out Animator animator)
    {
        var squads = new Squads(generation: PlayerGeneration.First);
        keeper = squads.B.Brankar!;
        (controller, animator) = (keeper.Object.Need<BrankarController>(), keeper.Object.Need<Animator>());
        squads.KeepersNeverErr();
        squads.Begin(GameState.Match);
        Ball.Instance!.SetPosition(new(30, 0, 0), useDefaultY: true);
        // Lets him take up his position first, because Shoot aims relative to where he stands.
        squads.Run(0.5f);
        return squads;
    }

    [Theory]
    [InlineData(2, 1, "zdvihnutie_lopty")]
    [InlineData(-2, 3.5f, "easycatch")]
    [InlineData(1, 5, "catch_easy_jump")]
    [InlineData(8, 1, "dive_catch")]
    [InlineData(-8, 6, "master_catch")]
    public void He_catches_what_is_near_and_dives_for_the_rest(float beside, float high, string save)
    {
        using var squads = Goal(out var keeper, out var controller, out var animator);
        // With CompleteBlock set, the shot must start no transition on the layer. The same shot is
        // then repeated without it, which shows that the flag made the difference.
        controller.CompleteBlock = true;
        Shoot(keeper, controller, beside, high);
        squads.Run(Flight);
        Assert.Equal(0, animator.Transition(Gloves).Hash);

        controller.CompleteBlock = false;
        Shoot(keeper, controller, beside, high);
        squads.Run(Flight);
        Assert.Equal(NameHash.Of(save), animator.State(Gloves).Hash);
        // The product is positive only if he moved to the side of the shot: for -8, his Z must be
        // below that of his spot.
        Assert.True((keeper.Position.Z - squads.B.Branka!.BrankarSpot.Z) * beside > 0, $"{keeper.Position}");
    }

    /// <summary>
    /// Only tells the controller where the shot will arrive; the ball itself is not moved. The
    /// height is absolute, the sideways distance counts from the keeper: -8 and 6 mean 8 metres
    /// towards -Z at a height of 6.
    /// </summary>
    private static void Shoot(SoccerPlayer keeper, BrankarController controller, float beside, float high) =>
        controller.SetFocusPoint(keeper.Position with { Y = high } + new Vector3(0, 0, beside), Flight, isGoal: true, cezBranu: true, canMiss: true);

    /// <summary>
    /// What overtakes the shot: a team-mate of the keeper gets the ball, the game state changes to
    /// kickoff, or his team is reset.
    /// </summary>
    public enum End { Taken, Stoppage, Restart }

    /// <summary>A dive that is still pending is cancelled with its shot: he does not fall over after play has moved on.</summary>
    [Theory]
    [InlineData(End.Taken)]
    [InlineData(End.Stoppage)]
    [InlineData(End.Restart)]
    public void A_dive_that_nobody_needs_any_more_is_not_made(End end)
    {
        using var squads = Goal(out var keeper, out var controller, out var animator);
        Shoot(keeper, controller, beside: 8, high: 1);
        squads.Run(0.3f);
        // Proves that he has reacted to the shot; without this, the test would also pass if no
        // dive had ever been pending.
        Assert.True(controller.IsLocked);
        switch (end)
        {
            case End.Taken: squads.B.Players[3]!.GiveBall(Ball.Instance); break;
            case End.Stoppage: squads.Begin(GameState.Kickoff); break;
            default: squads.B.ResetAllPlayers(useLerp: false, 0); break;
        }
        // The shot had 0.9 seconds left, and this covers 1.5. Each frame is checked, since a
        // transition could be over by the end.
        for (int i = 0; i < 90; i++)
        {
            squads.Run(1 / 60f);
            Assert.Equal(0, animator.Transition(Gloves).Hash);
        }
        Assert.False(controller.IsLocked);
        Assert.True(Vector3.Distance(keeper.Position, controller.BasePosition) < 1.5f, $"{keeper.Position}");
    }
}
