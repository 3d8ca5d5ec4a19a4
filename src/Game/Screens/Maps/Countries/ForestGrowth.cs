/*
 * Draws the plants, buildings, rocks, waterfalls and birds of the rainforest as extension methods
 * on the canvas. Canopy, Fern, ThatchedHut, Temple and Mesa draw around the origin with their foot
 * near y 0 and their height in negative y, so the caller has to move and scale the canvas first.
 * Fall and Parrots take map coordinates instead and test for visibility themselves. The methods
 * hold no state; within each one the order of the fills decides what covers what, beginning with
 * the shadow where there is one.
 */
using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>Scenery of the rainforest.</summary>
internal static class ForestGrowth
{
    /// <summary>A rainforest giant: a pale trunk with foliage in flat layers.</summary>
    public static void Canopy(this SKCanvas canvas, SKColor leaf)
    {
        canvas.Oval(8, 1, 19, 5.5f, Palette.Night.Alpha(0.28f));
        // The trunk ends at -24, behind the foliage drawn next, so its cut top does not show.
        using var trunk = Shapes.Polygon(1, new(-4.5f, 1), new(-1.4f, -8), new(-1.6f, -24), new(1.8f, -24), new(1.6f, -8), new(5, 1));
        canvas.Fill(trunk, new SKColor(0xFFB48E6E));
        // The layers go from dark and low to light and high, which makes the crown look lit from
        // above.
        canvas.Oval(1, -20, 19, 9, leaf.Shade(0.5f));
        canvas.Oval(-9, -22, 9, 6, leaf.Shade(0.1f));
        canvas.Oval(9, -23, 9, 6, leaf.Shade(0.28f));
        canvas.Oval(-1, -28, 14, 7.5f, leaf);
        canvas.Oval(-4.5f, -31, 8, 4, leaf.Lighter(0.3f));
    }

    public static void Fern(this SKCanvas canvas, SKColor leaf, bool hasFlower)
    {
        canvas.Oval(3, 1, 14, 4, Palette.Night.Alpha(0.24f));
        for (int i = 0; i < 7; i++)
        {
            // Runs from -1 to 1 over the seven fronds and sets direction and droop together. The
            // middle frond has its tip at (0, -14), while the outermost ones reach 19 sideways and
            // only 2 up.
            float lean = (i - 3) / 3f;
            // The invariant format keeps a point in the decimals. A culture with decimal commas
            // would break the path, because a comma separates numbers there.
            var frond = Shapes.Svg(FormattableString.Invariant($"M0 0 Q{lean * 7} {-19 + MathF.Abs(lean) * 5} {lean * 19} {-14 + MathF.Abs(lean) * 12} Q{lean * 9} {-9 + MathF.Abs(lean) * 4} 0 0 Z"));
            canvas.Fill(frond, i % 2 == 0 ? leaf : leaf.Lighter(0.24f));
        }
        if (!hasFlower) return;
        canvas.Disc(-2, -14, 4.6f, new(0xFFFF5C8A));
        canvas.Disc(-2, -14, 2, new(0xFFFFE06A));
    }

    public static void ThatchedHut(this SKCanvas canvas, bool isLarge)
    {
        // This is half the width. The large hut has walls from -16 to 16 and a roof from -22 to
        // 22.
        float wide = isLarge ? 19 : 15;
        canvas.Oval(8, 1, wide + 6, 6, Palette.Night.Alpha(0.28f));
        // Three posts carry the hut above the ground. They reach 1 into the wall, which is drawn
        // over them and hides the joint.
        for (int i = -1; i <= 1; i++) canvas.Fill(Area.Box(i * (wide - 5) - 1, -6, 2.4f, 7), 1, new SKColor(0xFF6B4A3A));
        var wall = Area.Box(-wide + 3, -17, wide * 2 - 6, 12);
        canvas.Fill(wall, 1.5f, Brush.Across(wall, new(0xFFF0CF96), new(0xFFB98456)));
        canvas.Fill(Area.Box(-4, -14, 7, 9), 2, new SKColor(0xFF5A3A3A));
        using var roof = Shapes.Polygon(2, new(-wide - 3, -14), new(-4, -33), new(4, -33), new(wide + 3, -14));
        canvas.Fill(roof, Brush.Linear(new(-wide, -24), new(wide, -18), [new(0xFFFFD97A), new(0xFFE0A04A), new(0xFFA8683A)]));
        // Despite its name this strip runs along the lower edge of the roof, from -18 to -14, and
        // shades the eaves over the thatch.
        using var ridge = Shapes.Polygon(1, new(-wide - 3, -14), new(-wide, -18), new(wide, -18), new(wide + 3, -14));
        canvas.Fill(ridge, new SKColor(0xFF8A5232).Alpha(0.55f));
    }

