/*
 * Shoots past the dummies on the side away from their average place. With swipes or locked
 * movement he turns and shoots at once; otherwise he first steps sideways into line.
 */
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class ShootingCareer4Plan : LevelPlan
{
    /// <summary>Past the open side.</summary>
    public override void Win()
    {
        if (Age < 20 || !Me.HasBall) return;
        // Dummies at Z 2 and 4 average 3, so he picks -5.
        float side = Ground.All("panaci").Average(dummy => dummy.WorldPosition.Z) > 0 ? -5 : 5;
        // When stepping sideways to 5 he runs towards 10, so he doesn't slow down short of the
        // line.
        if (Me.Controller!.LockedMovement || Hands.Swipes) Hands.TurnAndShoot(new(PitchSize.GoalLine, 2, side), 0.5f);
        else if (MathF.Abs(Me.Position.Z - side) > 1.5f) Hands.RunTo(Me.Position with { Z = side * 2 });
        else Hands.ShootAt(new(PitchSize.GoalLine, 2, side), 0.5f);
    }

    /// <summary>Out of his zone.</summary>
    public override void Lose()
    {
        if (Hands.Swipes && PratciseGame.Instance!.ActualObjectives == 0) Hands.TurnAndShoot(new(PitchSize.GoalLine, 2, 30), 0.5f);
        else Hands.RunTo(new(0, 0, 0));
    }
}
