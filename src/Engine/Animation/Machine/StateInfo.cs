namespace Vantrel.Engine.Animation;

/// <summary>What a layer was doing at a given moment. The hash is 0 if there was no state.</summary>
/// <param name="Hash">Hash of the state's name.</param>
/// <param name="Time">In lengths of the motion: 1 at the end of the first loop.</param>
/// <param name="Mirrored">Whether left and right were swapped when the state began.</param>
public readonly record struct StateInfo(int Hash, float Time, bool Mirrored = false);
