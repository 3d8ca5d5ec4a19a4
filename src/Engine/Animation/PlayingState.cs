namespace Vantrel.Engine.Animation;

internal struct PlayingState
{
    public int State;
    /// <summary>In lengths of the motion; keeps counting when it loops.</summary>
    public double Time;
    public bool Mirrored;
    /// <summary>Its share of the pose that a running transition starts from.</summary>
    public float Share;

    /// <summary>The motion whose events fire, and how many have fired since the start.</summary>
    public Motion? EventSource;
    public int Calls;
}
