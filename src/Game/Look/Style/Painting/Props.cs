/*
 * Paints a football, coins, an energy cell, reward stars and a level shield by layering gradients
 * and paths, so the order of the drawing calls decides what covers what. Only the ball is worked
 * out in three dimensions: Ball turns the shared corners, finds the neighbours of each one, and
 * hands Seam and Patch a projection that takes points in space to the canvas. Stacks builds its
 * picture from FlatCoin, going from back to front and from the bottom up.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Painted objects that liven up tiles, rewards and the shop.</summary>
public static class Props
{
    /// <summary>
    /// Unit vectors, computed once and shared by all balls. Ball turns them into a new array, so
    /// these stay unchanged.
    /// </summary>
    private static readonly Vector3[] s_corners = IcosahedronCorners();

    /// <summary>A football: the corners of an icosahedron become the dark patches, its edges the seams.</summary>
    public static void Ball(this SKCanvas canvas, float x, float y, float radius, SKColor patch, float yaw = 0.5f, float pitch = 0.35f)
    {
        var turn = Matrix4x4.CreateFromYawPitchRoll(yaw, pitch, 0.2f);
        var corners = Array.ConvertAll(s_corners, corner => Vector3.Transform(corner, turn));

        // Points on the back of the ball are pushed out to its rim.
        SKPoint On(Vector3 point)
        {
            // Points between two corners lie on a straight chord inside the ball. Normalizing
            // lifts them to the surface, which is why seams and patches look curved once Z is
            // dropped.
            point = Vector3.Normalize(point);
            // At 1.08 radii they lie outside the outline that Within clips to, so a patch reaching
            // round the back stays filled up to the rim and its edge line isn't drawn along it.
            if (point.Z < 0) point *= 1.08f / MathF.Sqrt(point.X * point.X + point.Y * point.Y);
            return new(x + point.X * radius, y + point.Y * radius);
        }

        using var outline = Shapes.Circle(x, y, radius);
        canvas.Within(outline, () =>
        {
            canvas.Fill(outline, Brush.Radial(x - radius * 0.3f, y - radius * 0.4f, radius * 1.7f,
                [SKColors.White, new(0xFFEFF2FF), new(0xFFAAB4E2)], [0, 0.5f, 1]));
            foreach (var corner in corners)
            {
                // Neighbours on the unit icosahedron are about 1.05 apart and the next corners
                // about 1.70, so 1.2 picks exactly five. Patch needs the list to be non-empty.
                var near = corners.Where(n => n != corner && Vector3.Distance(n, corner) < 1.2f).ToList();
                // Each edge comes up twice, once from either end, so two translucent strokes add
                // up to the final darkness. The sum is twice the Z of the edge's middle: a middle
                // more than 0.1 behind the rim is skipped.
                foreach (var next in near.Where(n => corner.Z + n.Z > -0.2f)) Seam(canvas, corner, next, On, radius * 0.028f);
                // A patch reaches about 21 degrees from its corner, and the sine of that is about
                // 0.36. With its centre further back than this limit, practically nothing of it
                // would show at the front.
                if (corner.Z >= -0.35f) Patch(canvas, corner, near, On, patch, radius * 0.022f);
            }
            // The light goes on last so that it also shades the patches and seams: bright at the
            // upper left, dark towards the lower right.
            canvas.Fill(outline, Brush.Radial(x - radius * 0.34f, y - radius * 0.42f, radius * 1.5f,
                [SKColors.White.Alpha(0.28f), SKColors.White.Alpha(0), Palette.Night.Alpha(0.12f), Palette.Night.Alpha(0.62f)], [0, 0.3f, 0.62f, 1]));
        });
    }

    /// <summary>
    /// Draws the stretch from 0.34 to 0.66 of an edge. Patches cover 0.345 from either end, so the
    /// two overlap slightly and leave no gap; change these numbers together.
    /// </summary>
    private static void Seam(SKCanvas canvas, Vector3 from, Vector3 to, Func<Vector3, SKPoint> on, float width)
    {
        const int steps = 6;
        using var builder = new SKPathBuilder();
        builder.MoveTo(on(Vector3.Lerp(from, to, 0.34f)));
        for (int i = 1; i <= steps; i++) builder.LineTo(on(Vector3.Lerp(from, to, 0.34f + 0.32f * i / steps)));
        using var line = builder.Detach();
        canvas.Stroke(line, Palette.Night.Alpha(0.38f), width);
    }

    private static void Patch(SKCanvas canvas, Vector3 corner, List<Vector3> near, Func<Vector3, SKPoint> on, SKColor color, float edge)
    {
        const int steps = 6;
        // Removing the part of the neighbour that points along the corner leaves a direction in
        // the plane touching the ball there. With up it forms the axes for measuring angles around
        // the corner.
        var side = Vector3.Normalize(near[0] - corner * Vector3.Dot(near[0], corner));
        var up = Vector3.Cross(corner, side);
        // The neighbours come in no useful order; sorted by angle they form a pentagon that
        // doesn't cross itself.
        var ring = near.OrderBy(n => MathF.Atan2(Vector3.Dot(n, up), Vector3.Dot(n, side))).Select(n => Vector3.Lerp(corner, n, 0.345f)).ToArray();
        var points = new List<SKPoint>();
        for (int i = 0; i < ring.Length; i++)
        {
            // Six points per side, 30 in all, let the sides bulge with the ball. The remainder
            // joins the last corner to the first.
            for (int k = 0; k < steps; k++) points.Add(on(Vector3.Lerp(ring[i], ring[(i + 1) % ring.Length], k / (float)steps)));
        }
        using var builder = new SKPathBuilder();
        builder.AddPoly([.. points], true);
        using var shape = builder.Detach();
        canvas.Fill(shape, color);
        canvas.Stroke(shape, Palette.Night.Alpha(0.5f), edge);
    }

    /// <summary>A coin seen from the front.</summary>
    public static void Coin(this SKCanvas canvas, float x, float y, float radius)
    {
        var gold = Palette.Coins;
        // The face covers all of this disc but a crescent at the bottom, which reads as the coin's
        // thickness.
        canvas.Disc(x, y + radius * 0.12f, radius, gold.Mix(new(0xFF8A3A00), 0.62f));
        using var face = Shapes.Circle(x, y, radius);
        canvas.Fill(face, Brush.Linear(new(x - radius, y - radius), new(x + radius, y + radius), [gold.Lighter(0.55f), gold, new(0xFFFF9E1A)]));
        canvas.Ring(x, y, radius * 0.76f, new SKColor(0xFFC96A00).Alpha(0.75f), radius * 0.10f);
        // The dark star peeks out below the light one, which makes it look embossed.
        Star(canvas, x, y + radius * 0.03f, radius * 0.52f, new(0xFFB85C00));
        Star(canvas, x, y - radius * 0.03f, radius * 0.50f, gold.Lighter(0.7f));
    }

    /// <summary>The energy icon: a bolt on a hexagon, never mistaken for a round coin.</summary>
    public static void Energy(this SKCanvas canvas, float x, float y, float radius)
    {
        float wide = radius * 0.9f, high = radius * 0.5f;
        using var cell = Shapes.Polygon(radius * 0.25f, new(x, y - radius), new(x + wide, y - high),
            new(x + wide, y + high), new(x, y + radius), new(x - wide, y + high), new(x - wide, y - high));
        canvas.Fill(cell, Brush.Linear(new(x - wide, y - radius), new(x + wide, y + radius),
            [Palette.Energy.Lighter(0.5f), Palette.Energy, Palette.Energy.Shade(0.45f)]));
        canvas.Icon(Kickvale.Icon.Bolt, x, y, radius * 1.15f, Palette.Ink);
    }

    /// <summary>Stacks of coins side by side; the numbers are the heights.</summary>
    public static void Stacks(this SKCanvas canvas, SKRect r, params int[] heights)
    {
        // The value is a coin's radius, fitted to the width only, so high stacks may rise above
        // the box. Three stacks in a width of 300 give 300 / 5.56 * 0.92, about 49.6. The step
        // equals the side height in FlatCoin, so coins rest on each other without gaps.
        float coin = Math.Min(r.Width / (heights.Length * 1.62f + 0.7f) * 0.92f, 51), step = coin * 0.26f;
        float left = r.MidX - (heights.Length - 1) * coin * 0.82f;
        canvas.Save();
        canvas.Translate(r.MidX, r.Bottom - coin * 0.25f);
        // Stretches a unit circle, and the gradient with it, into a flat oval shadow.
        canvas.Scale(heights.Length * coin * 1.15f + coin * 0.4f, coin * 0.62f);
        using (var shade = Brush.Radial(0, 0, 1, [Palette.Night.Alpha(0.55f), Palette.Night.Alpha(0)])) canvas.DrawCircle(0, 0, 1, shade);
        canvas.Restore();
        // Even stacks stand further back and go first, so that the odd ones overlap them: three
        // stacks are painted in the order 0, 2, 1.
        foreach (int i in Enumerable.Range(0, heights.Length).OrderBy(i => i % 2))
        {
            for (int k = 0; k < heights[i]; k++)
            {
                // The sway depends only on the position in the stacks, so the coins don't jitter
                // when the picture is painted again.
                float sway = MathF.Sin(i * 7 + k * 2.3f) * coin * 0.045f, back = i % 2 == 0 ? coin * 0.24f : 0;
                FlatCoin(canvas, left + i * coin * 1.64f + sway, r.Bottom - coin * 0.62f - k * step - back, coin);
            }
        }
    }

    private static void FlatCoin(SKCanvas canvas, float x, float y, float radius)
    {
        // Together these make 0.62 of the radius, the distance Stacks keeps from the bottom of its
        // box, so the lowest front coin just touches it.
        float height = radius * 0.26f, flat = radius * 0.36f;
        using (var side = Brush.Linear(new(x - radius, 0), new(x + radius, 0),
            [new(0xFFB96A08), new(0xFFFFC93A), new(0xFFFFF3C0), new(0xFFFFB52A), new(0xFFA95605)], [0, 0.18f, 0.34f, 0.6f, 1]))
        {
            canvas.DrawOval(x, y + height, radius, flat, side);
            canvas.DrawRect(x - radius, y, radius * 2, height, side);
        }
        using (var gap = Brush.Pen(new SKColor(0xFF8A3F00).Alpha(0.75f), radius * 0.05f))
        {
            // From 0 to 180 degrees is the lower half of the oval, the front edge, which sets the
            // coin off from the one below.
            canvas.DrawArc(Area.Around(x, y + height, radius * 2, flat * 2), 0, 180, false, gap);
        }
        using (var top = Brush.Linear(new(x - radius, y - flat), new(x + radius, y + flat), [new(0xFFFFF8D6), Palette.Coins, new(0xFFFFA91C)]))
        {
            canvas.DrawOval(x, y, radius, flat, top);
        }
        using (var ring = Brush.Pen(new SKColor(0xFFC06400).Alpha(0.55f), radius * 0.06f)) canvas.DrawOval(x, y, radius * 0.74f, flat * 0.7f, ring);
    }

    /// <summary>An earned star, or the empty place of one that wasn't earned.</summary>
    public static void RewardStar(this SKCanvas canvas, float x, float y, float radius, bool earned)
    {
        // Larger and lower than the star itself, this leaves a dark rim and a shadow, whether the
        // star is earned or not.
        Star(canvas, x, y + radius * 0.15f, radius * 1.3f, Palette.Night.Alpha(0.8f));
        using var star = Shapes.Star(x, y, radius);
        if (earned)
        {
            canvas.Fill(star, Brush.Linear(new(x, y - radius), new(x, y + radius), [Palette.Coins.Lighter(0.6f), Palette.Coins, Palette.Coins.Shade(0.2f)]));
        }
        else
        {
            canvas.Fill(star, Palette.Locked.Darker(0.3f));
        }
    }

    /// <summary>The player's level on a shield.</summary>
    public static void LevelShield(this SKCanvas canvas, SKRect r, string level) => canvas.Figure(r, () =>
    {
        // This path belongs to the cache in Shapes and is used twice here, so it has no using.
        var shield = Shapes.Svg("M50 2 L88 14 C91 15 93 17 93 21 V52 C93 74 74 89 50 98 C26 89 7 74 7 52 V21 C7 17 9 15 12 14 Z");
        canvas.Shadow(shield, 14, 6, 0.6f);
        canvas.Fill(shield, Brush.Linear(new(10, 0), new(90, 100), [Palette.Primary.Lighter(0.6f), Palette.Primary, Palette.PrimaryDeep]));
        // The same shield again in a smaller box: what stays visible of the first one becomes the
        // border.
        canvas.Figure(Area.Around(50, 50, 84, 84), () =>
        {
            canvas.Fill(shield, Brush.Linear(new(0, 0), new(0, 100), [Palette.Lifted, Palette.Panel]));
            canvas.Fill(Shapes.Svg("M50 2 L88 14 C91 15 93 17 93 21 V36 C70 46 30 46 7 36 V21 C7 17 9 15 12 14 Z"), SKColors.White.Alpha(0.12f));
        });
        var style = Lettering.Title.At(42) with { Slant = 0 };
        canvas.Text(level, 49, 50, style, Palette.Text);
    });

    private static void Star(SKCanvas canvas, float x, float y, float radius, SKColor color)
    {
        using var star = Shapes.Star(x, y, radius);
        canvas.Fill(star, color);
    }

    private static Vector3[] IcosahedronCorners()
    {
        float golden = (1 + MathF.Sqrt(5)) / 2;
        var corners = new List<Vector3>();
        foreach (float a in (float[])[-1, 1])
        {
            // Two signs for each of two lengths, times three placements of the zero, give the 12
            // corners.
            foreach (float b in (float[])[-golden, golden]) corners.AddRange([new(0, a, b), new(a, b, 0), new(b, 0, a)]);
        }
        return [.. corners.Select(Vector3.Normalize)];
    }
}
