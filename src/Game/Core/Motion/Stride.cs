using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>
/// How a clip stretches for somebody who comes faster than it was written for (or shrinks for a slower one):
/// the body drifts on and slows down, feet on the ground keep their places, and swinging feet make up for it.
/// Each curve goes from 0 to a share of the extra way.
/// </summary>
public sealed record Stride(float Speed, Curve Body, Curve LeftFoot, Curve RightFoot, Curve Ball)
{
    /// <summary>Seconds in which a body's own drive runs out.</summary>
    public const float Drift = 0.28f;

    /// <param name="momentum">As a share of a normal run.</param>
    /// <returns>Metres.</returns>
    public float Extra(float momentum) => Math.Clamp((momentum * Gait.Run - Speed) * Drift, -0.35f, 0.75f);
}
