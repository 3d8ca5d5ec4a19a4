/*
 * Answers whether a point can see the sun past a stadium's large parts. The Add methods store
 * these as triangles, and Reaches tests a ray against them until one is hit. Reaches only reads,
 * so several threads can call it once everything has been added.
 */
using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>The large parts of a stadium that cast shadows on others: roofs, upper tiers, walls.</summary>
public sealed class SunBlocks
{
    private const float NotItself = 0.6f;
    private readonly List<(Vector3 Corner, Vector3 U, Vector3 V)> _triangles = [];

    public void Add(Vector3 a, Vector3 b, Vector3 c, Vector3 d)
    {
        // Stored as a corner and two edges, the form that the ray test needs.
        _triangles.Add((a, b - a, c - a));
        _triangles.Add((a, c - a, d - a));
    }

    /// <summary>Adds one face of a cross-section along a whole stand.</summary>
    public void Add(StandLine line, Vector2 from, Vector2 to)
    {
        var low = line.At(from.X);
        var high = line.At(to.X);
        for (int i = 1; i < low.Length; i++)
        {
            Add(low[i - 1].Point with { Y = from.Y }, low[i].Point with { Y = from.Y }, high[i].Point with { Y = to.Y }, high[i - 1].Point with { Y = to.Y });
        }
    }

    public bool Reaches(Vector3 point, Vector3 towardsSun)
    {
        foreach (var (corner, u, v) in _triangles)
        {
            var p = Vector3.Cross(towardsSun, v);
            float size = Vector3.Dot(u, p);
            // The ray runs parallel to the triangle, and dividing by size would be meaningless.
            if (MathF.Abs(size) < 1e-6f) continue;
            var to = point - corner;
            float x = Vector3.Dot(to, p) / size;
            if (x is < 0 or > 1) continue;
            var q = Vector3.Cross(to, u);
            float y = Vector3.Dot(towardsSun, q) / size;
            // x and y are shares along the two edges. The last term is the distance along the ray,
            // in lengths of towardsSun; hits up to 0.6 are ignored so that a surface doesn't shade
            // itself.
            if (y >= 0 && x + y <= 1 && Vector3.Dot(v, q) / size > NotItself) return false;
        }
        return true;
    }
}
