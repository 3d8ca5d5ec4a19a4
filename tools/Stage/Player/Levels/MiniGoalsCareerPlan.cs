using System.Numerics;

namespace Vantrel.Stage.Player.Levels;

public sealed class MiniGoalsCareerPlan : BowlingCareerPlan
{
    /// <summary>Past the crate, into the corner.</summary>
    public override void Win() => Kick(Ground.All("brankaTr").First(goal => goal.Active).WorldPosition + new Vector3(0, 0, 1), 16, 0.2f, 14);
}
