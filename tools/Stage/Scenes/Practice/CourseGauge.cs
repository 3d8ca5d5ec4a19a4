/*
 * Measures how long a footballer needs for a list of practice courses and writes the times into
 * the state. The scene sets up a pitch, two teams, the balls and a referee that reports play as
 * running. CourseGauge then creates one runner and works through a queue: Line puts him at the
 * start, OnFrame steers him from point to point, and the finished course is recorded and removed.
 * When the queue is empty the program quits.
 */
using System.Globalization;
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Practice;

/// <summary>Steers a footballer through the courses of practice levels like a good player, and times him.</summary>
public sealed class CourseGaugeScene : IStageScene
{
    public string Name => "course-gauge";

    public GameObject Build(StageOptions options)
    {
        // The same Team instance goes to the referee, the gauge and the object \"mine\", so the
        // runner joined to it in OnStart is known to all three. The other team gets no players
        // here.
        Team mine = new() { IsPlayerControlled = true }, others = new();
        return new("course gauge")
        {
            Components = [new Referee { TeamA = mine, TeamB = others, GameSettings = new() }, new CourseGauge { Team = mine }],
            Children =
            [
                PitchTemplate.Create(0), CameraTemplate.Create(), new("mine") { Components = [mine] },
                new("others") { Components = [others] }, .. BallTemplate.CreateSet(),
            ],
        };
    }

    /// <summary>A match that is always in play.</summary>
    private sealed class Referee : TeamGame
    {
        public override bool IsPlaying => true;
        protected override void OnStart() => State = GameState.Match;
    }
}

internal sealed class CourseGauge : Component, IDescribesState
{
    /// <summary>
    /// A point counts as reached within this distance. The check runs once a frame, so a runner may
    /// pass a point without touching it exactly.
    /// </summary>
    private const float Near = 2.5f;

    /// <param name="Sprints">The point from which he sprints while his stamina lasts; -1 for never.</param>
    private sealed record Course(string Name, Vector2[] Points, float MaxSpeed = 1, bool HasBall = true, int Sprints = -1);

    public required Team Team { get; init; }

    /// <summary>
    /// The three lava paths are written as column,row steps on a grid of 12-unit tiles. This one
    /// has 16 cells and so 15 steps, 180 units in all.
    /// </summary>
    private static readonly Vector2[] s_lavaA = Cells("0,2 0,3 1,3 2,3 2,2 2,1 3,1 4,1 4,2 5,2 6,2 6,3 7,3 8,3 8,2 9,2");
    private static readonly Vector2[] s_lavaB = Cells("0,2 1,2 2,2 2,3 2,4 3,4 4,4 4,3 5,3 6,3 6,2 6,1 7,1 8,1 9,1 9,2");
    private static readonly Vector2[] s_lavaC = Cells("0,2 0,1 1,1 2,1 3,1 3,2 3,3 4,3 5,3 5,2 5,1 6,1 7,1 7,2 8,2 9,2");

