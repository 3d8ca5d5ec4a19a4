/*
 * Steers through a gate from whichever side he is on, choosing the target afresh every frame.
 */
using System.Numerics;

namespace Vantrel.Stage.Player.Levels;

public sealed class ConesRunCareerPlan : LevelPlan
{
    private const float Straight = 12;

    /// <summary>First to the front of the gate, then straight through.</summary>
    public override void Win()
    {
        var gate = Ground.One("gateTr");
        // Points from the gate to his side of it, so the distance before it is not negative.
        var way = gate.Forward * (Vector3.Dot(gate.Forward, Me.Position - gate.WorldPosition) > 0 ? 1 : -1);
        float beside = MathF.Abs(Vector3.Dot(gate.Right, Me.Position - gate.WorldPosition)), before = Vector3.Dot(way, Me.Position - gate.WorldPosition);
        // Off-centre at 10 before the gate, he aims 5 before it.
        Hands.RunTo(beside > 2 && before > 3 ? gate.WorldPosition + way * Math.Min(before, Straight) * 0.5f : gate.WorldPosition - way * 6);
    }

    public override void Lose() => Hands.RunTo(new(0, 0, 60));
}
