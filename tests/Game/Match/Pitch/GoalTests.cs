/*
 * These tests shoot a real ball at the goals of a simulated match and check what the match is told
 * and how the net, the bar and the forecasts behave. A test creates a Host first, since Begin
 * places its objects there and takes the ball through a static instance. Begin builds the pitch,
 * both teams and the ball, Shoot frees and kicks the ball, and Run steps the frames. Outcomes
 * arrive as words in Match.Reports, or are read from the ball, the net and the goal.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale.Tests;

public class GoalTests
{
    /// <summary>A match with a goalkeeper and a defender on either side.</summary>
    private sealed class Match : TeamGame
    {
        /// <summary>
        /// Grows in order of arrival and is never emptied by the match itself, so a test that
        /// shoots twice clears it in between.
        /// </summary>
        public List<string> Reports { get; } = [];
        public override bool IsPlaying => true;
        public override void Goal(Team scorerTeam, bool ownGoal) => Reports.Add($"{scorerTeam.TeamSide} scores{(ownGoal ? " by an own goal" : "")}");
        /// <summary>
        /// The corner or goal kick decision is left to the inherited IsCorner; only its result is
        /// written down here.
        /// </summary>
        public override void BehindGoal(BehindGoal behindGoal, BallOwner? previousOwner) =>
            Reports.Add(IsCorner(behindGoal, previousOwner) ? "corner" : "goal kick");
        public override void BallStopped() => Reports.Add("stopped");
        public void Begin(GameState state) => State = state;
    }

    /// <summary>
    /// Order matters: the teams and the pitch are in the tree before Setup gives them their sides,
    /// and the players join only after that. Home starts on the left and so attacks the right goal,
    /// at positive X.
    /// </summary>
    private static Match Begin()
    {
        Team home = new(), away = new();
        var match = new Match { TeamA = home, TeamB = away };
        Tree.Place(new GameObject("match")
        {
            Components = [match],
            Children = [PitchTemplate.Create(0), new("home") { Components = [home] }, new("away") { Components = [away] }, BallTemplate.Create()],
        });
        home.Setup(1, TeamSide.Home, FieldSide.Left);
        away.Setup(2, TeamSide.Away, FieldSide.Right);
        foreach (var team in (Team[])[home, away])
        {
            // Index 0 is the goalkeeper and index 1 the field player. The list is filled before
            // SetupBrankarByFieldSide, which ties a goal to the goalkeeper of the team on its
            // side, and before Players[1] is used below.
            team.Players = [Join(team, 1, PlayerObject.Goalkeeper), Join(team, 2, PlayerObject.FieldPlayer)];
            team.SetupBrankarByFieldSide();
            team.Players[1]!.SetupFormation(Formations.FourFourTwo.Position(1), resetPosition: true);
        }
        Host.Current.Frame();
        Ball.Instance!.Init();
        return match;
    }

    private static SoccerPlayer Join(Team team, int number, PlayerTemplate template)
    {
        var player = Tree.Place(template.Create(new() { Kit = new(KitPattern.Plain, SKColors.White, SKColors.White, SKColors.Black) })).Need<SoccerPlayer>();
        player.SetupData(team, number, null);
        return player;
    }

    /// <summary>
    /// Takes the ball from its owner, places it, detaches it from any parent and then kicks. Angles
    /// are in degrees. A start height of 0 selects the default ball height, so (79, 0, 0) rests on
    /// the ground while (0, 12, 0) keeps its 12.
    /// </summary>
    private static void Shoot(Vector3 from, float yaw, float elevation, float power)
    {
        var ball = Ball.Instance!;
        ball.GiveTo(null);
        ball.SetPosition(from, useDefaultY: from.Y <= 0);
        ball.Parent = null;
        ball.PenaltyShoot(new(yaw, elevation, 0), power, left: false);
    }

    /// <summary>
    /// Sixty frames make a second, so Run(2) steps 120 of them and Run(1 / 60f) just one. Faults
    /// collected by the host fail the test here, even if its own assertions would pass.
    /// </summary>
    private static void Run(float seconds)
    {
        for (int i = 0; i < seconds * 60; i++) Host.Current.Frame();
        Assert.Empty(Host.Current.Faults);
    }

    [Fact]
    public void After_the_change_of_sides_goals_count_for_the_team_that_attacks_now()
    {
        using var host = new Host();
        var match = Begin();
        Team home = match.TeamA!, away = match.TeamB!;
        // With the players inactive nobody can block the shot or take the ball.
        foreach (var player in home.Players.Concat(away.Players)) player!.Object.Active = false;
        Shoot(new(79, 0, 0), 24, 10, 0.5f);
        Run(2);
        // Only the first report counts, so anything that follows the goal does not disturb the
        // test.
        Assert.Equal("Home scores", match.Reports[0]);

        // Both teams have to switch, or they would share a side. The checks below cover the
        // goalkeeper of the goal, the lookup by side and the players' positions.
        home.SwitchSide();
        away.SwitchSide();
        Assert.Same(home.Brankar, Stadium.Instance!.Branka(FieldSide.Right).Brankar);
        Assert.Same(home, match.TeamOf(FieldSide.Right));
        Assert.All(home.Players, p => Assert.True(p!.Position.X > 0));
        Assert.All(away.Players, p => Assert.True(p!.Position.X < 0));
        match.Reports.Clear();
        // The very same shot into the right goal now counts for Away, because Home defends that
        // side.
        Shoot(new(79, 0, 0), 24, 10, 0.5f);
        Run(2);
        Assert.Equal("Away scores", match.Reports[0]);
    }

    [Fact]
    public void Behind_the_line_a_ball_that_nobody_had_gives_a_goal_kick()
    {
        using var host = new Host();
        var match = Begin();
        // A yaw of 60 degrees sends the ball far wide of the goal. Nobody has owned it yet, so
        // there is no previous owner to blame.
        Shoot(new(79, 0, 0), 60, 5, 0.5f);
        Run(2);
        Assert.Equal("goal kick", match.Reports[0]);
        // The goalkeeper who defends the right goal becomes the last owner. Shoot then takes the
        // ball from him, yet he still counts as the previous owner, which turns the same shot into
        // a corner.
        Ball.Instance!.UpdateOwnership(match.TeamB!.Brankar, force: true);
        match.Reports.Clear();
        Shoot(new(79, 0, 0), 60, 5, 0.5f);
        Run(2);
        Assert.Equal("corner", match.Reports[0]);
    }

    [Fact]
    public void A_ball_that_lies_on_the_net_is_reported_after_a_while()
    {
        using var host = new Host();
        var match = Begin();
        // High enough that no part of it counts as behind the line, as on the edge of the bar.
        Shoot(new(0, 12, 0), 0, 0, 0);
        Tree.Place(new GameObject("ledge") { Position = new(0, 11, 0), Components = [new BoxCollider { Size = new(4, 1, 4) }] });
        var body = Ball.Instance!.Get<Body>()!;
        // Clears whatever speed the kick left, so the ball merely drops onto the ledge and stays
        // there.
        body.Velocity = Vector3.Zero;
        Run(2);
        Assert.DoesNotContain("stopped", match.Reports);
        // Nothing may be reported after 2 seconds, and exactly one report must exist after 8.
        // Comparing the whole list also rules out a repeated one.
        Run(6);
        Assert.Equal(["stopped"], match.Reports);
    }

    /// <summary>
    /// Both balls fall at 7.5 from just above the bar. The first moves outward at 12 and must end
    /// as a goal kick; the second drifts back at 1 and must stay in play.
    /// </summary>
    [Theory]
    [InlineData(98.6f, 12, true)]
    [InlineData(99.2f, -1, false)]
    public void A_ball_that_comes_down_on_the_bar_leaves_it_at_once(float from, float speed, bool goesOut)
    {
        using var host = new Host();
        var match = Begin();
        Shoot(new(from, 8.9f, 0), 0, 0, 0);
        // Replaces the velocity from Shoot, which serves here only to place and free the ball.
        Ball.Instance!.Get<Body>()!.Velocity = new(speed, -7.5f, 0);
        Run(0.7f);
        Assert.Equal(Core.BarTag, Ball.Instance.StruckFrame);
        Assert.Equal(goesOut, match.Reports.Contains("goal kick"));
        // A ball still within 2 units of the goal line after 0.7 seconds would be stuck on the
        // bar.
        Assert.NotInRange(Ball.Instance.Position.X, PitchSize.GoalLine - 2, PitchSize.GoalLine + 2);
    }

    [Theory]
    [InlineData(0, 10, 10)]
    [InlineData(180, 10, 10)]
    [InlineData(0, 0, 20)]
    [InlineData(0, 24, 8)]
    public void The_net_gives_way_to_the_hardest_shot_and_keeps_it(float yaw, float aside, float elevation)
    {
        using var host = new Host();
        var match = Begin();
        foreach (var player in match.TeamA!.Players.Concat(match.TeamB!.Players)) player!.Object.Active = false;
        // Multiplying X by ahead mirrors the left goal onto the right one, so the same limits hold
        // for both. A yaw of 180 gives -1, and a ball at -100 is measured as 100.
        float ahead = yaw == 0 ? 1 : -1, deepest = 0, farthest = 0;
        var net = Stadium.Instance!.Branka(yaw == 0 ? FieldSide.Right : FieldSide.Left).ZadnaSiet!;
        Shoot(new(ahead * 79, 0, 0), yaw + aside, elevation, 1);
        // Samples each of 240 frames, 4 seconds, because the net gives way only briefly and a look
        // at the end would miss the peak.
        for (int i = 0; i < 240; i++)
        {
            Run(1 / 60f);
            deepest = Math.Max(deepest, net.BallPosition.X * ahead);
            farthest = Math.Max(farthest, Ball.Instance!.Position.X * ahead);
        }
        // The lower limit proves that the net really moved, the upper one that it never stretched
        // past Give.
        Assert.InRange(deepest, 1.4f, ZadnaSiet.Give);
        Assert.InRange(farthest, PitchSize.GoalLine + PitchSize.GoalDepth, PitchSize.GoalLine + PitchSize.GoalDepth + ZadnaSiet.Give);
        // Afterwards the ball has to lie inside the goal again, with half a unit to spare at the
        // back, and the net has to be at rest.
        Assert.InRange(Ball.Instance!.Position.X * ahead, PitchSize.GoalLine, PitchSize.GoalLine + PitchSize.GoalDepth + 0.5f);
        Assert.False(net.MoveNet);
    }

    [Theory]
    [InlineData(27, 10)]
    [InlineData(26, 17)]
    [InlineData(-25, 23)]
    [InlineData(-27, 3)]
    public void A_shot_into_the_corner_never_sticks_out_of_the_net(float aside, float elevation)
    {
        using var host = new Host();
        var match = Begin();
        foreach (var player in match.TeamA!.Players.Concat(match.TeamB!.Players)) player!.Object.Active = false;
        Shoot(new(79, 0, 0), aside, elevation, 0.5f);
        Run(2);
        Assert.Equal("Home scores", match.Reports[0]);
        // Checked after the 2 seconds, when the ball must lie between the line and the back of the
        // goal and between the posts.
        var place = Ball.Instance!.Position;
        Assert.InRange(place.X, PitchSize.GoalLine, PitchSize.GoalLine + PitchSize.GoalDepth);
        Assert.InRange(MathF.Abs(place.Z), 0, PitchSize.GoalWidth / 2);
    }

    [Theory]
    [InlineData(7, 0.15f, -20)]
    [InlineData(14, 0.5f, 10)]
    [InlineData(21, 0.85f, 3)]
    [InlineData(33, 1f, 0)]
    public void Recorded_shots_tell_where_a_penalty_will_come(float elevation, float power, float yaw)
    {
        using var host = new Host();
        var match = Begin();
        match.Begin(GameState.Match);
        var goal = Stadium.Instance!.Branka(FieldSide.Right);
        Shoot(new(79, 0, 0), yaw, elevation, power);
        var ball = Ball.Instance!;
        // Both forecasts start from the same position and velocity, since no frame runs after the
        // kick. The one from recorded data must agree with the computed one on goal or miss,
        // within half a unit in place and 0.02 seconds in time. It takes the elevation in radians.
        bool isGoal = goal.PredictTrajectoryByData(ball.Position, ball.Velocity, elevation * Geometry.Radians,
            power, out var hit, out float time, out bool reachesLine);
        bool wouldBe = goal.PredictTrajectory(ball.Position, ball.Velocity, out var flown, out float flight, out _);
        Assert.True(reachesLine);
        Assert.Equal(wouldBe, isGoal);
        Assert.True(Vector3.Distance(hit, flown) < 0.5f, $"{hit} for {flown}");
        Assert.Equal(flight, time, 0.02f);
    }

    /// <summary>Weak shots are rolling by the time they arrive.</summary>
    [Theory]
    [InlineData(60, 0, true)]
    [InlineData(20, 0.2f, true)]
    [InlineData(0, 0.35f, true)]
    [InlineData(20, 0.7f, false)]
    public void The_goal_foresees_when_a_swiped_shot_comes(float from, float aside, bool goesIn)
    {
        using var host = new Host();
        var match = Begin();
        match.Begin(GameState.Match);
        foreach (var player in match.TeamA!.Players.Concat(match.TeamB!.Players)) player!.Object.Active = false;
        var goal = Stadium.Instance!.Branka(FieldSide.Right);
        var ball = Ball.Instance!;
        ball.SetPosition(new(from, 0, 0), useDefaultY: true);
        // The slope is chosen so that a straight shot reaches the goal line at aside times the
        // goal width from the middle. The posts are at 0.5, so 0.35 goes in and 0.7 misses.
        ball.Movement.SwipeShootByDir(Vector3.Normalize(new(1, 0, aside * goal.Width / (PitchSize.GoalLine - from))),
            0.3f, 900, gkMode: false, freeKick: false);
        Run(1 / 60f);
        var foreseen = new List<(Vector3 Place, float Seconds)>();
        // The flight is timed to the goalkeeper's X, not to the goal line.
        float line = goal.Brankar!.Position.X, flown = 0;
        for (; ball.Position.X < line; flown += 1 / 60f)
        {
            Assert.Equal(goesIn, goal.PredictTrajectory(ball.Position, ball.Velocity, out var hit, out float time, out _));
            // Adding the time already flown puts the forecasts on one clock: 0.5 seconds flown and
            // 0.8 still to go means an arrival at 1.3.
            foreseen.Add((hit, flown + time));
            Run(1 / 60f);
        }
        if (!goesIn) return;
        // The loop has ended at the goalkeeper's line, so flown and the ball's position are now
        // the true arrival against which the earlier forecasts are measured.
        Assert.All(foreseen, at =>
        {
            Assert.Equal(flown, at.Seconds, 0.1f);
            Assert.True(Vector3.Distance(at.Place, ball.Position) < 1.5f, $"{ball.Position} for {at.Place}");
        });
    }
}
