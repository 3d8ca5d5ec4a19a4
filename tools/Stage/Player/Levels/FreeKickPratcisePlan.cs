/*
 * Takes the free kick at the side of the goal away from the ball to win, or 24 units out on the
 * ball's own side to lose.
 */
using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class FreeKickPratcisePlan : LevelPlan
{
    private const float Goal = PitchSize.GoalLine;

    public override void Win() => Kick(new(Goal, 3, Ball.Position.Z > 0 ? -6 : 6), 0.45f);
    public override void Lose() => Kick(new(Goal, 4, Ball.Position.Z > 0 ? 24 : -24), 0.6f);

    private void Kick(Vector3 target, float power)
    {
        if (Age < 20 || Hands.IsBusy || PratciseGame.Instance!.Mode != PratciseGameMode.FreeKick) return;
        if (Hands.Swipes)
        {
            // Swipes at ages 20, 110, 200 and so on, leaving each swipe time to play out.
            if (Age % 90 == 20) Hands.Swipe(Ball.Position, target, 11);
            return;
        }
        (float elevation, power) = AsTold(target, 14, power);
        // Shoots only once Aim reports true; until then each call goes on aiming.
        if (Hands.Aim(target, elevation)) Hands.Shoot(power);
    }
}
