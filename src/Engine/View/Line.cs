/*
 * Keeps its points in a list and hands them to the shader through a small data picture instead of
 * through vertices. The strip mesh, built once and shared by every line, holds only a point's
 * index and a side, -1 or 1. Setters and SetPoints merely mark the data stale; BeforeDrawing
 * rewrites it when the line is next rendered.
 */
using System.Diagnostics.CodeAnalysis;
using System.Numerics;

namespace Vantrel.Engine.View;

/// <summary>A line through points in the world that faces the camera or lies on the ground.</summary>
public sealed class Line : MeshRenderer
{
    public const int MostPoints = 64;

    private static readonly Lazy<Mesh> s_strip = new(MakeStrip);
    private readonly Picture _data = Picture.Data(2, MostPoints);
    private readonly List<Vector3> _points = [];
    private bool _isStale = true;

    [SetsRequiredMembers]
    public Line(bool liesFlat = false)
    {
        Mesh = s_strip.Value;
        Material = new("View/line") { Blend = Blend.Transparent, TwoSided = true };
        Material.Values.Set("points", _data);
        Material.Values.Set("liesFlat", liesFlat ? 1f : 0);
    }

    public float StartWidth { get; set { field = value; _isStale = true; } } = 0.2f;
    public float EndWidth { get; set { field = value; _isStale = true; } } = 0.2f;
    /// <summary>From the first to the last point.</summary>
    public Gradient Color { get; set { field = value; _isStale = true; } } = Gradient.White;

    public IReadOnlyList<Vector3> Points => _points;

    public void SetPoints(params ReadOnlySpan<Vector3> points)
    {
        if (points.Length > MostPoints) throw new ArgumentException($"A line has at most {MostPoints} points.");
        _points.Clear();
        _points.AddRange(points);
        _isStale = true;
    }

    protected override void BeforeDrawing(Camera camera)
    {
        // One point has no direction to draw in, and the share below would divide by zero.
        Instances = _points.Count < 2 ? 0 : 1;
        if (!_isStale || Instances == 0) return;
        _isStale = false;
        var numbers = _data.Numbers;
        for (int i = 0; i < MostPoints; i++)
        {
            // The unused part of the strip is collapsed at the end of the line.
            float share = Math.Min(1, i / (_points.Count - 1f));
            // Two entries per point: place with width, then colour. With 3 points, the shares are
            // 0, 0.5, 1, and 1 for the rest.
            numbers[i * 2] = new(_points[Math.Min(i, _points.Count - 1)], Geometry.Lerp(StartWidth, EndWidth, share));
            numbers[i * 2 + 1] = Color.At(share);
        }
        Values.Set("last", _points.Count - 1);
        _data.Changed();
    }

    private static Mesh MakeStrip()
    {
        var corners = new Vector2[MostPoints * 2];
        var indices = new List<ushort>();
        for (int i = 0; i < MostPoints; i++)
        {
            (corners[i * 2], corners[i * 2 + 1]) = (new(i, -1), new(i, 1));
            if (i == MostPoints - 1) break;
            // Corners 0 and 1 belong to this point, 2 and 3 to the next, so the last point starts
            // no quad: 64 points make 63 quads.
            foreach (int corner in (ReadOnlySpan<int>)[0, 1, 3, 0, 3, 2]) indices.Add((ushort)(i * 2 + corner));
        }
        return Mesh.Of<Vector2>(corners, [.. indices], new VertexPart(0, 2, NumberFormat.Float, 0));
    }
}
