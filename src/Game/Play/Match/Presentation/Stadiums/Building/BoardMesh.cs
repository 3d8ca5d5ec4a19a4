using System.Numerics;
using System.Runtime.InteropServices;

namespace Vantrel.Kickvale;

/// <summary>A row of advertising boards that share one texture.</summary>
public sealed class BoardMesh
{
    /// <summary>The length of boards that shows the full width of the texture.</summary>
    public const float PictureWidth = 99, Height = 2.9f;
    private const float Inset = 0.02f;

    private readonly List<BoardVertex> _vertices = [];
    private readonly List<ushort> _indices = [];

    public ReadOnlySpan<BoardVertex> Vertices => CollectionsMarshal.AsSpan(_vertices);
    public ReadOnlySpan<ushort> Indices => CollectionsMarshal.AsSpan(_indices);

    /// <summary>Boards along a stand's whole line, such as the ribbon in front of an upper tier.</summary>
    public BoardMesh Along(StandLine line, Vector2 low, Vector2 high)
    {
        var lower = line.At(low.X);
        var upper = line.At(high.X);
        // The texture is repeated a whole number of times, so that the ends of a closed ribbon match.
        float whole = lower[^1].Walk, repeats = MathF.Max(1, MathF.Round(whole / PictureWidth));
        for (int i = 1; i < lower.Length; i++)
        {
            float from = lower[i - 1].Walk / whole * repeats, to = lower[i].Walk / whole * repeats;
            Add(lower[i - 1].Point with { Y = low.Y }, lower[i].Point with { Y = low.Y }, upper[i].Point with { Y = high.Y },
                upper[i - 1].Point with { Y = high.Y }, from, to);
        }
        return this;
    }

    /// <summary>Boards on the ground, from left to right as seen from the pitch, leaning back slightly, with their backs and supports.</summary>
    public BoardMesh Stand(Masonry masonry, Vector2 from, Vector2 to, float walk = 0)
    {
        var along = Vector2.Normalize(to - from);
        Vector3 away = new(-along.Y, 0, along.X), a = new(from.X, 0.12f, from.Y), b = new(to.X, 0.12f, to.Y),
            up = new Vector3(0, Height, 0) + away * 0.35f, deep = away * 0.7f;
        Add(a, b, b + up, a + up, walk / PictureWidth, (walk + Vector2.Distance(from, to)) / PictureWidth);
        var grey = new Finish(0x3A4150);
        masonry.Quad(a + up, b + up, b + up + deep, a + up + deep, new Finish(0x4A505C));
        masonry.Quad(b + deep, a + deep, a + up + deep, b + up + deep, grey);
        masonry.Quad(b, b + deep, b + up + deep, b + up, grey);
        masonry.Quad(a + deep, a, a + up, a + up + deep, grey);
        return this;
    }

    private void Add(Vector3 a, Vector3 b, Vector3 c, Vector3 d, float from, float to)
    {
        int first = _vertices.Count;
        _vertices.Add(new(a, new(from, Inset)));
        _vertices.Add(new(b, new(to, Inset)));
        _vertices.Add(new(c, new(to, 1 - Inset)));
        _vertices.Add(new(d, new(from, 1 - Inset)));
        foreach (int corner in (ReadOnlySpan<int>)[0, 1, 2, 0, 2, 3]) _indices.Add((ushort)(first + corner));
    }
}
