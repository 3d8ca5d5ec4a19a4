using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

/// <summary>Runs down the lane and does his trick in zone 1, or leaves it out.</summary>
public abstract class TrickToFinishPlan : LevelPlan
{
    private const float Deep = 6;

    protected static PratciseCheckpoint First => Zones("checkpoints")[0];
    protected static bool IsInFirst => MathF.Abs(Me.Position.X - First.Object.WorldPosition.X) < Deep;
    /// <summary>The tutorial hand is showing something, and the game waits for it.</summary>
    protected static bool IsTaught => PratciseGame.Instance!.Hand.IsActive;

    protected abstract void Act();

    public override void Win()
    {
        if (!IsTaught) Hands.RunTo(Zones("checkpoints")[^1].Object.WorldPosition);
        Act();
    }

    /// <summary>Across the border.</summary>
    public override void Lose()
    {
        if (IsTaught) Act();
        else Hands.RunTo(Me.Position + new System.Numerics.Vector3(10, 0, 10));
    }
}
