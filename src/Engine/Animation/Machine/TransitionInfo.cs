namespace Vantrel.Engine.Animation;

/// <summary>A running change from one state to another; the hash, of a name like "Idle -> Run", is 0 while there is none.</summary>
/// <param name="Progress">From 0 to 1.</param>
/// <param name="Seconds">How long it takes as a whole.</param>
public readonly record struct TransitionInfo(int Hash, float Progress, float Seconds);
