/*
 * Gathers simple shapes into one vertex list and one index list, from which meshes are made. Quad,
 * Tube and Blob compute corners and normals and pass them to Add and Triangles; Sheet and Box are
 * composed of Quads. Corners start out fully sunlit, so Light has to run after the last shape and
 * before ToMesh or ToParts. Indices are 16 bits wide, which limits how much one instance can hold.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Collects the static parts of a stadium into one mesh. Corners are counter-clockwise as seen from outside.</summary>
public sealed class Masonry
{
    private const float UpperHalf = 32;

    private readonly List<StadiumVertex> _vertices = [];
    private readonly List<ushort> _indices = [];

    /// <summary>
    /// The third number is the byte offset of a field in StadiumVertex: Position 0, Normal 12,
    /// Color 24, Place 28, and from 36 the four bytes of Surface, Sunlit and Spare. Change both
    /// together, or the fields are read from the wrong bytes.
    /// </summary>
    private static readonly VertexPart[] s_layout =
    [
        new(0, 3, NumberFormat.Float, 0), new(1, 3, NumberFormat.Float, 12), new(2, 4, NumberFormat.ByteShare, 24),
        new(3, 2, NumberFormat.Float, 28), new(4, 4, NumberFormat.Byte, 36),
    ];

    public Mesh ToMesh() => Mesh.Of(CollectionsMarshal.AsSpan(_vertices), CollectionsMarshal.AsSpan(_indices), s_layout);

    /// <summary>Divides the mesh into parts by location, so that those out of sight don't have to be drawn.</summary>
    public IEnumerable<StadiumPart> ToParts(float size)
    {
        // A triangle goes as a whole to the cell of its middle, so none is cut and the boxes of
        // neighbouring parts can overlap. Cells run from -2 to 1 on both axes, with two height
        // levels, which makes at most 32 parts. With size 50, a middle at X = -130 gives
        // floor(-2.6) = -3, clamped to -2.
        var triangles = Enumerable.Range(0, _indices.Count / 3).GroupBy(i =>
        {
            var middle = (At(i, 0) + At(i, 1) + At(i, 2)) / 3;
            return (Cell(middle.X), middle.Y > UpperHalf, Cell(middle.Z));
        });
        foreach (var part in triangles)
        {
            // Maps corner numbers of the whole mesh to numbers within this part. A corner shared
            // inside the part is stored once; one used by several parts is copied into each.
            var places = new Dictionary<ushort, ushort>();
            var vertices = new List<StadiumVertex>();
            var indices = new List<ushort>();
            foreach (int triangle in part)
            {
                for (int corner = 0; corner < 3; corner++)
                {
                    ushort old = _indices[triangle * 3 + corner];
                    if (!places.TryGetValue(old, out ushort place))
                    {
                        places[old] = place = (ushort)vertices.Count;
                        vertices.Add(_vertices[old]);
                    }
                    indices.Add(place);
                }
            }
            var min = vertices.Select(v => v.Position).Aggregate(Vector3.Min);
            var max = vertices.Select(v => v.Position).Aggregate(Vector3.Max);
            yield return new(Mesh.Of(CollectionsMarshal.AsSpan(vertices), CollectionsMarshal.AsSpan(indices), s_layout), min, max);
        }

        // The outermost parts include everything beyond them.
        int Cell(float place) => Math.Clamp((int)MathF.Floor(place / size), -2, 1);
        Vector3 At(int triangle, int corner) => _vertices[_indices[triangle * 3 + corner]].Position;
    }

    /// <summary>Determines which corners are reached by the sun.</summary>
    public void Light(Func<StadiumVertex, bool> reaches)
    {
        // A list's indexer returns a copy of a struct, so the flags are set in an array and
        // written back. The order stays the same, which keeps the indices valid. The callback runs
        // on several threads at once and must not change shared state.
        var vertices = _vertices.ToArray();
        Parallel.For(0, vertices.Length, i => vertices[i].Sunlit = reaches(vertices[i]) ? byte.MaxValue : (byte)0);
        CollectionsMarshal.SetCount(_vertices, 0);
        _vertices.AddRange(vertices);
    }

    /// <summary>A flat piece, starting at its lower left corner.</summary>
    /// <param name="from">Pattern coordinates of the lower left corner.</param>
    /// <param name="to">Pattern coordinates of the upper right corner.</param>
    public void Quad(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Finish finish, Vector2 from = default, Vector2 to = default, Vector3? normal = null)
    {
        // This order of factors makes the normal point outwards: a = (0,0,0), b = (1,0,0), c =
        // (1,1,0) gives (0,0,-1), the outer side of a box's low Z face.
        var across = Vector3.Cross(c - a, b - a);
        // If a, b and c lie on one line, for example because a and b coincide, the other triangle
        // supplies the direction. Normalizing a zero vector would give NaN.
        if (across.LengthSquared() < 1e-8f) across = Vector3.Cross(d - a, c - a);
        var n = normal ?? Vector3.Normalize(across);
        int first = _vertices.Count;
        Add(a, n, finish, from);
        Add(b, n, finish, new(to.X, from.Y));
        Add(c, n, finish, to);
        Add(d, n, finish, new(from.X, to.Y));
        Triangles(first, [0, 1, 2, 0, 2, 3]);
    }

    /// <summary>A piece that is visible from both sides.</summary>
    public void Sheet(Vector3 a, Vector3 b, Vector3 c, Vector3 d, Finish finish, Vector2 from = default, Vector2 to = default)
    {
        Quad(a, b, c, d, finish, from, to);
        // Swapping left and right turns the face around. The pattern coordinates are swapped too,
        // so that each corner keeps its own. The back needs separate vertices because its normals
        // are opposite.
        Quad(b, a, d, c, finish, new(to.X, from.Y), new(from.X, to.Y));
    }

    /// <summary>A box without a bottom.</summary>
    public void Box(Vector3 min, Vector3 max, Finish finish)
    {
        // The bits of i choose the maximum for X (1), Y (2) and Z (4), so P(5) is (max.X, min.Y,
        // max.Z). Each component of min must be below that of max, or faces turn inwards.
        Vector3 P(int i) => new((i & 1) > 0 ? max.X : min.X, (i & 2) > 0 ? max.Y : min.Y, (i & 4) > 0 ? max.Z : min.Z);
        var size = max - min;
        Quad(P(0), P(1), P(3), P(2), finish, default, new(size.X, size.Y));
        Quad(P(1), P(5), P(7), P(3), finish, default, new(size.Z, size.Y));
        Quad(P(5), P(4), P(6), P(7), finish, default, new(size.X, size.Y));
        Quad(P(4), P(0), P(2), P(6), finish, default, new(size.Z, size.Y));
        Quad(P(2), P(3), P(7), P(6), finish, default, new(size.X, size.Z));
    }

    public void Tube(Vector3 from, Vector3 to, float radius, Finish finish, int sides = 8)
    {
        var (u, v) = Geometry.Across(Vector3.Normalize(to - from));
        int first = _vertices.Count;
        // The last pair repeats the position of the first with another pattern coordinate, so the
        // pattern doesn't run backwards across the seam. Eight sides take 18 vertices. The ends
        // stay open, and from and to must differ, as their direction is normalized.
        for (int i = 0; i <= sides; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
            var n = u * cos + v * sin;
            Add(from + n * radius, n, finish, new(i, 0));
            Add(to + n * radius, n, finish, new(i, 1));
        }
        for (int i = 0; i < sides; i++) Triangles(first + i * 2, [0, 1, 3, 0, 3, 2]);
    }

    /// <summary>A round object, such as the crown of a tree.</summary>
    public void Blob(Vector3 centre, Vector3 size, Finish finish, int rings = 4)
    {
        int first = _vertices.Count, columns = rings * 2;
        for (int y = 0; y <= rings; y++)
        {
            for (int x = 0; x <= columns; x++)
            {
                var (sinV, cosV) = MathF.SinCos(y * MathF.PI / rings);
                var (sinU, cosU) = MathF.SinCos(x * MathF.Tau / columns);
                var n = new Vector3(sinV * cosU, cosV, sinV * sinU);
                // Dividing by size gives the true normal of a stretched sphere, so no component of
                // size may be 0. The factor on Open darkens the underside: 1 at the top, 0.775 at
                // the middle, 0.55 at the bottom.
                Add(centre + n * size, Vector3.Normalize(n / size), finish with { Open = finish.Open * (0.55f + 0.45f * (n.Y * 0.5f + 0.5f)) }, new(x, y));
            }
        }
        for (int y = 0; y < rings; y++)
        {
            for (int x = 0; x < columns; x++) Triangles(first + y * (columns + 1) + x, [0, columns + 1, columns + 2, 0, columns + 2, 1]);
        }
    }

    /// <summary>
    /// Red takes the lowest byte of Color and Open the highest; an Open of 0.5 is stored as 127.
    /// </summary>
    private void Add(Vector3 position, Vector3 normal, Finish finish, Vector2 place) => _vertices.Add(new()
    {
        Position = position,
        Normal = normal,
        Color = (uint)(finish.Color.Red | finish.Color.Green << 8 | finish.Color.Blue << 16 | (byte)(Math.Clamp(finish.Open, 0, 1) * 255) << 24),
        Place = place,
        Surface = finish.Surface,
        Sunlit = 255,
    });

    private void Triangles(int first, ReadOnlySpan<int> corners)
    {
        // Beyond index 65,535 this throws an OverflowException; an unchecked cast would wrap
        // around and connect unrelated corners.
        foreach (int corner in corners) _indices.Add(checked((ushort)(first + corner)));
    }
}
