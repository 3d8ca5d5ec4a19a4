/*
 * Drives obstacles, clock and camera for races on foot. Init collects the obstacles and hands each
 * the ground and challenge type, Restart resets them, and Judge updates them before it checks the
 * clock, whose end loses the race. The camera target takes only the runner's x, at a z fixed by
 * the subclass.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A run without a ball through one stretch of obstacles after the other.</summary>
public abstract class ObstacleRace : CourseRun
{
    private GameObject _eye = null!;

    protected Obstacle[] Obstacles { get; private set; } = [];
    protected override float Pace => 0.85f;
    /// <summary>How far up the pitch the camera looks.</summary>
    protected abstract float EyeZ { get; }

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _eye = Ground.One("cameraTarget");
        Watch(CameraMode, _eye);
        // The order matters to EnemyRaceCareer, which strings the waypoints together in it to make
        // the rival's route.
        Obstacles = [.. Ground.All("obstacles").Concat(Ground.All("enemyObstacles")).Select(section => section.Need<Obstacle>())];
        foreach (var obstacle in Obstacles) obstacle.Setup(Ground, ChallengeType);
    }

    public override void Restart(bool first)
    {
        foreach (var obstacle in Obstacles) obstacle.ResetAll();
        base.Restart(first);
        Follow();
    }

    protected override void PlaceBall()
    {
        if (!Ball.Object.Active) return;
        LayBall(Vector3.Zero);
        Ball.Object.Active = false;
    }

    private void Follow() => _eye.WorldPosition = new(Runner.Position.X, 0, EyeZ);

    protected override void OnFrame()
    {
        Follow();
        base.OnFrame();
    }

    protected override void Judge()
    {
        foreach (var obstacle in Obstacles) obstacle.UpdateAll();
        if (RunClock()) Lose();
    }
}
