namespace Vantrel.Stage.Player.Levels;

/// <summary>
/// Plays exactly as FreeKickMovingGKPlan does, with nothing added or changed.
/// </summary>
public sealed class FreeKickRealGKPlan : FreeKickMovingGKPlan;