    /// <summary>
    /// Courses are run in this order. A point's second number is the z coordinate on the pitch.
    /// Names are the keys of the results, so they must differ, or a later run would overwrite an
    /// earlier one.
    /// </summary>
    private readonly Queue<Course> _courses = new(
    [
        new("MovementCareer1, gates in line", [new(-72, 0), new(62, 0)]),
        new("MovementCareer1, gates far apart", [new(-72, 0), new(-48, 15), new(-26, -7.5f), new(-4, 15), new(18, -15), new(40, 7.5f), new(58, 0)]),
        new("MovementCareer2", [new(-74, 0), new(-40, 8), new(0, -8), new(47, 4)]),
        new("MovementCareer3", [new(-72, 0), new(-42, 10), new(-2, -8), new(38, 8), new(57, 0)]),
        new("DeathOfWall, running", [new(-84, 0), new(-50, 10), new(-38, 10), new(-2, -10), new(10, -10), new(44, 10), new(56, 10), new(80, 4)]),
        new("DeathOfWall, with a sprint", [new(-84, 0), new(-50, 10), new(-38, 10), new(-2, -10), new(10, -10), new(44, 10), new(56, 10), new(80, 4)],
            Sprints: 1),
        new("FloorIsLava, path 1", s_lavaA),
        new("FloorIsLava, path 2", s_lavaB),
        new("FloorIsLava, path 3", s_lavaC),
        new("Invaders", [new(-78, 0), new(66, 0)]),
        new("TrickCareer2, with a sprint", [new(-50, 0), new(-27, 0), new(28, 0)], Sprints: 1),
        new("OncomingTilesCareer", [new(-62, 0), new(-30, 8), new(0, -4), new(30, 10), new(75, 0)], 0.85f),
        new("OncomingTilesCareer, with a sprint", [new(-62, 0), new(-30, 8), new(0, -4), new(30, 10), new(75, 0)], 0.85f, Sprints: 2),
        new("ObstacleFieldRun", [new(-78, 0), new(-30, 5), new(20, -5), new(73, 0)], 0.85f),
        new("ObstacleFieldRun, with a sprint", [new(-78, 0), new(-30, 5), new(20, -5), new(73, 0)], 0.85f, Sprints: 2),
        new("ObstacleRunCareer", [new(-56, 0), new(-16, 6), new(40, -6), new(75, 0)]),
        new("ObstacleRunCareer2",
            [new(-84, 0), new(-62, 0), new(-44, 3), new(-28, 10), new(-16, -10), new(2, 0), new(12, 10), new(26, -10), new(40, 0), new(54, 12), new(77, 0)]),
        new("CrossRaceCareer",
            [
                new(-86, 0), new(-55, -6), new(-48, -4), new(-54, 2), new(-47, 6), new(-36, 0), new(-24, 9), new(-12, -9),
                new(6, 5), new(16, -5), new(28, -4), new(36, -2), new(50, 0), new(66, 11), new(82, 0),
            ],
            0.85f, false),
        new("EnemyRaceCareer", [new(-84, -13), new(-50, -4), new(-36, -22), new(-16, -13), new(8, -13), new(40, -2), new(77, -13)], 0.85f, false),
        new("EnemyRaceCareer, with a sprint", [new(-84, -13), new(-50, -4), new(-36, -22), new(-16, -13), new(8, -13), new(40, -2), new(77, -13)],
            0.85f, false, 3),
        new("EnemyRaceCareer, the rival", [new(-84, 15), new(-50, 23), new(-36, 7), new(-16, 15), new(8, 15), new(40, 24), new(58, 15), new(77, 15)],
            0.85f, false),
        new("KnockdownRunCareer",
            [new(0, 0), new(-12, -16), new(-30, -14), new(-32, 12), new(-14, 16), new(13, 15), new(31, 13), new(32, -12), new(10, -15)], 1, false),
        new("CollectCoinsCareer, ten coins",
            [new(5, 0), new(14, 10), new(-4, 16), new(-18, 6), new(-12, -14), new(8, -16), new(18, -4), new(4, 12), new(-16, 14), new(-18, -8), new(6, -12)], 1,
            false),
        new("ConesRunCareer, seven gates", [new(0, 0), new(12, 8), new(-6, 12), new(-14, -4), new(4, -12), new(14, 2), new(-2, 13), new(-13, -8)]),
    ]);

    private readonly Dictionary<string, string> _times = [];
    private SoccerPlayer _runner = null!;
    private float _age, _fastest;
    /// <summary>
    /// The index of the point he is heading for. 0 means that the current course has not been lined
    /// up yet; Line sets it to 1, since point 0 is the start.
    /// </summary>
    private int _next;

    /// <summary>
    /// Tile 0,2 becomes (-75, 0) and tile 9,2 becomes (33, 0). A cell that is not two whole numbers
    /// throws while the class is being initialised.
    /// </summary>
    private static Vector2[] Cells(string path) =>
    [
        .. path.Split(' ').Select(cell => cell.Split(',').Select(int.Parse).ToArray()).Select(cell => new Vector2(-75 + 12 * cell[0], -24 + 12 * cell[1])),
    ];

