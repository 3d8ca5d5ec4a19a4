using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>A section of parapet from which a banner can hang, from left to right as seen from the pitch.</summary>
public readonly record struct Rail(Vector3 Left, Vector3 Right);
