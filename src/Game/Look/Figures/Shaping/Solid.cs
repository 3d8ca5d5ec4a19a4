using System.Numerics;
using System.Runtime.CompilerServices;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The distance of a point from simple solids (negative inside), and ways to merge solids.</summary>
internal static class Solid
{
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Ball(Vector3 p, Vector3 centre, float radius) => Vector3.Distance(p, centre) - radius;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Ellipsoid(Vector3 p, Vector3 centre, Vector3 radii)
    {
        var q = (p - centre) / radii;
        float near = q.Length(), steep = (q / radii).Length();
        return steep < 1e-5f ? -MathF.Min(radii.X, MathF.Min(radii.Y, radii.Z)) : near * (near - 1) / steep;
    }

    /// <summary>Round and straight, with a different radius at each end.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Limb(Vector3 p, Vector3 from, Vector3 to, float fromRadius, float toRadius)
    {
        var way = to - from;
        float share = Geometry.ShareAlong(p - from, way);
        return Vector3.Distance(p, from + way * share) - (fromRadius + (toRadius - fromRadius) * share);
    }

    /// <summary>The union of two solids, with a soft seam of about this width.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Join(float a, float b, float seam)
    {
        float overlap = MathF.Max(seam - MathF.Abs(a - b), 0) / seam;
        return MathF.Min(a, b) - overlap * overlap * seam * 0.25f;
    }

    /// <summary>The intersection of two solids, with a rounded edge.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Cut(float a, float b, float edge) => -Join(-a, -b, edge);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static Vector3 Normal(Func<Vector3, float> solid, Vector3 p, float reach)
    {
        var slope = new Vector3(
            solid(p + new Vector3(reach, 0, 0)) - solid(p - new Vector3(reach, 0, 0)),
            solid(p + new Vector3(0, reach, 0)) - solid(p - new Vector3(0, reach, 0)),
            solid(p + new Vector3(0, 0, reach)) - solid(p - new Vector3(0, 0, reach)));
        float length = slope.Length();
        return length > 1e-9f ? slope / length : Vector3.UnitY;
    }

    /// <summary>How far a ray from inside the solid travels until it leaves it.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float Exit(Func<Vector3, float> solid, Vector3 from, Vector3 direction, float furthest)
    {
        float inside = 0, at = 0, distance = solid(from);
        for (int step = 0; step < 40 && distance < 0; step++)
        {
            inside = at;
            at += MathF.Max(-distance, 0.0008f);
            if (at >= furthest) return furthest;
            distance = solid(from + direction * at);
        }
        for (int step = 0; step < 7; step++)
        {
            float middle = (inside + at) / 2;
            if (solid(from + direction * middle) < 0) inside = middle;
            else at = middle;
        }
        return (inside + at) / 2;
    }

    /// <summary>0 before the range, 1 after it, with a smooth transition.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float Ramp(float from, float to, float x)
    {
        float t = Math.Clamp((x - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }
}
