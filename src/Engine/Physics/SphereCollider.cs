/*
 * Gives a collider a spherical shape whose radius follows its scale.
 */
using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Vantrel.Engine.Physics;

public sealed class SphereCollider : Collider
{
    private readonly SphereShape _shape = new(0.5f);

    public float Radius { get; set { field = value; Resized(); } } = 0.5f;

    internal override RigidBodyShape Shape => _shape;
    internal float WorldRadius => _shape.Radius;
    /// <summary>
    /// The largest axis wins: radius 0.5 at scale (1, 3, 2) gives 1.5. The floor keeps a zero scale
    /// from giving zero.
    /// </summary>
    private protected override void Fit(Vector3 scale) => _shape.Radius = Math.Max(0.0001f, Radius * Math.Max(scale.X, Math.Max(scale.Y, scale.Z)));
    private protected override Vector3 Extent() => new(_shape.Radius);
}