    protected override void OnStart()
    {
        _runner = Tree.Place(PlayerObject.FieldPlayer.Create(new() { Kit = new(KitPattern.Plain, SKColors.White, SKColors.White, SKColors.Black) }))
            .Need<SoccerPlayer>();
        // The team is set up before the runner is attached to it, and he is in its player list
        // before the first course begins.
        Team.Setup(1, TeamSide.Home, FieldSide.Left);
        _runner.SetupData(Team, 1, null);
        _runner.Setup();
        Team.Players = [_runner];
        Ball.Instance!.Init();
        _runner.SetIsPlayerControlled(true);
    }

    protected override void OnFrame()
    {
        // Once the queue is empty, frames that still follow the call to Quit do nothing.
        if (!_courses.TryPeek(out var course)) return;
        _runner.Tick(Time.Delta);
        if (_next == 0) Line(course);
        var target = course.Points[_next];
        // The runner's height is set to 0 before subtracting, so distance and direction are
        // measured on the ground.
        var way = new Vector3(target.X, 0, target.Y) - _runner.Position with { Y = 0 };
        // Sprints is compared with the target, not with the last point reached: 1 means sprinting
        // from the start, and 2 from the first point after it.
        bool sprints = course.Sprints >= 0 && _next >= course.Sprints;
        _runner.Controller!.UpdateSprint(sprints);
        _runner.Controller.InputRunTowards(Vector3.Normalize(way), sprints);
        _age += Time.Delta;
        _fastest = Math.Max(_fastest, _runner.Controller.RealAvgSpeed);
        // Leaves while the point is still ahead and the course is under 60 seconds old.
        if (way.Length() > Near && _age < 60) return;
        // Moves on to the next point, or falls through to the recording after the last one. The
        // time limit also ends up here, so a time of about 60 s can mean that he did not finish.
        if (++_next < course.Points.Length && _age < 60) return;
        // Adds up the straight legs between the points, not the way he really ran. \"Gates in
        // line\" from -72 to 62 gives 134 units.
        float length = 0;
        for (int i = 1; i < course.Points.Length; i++) length += Vector2.Distance(course.Points[i - 1], course.Points[i]);
        _times[course.Name] = string.Create(CultureInfo.InvariantCulture,
            $"{_age:0.0} s for {length:0} units, at most {_fastest:0.0} a second{(course.HasBall && !_runner.HasBall ? ", ball lost" : "")}");
        _courses.Dequeue();
        // Makes the next frame line up the following course.
        _next = 0;
        if (_courses.Count == 0) Host.Current.Quit();
    }

    /// <summary>
    /// Gives each course the same start: old actions stopped, the runner at the first point, the
    /// course's top speed, fresh stamina and the right ball possession.
    /// </summary>
    private void Line(Course course)
    {
        _runner.StopAll(force: true);
        _runner.SetPosition(new(course.Points[0].X, 0, course.Points[0].Y), useDefaultY: true);
        _runner.SetAngle(90);
        _runner.Controller!.SetMaxSpeed(course.MaxSpeed);
        _runner.Controller.ResetSprintStamina();
        // Possession is changed only where it differs from what the course wants, because he may
        // have kept or lost the ball on the previous one.
        if (course.HasBall && !_runner.HasBall) _runner.GiveBall(Ball.Instance!);
        if (!course.HasBall && _runner.HasBall) _runner.GiveBall(null);
        // Parks the ball at z = 60, well away from the courses, whose points stay within 24 of the
        // middle line.
        if (!course.HasBall) Ball.Instance!.SetPosition(new(0, 0, 60), useDefaultY: true);
        (_age, _fastest, _next) = (0, 0, 1);
    }

    public void Describe(IDictionary<string, object?> state)
    {
        foreach (var (course, time) in _times) state[course] = time;
    }
}
