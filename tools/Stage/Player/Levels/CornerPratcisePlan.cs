/*
 * Plays the corner while the mode is Corner, and afterwards open play, where he shoots with the
 * ball and chases it without. To lose he kicks or shoots astray.
 */
using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class CornerPratcisePlan : LevelPlan
{
    private const float Goal = PitchSize.GoalLine;

    /// <summary>
    /// Sign of the X direction towards the end where TeamB's field side lies.
    /// </summary>
    private static float Side => GameBase.Current.TeamB!.FieldSide == FieldSide.Right ? 1 : -1;

    public override void Win()
    {
        if (PratciseGame.Instance!.Mode == PratciseGameMode.Corner) Kick(new(Side * 85, 0, 0), 0.55f);
        else if (Me.HasBall) Hands.ShootAt(new(Side * Goal, 1, 0), 0.5f);
        else Hands.WinBall();
    }

    public override void Lose()
    {
        if (PratciseGame.Instance!.Mode == PratciseGameMode.Corner) Kick(new(Side * 60, 0, 0), 0.95f);
        else if (Me.HasBall) Hands.ShootAt(new(0, 0, 90), 1);
    }

    private void Kick(Vector3 target, float power)
    {
        if (Age < 20 || Hands.IsBusy) return;
        if (Hands.Swipes)
        {
            // Taps at ages 20, 110, 200 and so on, not every frame.
            if (Age % 90 == 20) Hands.Tap(target);
            return;
        }
        if (Hands.Aim(target, 25)) Hands.Shoot(power);
    }
}
