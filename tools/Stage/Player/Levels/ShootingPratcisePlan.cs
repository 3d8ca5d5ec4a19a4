using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class ShootingPratcisePlan : LevelPlan
{
    private static PratciseCheckpoint Lit => Zones("leftSide")[0] is { Object.Active: true } left ? left : Zones("rightSide")[0];

    private bool _aims;

    public override void Begin() => _aims = false;

    public override void Win()
    {
        if (!Me.HasBall)
        {
            if (!Ball.IsMoving) Hands.RunTo(Ball.Position);
            return;
        }
        // Directly in front of the lit half, where keys can aim too.
        var place = Zones("shootCheckpoint")[0].Object.WorldPosition with { Z = Lit.Object.WorldPosition.Z };
        _aims |= Vector3.Distance(Me.Position, place) < 4;
        if (!_aims) Hands.RunTo(place);
        else Hands.ShootAt(Lit.Object.WorldPosition, 0.75f);
    }

    /// <summary>Shoots as soon as he has the ball.</summary>
    public override void Lose()
    {
        if (!Me.HasBall) Hands.RunTo(Ball.Position);
        else Hands.ShootAt(new(PitchSize.GoalLine, 2, 30), 0.5f);
    }
}
