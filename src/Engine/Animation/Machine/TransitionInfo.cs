namespace Vantrel.Engine.Animation;

/// <summary>A running transition between two states; the hash, of a name like "Idle -> Run", is 0 if there is none.</summary>
/// <param name="Progress">From 0 to 1.</param>
/// <param name="Seconds">Total duration.</param>
public readonly record struct TransitionInfo(int Hash, float Progress, float Seconds);
