/*
 * Runs to the finish as RunPlan does, dodging without a sprint.
 */
namespace Vantrel.Stage.Player.Levels;

public sealed class MovementCareer2Plan : RunPlan;
