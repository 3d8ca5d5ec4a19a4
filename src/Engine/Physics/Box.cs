using System.Numerics;
using System.Runtime.Intrinsics;

namespace Vantrel.Engine.Physics;

/// <summary>The bounding box of a shape along the axes of the world, for quick checks.</summary>
internal readonly struct Box(Vector3 low, Vector3 high)
{
    private readonly Vector128<float> _low = low.AsVector128(), _high = high.AsVector128();

    public Vector3 Low => _low.AsVector3();
    public Vector3 High => _high.AsVector3();

    public bool Touches(in Box other) =>
        Vector128.LessThanOrEqualAll(_low, other._high) && Vector128.GreaterThanOrEqualAll(_high, other._low);

    /// <summary>The point of the box closest to another point.</summary>
    public Vector3 Nearest(Vector3 to) => Vector3.Clamp(to, Low, High);

    public static Box Around(Vector3 centre, Vector3 half) => new(centre - half, centre + half);
}
