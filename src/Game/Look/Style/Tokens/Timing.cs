namespace Vantrel.Kickvale;

/// <summary>The durations of movements in seconds, and their easings, which go from 0 to 1.</summary>
public static class Timing
{
    public const float WindowIn = 0.22f, WindowOut = 0.14f, Screen = 0.32f, Reward = 0.7f, StarGap = 0.12f;

    /// <summary>For everything that appears or follows a touch.</summary>
    public static float Out(float t) => 1 - MathF.Pow(1 - t, 4);

    /// <summary>For everything that disappears.</summary>
    public static float In(float t) => t * t * t;

    /// <summary>Overshoots by a tenth: for windows, stars and rewards.</summary>
    public static float Spring(float t) => 1 + 2.7f * MathF.Pow(t - 1, 3) + 1.7f * MathF.Pow(t - 1, 2);
}
