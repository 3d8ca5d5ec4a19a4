using System.Numerics;

namespace Vantrel.Kickvale;

/// <param name="Angle">Elevation: in degrees for kicks at a target or by swipe, in radians for kicks by angle.</param>
public readonly record struct BallLaunch(Vector3 From, Vector3 Velocity, float Angle, float Power);
