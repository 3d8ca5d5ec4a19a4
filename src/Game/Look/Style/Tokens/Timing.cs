namespace Vantrel.Kickvale;

/// <summary>How long things take to move, in seconds, and how: each easing goes from 0 to 1.</summary>
public static class Timing
{
    public const float WindowIn = 0.22f, WindowOut = 0.14f, Screen = 0.32f, Reward = 0.7f, StarGap = 0.12f;

    /// <summary>For everything that appears or follows a touch.</summary>
    public static float Out(float t) => 1 - MathF.Pow(1 - t, 4);

    /// <summary>For everything that leaves.</summary>
    public static float In(float t) => t * t * t;

    /// <summary>Overshoots by a tenth: windows, stars, rewards.</summary>
    public static float Spring(float t) => 1 + 2.7f * MathF.Pow(t - 1, 3) + 1.7f * MathF.Pow(t - 1, 2);
}
