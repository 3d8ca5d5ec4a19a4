namespace Vantrel.Kickvale;

/// <summary>Physics layers: what kind of thing an object is.</summary>
public static class Layers
{
    public const int Default = 0, Ball = 1, Pitch = 2, FieldPlayer = 3, Goalkeeper = 4,
        InsideGoal = 5, BehindGoal = 6, TouchLine = 7, PenaltyArea = 8, Prop = 9;

    /// <summary>The sky and what falls from it, which surround every camera that shows them.</summary>
    public const int Sky = 10;

    /// <summary>A mask for one or more layers.</summary>
    public static int Mask(params ReadOnlySpan<int> layers)
    {
        int mask = 0;
        foreach (int layer in layers) mask |= 1 << layer;
        return mask;
    }
}
