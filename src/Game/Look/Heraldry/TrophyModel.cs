/*
 * Turns a trophy look into one mesh and a material, working in the 100 x 100 units of the image.
 * Mesh feeds the parts from TrophyParts to Add, which sets the colour for the vertices to come and
 * picks a builder: Turn and Cut sweep a profile around the axis, Cast swells a flat outline to
 * both sides. They hand vertices to Put, which converts them to model space, and then faces to
 * Triangle, which reads those vertices back. Material paints the same engraving as the image into
 * a texture, which fits the coordinates that Put stores.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>
/// Builds a model from the same parts as the image: round parts are turned, flat ones get
/// a rounded edge. It stands on the origin, 60 centimetres high, and faces negative z.
/// </summary>
public sealed class TrophyModel
{
    /// <summary>The height of the model.</summary>
    public const float High = 1.8f;
    /// <summary>
    /// Foot is the lower edge of the plinth in the image, 91 + 13 / 2 = 97.5, and becomes height 0.
    /// One image unit is 1.8 / 97.5, about 0.018, so y = 0 ends up at 1.8.
    /// </summary>
    private const float Foot = 97.5f, Unit = High / Foot;

    /// <summary>
    /// Discs are built without their path, so this centre and the radius of 39 below have to match
    /// the circle in TrophyParts.
    /// </summary>
    private static readonly Vector3 s_disc = new(50, 42, 0);
    /// <summary>The profile of a disc, from front to back.</summary>
    private static readonly List<Vector2> s_lens =
    [
        new(0, -5), new(12, -4.8f), new(24, -4.2f), new(33, -3.4f), new(37.5f, -2.8f), new(39, -1.5f),
        new(39, 1.5f), new(37.5f, 2.8f), new(33, 3.4f), new(24, 4.2f), new(12, 4.8f), new(0, 5),
    ];

    private readonly List<SceneVertex> _corners = [];
    /// <summary>
    /// Indices have 16 bits, so all parts together have to stay within 65,536 vertices.
    /// </summary>
    private readonly List<ushort> _indices = [];
    /// <summary>The opacity stores the gloss instead: lacquer 0, glass 128, metal 255.</summary>
    private uint _color;

    private TrophyModel() { }

    public static Mesh Mesh(TrophyLook look)
    {
        var model = new TrophyModel();
        foreach (var part in TrophyParts.Of(look)) model.Add(part);
        return Engine.View.Mesh.Of([.. model._corners], [.. model._indices]);
    }

    public static Material Material(TrophyLook look, bool isShape = false)
    {
        var material = new Material("Trophy/metal") { Fragment = isShape ? "Trophy/shape" : "Trophy/metal", Shadow = "View/plain" };
        if (isShape) material.Values.Set("colour", new Vector3(0.12f, 0.14f, 0.33f));
        material.Values.Set("engraving", Texture.Paint(256, 256, canvas => canvas.Figure(new(0, 0, 256, 256), () => canvas.Engrave(look))));
        return material;
    }

    private void Add(TrophyPart part)
    {
        var color = part.Kind == TrophyPartKind.Plinth ? Palette.Night.Darker(0.3f) : part.Metal;
        int gloss = part.Kind switch { TrophyPartKind.Plinth => 0, TrophyPartKind.Gem => 128, _ => 255 };
        // Red is the lowest byte and gloss the highest: metal of #FFB22A gives 0xFF2AB2FF. Put
        // copies this into each vertex, so it has to be set before the part is built.
        _color = (uint)(color.Red | color.Green << 8 | color.Blue << 16 | gloss << 24);
        switch (part.Kind)
        {
            case TrophyPartKind.Plinth or TrophyPartKind.Turned: Turn(Profile(part)); break;
            case TrophyPartKind.Cut: Cut(Profile(part), 8, isTwisted: false); break;
            case TrophyPartKind.Gem: Cut(Profile(part), 8, isTwisted: true); break;
            // Rods are 4 or 5 wide, so an edge and a depth of 2.4 make them nearly round.
            case TrophyPartKind.Handle: Cast(part.Path, 2.4f, 2.4f); break;
            case TrophyPartKind.Wing: Cast(part.Path, 6, 3); break;
            case TrophyPartKind.Disc: Turn(s_lens, at => new(at.X, at.Z, at.Y)); break;
            case TrophyPartKind.Star: Cast(part.Path, 14, 8); break;
            case TrophyPartKind.Statue: Cast(part.Path, 3.5f, 5); break;
        }
    }

    // ---- Turned parts ----------------------------------------------------------------------------------------------

    private void Turn(List<Vector2> profile, Func<Vector3, Vector3>? lay = null)
    {
        const int Sides = 48;
        for (int i = 1; i < profile.Count; i++)
        {
            Vector2 from = profile[i - 1], to = profile[i];
            if (Vector2.DistanceSquared(from, to) < 0.01f) continue;
            var flat = Out(to - from);
            // Each segment has its own vertices, so a corner stays sharp where Bend doesn't blend:
            // at 90 degrees the dot product is 0, below 0.75. A neighbour without length has a NaN
            // normal, which fails that comparison too, and the segment keeps its own.
            var first = i > 1 ? Bend(flat, Out(from - profile[i - 2])) : flat;
            var last = i + 1 < profile.Count ? Bend(flat, Out(profile[i + 1] - to)) : flat;
            for (int side = 0; side <= Sides; side++)
            {
                // The new pair is corner and corner + 1, the pair of the side before corner - 2
                // and corner - 1. Side 0 has no pair before it, and side 48 repeats its place to
                // close the ring.
                int corner = _corners.Count;
                Corner(from, first, side / (float)Sides);
                Corner(to, last, side / (float)Sides);
                if (side == 0) continue;
                Triangle(corner - 2, corner - 1, corner);
                Triangle(corner, corner - 1, corner + 1);
            }
        }

        void Corner(Vector2 at, Vector2 normal, float turn)
        {
            var (place, facing) = (Round(at, turn), Round(normal, turn));
            // For a disc, this swaps y and z, so that its axis points to the front. The mirroring
            // doesn't turn faces inside out, as Triangle goes by the normals.
            if (lay != null) (place, facing) = (lay(place), lay(facing));
            Put(place + (lay == null ? new(50, 0, 0) : s_disc), facing);
        }
    }

    /// <summary>With flat faces, which are triangles if each ring is rotated against the one before.</summary>
    private void Cut(List<Vector2> profile, int sides, bool isTwisted)
    {
        for (int i = 1; i < profile.Count; i++)
        {
            // An offset of half a side turns a flat face to the front instead of an edge. If
            // twisted, odd rings get 1 and even ones 0.5, whether they come before or after, so
            // neighbouring bands meet at the same corners.
            float before = isTwisted && i % 2 == 0 ? 1 : 0.5f, after = isTwisted && i % 2 == 1 ? 1 : 0.5f;
            for (int side = 0; side < sides; side++)
            {
                Vector3 a = At(i - 1, side + before), b = At(i - 1, side + before + 1), c = At(i, side + after), d = At(i, side + after + 1);
                // The ring with the smaller offset has to come first: corners at 0.5, 1.5 and 1, 2
                // then split into two even triangles instead of skewed ones.
                if (after < before) (a, b, c, d) = (c, d, a, b);
                Face(a, b, c);
                Face(b, c, d);
            }
        }

        Vector3 At(int ring, float side) => Round(profile[ring], side / sides) + new Vector3(50, 0, 0);
    }

    private void Face(Vector3 a, Vector3 b, Vector3 c)
    {
        var normal = Vector3.Cross(b - a, c - a);
        // At a tip, the ring has radius 0 and two corners coincide. Such a triangle has no normal
        // to normalize.
        if (normal.LengthSquared() < 0.01f) return;
        var middle = (a + b + c) / 3;
        var inside = new Vector3(50, middle.Y, 0);
        normal = Vector3.Normalize(Vector3.Dot(normal, middle - inside) < 0 ? -normal : normal);
        foreach (var corner in (Vector3[])[a, b, c]) Put(corner, normal);
        Triangle(_corners.Count - 3, _corners.Count - 2, _corners.Count - 1);
    }

    private static Vector3 Round(Vector2 at, float turn) => new(at.X * MathF.Sin(turn * MathF.Tau), at.Y, at.X * MathF.Cos(turn * MathF.Tau));

    /// <summary>Away from the axis, for a line that runs down the outside.</summary>
    private static Vector2 Out(Vector2 along) => Vector2.Normalize(new(along.Y, -along.X));

    /// <summary>Lines are smoothed where they hardly bend.</summary>
    private static Vector2 Bend(Vector2 own, Vector2 next) => Vector2.Dot(own, next) > 0.75f ? Vector2.Normalize(own + next) : own;

    /// <summary>The right half of the outline, from top to bottom: distance from the axis, and distance from the top.</summary>
    private static List<Vector2> Profile(TrophyPart part)
    {
        var outline = Outline(part.Path);
        // Finds where the outline enters the right half, then follows it until it leaves; an
        // outline that never crosses the axis throws. "M43 66 H57 V71 H43 Z" gives (7, 66) and (7,
        // 71), and with the crossings the profile (0, 66), (7, 66), (7, 71), (0, 71).
        int start = Enumerable.Range(0, outline.Count).First(i => IsRight(i) && !IsRight(i - 1)), end = start;
        while (IsRight(end)) end++;
        var half = Enumerable.Range(start, end - start).Select(i => Point(i) - new Vector2(50, 0)).ToList();
        var (from, to) = (Axis(start), Axis(end));
        if (from.Y > to.Y)
        {
            half.Reverse();
            (from, to) = (to, from);
        }

        float top = half[0].Y, width = half[0].X, height = half[^1].Y - top;
        if (!part.IsOpen) return [from, .. half, to];
        // A low part is a rim with a hole through it: the cup's is 22 wide and 5 high, so the hole
        // has a radius of 0.87 * 22, about 19.
        if (height < width / 2) return [new(width * 0.87f, half[^1].Y), new(width * 0.87f, top), .. half, new(width * 0.87f, half[^1].Y)];
        // A high one is a vessel: the profile starts on the axis at 60 percent of the depth and
        // climbs to the rim before it runs down the outside. Going up, Out points towards the
        // axis, so the inside is lit correctly.
        return
        [
            new(0, top + height * 0.6f), new(width * 0.5f, top + height * 0.52f), new(width * 0.78f, top + height * 0.32f), new(width * 0.9f, top), .. half, to,
        ];

        Vector2 Point(int i) => outline[(i + outline.Count) % outline.Count];
        bool IsRight(int i) => Point(i).X > 50.01f;
        // Where the outline crosses the axis before a point.
        Vector2 Axis(int i) => new(0, Point(i - 1).Y + (Point(i).Y - Point(i - 1).Y) * (50 - Point(i - 1).X) / (Point(i).X - Point(i - 1).X));
    }

    private static List<Vector2> Outline(SKPath path)
    {
        const int Steps = 10;
        var outline = new List<Vector2>();
        Span<SKPoint> p = stackalloc SKPoint[4];
        using var parts = path.CreateIterator(forceClose: true);
        for (var verb = parts.Next(p); verb != SKPathVerb.Done; verb = parts.Next(p))
        {
            float weight = verb == SKPathVerb.Conic ? parts.ConicWeight() : 1;
            for (int i = 1; i <= Steps; i++)
            {
                float t = i / (float)Steps, s = 1 - t;
                var at = verb switch
                {
                    SKPathVerb.Line when i == Steps => p[1],
                    SKPathVerb.Quad or SKPathVerb.Conic => Mix(s * s, p[0], 2 * s * t * weight, p[1], t * t, p[2], 0, default),
                    SKPathVerb.Cubic => Mix(s * s * s, p[0], 3 * s * s * t, p[1], 3 * s * t * t, p[2], t * t * t, p[3]),
                    _ => default,
                };
                // Drops moves, closes and the unfinished steps of a line, which are all left at
                // default. The start of each curve is skipped as well, since the verb before ended
                // there.
                if (at != default) outline.Add(new(at.X, at.Y));
            }
        }
        return outline;

        static SKPoint Mix(float a, SKPoint p, float b, SKPoint q, float c, SKPoint r, float d, SKPoint s)
        {
            float sum = a + b + c + d;
            return new((a * p.X + b * q.X + c * r.X + d * s.X) / sum, (a * p.Y + b * q.Y + c * r.Y + d * s.Y) / sum);
        }
    }

    // ---- Cast parts ------------------------------------------------------------------------------------------------

    /// <summary>Swells from the outline to its full depth, on both sides.</summary>
    /// <param name="edge">The width of the rounded edge.</param>
    private void Cast(SKPath path, float edge, float depth)
    {
        const int Most = 64;
        var box = path.Bounds;
        box.Inflate(1, 1);
        // At most about 64 cells along the longer side, but none finer than an eighth of the edge:
        // for a star, 14 / 8 = 1.75.
        float cell = MathF.Max(MathF.Max(box.Width, box.Height) / Most, edge / 8);
        int columns = (int)(box.Width / cell) + 2, rows = (int)(box.Height / cell) + 2;
        float[,] inside = Depths(path, box, cell, columns, rows);

        int[,] front = new int[columns, rows];
        for (int x = 0; x < columns; x++)
        {
            for (int y = 0; y < rows; y++)
            {
                float d = inside[x, y];
                front[x, y] = -1;
                // Points slightly outside are kept, because they can still be pulled onto the
                // outline; the others stay -1.
                if (d < -0.75f * cell) continue;
                var inwards = new Vector2(At(x + 1, y) - At(x - 1, y), At(x, y + 1) - At(x, y - 1));
                inwards = inwards.LengthSquared() < 1e-6f ? Vector2.Zero : Vector2.Normalize(inwards);
                var at = new Vector2(box.Left + x * cell, box.Top + y * cell);
                if (d < 0.5f * cell) (at, d) = (at - inwards * d, 0);       // vertices near the outline are moved onto it

                // The edge is a quarter of an ellipse. On a wing, with edge 6 and depth 3, a point
                // 3 inside has slope 0.5 and rise 0.87, so it lies 2.6 deep; on the outline the
                // rise is 0 and both sides meet.
                float slope = 1 - MathF.Min(d / edge, 1), rise = MathF.Sqrt(1 - slope * slope);
                var normal = Vector3.Normalize(new(-inwards * slope / edge, -rise / depth));
                front[x, y] = _corners.Count;
                Put(new(at, -rise * depth), normal);
                Put(new(at, rise * depth), normal with { Z = -normal.Z });
            }
        }
        for (int x = 1; x < columns; x++)
        {
            for (int y = 1; y < rows; y++)
            {
                // Leaving out missing corners keeps the order around the square, so three still
                // make a triangle. The back vertex directly follows its front one, hence + side.
                int[] square = [.. new[] { front[x - 1, y - 1], front[x, y - 1], front[x, y], front[x - 1, y] }.Where(corner => corner >= 0)];
                for (int side = 0; side < 2; side++)
                {
                    if (square.Length >= 3) Triangle(square[0] + side, square[1] + side, square[2] + side);
                    if (square.Length == 4) Triangle(square[0] + side, square[2] + side, square[3] + side);
                }
            }
        }

        float At(int x, int y) => inside[Math.Clamp(x, 0, columns - 1), Math.Clamp(y, 0, rows - 1)];
    }

    /// <summary>How far inside the outline each corner of a grid is; negative outside.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static float[,] Depths(SKPath path, SKRect box, float cell, int columns, int rows)
    {
        var edge = new List<Vector2>();
        using (var measure = new SKPathMeasure(path))
        {
            do
            {
                // Samples lie about half a cell apart, at least 8 on each contour, holes included.
                // Every grid point is compared with all of them, so a finer cell quickly gets
                // expensive.
                int count = Math.Max(8, (int)(measure.Length / (cell * 0.5f)));
                for (int i = 0; i < count; i++) edge.Add(measure.GetPosition(measure.Length * i / count) is var point ? new(point.X, point.Y) : default);
            }
            while (measure.NextContour());
        }
        float[,] depths = new float[columns, rows];
        for (int x = 0; x < columns; x++)
        {
            for (int y = 0; y < rows; y++)
            {
                var at = new Vector2(box.Left + x * cell, box.Top + y * cell);
                float nearest = float.MaxValue;
                foreach (var point in edge) nearest = MathF.Min(nearest, Vector2.DistanceSquared(point, at));
                depths[x, y] = MathF.Sqrt(nearest) * (path.Contains(at.X, at.Y) ? 1 : -1);
            }
        }
        return depths;
    }

    // ---- Shared ----------------------------------------------------------------------------------------------------

    /// <param name="at">The position in the image, and how far behind it.</param>
    private void Put(Vector3 at, Vector3 normal) =>
        _corners.Add(new(new((at.X - 50) * Unit, (Foot - at.Y) * Unit, at.Z * Unit), normal with { Y = -normal.Y }, _color, new(at.X / 100, at.Y / 100)));

    /// <summary>Orders the vertices so that the triangle is visible from the side they face.</summary>
    private void Triangle(int a, int b, int c)
    {
        // Needs all three vertices in the list already. Callers can pass them in either direction:
        // the stored order is the one whose cross product points against the normals.
        var across = Vector3.Cross(_corners[b].Position - _corners[a].Position, _corners[c].Position - _corners[a].Position);
        if (Vector3.Dot(across, _corners[a].Normal + _corners[b].Normal + _corners[c].Normal) > 0) (b, c) = (c, b);
        _indices.AddRange([(ushort)a, (ushort)b, (ushort)c]);
    }
}
