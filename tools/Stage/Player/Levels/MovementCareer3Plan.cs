/*
 * Takes RunPlan's run to the finish unchanged, so he never sprints.
 */
namespace Vantrel.Stage.Player.Levels;

public sealed class MovementCareer3Plan : RunPlan;
