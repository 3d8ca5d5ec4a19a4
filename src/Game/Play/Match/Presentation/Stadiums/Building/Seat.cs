using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>A place for one spectator.</summary>
/// <param name="Away">The way that leads off the pitch.</param>
public readonly record struct Seat(Vector3 Point, Vector3 Away);
