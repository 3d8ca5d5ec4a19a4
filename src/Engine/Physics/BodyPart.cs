using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Vantrel.Engine.Physics;

/// <summary>A collider's shape at its position on a body.</summary>
internal sealed class BodyPart(Collider collider, Vector3 place, Quaternion turn)
    : TransformedShape(collider.Shape, place, JMatrix.CreateFromQuaternion(turn))
{
    private const float SamePlace = 1e-8f;

    /// <summary>Null once the body has removed this part, which the library may keep for a long time.</summary>
    public Collider? Collider { get; private set; } = collider;

    public void Leave() => Collider = null;

    /// <summary>Called when the collider has moved on its body.</summary>
    public void Refit(Vector3 to, Quaternion turned)
    {
        var matrix = JMatrix.CreateFromQuaternion(turned);
        if (Vector3.DistanceSquared(Translation, to) > SamePlace) Translation = to;
        if ((Transformation.GetColumn(0) - matrix.GetColumn(0)).LengthSquared() > SamePlace
            || (Transformation.GetColumn(1) - matrix.GetColumn(1)).LengthSquared() > SamePlace) Transformation = matrix;
    }
}
