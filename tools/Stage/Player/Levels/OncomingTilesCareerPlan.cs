/*
 * Dodges to the finish as RunPlan does, with sprinting allowed by skill.
 */
namespace Vantrel.Stage.Player.Levels;

public sealed class OncomingTilesCareerPlan : RunPlan
{
    protected override bool MaySprint => true;
}
