using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>A point of a stand's front line.</summary>
/// <param name="Away">The way that leads off the pitch.</param>
/// <param name="Walk">How far it is from the left end.</param>
public readonly record struct Station(Vector3 Point, Vector3 Away, float Walk);
