/*
 * Turns and shoots at the middle of the goal with PowerBooster's best shot, or far to the side to
 * lose.
 */
using Vantrel.Kickvale;
using Vantrel.Kickvale.UI;

namespace Vantrel.Stage.Player.Levels;

public sealed class ShootingCareer1Plan : LevelPlan
{
    public override void Win()
    {
        if (Age > 20 && Me.HasBall) Hands.TurnAndShoot(new(PitchSize.GoalLine, 2, 0), PowerBooster.BestShot);
    }

    public override void Lose()
    {
        // Aims across himself: from a positive Z the shot goes to -26.
        if (Age > 20 && Me.HasBall) Hands.TurnAndShoot(new(PitchSize.GoalLine, 2, Me.Position.Z > 0 ? -26 : 26), 0.5f);
    }
}
