using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>A recorded shot: distance travelled and height of the ball over the seconds since the kick.</summary>
/// <param name="AngleY">Elevation of the kick in degrees.</param>
/// <param name="Distance">Distance from the kick to where the ball came to rest.</param>
public sealed record TrajectorySample(float AngleY, float ShotPower, float Distance, Curve CurveX, Curve CurveY)
{
    public float Duration => CurveY.End;
}
