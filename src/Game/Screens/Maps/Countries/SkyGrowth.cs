/*
 * Draws what floats among the stars: islands, pitches, small islets and planets, as extension
 * methods on the canvas. Island and FloatingPitch both put their surface over the private Rock,
 * which builds the hanging underside, and Islet is an Island of fixed size with a house or trees
 * on it. Island, FloatingPitch and Planet take map coordinates and test for visibility, while
 * Islet draws around the origin and leaves the placing to the caller. The number kind selects
 * variants by remainders and a sine, so the same kind gives the same shape each time. Each method
 * restores the canvas state it saved.
 */
using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>Scenery floating among the stars.</summary>
public static class SkyGrowth
{
    /// <summary>A floating rock with grass on top. The given point is the middle of its top.</summary>
    public static void Island(this SKCanvas canvas, float x, float y, float wide, float high, int kind)
    {
        // The box reaches 5.5 times high below the point, because the tips of the rock hang down
        // to about 2.9 times high.
        if (canvas.QuickReject(Area.Around(x, y + high, wide * 2.4f, high * 9))) return;
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Glow(0, high * 1.1f, wide * 1.25f, new SKColor(0xFF9C6CFF).Alpha(0.42f));
        Rock(canvas, wide, high, kind);
        // The dark oval lies 9 lower than the grass drawn next, so only its lower edge shows, as
        // the thickness of the turf.
        canvas.Oval(0, 9, wide, high, new(0xFF1E7A74));
        using var top = new SKPathBuilder();
        top.AddOval(Area.Around(0, 0, wide * 2, high * 2));
        using var grass = top.Detach();
        canvas.Within(grass, () =>
        {
            canvas.Fill(grass, Brush.Linear(new(-wide, -high), new(wide, high), [new(0xFF7CE8A0), new(0xFF3FC08A), new(0xFF2A9A8A)]));
            canvas.Mown(Area.Around(0, 0, wide * 2, high * 2), 26, SKColors.White.Alpha(0.1f), 0.9f);
        });
        // The arc runs over the upper edge from just past the left end to just before the right
        // one, and leaves the front rim unlit.
        using (var rim = Brush.Pen(SKColors.White.Alpha(0.4f), 2.4f)) canvas.DrawArc(Area.Around(0, 0, wide * 2 - 3, high * 2 - 3), 185, 170, false, rim);
        canvas.Restore();
    }

