using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>
/// One row of a loft: rays leave its centre in all directions, from "ahead" towards "side", and rise out of that plane by "lift". They end
/// at the surface of the solid, or at the limit.
/// </summary>
internal readonly record struct Ring(Vector3 Centre, Vector3 Ahead, Vector3 Side, float Lift = 0, float Limit = 0.4f)
{
    public static Ring Flat(Vector3 centre, float lift = 0, float limit = 0.4f) => new(centre, Vector3.UnitZ, Vector3.UnitX, lift, limit);

    public Vector3 Direction(float angle) =>
        Vector3.Normalize(Ahead * MathF.Cos(angle) + Side * MathF.Sin(angle) + Vector3.Cross(Ahead, Side) * Lift);

    public static Ring Between(Ring a, Ring b, float share) => new(
        Vector3.Lerp(a.Centre, b.Centre, share),
        Vector3.Normalize(Vector3.Lerp(a.Ahead, b.Ahead, share)),
        Vector3.Normalize(Vector3.Lerp(a.Side, b.Side, share)),
        a.Lift + (b.Lift - a.Lift) * share,
        a.Limit + (b.Limit - a.Limit) * share);
}
