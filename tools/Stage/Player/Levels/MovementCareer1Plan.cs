/*
 * Runs to the last checkpoint in the list whose trigger is enabled, looked up afresh on each call.
 */
namespace Vantrel.Stage.Player.Levels;

public sealed class MovementCareer1Plan : LevelPlan
{
    public override void Win() => Hands.RunTo(Zones("checkpoints").Last(gate => gate.Trigger!.Enabled).Object.WorldPosition);

    /// <summary>Over the touchline.</summary>
    public override void Lose() => Hands.RunTo(Me.Position with { Z = 100 });
}
