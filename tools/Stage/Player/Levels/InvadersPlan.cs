namespace Vantrel.Stage.Player.Levels;

/// <summary>
/// Runs to the finish with RunPlan's dodging, and never sprints.
/// </summary>
public sealed class InvadersPlan : RunPlan;
