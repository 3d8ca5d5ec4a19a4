/*
 * Checks how the ball flies, what it reports to the match and who may take it. Tests of flight and
 * reports mostly use Kickoff, which places a bare pitch, a ball and a Referee that writes down
 * each report, while passes and ownership use Squads with full teams. Put frees the ball and sets
 * it down before a shot or pass; the test then steps frames and compares the outcome with the
 * ball's own prediction, the reports or a limit.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.Tests;

public class BallTests
{
    /// <summary>Records the ball's reports.</summary>
    private sealed class Referee : TeamGame
    {
        /// <summary>
        /// Keeps repeats and the order of calls, so tests can check both what came first and that
        /// it came once.
        /// </summary>
        public List<string> Reports { get; } = [];
        public override bool IsPlaying => true;
        public override void Goal(Team scorerTeam, bool ownGoal) => Reports.Add(ownGoal ? "own goal" : "goal");
        public override void BehindGoal(BehindGoal behindGoal, BallOwner? previousOwner) => Reports.Add($"behind {behindGoal.Branka.FieldSide}");
        public override void Aut(bool debug) => Reports.Add("aut");
        public override void BallStopped() => Reports.Add("stopped");
    }

    /// <summary>
    /// The caller must have created a host. The match and the pitch are placed before the ball, and
    /// a frame runs before Init.
    /// </summary>
    private static (Ball Ball, Referee Referee) Kickoff(float mass = 2.2f)
    {
        var referee = new Referee();
        Tree.Place(new GameObject("match") { Components = [referee] });
        Tree.Place(PitchTemplate.Create(0));
        var ball = Tree.Place(BallTemplate.Create(mass)).Get<Ball>()!;
        Host.Current.Frame();
        ball.Init();
        return (ball, referee);
    }

    private static void Put(Ball ball, Vector3 at)
    {
        // The owner goes first and the parent last, so that no player holds or carries the ball
        // once it has been placed.
        ball.GiveTo(null);
        ball.SetPosition(at, useDefaultY: true);
        ball.Parent = null;
    }

    [Theory]
    [InlineData(2.2f)]
    [InlineData(1f)]
    public void The_ball_lands_where_it_was_predicted(float mass)
    {
        using var host = new Host(new() { Seed = 5 });
        var (ball, _) = Kickoff(mass);
        float worst = 0;
        for (int i = 0; i < 60; i++)
        {
            Put(ball, new(-90, 0, Chance.Range(-30f, 30)));
            var from = ball.Position;
            ball.Movement.ShootByAngle(new(Chance.Range(-8f, 8), Chance.Range(20f, 40), 0), Chance.Range(0f, 0.2f), 0, false);
            var target = ball.Target;
            // Runs until the ball has fallen and stopped falling. A vertical speed of 5 goes on
            // because it has not fallen yet, -3 sets falls, and 2 after the bounce ends the loop.
            for (bool falls = false; !falls || ball.Velocity.Y < 0; falls |= ball.Velocity.Y < 0) host.Frame();
            // The error is measured on the ground and relative to the length of the shot: 1 unit
            // off over 50 is 0.02, within the limit of 0.03.
            worst = Math.Max(worst, Vector3.Distance(ball.Position with { Y = 0 }, target with { Y = 0 }) / Vector3.Distance(from, target));
        }
        Assert.True(worst < 0.03f, $"{worst:P1} off");
    }

    /// <summary>Over 15 metres, nobody has time to step in front of the receiver, and over 40, nobody can reach it on its way.</summary>
    [Theory]
    [InlineData(15, 0, 1, 30)]
    [InlineData(40, 6, 20, 120)]
    public void Short_passes_are_flat_and_firm_and_long_ones_fly_over_everybody(float metres, float lowest, float highest, int frames)
    {
        using var squads = new Squads();
        squads.Begin(GameState.Match);
        // Everybody stands far from the line of the pass at Z = -20, so nobody can touch the ball.
        foreach (var player in squads.Everybody) player.SetPosition(new(0, 0, 55), useDefaultY: true);
        var ball = Ball.Instance!;
        Put(ball, new(-40, 0, -20));
        float length = metres * PitchSize.PerMetre, peak = 0;
        ball.PassTo(new(length - 40, 0, -20), 1, isThrow: false, updateMarker: true, updateStats: false);
        int taken = 0;
        // Stops one unit short of the target, at length - 40, and counts frames on the way: 30 are
        // half a second, 120 two seconds.
        for (; ball.Position.X < length - 41; taken++)
        {
            squads.Run(1 / 60f);
            peak = Math.Max(peak, ball.Position.Y);
        }
        Assert.InRange(peak, lowest, highest);
        Assert.InRange(taken, 1, frames);
    }

    [Theory]
    [InlineData(70, true)]
    [InlineData(15, false)]
    public void A_ring_closes_in_on_the_place_where_a_high_ball_lands(float way, bool isHigh)
    {
        using var squads = new Squads();
        squads.Begin(GameState.Match);
        foreach (var player in squads.Everybody) player.SetPosition(new(0, 0, 55), useDefaultY: true);
        var ball = Ball.Instance!;
        var ring = Find.Any<LandingRing>()!.Object;
        Put(ball, new(-30, 0, -20));
        ball.PassTo(new(way - 30, 0, -20), 1, isThrow: false, updateMarker: true, updateStats: false);
        squads.Run(0.2f);
        // The pass of 15 units stays low and must not show the ring at all, so that case ends
        // here.
        Assert.Equal(isHigh, ring.Need<MeshRenderer>().Enabled);
        if (!isHigh) return;
        var (wide, target) = (ring.Scale.X, ball.Target);
        while (ball.SecondsToLand > 0.1f) squads.Run(1 / 60f);
        // Just before landing, the ring must have shrunk to less than half the width it had 0.2
        // seconds after the pass.
        Assert.True(ring.Need<MeshRenderer>().Enabled && ring.Scale.X < wide / 2, $"{wide} {ring.Scale.X}");
        Assert.InRange(Vector3.Distance(ring.WorldPosition, target), 0, 0.5f);
        squads.Run(0.3f);
        Assert.False(ring.Need<MeshRenderer>().Enabled);

        Put(ball, new(60, 0, -20));
        // Aimed 20 units beyond the goal line, where no landing place should be marked.
        ball.PassTo(new(PitchSize.GoalLine + 20, 0, -20), 1, isThrow: false, updateMarker: true, updateStats: false);
        squads.Run(0.1f);
        Assert.False(ball.BallTargetMarker!.Active || ring.Need<MeshRenderer>().Enabled);
    }

    [Theory]
    [InlineData(70, 0, 0, 6, "behind Right")]
    [InlineData(-70, 0, 180, 40, "behind Left")]
    [InlineData(0, 50, -90, 20, "aut")]
    [InlineData(0, -50, 90, 20, "aut")]
    public void A_ball_out_of_play_is_reported_once_and_as_the_right_thing(float x, float z, float yaw, float elevation, string report)
    {
        using var host = new Host();
        var (ball, referee) = Kickoff();
        Put(ball, new(x, 0, z));
        // The low shot at goal is turned by 35 degrees to pass beside it; the one at 40 degrees
        // keeps its yaw and goes over.
        ball.Movement.ShootByAngle(new(yaw + (report[0] == 'b' && elevation < 10 ? 35 : 0), elevation, 0), 0.9f, 0, false);
        for (int i = 0; i < 600; i++) host.Frame();
        // Repeats are dropped here to compare the order: out first, then stopped. The next
        // assertion makes sure that the first came only once.
        Assert.Equal([report, "stopped"], referee.Reports.Distinct().Take(2));
        Assert.Single(referee.Reports, report);
    }

    /// <summary>A dribbler is tackled on the line: the ball never crosses it, because it is there already.</summary>
    [Theory]
    [InlineData(100, 36, "behind Right")]
    [InlineData(-100, -36, "behind Left")]
    [InlineData(20, 65, "aut")]
    public void A_ball_set_free_beyond_a_line_is_out_too(float x, float z, string report)
    {
        using var host = new Host();
        var (ball, referee) = Kickoff();
        Put(ball, new(x, 0, z));
        host.Frame();
        // Putting the ball down out there may already have caused reports, and only those after
        // the release count.
        referee.Reports.Clear();
        ball.BlockAut(false);
        // Pushes the ball further out by a twentieth of its position: from (100, 36) by (5, 1.8).
        ball.PassTo(ball.Position + new Vector3(x, 0, z) * 0.05f, 0.15f, isThrow: false, updateMarker: false, updateStats: false);
        for (int i = 0; i < 200; i++) host.Frame();
        Assert.Single(referee.Reports, report);
    }

    /// <summary>Waiting for it to stop, as in a shoot-out, takes no longer than waiting for a ball in the crowd.</summary>
    [Fact]
    public void A_bouncy_ball_comes_to_rest_too()
    {
        using var host = new Host();
        // Must be set before Kickoff creates the ball.
        GameInfo.Instance.SetGameParams(1, 1, 1, SpecialMode.BouncyBall);
        var (ball, referee) = Kickoff(3);
        Put(ball, new(-60, 0, 0));
        ball.PenaltyShoot(new(0, 40, 0), 0.6f, left: false);
        float highest = 0;
        int frames = 0;
        for (; frames < 900 && !referee.Reports.Contains("stopped"); frames++)
        {
            host.Frame();
            // Skips the first three seconds, so that the height comes from later bounces and not
            // from the kick itself.
            if (frames > 180) highest = Math.Max(highest, ball.Position.Y);
        }
        Assert.True(highest > 4, $"It only bounces to {highest:F1}.");
        Assert.Contains("stopped", referee.Reports);
    }

    [Theory]
    [InlineData(30, 0, 0, 0)]
    [InlineData(30, 0, 20, 0)]
    [InlineData(0, 6, 0, 30)]
    [InlineData(0, 0, 0, 30)]
    [InlineData(-25, 0, 40, 25)]
    public void There_is_a_launch_velocity_for_every_target(float x, float y, float z, float elevation)
    {
        using var host = new Host();
        var target = new Vector3(x, y, z);
        var velocity = FootballMath.NajdiVelocity(Vector3.Zero, target, Vector3.Zero, elevation, 0, 0.28f);
        Assert.True(float.IsFinite(velocity.Length()), $"{velocity}");
        // Without elevation or a distance along X, only a finite velocity is asked for. That
        // leaves the last case, where the target is about 47.2 units away and the landing may be
        // off by about 1.4.
        if (elevation <= 0 || x == 0) return;
        Assert.True(Vector3.Distance(FootballMath.KamDopadne(Vector3.Zero, velocity, 0.28f), target) < 0.03f * target.Length());
    }

    /// <summary>The taker of a set piece owns the ball without touching it.</summary>
    [Fact]
    public void A_ball_that_comes_to_rest_while_being_placed_can_be_taken_after_the_kick()
    {
        using var squads = new Squads();
        var ball = Ball.Instance!;
        Put(ball, new(0, 0, 30));
        ball.PassTo(new(10, 0, 30), 0.2f, false, true, true);
        // Waits, for at most 15 seconds, until the ball switches its ObtainCollider off.
        for (int i = 0; i < 900 && ball.ObtainCollider.Enabled; i++) squads.Host.Frame();
        ball.UpdateOwnership(squads.A.GetPlayer(5), force: true);
        for (int i = 0; i < 3; i++) squads.Host.Frame();
        // Freeing the ball must switch the collider on again, or nobody could take it after the
        // kick.
        ball.UpdateOwnership(null, force: true);
        Assert.True(ball.ObtainCollider.Enabled);
    }

    [Fact]
    public void Gravity_follows_the_mass_once_and_goes_back_when_the_ball_leaves()
    {
        using var host = new Host();
        var (ball, _) = Kickoff(2);
        // Repeated passes would show a factor applied more than once: mass 2 gives 2 × 9.81 =
        // 19.62, but three times over it would be 78.48.
        for (int i = 0; i < 3; i++)
        {
            Put(ball, Vector3.Zero);
            ball.PassTo(new(20, 0, 0), 0.5f, false, true, true);
            host.Frame();
        }
        Assert.Equal(-19.62f, PhysicsWorld.Gravity.Y, 3);
        // Gravity is shared by the whole physics world, so the ball must put it back when it goes.
        ball.Object.Destroy();
        host.Frame();
        Assert.Equal(-9.81f, PhysicsWorld.Gravity.Y, 3);
        Assert.Null(Ball.Instance);
    }
}
