/*
 * Kicks at the goal, dead centre with keys and to the open side with swipes.
 */
using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public sealed class KicksCareer1Plan : FreeKickPlan
{
    public override void Win()
    {
        // Dummies at Z 4 and a ball at 6 give 4 > 3, so -6 is open.
        float open = Ground.One("panaciPosition").WorldPosition.Z > Ball.Position.Z / 2 ? -6 : 6;
        Kick(new(Goal, 3, Hands.Swipes ? open : 0), 25, PratciseGame.Instance!.ActualObjectives == 0 ? 0.2f : 0.32f);
    }
}
