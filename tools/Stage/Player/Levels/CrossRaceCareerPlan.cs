using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

/// <summary>Collects the coins section by section, shoots from in front of the mini goal if there is one, and runs to the finish.</summary>
public class CrossRaceCareerPlan : RunPlan
{
    private const float Before = 9, Wide = 5, Nearest = 5, Farthest = 20, Slant = 0.6f, Straight = 1.5f;

    protected override bool MaySprint => true;

    private static IEnumerable<PratciseCheckpoint> Mine(string field) => Zones(field).Where(static zone => Ground.All("obstacles").Contains(Stretch(zone)));
    private static Vantrel.Engine.GameObject? Stretch(PratciseCheckpoint zone) => zone.Object.GetInParents<Obstacle>()?.Object;

    public override void Win()
    {
        var coins = Mine("goodCheckpoints").Where(zone => zone is { CheckpointType: CheckpointType.Coin, Object.ActiveInTree: true });
        if (coins.OrderBy(coin => Stretch(coin)!.WorldPosition.X).ThenBy(coin => Vector3.Distance(coin.Object.WorldPosition, Me.Position))
            .FirstOrDefault() is { } next)
        {
            Dodge(next.Object.WorldPosition);
        }
        else if (Mine("goodCheckpoints").FirstOrDefault(zone => zone is { CheckpointType: CheckpointType.None, IntData: 1 }
            && zone.Object.WorldPosition.X > Me.Position.X - 1) is { } gap)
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

    private static Vector3 Beside(Vector3 goal) => goal - new Vector3(5, 0, Wide + 3);

    private bool _hadBall;

    private void Shoot(Vector3 goal)
    {
        // A key that is still held would send him after the ball.
        if (_hadBall && !Me.HasBall) Hands.Rest();
        _hadBall = Me.HasBall;
        if (Me.HasBall)
        {
            // From anywhere with a good view of it; keys shoot straight ahead.
            float ahead = goal.X - Me.Position.X, slant = !Hands.Swipes ? Straight : Slant * ahead;
            if (ahead is > Nearest and < Farthest && MathF.Abs(Me.Position.Z - goal.Z) < slant) Hands.ShootAt(goal, Hands.Swipes ? 0.3f : 0.1f);
            else Dodge(goal - Before * Vector3.UnitX);
        }
        else if (Ball.Object.Active && Ball.ObtainCollider.Enabled)
        {
            Dodge(Ball.Position);
        }
        else if (MathF.Abs(Me.Position.Z - goal.Z) < Wide && Me.Position.X < goal.X + 2)
        {
            // First out of the goal, then out of its way.
            if (Me.Position.X > goal.X - 2) Hands.RunTo(Me.Position - Before * Vector3.UnitX);
            else Dodge(Beside(goal));
        }
        else if (!Mine("badCheckpoints").Any(zone => zone is { CheckpointType: CheckpointType.Gate, IntData: -1 }))
        {
            base.Win();
        }
        else if (Vector3.Distance(Beside(goal), Me.Position) > 2)
        {
            Dodge(Beside(goal));
        }
        else
        {
            // The gate opens once the ball has stopped.
            Hands.Stop();
        }
    }
}
