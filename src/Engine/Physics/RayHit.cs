/*
 * Carries one ray hit as an immutable value, compared member by member.
 */
using System.Numerics;

namespace Vantrel.Engine.Physics;

public readonly record struct RayHit(Collider Collider, Vector3 Point, float Distance);