    /// <summary>A stepped pyramid half overgrown by the forest.</summary>
    public static void Temple(this SKCanvas canvas)
    {
        canvas.Oval(10, 2, 48, 11, Palette.Night.Alpha(0.3f));
        var stone = new SKColor(0xFFD8C49A);
        for (int i = 0; i < 4; i++)
        {
            // Half the width shrinks from 42 to 15 over the four steps. Each box is 12 high but
            // rises by only 11, so neighbours overlap by 1 and leave no seam. The top ends at -44,
            // where the stairs and the shrine meet it.
            float wide = 42 - i * 9, y = -i * 11;
            var step = Area.Box(-wide, y - 11, wide * 2, 12);
            canvas.Fill(step, 1, Brush.Across(step, stone.Lighter(0.3f), stone, stone.Shade(0.42f)));
            canvas.Fill(step.TakeTop(2.6f), 1, new SKColor(0xFF7CCB50).Alpha(0.85f));
        }
        using (var stairs = Shapes.Polygon(0, new(-8, 1), new(-4.5f, -44), new(4.5f, -44), new(8, 1))) canvas.Fill(stairs, stone.Shade(0.22f));
        // Ten treads from y -3 to -39 narrow from 14.35 to 8.5, following the taper of the stairs
        // beneath.
        for (int i = 1; i < 11; i++) canvas.Fill(Area.Around(0, 1 - i * 4, 15 - i * 0.65f, 1.5f), 0, stone.Lighter(0.35f));
        canvas.Fill(Area.Box(-12, -56, 24, 13), 1, Brush.Across(Area.Box(-12, 0, 24, 1), stone.Lighter(0.35f), stone.Shade(0.3f)));
        canvas.Fill(Area.Box(-4, -52, 8, 9), 2, new SKColor(0xFF3A2F4A));
        canvas.Fill(Area.Box(-15, -60, 30, 5), 1, Palette.Gold.Lighter(0.3f), Palette.Gold.Shade(0.2f));
        foreach (var (x, y) in ((float, float)[])[(-33, -12), (27, -23), (36, -2), (-21, -34)]) canvas.Oval(x, y, 7, 4.5f, new(0xFF2FA05C));
    }

    /// <summary>A table mountain with the source of a river.</summary>
    public static void Mesa(this SKCanvas canvas, SKColor stone, bool hasFall)
    {
        canvas.Oval(8, 1, 62, 11, Palette.Night.Alpha(0.22f));
        using var wall = Shapes.Polygon(2, new(-57, 3), new(-45, -12), new(-39, -43), new(37, -45),
            new(44, -16), new(58, 2), new(36, 8), new(14, 3), new(-12, 9), new(-34, 4));
        // The strips and the green band inside are drawn larger than the wall and rely on Within
        // to end at its outline.
        canvas.Within(wall, () =>
        {
            canvas.Fill(wall, Brush.Linear(new(-50, -10), new(50, 0), [stone.Lighter(0.44f), stone.Lighter(0.08f), stone.Shade(0.36f)]));
            for (int i = 0; i < 10; i++)
            {
                // The remainder applies to i * i and is 0 for every third strip and 1 for the
                // others, which breaks the even spacing. At the foot x is multiplied by 1.12, so
                // the strips spread downwards like the wall.
                float x = -44 + i * 9.4f + i * i % 3;
                using var face = Shapes.Polygon(0.5f, new(x, -50), new(x + 3.4f + i % 3, -50), new(x * 1.12f + 2.4f, 10), new(x * 1.12f - 1, 10));
                canvas.Fill(face, (i % 2 == 0 ? stone.Shade(0.5f) : stone.Lighter(0.6f)).Alpha(0.34f));
            }
            // Fades from clear at -15 to solid green at 7, so the rock passes into the forest
            // without a hard edge.
            canvas.Fill(Area.Box(-60, -16, 120, 30), 0, Brush.Linear(new(0, -15), new(0, 7), [new SKColor(0xFF1F9464).Alpha(0), new(0xFF1F9464)]));
        });
        using var top = Shapes.Polygon(4, new(-42, -42), new(-27, -54), new(25, -56), new(41, -44), new(24, -38), new(10, -41), new(-6, -37), new(-22, -41));
        canvas.Fill(top, Brush.Linear(new(-40, -55), new(40, -42), [new(0xFFA8E860), new(0xFF2FA05C)]));
        foreach (float x in (float[])[-24, -13, 14, 25]) canvas.Oval(x, -52, 6, 4.4f, new(0xFF1F8C58));
        if (!hasFall) return;
        // The water starts on the rim of the plateau, so it has to come after the top or the grass
        // would cover it.
        canvas.Fill(Area.Box(-5, -44, 9, 48), 4, SKColors.White, new SKColor(0xFFBDF2F8));
        canvas.Fill(Area.Box(-2.6f, -34, 1.6f, 26), 0.8f, new SKColor(0xFF6FD4E4));
        canvas.Glow(-1, 4, 19, SKColors.White.Alpha(0.95f));
    }

