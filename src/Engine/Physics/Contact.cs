using System.Numerics;

namespace Vantrel.Engine.Physics;

/// <summary>Two solid bodies have begun to touch.</summary>
/// <param name="Own">The collider of whoever hears of it.</param>
/// <param name="Speed">How fast they came together.</param>
public readonly record struct Contact(Collider Own, Collider Other, Vector3 Point, float Speed);
