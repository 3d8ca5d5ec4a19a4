using System.Numerics;

namespace Vantrel.Engine.Physics;

/// <summary>Two solid bodies have started to touch.</summary>
/// <param name="Own">The listener's collider.</param>
/// <param name="Speed">The speed at which they hit each other.</param>
public readonly record struct Contact(Collider Own, Collider Other, Vector3 Point, float Speed);
