using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>A seat for one spectator.</summary>
/// <param name="Away">The direction away from the pitch.</param>
public readonly record struct Seat(Vector3 Point, Vector3 Away);
