using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

/// <summary>All coins of one stretch after the other, a shot from before the small goal where there is one, and on to the finish.</summary>
public sealed class CrossRaceCareerPlan : RunPlan
{
    private const float Before = 9, Exact = 1, Wide = 5;

    protected override bool MaySprint => true;

    private static IEnumerable<PratciseCheckpoint> Mine(string field) => Zones(field).Where(static zone => Ground.All("obstacles").Contains(Stretch(zone)));
    private static Vantrel.Engine.GameObject? Stretch(PratciseCheckpoint zone) => zone.Object.GetInParents<Obstacle>()?.Object;

    public override void Win()
    {
        var coins = Mine("goodCheckpoints").Where(zone => zone is { CheckpointType: CheckpointType.Coin, Object.ActiveInTree: true });
        if (coins.OrderBy(coin => Stretch(coin)!.WorldPosition.X).ThenBy(coin => Vector3.Distance(coin.Object.WorldPosition, Me.Position)).FirstOrDefault() is { } next)
        {
            Dodge(next.Object.WorldPosition);
        }
        else if (Mine("goodCheckpoints").FirstOrDefault(zone => zone is { CheckpointType: CheckpointType.None, IntData: 1 } && zone.Object.WorldPosition.X > Me.Position.X - 1) is { } gap)
        {
            Dodge(gap.Object.WorldPosition + 2 * Vector3.UnitX);
        }
        else if (Mine("goodCheckpoints").FirstOrDefault(zone => zone.CheckpointType == CheckpointType.Minigoal) is { } mouth)
        {
            Shoot(mouth.Object.WorldPosition with { Y = 0 });
        }
        else
        {
            base.Win();
        }
    }

    private void Shoot(Vector3 goal)
    {
        if (Me.HasBall)
        {
            if (MathF.Abs(Me.Position.Z - goal.Z) > Exact) Dodge(goal - Before * Vector3.UnitX);
            else Hands.ShootAt(goal, 0.3f);
        }
        else if (Ball.Object.Active && Ball.ObtainCollider.Enabled)
        {
            Dodge(Ball.Position);
        }
        else if (Mine("badCheckpoints").Any(zone => zone is { CheckpointType: CheckpointType.Gate, IntData: -1 }))
        {
            // The gate falls when the ball has come to rest.
            Hands.Stop();
        }
        else if (Me.Position.X < goal.X + 2 && MathF.Abs(Me.Position.Z - goal.Z) < Wide)
        {
            // First out of the goal, then out of its way, then past it.
            Hands.RunTo(new(goal.X - Before, 0, Me.Position.X > goal.X - 2 ? Me.Position.Z : goal.Z - Wide - 3));
        }
        else
        {
            base.Win();
        }
    }
}
