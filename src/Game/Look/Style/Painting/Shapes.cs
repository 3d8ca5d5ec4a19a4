/*
 * Builds the paths that the painters fill, stroke and clip with. Slab and Star only work out
 * corners and leave the rounding to Polygon. Paths from Svg are shared through the cache, while
 * the other methods return a new one that the caller disposes.
 */
using System.Collections.Concurrent;
using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>Closed shapes.</summary>
public static class Shapes
{
    /// <summary>
    /// Entries are never removed, so this suits fixed texts, not ones built from changing numbers.
    /// </summary>
    private static readonly ConcurrentDictionary<string, SKPath> s_parsed = new();

    /// <summary>A path in SVG syntax, parsed once. Never dispose it.</summary>
    public static SKPath Svg(string data) =>
        s_parsed.GetOrAdd(data, static d => SKPath.ParseSvgPathData(d) ?? throw new FormatException($"\"{d}\" isn't a path."));

    public static SKPath Polygon(float radius, params ReadOnlySpan<SKPoint> points)
    {
        using var builder = new SKPathBuilder();
        int count = points.Length;
        // Starts halfway along the edge between the last and first points, so that the first
        // corner is rounded like the rest. An empty list throws here.
        builder.MoveTo((points[count - 1].X + points[0].X) / 2, (points[count - 1].Y + points[0].Y) / 2);
        for (int i = 0; i < count; i++) builder.ArcTo(points[i], points[(i + 1) % count], radius);
        builder.Close();
        return builder.Detach();
    }

    /// <summary>A bar with slanted ends: the shape of scoreboards, ribbons and dashes.</summary>
    public static SKPath Slab(SKRect r, float slant = 0.18f, float radius = 6)
    {
        // A height of 50 and a slant of 0.18 move the top left and bottom right corners inwards by
        // 9.
        float lean = r.Height * slant;
        return Polygon(radius, new(r.Left + lean, r.Top), new(r.Right, r.Top), new(r.Right - lean, r.Bottom), new(r.Left, r.Bottom));
    }

    public static SKPath Star(float x, float y, float radius, float inner = 0.52f, float rounding = 0.12f, int points = 5)
    {
        Span<SKPoint> corners = stackalloc SKPoint[points * 2];
        for (int i = 0; i < corners.Length; i++)
        {
            // Starts straight up and alternates between tips and notches, 36 degrees apart for
            // five points.
            float angle = i * MathF.PI / points - MathF.PI / 2, reach = i % 2 == 0 ? radius : radius * inner;
            corners[i] = new(x + MathF.Cos(angle) * reach, y + MathF.Sin(angle) * reach);
        }
        return Polygon(radius * rounding, corners);
    }

    public static SKPath Round(SKRect r, float radius)
    {
        using var builder = new SKPathBuilder();
        builder.AddRoundRect(r, radius, radius);
        return builder.Detach();
    }

    public static SKPath Circle(float x, float y, float radius)
    {
        using var builder = new SKPathBuilder();
        builder.AddCircle(x, y, radius);
        return builder.Detach();
    }
}
