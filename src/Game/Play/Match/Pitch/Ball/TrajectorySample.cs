using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>A recorded shot: how far along its way and how high the ball was, over the seconds since the kick.</summary>
/// <param name="AngleY">The elevation of the kick in degrees.</param>
/// <param name="Distance">From the kick to where the ball came to rest.</param>
public sealed record TrajectorySample(float AngleY, float ShotPower, float Distance, Curve CurveX, Curve CurveY)
{
    public float Duration => CurveY.End;
}
