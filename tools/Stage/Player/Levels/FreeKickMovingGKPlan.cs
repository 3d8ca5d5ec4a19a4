using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public class FreeKickMovingGKPlan : FreeKickPlan
{
    public override void Win() => Kick(new(Goal, 3, Ball.Position.Z > 0 ? -7 : 7), 16, 0.55f);
}
