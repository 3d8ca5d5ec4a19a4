using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A ball, a small goal, and a gate that opens after the shot, whatever its outcome.</summary>
internal sealed class ObstacleMinigoal : Obstacle
{
    public GameObject BallPosition { get; private set; } = null!;

    public override void Setup(LevelGround ground, LevelChallengeType challengeType, GameObject runner)
    {
        base.Setup(ground, challengeType, runner);
        BallPosition = Mine(ground, "ballPosition")[0];
    }

    public override void ObstacleState(bool fail) => Open();

    /// <summary>The ball was dribbled into the goal, so the goal is closed.</summary>
    public override void UpdateObstacle()
    {
        foreach (var zone in GoodCheckpoints.Concat(BadCheckpoints).Where(zone => zone.CheckpointType == CheckpointType.Minigoal)) zone.Object.Active = false;
        ObstacleState(fail: true);
    }
}
