using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class MovementPratcisePlan : LevelPlan
{
    private int _next;

    public override void Begin() => _next = 0;

    public override void Win()
    {
        var gates = Zones("checkpoints");
        if (_next < gates.Length - 1 && System.Numerics.Vector3.Distance(Me.Position, gates[_next].Object.WorldPosition) < 3) _next++;
        Hands.RunTo(gates[_next].Object.WorldPosition);
    }

    /// <summary>Past the first gate into the second.</summary>
    public override void Lose()
    {
        PratciseCheckpoint first = Zones("checkpoints")[0], second = Zones("checkpoints")[1];
        var target = second.Object.WorldPosition;
        if (Me.Position.X < first.Object.WorldPosition.X + 5) target = first.Object.WorldPosition + new System.Numerics.Vector3(9, 0, second.Object.WorldPosition.Z > first.Object.WorldPosition.Z ? 10 : -10);
        Hands.RunTo(target);
    }
}
