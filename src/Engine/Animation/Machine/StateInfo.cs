namespace Vantrel.Engine.Animation;

/// <summary>What a layer was doing at some moment. Without a state the hash is 0.</summary>
/// <param name="Hash">Of the state's name.</param>
/// <param name="Time">In lengths of the motion: 1 at the end of the first round.</param>
/// <param name="Length">Seconds at speed 1.</param>
public readonly record struct StateInfo(int Hash, float Time, float Length, float Speed, bool Loops, int Layer);
