/*
 * Turns the arm at a constant rate during an attempt, from a heading drawn at random in ResetAll.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A beam that rotates above the course.</summary>
internal sealed class ObstacleRotator : Obstacle
{
    private const float RotateSpeed = 40, Widest = 90;

    private GameObject _arm = null!;

    public override void Setup(LevelGround ground, LevelChallengeType challengeType, GameObject runner)
    {
        base.Setup(ground, challengeType, runner);
        _arm = Mine(ground, "collidersParent")[0];
    }

    public override void ResetAll()
    {
        base.ResetAll();
        _arm.WorldRotation = Geometry.Yaw(Chance.Range(-Widest, Widest));
    }

    /// <summary>
    /// Scaled by frame time, so a full turn takes 9 seconds at any frame rate.
    /// </summary>
    public override void UpdateAll() => _arm.Rotation = Geometry.Yaw(RotateSpeed * Time.Delta) * _arm.Rotation;
}
