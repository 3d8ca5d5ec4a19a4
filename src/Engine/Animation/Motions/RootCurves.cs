using System.Numerics;

namespace Vantrel.Engine.Animation;

/// <summary>The root motion of a clip: units along the axes that the figure has when the clip starts, and degrees to the right.</summary>
public sealed class RootCurves
{
    public Curve? X { get; init; }
    public Curve? Y { get; init; }
    public Curve? Z { get; init; }
    public Curve? Turn { get; init; }

    public RootStep Between(float from, float to)
    {
        float facing = Turn?.At(from) ?? 0;
        var way = PlaceAt(to) - PlaceAt(from);
        return new(Vector3.Transform(way, Geometry.Yaw(-facing)), (Turn?.At(to) ?? 0) - facing);
    }

    private Vector3 PlaceAt(float time) => new(X?.At(time) ?? 0, Y?.At(time) ?? 0, Z?.At(time) ?? 0);
}