    /// <summary>A floating pitch for both legs of a tie.</summary>
    public static void FloatingPitch(this SKCanvas canvas, float x, float y, float wide, int kind)
    {
        // High is half the height of the pitch. Lean shortens the far edge by 44 at each side,
        // which gives the perspective; the lines and floodlights below repeat it and have to
        // change with it.
        const float high = 104, lean = 44;
        if (canvas.QuickReject(Area.Around(x, y + high, wide * 2.4f, high * 6))) return;
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Save();
        // Stretches the glow with the pitch in width alone: at a wide of 360 it reaches 460
        // sideways and still 230 up and down. The inner save keeps this scale away from the rest.
        canvas.Scale(wide / 180, 1);
        canvas.Glow(0, high * 0.7f, 230, new SKColor(0xFF9C6CFF).Alpha(0.5f));
        canvas.Restore();
        canvas.Save();
        canvas.Translate(0, high * 0.72f);
        // The rock is a little narrower than the pitch and starts behind it, so the body drawn
        // next hides its upper edge.
        Rock(canvas, wide * 0.95f, 54, kind);
        canvas.Restore();
        using var body = Shapes.Polygon(30, new(-wide + lean, -high), new(wide - lean, -high), new(wide, high), new(-wide, high));
        canvas.Save();
        canvas.Translate(0, 13);
        // The same outline, moved down by 13 and filled dark, becomes the front side of the slab
        // once the grass covers the rest.
        canvas.Fill(body, Brush.Linear(new(-wide, 0), new(wide, 0), [new(0xFF4A3AA8), new(0xFF2E2478)]));
        canvas.Restore();
        canvas.Within(body, () =>
        {
            canvas.Fill(body, Brush.Linear(new(-wide, -high), new(wide, high), [new(0xFF6FE096), new(0xFF36B886), new(0xFF23908A)]));
            // Fills every second of ten strips. Their edges divide the far and the near side
            // separately, so they converge with the pitch: at a wide of 344 a strip is 60 across
            // at the top and 68.8 at the bottom.
            for (int i = -5; i < 5; i += 2)
            {
                float top = (wide - lean) / 5, low = wide / 5;
                using var band = Shapes.Polygon(0, new(i * top, -high), new((i + 1) * top, -high), new((i + 1) * low, high), new(i * low, high));
                canvas.Fill(band, SKColors.White.Alpha(0.13f));
            }
        });
        using var line = Brush.Pen(SKColors.White.Alpha(0.72f), 4);
        using (var edge = Shapes.Polygon(10, new(-wide + lean + 16, -high + 15), new(wide - lean - 16, -high + 15),
            new(wide - 26, high - 17), new(-wide + 26, high - 17)))
        {
            canvas.DrawPath(edge, line);
        }
        canvas.DrawLine(0, -high + 15, 0, high - 17, line);
        canvas.DrawOval(0, 0, 66, 40, line);
        foreach (int side in (int[])[-1, 1])
        {
            // These are the x values of the near and far corner of the outline at this side, and
            // middle is the side line halfway between them. For a wide of 344 they are 318, 284
            // and 301.
            float near = (wide - 26) * side, far = (wide - lean - 16) * side, middle = (near + far) / 2;
            // Multiplying by side mirrors the box, so one set of numbers serves both ends.
            using var box = Shapes.Polygon(2, new(middle + side * 6, -46), new(middle - side * 62, -46),
                new(middle - side * 56, 50), new(middle + side * 14, 50));
            canvas.DrawPath(box, line);
            // Floodlights at the corners.
            canvas.Fill(Area.Box((wide - lean + 4) * side - 2, -high - 70, 4, 74), 1, new SKColor(0xFFDDE3FF));
            canvas.Glow((wide - lean + 4) * side, -high - 74, 46, new SKColor(0xFFFFF4C8).Alpha(0.85f));
            canvas.Fill(Area.Around((wide - lean + 4) * side, -high - 74, 30, 15), 4, new SKColor(0xFFFFFBE8));
        }
        canvas.Restore();
    }

    /// <summary>A small island with something on it, for the distance.</summary>
    public static void Islet(this SKCanvas canvas, int kind)
    {
        canvas.Island(0, 0, 34, 13, kind);
        // The remainder by 3 chooses the extra: 0 a house, 1 a second tree, 2 nothing. The
        // remainder by 2 colours the first tree, so looks repeat after six kinds.
        if (kind % 3 == 0) Land.House(canvas, -6, -10, new(0xFFD44C9C));
        canvas.Save();
        canvas.Translate(13, -2);
        canvas.Scale(0.8f);
        canvas.RoundTree(kind % 2 == 0 ? new(0xFFE07AD8) : new(0xFF4FD0B0));
        canvas.Restore();
        if (kind % 3 == 1)
        {
            canvas.Save();
            canvas.Translate(-12, 0);
            canvas.Scale(0.7f);
            canvas.RoundTree(new(0xFF8E6CFF));
            canvas.Restore();
        }
    }

    public static void Planet(this SKCanvas canvas, float x, float y, float radius, SKColor lit, SKColor dark, bool hasRing)
    {
        if (canvas.QuickReject(Area.Around(x, y, radius * 6, radius * 5))) return;
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(-18);
        canvas.Glow(0, 0, radius * 2, lit.Alpha(0.4f));
        using var ring = Brush.Pen(new SKColor(0xFFFFDCA8).Alpha(0.85f), radius * 0.16f);
        var orbit = Area.Around(0, 0, radius * 3.5f, radius * 0.9f);
        // The ring needs two halves: the upper arc goes before the ball, which covers its middle,
        // and the lower arc after it, so the ring seems to pass around the planet.
        if (hasRing) canvas.DrawArc(orbit, 180, 180, false, ring);
        using var ball = Shapes.Circle(0, 0, radius);
        canvas.Within(ball, () =>
        {
            canvas.Fill(ball, Brush.Radial(-radius * 0.4f, -radius * 0.5f, radius * 1.7f,
                [lit.Lighter(0.3f), lit, dark, dark.Shade(0.5f)], [0, 0.3f, 0.72f, 1]));
            for (int i = 0; i < 4; i++)
            {
                // The stripes sit at -0.62, -0.2, 0.22 and 0.64 of the radius. They are as wide as
                // the whole ball and need Within to cut them to its curve.
                canvas.Fill(Area.Box(-radius, -radius * 0.62f + i * radius * 0.42f, radius * 2, radius * (0.1f + 0.05f * (i % 2))),
                    4, SKColors.White.Alpha(0.13f));
            }
        });
        if (hasRing) canvas.DrawArc(orbit, 0, 180, false, ring);
        canvas.Restore();
    }

