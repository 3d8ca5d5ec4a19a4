/*
 * Runs the launches one after another and compares what the game reports with what FlightWatch
 * saw. LaunchAll kicks, draws the predicted path and waits until the ball rests or time runs out.
 * Meanwhile the overridden game callbacks fill _reports and _rests, and OnLaunch stores the
 * elevation. The last tally in Rounds then counts the launch, and Finished is called after the
 * last one.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Balls;

/// <summary>Launches the ball in every way, draws the predictions and counts the results.</summary>
internal sealed class LaunchDrill : TeamGame, IDescribesState
{
    /// <summary>
    /// Compared with the age of the flight in seconds; a ball still moving by then is counted as
    /// not at rest.
    /// </summary>
    private const float LongestWait = 25;

    private readonly List<string> _reports = [];
    private bool _rests;
    private float _elevation;

    public required IReadOnlyList<Launch> Launches { get; init; }
    /// <summary>The latest flights, oldest replaced first.</summary>
    public required IReadOnlyList<Trail> Trails { get; init; }
    /// <summary>One tally per visit of the scene.</summary>
    public required IReadOnlyList<LaunchTally> Rounds { get; init; }
    public required Action Finished { get; init; }

    public override bool IsPlaying => true;

    protected override void OnEnabled() => Listen(PhysicsBallMovement.BallTrajectory, OnLaunch);

    protected override void OnStart()
    {
        TeamA!.Setup(1, TeamSide.Home, FieldSide.Left);
        TeamB!.Setup(2, TeamSide.Away, FieldSide.Right);
        Ball.Instance!.Init();
        StartRoutine(LaunchAll());
    }

    /// <summary>
    /// Names the side of the team that did not score, in the same form as FlightWatch.Crossed: a
    /// goal by the left team reads "goal Right".
    /// </summary>
    public override void Goal(Team scorerTeam, bool ownGoal) => _reports.Add($"{(ownGoal ? "own " : "")}goal {OtherTeam(scorerTeam)!.FieldSide}");
    public override void BehindGoal(BehindGoal behindGoal, BallOwner? previousOwner) => _reports.Add($"behind {behindGoal.Branka.FieldSide}");
    public override void Aut(bool debug) => _reports.Add("aut");
    public override void BallStopped() => _rests = true;

    private IEnumerator<Wait> LaunchAll()
    {
        var ball = Ball.Instance!;
        var flight = ball.Get<FlightWatch>()!;
        for (int i = 0; i < Launches.Count; i++)
        {
            // Cleared before the kick, so that reports and rest belong to this launch alone.
            _reports.Clear();
            _rests = false;
            Launches[i].Kick(ball);
            // Comes after Kick, which moves the ball: the watch takes the present position as the
            // start of its first step.
            flight.Begin();
            var (from, target, elevation) = (ball.Position, ball.Target, _elevation);
            // The trails are reused in turn: with seven, launch 9 redraws trail 2.
            if (Trails.Count > 0) Trails[i % Trails.Count].Draw(Foresee(from, ball.Velocity, ball.Movement.DragKoef));
            while (!_rests && flight.Age < LongestWait) yield return Wait.Frame;
            Rounds[^1].Count(Launches[i], from, elevation, target, flight, _reports, _rests);
        }
        Finished();
    }

    /// <summary>
    /// The angle above the horizontal in degrees: equal upward and horizontal speeds give 45.
    /// </summary>
    private void OnLaunch(BallLaunch launch) =>
        _elevation = MathF.Atan2(launch.Velocity.Y, new Vector2(launch.Velocity.X, launch.Velocity.Z).Length()) / Geometry.Radians;

    private static List<Vector3> Foresee(Vector3 from, Vector3 velocity, float drag)
    {
        var way = new List<Vector3>();
        // Holds the start and each physics step above the ground; a start at height 0 or less
        // gives an empty list.
        for (var at = from; at.Y > 0; at = FootballMath.Fly(ref velocity, at, drag, Time.PhysicsStep, Engine.Physics.PhysicsWorld.Gravity)) way.Add(at);
        return way;
    }

    public void Describe(IDictionary<string, object?> state)
    {
        for (int i = 0; i < Rounds.Count; i++)
        {
            var round = new Dictionary<string, object?>();
            Rounds[i].Tell(round);
            state[$"round {i + 1}"] = round;
        }
    }
}
