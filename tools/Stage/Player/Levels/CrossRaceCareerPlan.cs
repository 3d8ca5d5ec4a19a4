using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

/// <summary>All coins, the ball, a shot from before the small goal, and on to the finish.</summary>
public sealed class CrossRaceCareerPlan : RunPlan
{
    private const float Before = 9, Exact = 1, Wide = 5;

    protected override bool MaySprint => true;

    public override void Win()
    {
        var coins = Zones("goodCheckpoints").Where(zone => zone is { CheckpointType: CheckpointType.Coin, Object.ActiveInTree: true });
        var mouth = Zones("goodCheckpoints").Single(zone => zone.CheckpointType == CheckpointType.Minigoal).Object.WorldPosition with { Y = 0 };
        if (coins.MinBy(coin => Vector3.Distance(coin.Object.WorldPosition, Me.Position)) is { } next)
        {
            Dodge(next.Object.WorldPosition);
        }
        else if (Zones("goodCheckpoints").FirstOrDefault(zone => zone is { CheckpointType: CheckpointType.None, IntData: 1 } && zone.Object.WorldPosition.X > Me.Position.X - 1) is { } gap)
        {
            Dodge(gap.Object.WorldPosition + 2 * Vector3.UnitX);
        }
        else if (Me.HasBall)
        {
            if (MathF.Abs(Me.Position.Z - mouth.Z) > Exact) Dodge(mouth - Before * Vector3.UnitX);
            else Hands.ShootAt(mouth, 0.3f);
        }
        else if (Ball.Object.Active && Ball.ObtainCollider.Enabled)
        {
            Dodge(Ball.Position);
        }
        else if (Ground.Zones("badCheckpoints").Any(zone => zone is { CheckpointType: CheckpointType.Gate, IntData: -1 }))
        {
            // The gate falls when the ball has come to rest.
            Hands.Stop();
        }
        else if (Me.Position.X < mouth.X + 3 && MathF.Abs(Me.Position.Z - mouth.Z) < Wide)
        {
            // First out of the goal's way, then past it.
            Dodge(new(mouth.X - Before, 0, mouth.Z - Wide - 3));
        }
        else
        {
            base.Win();
        }
    }
}
