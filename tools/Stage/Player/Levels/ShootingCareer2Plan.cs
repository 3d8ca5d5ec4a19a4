/*
 * Shoots at the active zone with IntData 1 from either checkpoint list, using more power when it
 * lies higher than 5.
 */
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class ShootingCareer2Plan : LevelPlan
{
    private static PratciseCheckpoint Green => Zones("checkpoints").Concat(Zones("checkpoints2")).First(zone => zone is { Object.Active: true, IntData: 1 });

    public override void Win()
    {
        if (Age < 20 || !Me.HasBall) return;
        bool isHigh = Green.Object.WorldPosition.Y > 5;
        Hands.TurnAndShoot(Green.Object.WorldPosition, isHigh ? 0.85f : 0.5f);
    }

    public override void Lose()
    {
        // The wide shot goes to the side opposite his own, to -26 when he stands at a positive Z.
        if (Age > 20 && Me.HasBall) Hands.TurnAndShoot(new(PitchSize.GoalLine, 2, Me.Position.Z > 0 ? -26 : 26), 0.5f);
    }
}
