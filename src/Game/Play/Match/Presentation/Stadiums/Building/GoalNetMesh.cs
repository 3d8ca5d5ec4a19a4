/*
 * Builds a goal net once, in the constructor, from four curved grids: back, top and two sides. For
 * each grid, Cloth steps the shares u and v from 0 to 1, asks a shape function for the point and
 * its slack, and appends the result to two shared lists. Vertices and Indices are views of those
 * lists, which stay unchanged after construction.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantrel.Kickvale;

/// <summary>The net of a goal whose line is at x = 0, hung from two poles behind it.</summary>
internal sealed class GoalNetMesh
{
    private const float HalfWidth = PitchSize.GoalWidth / 2 + PitchSize.PostRadius,
        Height = PitchSize.GoalHeight + PitchSize.PostRadius, Depth = PitchSize.GoalDepth;
    private const float MeshesPerUnit = 2.4f, Sag = 0.35f;

    private readonly List<NetVertex> _vertices = [];
    private readonly List<ushort> _indices = [];

    /// <param name="side">-1 for the left goal, 1 for the right one.</param>
    public GoalNetMesh(int side)
    {
        Vector3 P(float back, float y, float z) => new(side * back, y, z);
        // The cube root keeps slack high over most of the back and drops it steeply at the edges.
        // Rounding makes Bow(1) slightly negative, which Cbrt accepts where MathF.Pow would give
        // NaN.
        Cloth(18, 7, (u, v) => (P(Depth + Sag * Bow(u) * Bow(v), v * Height, (u * 2 - 1) * HalfWidth), MathF.Cbrt(Bow(u) * Bow(v))), 2 * HalfWidth, Height);
        Cloth(14, 3, (u, v) => (P(v * Depth, Height - Sag * Bow(u) * Bow(v), (u * 2 - 1) * HalfWidth), 0.35f * Bow(u) * v), 2 * HalfWidth, Depth);
        foreach (int end in (int[])[-1, 1])
        {
            Cloth(3, 4, (u, v) => (P(u * Depth, v * Height, end * (HalfWidth + Sag * 0.6f * Bow(u) * Bow(v))), 0.3f * u * Bow(v)), Depth, Height);
        }
    }

    public ReadOnlySpan<NetVertex> Vertices => CollectionsMarshal.AsSpan(_vertices);
    public ReadOnlySpan<ushort> Indices => CollectionsMarshal.AsSpan(_indices);

    /// <summary>0 at both ends, 1 in the middle.</summary>
    private static float Bow(float share) => MathF.Sin(share * MathF.PI);

    private void Cloth(int columns, int rows, Func<float, float, (Vector3 Point, float Slack)> shape, float width, float height)
    {
        int first = _vertices.Count;
        for (int row = 0; row <= rows; row++)
        {
            for (int column = 0; column <= columns; column++)
            {
                float u = column / (float)columns, v = row / (float)rows;
                var (point, slack) = shape(u, v);
                // Pattern coordinates follow the cloth's size and not its grid, so meshes stay
                // equally large on pieces with different column counts.
                _vertices.Add(new(point, new Vector2(u * width, v * height) * MeshesPerUnit, slack));
            }
        }
        for (int row = 0; row < rows; row++)
        {
            for (int column = 0; column < columns; column++)
            {
                // Each row holds columns + 1 vertices. With 18 columns and first = 0, row 1,
                // column 2 gives a = 21 and above = 40.
                int a = first + row * (columns + 1) + column, above = a + columns + 1;
                foreach (int corner in (ReadOnlySpan<int>)[a, a + 1, above + 1, a, above + 1, above]) _indices.Add((ushort)corner);
            }
        }
    }
}