    /// <summary>A waterfall.</summary>
    public static void Fall(this SKCanvas canvas, float x, float top, float width, float high)
    {
        var r = Area.Box(x - width / 2, top, width, high);
        // Negative insets enlarge the box, because the glow and the spray lie outside the water
        // itself.
        if (canvas.QuickReject(r.Inset(-width, -90))) return;
        canvas.Fill(r.Inset(-4, 0), 10, new SKColor(0xFF1B4A6A).Alpha(0.5f));
        canvas.Fill(r, 8, Brush.Linear(new(0, r.Top), new(0, r.Bottom), [new(0xFF45CFDD), new(0xFFBDF4FA), SKColors.White, SKColors.White],
            [0, 0.16f, 0.6f, 1]));
        for (float at = 5; at < width - 5; at += 8.5f)
        {
            // Start and length vary with the position of the streak, and x enters the start so
            // that falls of equal size look different. A streak begins 10 to 32 below the top and
            // covers 0.35 to 0.75 of the height.
            float from = 10 + 22 * MathF.Abs(MathF.Sin(at * 1.3f + x)), length = high * (0.35f + 0.4f * MathF.Abs(MathF.Sin(at * 2.1f)));
            canvas.Fill(Area.Box(r.Left + at, r.Top + from, 3.2f, length), 1.6f, new SKColor(0xFF4CC6DA).Alpha(0.5f));
        }
        canvas.Glow(x, r.Bottom, width * 0.62f + 46, SKColors.White.Alpha(0.75f));
        // Gives one puff for every 15 of width but at least three, so a fall 176 wide has 11 and
        // one 26 wide still has 3.
        int puffs = Math.Max(3, (int)(width / 15));
        for (int i = 0; i < puffs; i++)
        {
            // Spreads the puffs evenly about the middle, between -1 and 1; three of them sit at
            // -0.67, 0 and 0.67.
            float share = (i + 0.5f) / puffs * 2 - 1;
            canvas.Disc(x + share * width * 0.56f, r.Bottom + 5 + 6 * MathF.Sin(i * 2.2f), 10 + 5 * MathF.Sin(i * 1.3f + 1), SKColors.White.Alpha(0.88f));
        }
    }

    /// <summary>Two or three parrots in flight.</summary>
    public static void Parrots(this SKCanvas canvas, float x, float y, int kind)
    {
        if (canvas.QuickReject(Area.Around(x, y, 300, 300))) return;
        SKColor body = kind switch { 0 => new(0xFFF0443C), 1 => new(0xFF2E8BF0), _ => new(0xFFFFB22A) },
            wing = kind switch { 0 => new(0xFFFFC93A), 1 => new(0xFFFFD94A), _ => new(0xFF2EA84C) };
        // An odd kind gives two birds and an even one three, so of the kinds 0 to 2 only the blue
        // flock is a pair.
        for (int i = 0; i < 3 - kind % 2; i++)
        {
            canvas.Save();
            // Places the birds at (0, 0), (52, -25) and (104, 18) from the given point, each a
            // little smaller than the one before. The shadow 84 below each bird shows how high it
            // flies.
            canvas.Translate(x + i * 52, y - (i % 2) * 34 + i * 9);
            canvas.Scale(1.15f - i * 0.12f);
            canvas.Oval(18, 84, 15, 4, Palette.Night.Alpha(0.16f));
            canvas.Fill(Shapes.Svg("M-25 7 Q-12 3 -3 -2 L3 4 Q-10 9 -25 7 Z"), wing);
            canvas.Fill(Shapes.Svg("M-7 3 Q2 -7 13 -4 Q19 -2 18 3 Q8 8 -7 3 Z"), body);
            canvas.Fill(Shapes.Svg("M1 -2 Q-9 -20 -24 -23 Q-13 -9 -5 2 Z"), body.Shade(0.16f));
            canvas.Fill(Shapes.Svg("M-10 -12 Q-17 -21 -24 -23 Q-17 -14 -10 -5 Z"), wing);
            canvas.Fill(Shapes.Svg("M5 -3 Q8 -20 22 -27 Q17 -12 10 -1 Z"), body.Lighter(0.16f));
            canvas.Fill(Shapes.Svg("M16 -3 Q23 -3 21 3 L17 2 Z"), Palette.Ink);
            canvas.Restore();
        }
    }
}
