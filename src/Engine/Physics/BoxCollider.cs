/*
 * Wraps one library box that is resized in place; Collider.Follow calls Fit when size or scale has
 * changed, then Extent, which reads the size Fit stored.
 */
using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Vantrel.Engine.Physics;

public sealed class BoxCollider : Collider
{
    private readonly BoxShape _shape = new(1);

    /// <summary>Along the object's axes; a negative length counts as its absolute value.</summary>
    public Vector3 Size { get; set { field = value; Resized(); } } = Vector3.One;

    internal override RigidBodyShape Shape => _shape;
    internal Vector3 WorldSize => _shape.Size;
    /// <summary>
    /// A flat box keeps a minimal thickness: a Size of (-2, 0, 1) at scale 1 becomes (2, 0.0001,
    /// 1).
    /// </summary>
    private protected override void Fit(Vector3 scale) => _shape.Size = Vector3.Max(Vector3.Abs(Size) * scale, new(0.0001f));

    private protected override Vector3 Extent()
    {
        Vector3 half = WorldSize / 2;
        return Vector3.Abs(Vector3.Transform(new(half.X, 0, 0), Turn)) + Vector3.Abs(Vector3.Transform(new(0, half.Y, 0), Turn))
            + Vector3.Abs(Vector3.Transform(new(0, 0, half.Z), Turn));
    }
}
