/*
 * Builds a course from Obstacle sections, plus a second one for a rival if the layout has a start
 * for him. Judge updates the sections of both courses, checks the clock and then steers the rival
 * from waypoint to waypoint until his finish. Zone events are split by who caused them: the
 * rival's are handled here, the others by CourseRun. Without a second course, Rival and HisFinish
 * stay null and _his and _way stay empty, so code that steers him has to test Rival first.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A run without a ball through one section of obstacles after another. If the layout has a second course, a rival runs there.</summary>
public abstract class ObstacleRace : CourseRun
{
    protected const int Hurts = -1;
    private const float Arrival = 3, StopsAfter = 0.15f;

    private GameObject _eye = null!;
    private Obstacle[] _his = [];
    private GameObject[] _way = [];
    private int _next;

    protected Obstacle[] Obstacles { get; private set; } = [];
    protected SoccerPlayer? Rival { get; private set; }
    protected PratciseCheckpoint? HisFinish { get; private set; }
    protected override float Pace => 0.85f;
    /// <summary>The rival's speed, as a fraction of full speed.</summary>
    protected abstract float HisPace { get; }
    /// <summary>The code of zones that end the rival's race when he steps on them.</summary>
    protected abstract int HisEdge { get; }
    /// <summary>Where the camera looks, across the pitch.</summary>
    protected abstract float EyeZ { get; }

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _eye = Ground.One("cameraTarget");
        Watch(CameraMode, _eye);
        Obstacles = SetUp("obstacles", Runner);
        if (Ground.Find("enemyStartPosition") == null) return;
        Enemies = Bring(TeamB, 1);
        (Rival, HisFinish) = (Enemies[0], Ground.Zone("enemyEndCheckpoint"));
        _his = SetUp("enemyObstacles", Rival);
        // The finish is the last entry, so the rival still has somewhere to run after the last
        // waypoint, and _way is never empty when there is a rival.
        _way = [.. _his.SelectMany(obstacle => obstacle.Waypoints), HisFinish.Object];
    }

    private Obstacle[] SetUp(string course, SoccerPlayer runner)
    {
        Obstacle[] sections = [.. Ground.All(course).Select(section => section.Need<Obstacle>())];
        foreach (var section in sections) section.Setup(Ground, ChallengeType, runner.Object);
        return sections;
    }

    public override void Restart(bool first)
    {
        // Concat covers both courses; without a rival, _his is empty and adds nothing.
        foreach (var obstacle in Obstacles.Concat(_his)) obstacle.ResetAll();
        base.Restart(first);
        Follow();
        if (Rival == null) return;
        Put(Rival, Ground.One("enemyStartPosition"));
        _next = 0;
        HisFinish!.WhiteColors();
    }

    /// <summary>
    /// The ball is laid at the centre and switched off once. On later restarts it is already
    /// inactive, so nothing is left to do.
    /// </summary>
    protected override void PlaceBall()
    {
        if (!Ball.Object.Active) return;
        LayBall(Vector3.Zero);
        Ball.Object.Active = false;
    }

    /// <summary>
    /// Only X follows the runner. Height and Z are fixed, so his sideways steps don't move the
    /// camera target.
    /// </summary>
    private void Follow() => _eye.WorldPosition = new(Runner.Position.X, 0, EyeZ);

    protected override void OnFrame()
    {
        Follow();
        base.OnFrame();
    }

    protected override void Judge()
    {
        foreach (var obstacle in Obstacles) obstacle.UpdateAll();
        foreach (var obstacle in _his) obstacle.UpdateAll();
        if (RunClock()) Lose(Failure.Time);
        else if (Rival != null) RunOn(Rival);
    }

    private void RunOn(SoccerPlayer rival)
    {
        // Moves on by at most one waypoint per call, once he is within 3 units of it, ignoring
        // height. With four entries, _next stops at 3, the finish, so the index stays in range.
        if (_next < _way.Length - 1 && Vector3.Distance(rival.Position with { Y = 0 }, _way[_next].WorldPosition with { Y = 0 }) < Arrival) _next++;
        if (Waits(rival))
        {
            rival.Controller?.StopCharacterAfter(0, force: false);
            return;
        }
        Run(rival, _way[_next].WorldPosition);
        rival.Controller?.SetMaxSpeed(HisPace);
    }

    /// <summary>Whether something is in the rival's way at the moment.</summary>
    protected virtual bool Waits(SoccerPlayer rival) => false;

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        // The order matters: events after the decision, or not caused by the rival, go to the base
        // class. His finish is recognised by reference before any code is compared, and his
        // stepping on an edge zone wins the race for the player.
        if (IsDecided || Rival == null || !Is(soccerPlayer, Rival)) base.UpdateProgress(checkpoint, soccerPlayer);
        else if (checkpoint == HisFinish) Lose(Failure.Beaten);
        else if (checkpoint.IntData == HisEdge) Success();
        else Meet(checkpoint);
    }

    /// <summary>Called when the rival has reached something on his course.</summary>
    protected virtual void Meet(PratciseCheckpoint zone)
    {
        if (zone.IntData == Hurts) Spend(zone);
    }

    protected override void Spend(PratciseCheckpoint zone)
    {
        base.Spend(zone);
        // The section that owns the dummy is found through its parents and told about the hit; a
        // dummy outside any section is skipped.
        if (zone.CheckpointType == CheckpointType.Panak) zone.Object.GetInParents<Obstacle>()?.PanakHit(zone);
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        Rival?.Controller?.StopCharacterAfter(StopsAfter, force: false);
        // Colours are from the rival's point of view: his finish turns red when the player wins
        // and green when the player loses.
        if (won) HisFinish?.RedColors();
        else HisFinish?.GreenColors(false);
    }
}
