/*
 * Wraps one library capsule that is resized in place; Collider.Follow calls Fit when size or scale
 * has changed, then Extent, which reads the fitted values.
 */
using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Vantrel.Engine.Physics;

/// <summary>A capsule that stands upright on its object.</summary>
public sealed class CapsuleCollider : Collider
{
    private readonly CapsuleShape _shape = new(0.5f, 1);

    public float Radius { get; set { field = value; Resized(); } } = 0.5f;
    /// <summary>From end to end.</summary>
    public float Height { get; set { field = value; Resized(); } } = 2;

    internal override RigidBodyShape Shape => _shape;

    private protected override void Fit(Vector3 scale)
    {
        _shape.Radius = Math.Max(0.0001f, Radius * Math.Max(scale.X, scale.Z));
        // The library's length excludes the round ends: height 2 and radius 0.5 at scale 1 give 2
        // - 2 * 0.5 = 1.
        _shape.Length = Math.Max(0.0001f, Height * scale.Y - 2 * _shape.Radius);
    }

    private protected override Vector3 Extent() =>
        Vector3.Abs(Vector3.Transform(new(0, _shape.Length / 2, 0), Turn)) + new Vector3(_shape.Radius);
}
