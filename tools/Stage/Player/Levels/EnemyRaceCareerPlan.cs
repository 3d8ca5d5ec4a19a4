using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

/// <summary>Uses the rival's course to find the gaps between the cones: they are in the same places on both.</summary>
public sealed class EnemyRaceCareerPlan : RunPlan
{
    protected override bool MaySprint => true;

    public override void Win()
    {
        var beside = (Ground.One("startPosition").WorldPosition - Ground.One("enemyStartPosition").WorldPosition) with { X = 0 };
        if (Ground.All("waypoints")
            .FirstOrDefault(point => point.GetInParents<Obstacle>()!.ObstacleType == ObstacleType.Slalom
                && point.WorldPosition.X > Me.Position.X - 1) is { } next)
        {
            Dodge(next.WorldPosition + beside + 2 * Vector3.UnitX);
        }
        else
        {
            base.Win();
        }
    }
}
