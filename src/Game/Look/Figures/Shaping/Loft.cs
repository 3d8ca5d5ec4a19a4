using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>Covers a solid with rows of points: few triangles, even rows along every limb, and straight hems where a garment ends.</summary>
internal sealed class Loft(Func<Vector3, float> solid, float detail)
{
    private readonly List<Ring> _rings = [];

    public required int Columns { get; init; }

    /// <summary>The solid that provides the normals, for pieces that merge smoothly; by default the solid itself.</summary>
    public Func<Vector3, float>? Shading { get; init; }

    /// <summary>0 to 1: how much closer together the columns are at the front than at the back.</summary>
    public float Gather { get; init; }

    /// <summary>Ends in a point.</summary>
    public bool Closed { get; init; }

    /// <summary>How far the last row dips into the piece it joins, in metres, so that no edge is visible.</summary>
    public float Sunk { get; init; }

    /// <summary>Adds rows from the last ring up to this one.</summary>
    public Loft To(Ring ring, int rows = 1)
    {
        if (_rings.Count == 0) { _rings.Add(ring); return this; }
        var from = _rings[^1];
        int count = Math.Max(1, (int)MathF.Round(rows * detail));
        for (int i = 1; i <= count; i++) _rings.Add(Ring.Between(from, ring, (float)i / count));
        return this;
    }

    public Patch Build()
    {
        int columns = Math.Max(5, (int)MathF.Round(Columns * detail));
        var patch = new Patch();
        foreach (var ring in _rings)
        {
            float sunk = ring == _rings[^1] ? Sunk : 0;
            for (int i = 0; i < columns; i++)
            {
                float turn = (float)i / columns * MathF.Tau;
                var direction = ring.Direction(turn - Gather * MathF.Sin(turn));
                Set(patch, ring.Centre + direction * (Solid.Exit(solid, ring.Centre, direction, ring.Limit) - sunk));
            }
        }
        for (int row = 1; row < _rings.Count; row++) JoinRows(patch, (row - 1) * columns, row * columns, columns);

        if (Closed)
        {
            var last = _rings[^1];
            var along = Vector3.Normalize(_rings[^1].Centre - _rings[^2].Centre + Vector3.Cross(last.Ahead, last.Side) * last.Lift * 0.01f);
            int tip = Set(patch, last.Centre + along * Solid.Exit(solid, last.Centre, along, last.Limit));
            for (int i = 0; i < columns; i++) patch.Join((_rings.Count - 1) * columns + i, (_rings.Count - 1) * columns + (i + 1) % columns, tip);
        }
        return patch;
    }

    private int Set(Patch patch, Vector3 point) => patch.Add(point, Solid.Normal(Shading ?? solid, point, 0.004f));

    /// <summary>Closes the gap between two rows of points.</summary>
    public static void JoinRows(Patch patch, int lower, int upper, int columns)
    {
        for (int i = 0; i < columns; i++)
        {
            int next = (i + 1) % columns;
            patch.Join(lower + i, lower + next, upper + next, upper + i);
        }
    }
}