    /// <summary>The underside: spikes of rock, lit from the left, with crystals in it.</summary>
    private static void Rock(SKCanvas canvas, float wide, float high, int kind)
    {
        // x from -1 to 1, y from 0 to 1 downwards; every second point is a tip.
        (float X, float Y)[] tips =
        [
            (-0.86f, 0.34f), (-0.7f, 0.3f), (-0.5f, 0.74f), (-0.3f, 0.54f), (-0.04f, 1), (0.16f, 0.58f), (0.4f, 0.82f), (0.6f, 0.36f), (0.82f, 0.44f),
        ];
        // An odd kind mirrors the tips, and the sway shifts them sideways by at most 0.07 of the
        // width. No tip then lies further out than 0.93, inside the corners at 0.99 that close the
        // body.
        float deep = high * 2.5f, sway = 0.07f * MathF.Sin(kind * 2.3f), mirror = kind % 2 == 0 ? 1 : -1;
        // Mirroring reverses the order of the tips, so they are sorted by x again; otherwise the
        // outline from left to right would cross itself. For kind 1 the longest tip lands at about
        // 0.09 of wide and 2.9 times high.
        var points = tips.Select(tip => new SKPoint((tip.X * mirror + sway) * wide, high * 0.4f + tip.Y * deep)).OrderBy(point => point.X).ToArray();
        SKColor stone = new(0xFF8C74EA), dark = new(0xFF3A2A8C);
        using var body = Shapes.Polygon(wide * 0.02f, [new(-wide * 0.99f, 4), .. points, new(wide * 0.99f, 4)]);
        canvas.Fill(body, Brush.Linear(new(-wide, 0), new(wide, deep * 0.4f), [stone, stone.Mix(dark, 0.55f), dark]));
        // Facets facing away from the light.
        for (int i = 0; i + 1 < points.Length; i++)
        {
            // Follows the lower curve of the oval surface above, so the facets start beneath its
            // edge: at 0.6 of the width this is 0.8 of high. The maximum keeps the root from a
            // negative number.
            float top = high * MathF.Sqrt(Math.Max(0, 1 - points[i].X * points[i].X / (wide * wide)));
            using var facet = Shapes.Polygon(0.5f, points[i], points[i + 1], new(points[i + 1].X * 0.94f, top * 0.8f),
                new(points[i].X * 0.9f + wide * 0.04f, top * 0.8f));
            // Dark and faintly light facets alternate between neighbouring points, which turns the
            // flat fill into folded rock.
            canvas.Fill(facet, i % 2 == 0 ? dark.Alpha(0.42f) : SKColors.White.Alpha(0.09f));
        }
        SKColor crystal = kind % 2 == 0 ? new(0xFF6FE8FF) : new(0xFFFF8AE0);
        for (int i = 0; i < 2; i++)
        {
            // The crystals scale with the height of the rock and have their drawn size at 46, so
            // the pitch with 54 gets them about 1.17 times as large.
            float x = (i == 0 ? -0.4f : 0.27f) * wide, y = high * 1.5f, size = high / 46;
            canvas.Glow(x, y, 32 * size, crystal.Alpha(0.6f));
            using var gem = Shapes.Polygon(0.4f, new(x - 6 * size, y - 7 * size), new(x + 3 * size, y - 11 * size),
                new(x + 7 * size, y), new(x, y + 15 * size));
            canvas.Fill(gem, crystal.Lighter(0.4f));
        }
    }
}
