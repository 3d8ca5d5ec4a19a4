using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>A point on a stand's front line.</summary>
/// <param name="Away">The direction away from the pitch.</param>
/// <param name="Walk">Its distance from the left end, along the line.</param>
public readonly record struct Station(Vector3 Point, Vector3 Away, float Walk);
