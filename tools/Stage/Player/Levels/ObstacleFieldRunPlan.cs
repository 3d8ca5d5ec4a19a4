/*
 * Runs to the finish as RunPlan does, sprinting where his skill allows.
 */
namespace Vantrel.Stage.Player.Levels;

public sealed class ObstacleFieldRunPlan : RunPlan
{
    protected override bool MaySprint => true;
}
