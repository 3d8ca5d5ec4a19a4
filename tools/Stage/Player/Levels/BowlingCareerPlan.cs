using System.Numerics;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public class BowlingCareerPlan : FreeKickPlan
{
    /// <summary>Low and hard, slightly to one side of the first.</summary>
    public override void Win() => Kick(Ground.One("pattern").WorldPosition + new Vector3(0, 0, 0.4f), 5, 0.8f, 17);

    public override void Lose() => Kick(Ball.Position + new Vector3(50, 0, Hands.Swipes ? 60 : 28), 38, 1);
}
