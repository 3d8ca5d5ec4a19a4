namespace Vantrel.Engine.Animation;

/// <summary>A state as a layer plays it.</summary>
internal struct StatePlay
{
    public int State;
    /// <summary>In lengths of the motion, counting on over its rounds.</summary>
    public double Time;
    public bool Mirrored;
    /// <summary>Its part of what a running change comes from.</summary>
    public float Share;

    /// <summary>Whose events are heard, and how many of them have been called since the start.</summary>
    public Motion? Heard;
    public int Calls;
}
