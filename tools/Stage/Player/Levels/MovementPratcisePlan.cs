/*
 * Runs through the checkpoints in list order, with _next holding the one he is heading for, or
 * passes beside the first to lose.
 */
using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class MovementPratcisePlan : LevelPlan
{
    private const float Beside = 14, Around = 6;
    private int _next;

    public override void Begin() => _next = 0;

    public override void Win()
    {
        var gates = Zones("checkpoints");
        // The index stops at the last gate, so he keeps running to that one.
        if (_next < gates.Length - 1 && Vector3.Distance(Me.Position, gates[_next].Object.WorldPosition) < 3) _next++;
        Hands.RunTo(gates[_next].Object.WorldPosition);
    }

    /// <summary>Well past the first gate, without turning back.</summary>
    public override void Lose()
    {
        var first = Zones("checkpoints")[0].Object.WorldPosition;
        float beside = first.Z + (first.Z > 0 ? -Beside : Beside);
        // With the gate at X 20 he heads for X 17 but switches at 14, before he could arrive and
        // stop.
        if (Me.Position.X < first.X - Around) Hands.RunTo(new(first.X - Around / 2, 0, beside));
        else Hands.RunTo(new(PitchSize.GoalLine, 0, beside));
    }
}
