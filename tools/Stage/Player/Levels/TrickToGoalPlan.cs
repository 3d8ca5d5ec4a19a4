using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

/// <summary>Runs through the lane, does what zone 1 requires, and shoots when he is allowed to.</summary>
public abstract class TrickToGoalPlan : LevelPlan
{
    protected static PratciseCheckpoint[] Lane => Zones("checkpoints");
    protected static bool IsDone => Lane[0].Panel!.Fill is { Red: < 128, Green: > 128 };
    protected static bool IsTaught => PratciseGame.Instance!.Hand.IsActive;
    /// <summary>Straight ahead, where keys can aim.</summary>
    private static Vector3 Goal => new(PitchSize.GoalLine, 0, Math.Clamp(Me.Position.Z, -6, 6));

    /// <summary>He has reached the place for the trick or sprint.</summary>
    protected abstract bool IsTime { get; }
    protected abstract bool MayShoot { get; }
    protected abstract void Act(bool now);

    public override void Win()
    {
        if (!Me.HasBall) return;
        Act(!IsDone && (IsTaught || IsTime));
        if (IsDone && (IsTaught || MayShoot)) Hands.ShootAt(Goal, 0.7f);
        else if (!IsTaught) Hands.RunTo(Me.Position with { X = PitchSize.GoalLine, Z = 0 });
    }

    /// <summary>Across the border.</summary>
    public override void Lose()
    {
        if (IsTaught) Win();
        else Hands.RunTo(Me.Position + new Vector3(10, 0, 10));
    }
}
