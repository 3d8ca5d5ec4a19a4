/*
 * Draws wintry scenery straight onto a canvas, from buildings and a peak to a snowman. Each method
 * paints around 0, 0, at the foot of the piece, with negative y pointing up, so the caller moves
 * and scales the canvas first, as Landscape.Put does. Later shapes hide the edges of earlier ones,
 * so the order of the fills matters. The methods keep no state and share only the colours below.
 */
using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>Scenery in the snow.</summary>
internal static class SnowGrowth
{
    private static readonly SKColor s_snow = new(0xFFF7FAFF), s_shade = new(0xFFB4CBF2), s_window = new(0xFFFFD05C);

    /// <summary>A steep roof under thick snow, with lit windows.</summary>
    public static void Chalet(this SKCanvas canvas, SKColor wood, bool hasSmoke)
    {
        canvas.Oval(8, 1, 22, 6, Palette.Night.Alpha(0.26f));
        var wall = Area.Box(-15, -15, 30, 16);
        canvas.Fill(wall, 1, Brush.Across(wall, wood.Lighter(0.2f), wood.Shade(0.32f)));
        canvas.Fill(wall.TakeBottom(5), 1, new SKColor(0xFFE6E2F0));
        canvas.Glow(-6, -8, 12, s_window.Alpha(0.5f));
        canvas.Fill(Area.Box(-10, -11.5f, 6, 6), 1, s_window);
        canvas.Fill(Area.Box(3, -11.5f, 6, 6), 1, s_window.Lighter(0.2f));
        canvas.Fill(Area.Box(-2.5f, -7, 5, 8), 1, wood.Shade(0.6f));
        if (hasSmoke)
        {
            // The chimney comes before the roof, so that the eaves and the snow cover its foot at
            // y -24.
            canvas.Fill(Area.Box(6, -36, 5, 12), 0.6f, new SKColor(0xFF8A6A72));
            // Each puff is further right, higher, larger and fainter: the first is at 9, -40 with
            // radius 3.6, the last at 18, -54 with radius 6.8.
            for (int i = 0; i < 3; i++) canvas.Disc(9 + i * 4.5f, -40 - i * 7, 3.6f + i * 1.6f, SKColors.White.Alpha(0.6f - i * 0.14f));
        }
        using var eaves = Shapes.Polygon(1, new(-21, -12), new(0, -35), new(21, -12));
        canvas.Fill(eaves, wood.Shade(0.5f));
        using var gable = Shapes.Polygon(1, new(-14, -13.5f), new(0, -29), new(14, -13.5f));
        canvas.Fill(gable, wood);
        canvas.Disc(0, -19, 2.5f, s_window);
        // The outline runs down the outside of the roof and back up inside, peaking at -30. The
        // gable peaks at -29, so a thin dark line of the eaves stays visible between them.
        using var snow = Shapes.Polygon(2.4f, new(-23, -13), new(0, -39), new(23, -13), new(17, -12), new(0, -30), new(-17, -12));
        canvas.Fill(snow, Brush.Linear(new(-20, -34), new(20, -14), [SKColors.White, s_snow, s_shade]));
    }

    /// <summary>
    /// Its knob reaches up to y -75.8. Landscape.Put skips a piece by a box that ends at -90 in
    /// these units, so a tower taller than that could be cut off at the edge of a sheet.
    /// </summary>
    public static void ClockTower(this SKCanvas canvas)
    {
        canvas.Oval(8, 1, 16, 5, Palette.Night.Alpha(0.28f));
        var wall = Area.Box(-9, -44, 18, 45);
        canvas.Fill(wall, 1, Brush.Across(wall, new(0xFFFFF6E6), new(0xFFB9B2D2)));
        canvas.Fill(Area.Box(-3, -9, 6, 10), 2.5f, new SKColor(0xFF6B4A5A));
        for (int i = 0; i < 2; i++) canvas.Fill(Area.Around(0, -17 - i * 8, 4, 5), 1.4f, s_window);
        canvas.Disc(0, -37, 6, new(0xFF3D4790));
        canvas.Disc(0, -37, 4.8f, SKColors.White);
        // Both hands meet at the middle of the dial, 0, -37; one points up and the other right, so
        // it is three o'clock.
        canvas.Fill(Area.Box(-0.5f, -41, 1, 4.5f), 0, Palette.Ink);
        canvas.Fill(Area.Box(-0.5f, -37.5f, 4, 1), 0, Palette.Ink);
        // A copper onion dome with snow on it.
        canvas.Fill(Shapes.Svg("M-11 -44 C-13 -54 -5 -56 -2 -63 L0 -73 L2 -63 C5 -56 13 -54 11 -44 Z"),
            Brush.Across(Area.Box(-12, 0, 24, 1), new(0xFF6FD9BC), new(0xFF2F9A8E), new(0xFF1E6A76)));
        canvas.Fill(Shapes.Svg("M-11.6 -46 C-12 -53 -6 -55 -3.4 -60 C-4 -54 -6 -51 -5 -47 Z"), s_snow);
        canvas.Disc(0, -74, 1.8f, Palette.Gold);
    }

    /// <summary>A high Alpine peak, white a long way down.</summary>
    public static void SnowPeak(this SKCanvas canvas, SKColor stone)
    {
        // The two faces overlap along the ridge: at y -18 the lit one reaches x 5 and the dark one
        // starts at 4. The lit face is painted last, so no gap shows.
        using var lit = Shapes.Polygon(1.5f, new(-42, 4), new(-22, -24), new(-16, -21), new(0, -54), new(5, -18), new(1, 5));
        using var dark = Shapes.Polygon(1.5f, new(0, -54), new(12, -34), new(18, -36), new(42, 4), new(0, 6), new(4, -18));
        canvas.Fill(dark, Brush.Linear(new(0, -54), new(0, 6), [stone.Shade(0.16f), stone.Lighter(0.2f), new SKColor(0xFF9CB8EC)]));
        canvas.Fill(lit, Brush.Linear(new(0, -54), new(0, 6), [stone.Lighter(0.42f), stone.Lighter(0.5f), new SKColor(0xFFCFE0FA)]));
        // The upper points repeat those of the lit face, and the shaded snow below does the same
        // with the dark one. Move them together, or the snow leaves the outline.
        using var snow = Shapes.Polygon(0.8f, new(-27, -18), new(-22, -24), new(-16, -21),
            new(0, -54), new(3, -30), new(-3, -22), new(-7, -29), new(-13, -12), new(-18, -17));
        canvas.Fill(snow, s_snow);
        using var shade = Shapes.Polygon(0.8f, new(0, -54), new(12, -34), new(18, -36),
            new(27, -20), new(20, -22), new(15, -13), new(10, -26), new(6, -19), new(3, -30));
        canvas.Fill(shade, new SKColor(0xFFC3D4F8));
    }

    /// <summary>A snowdrift.</summary>
    public static void SnowHill(this SKCanvas canvas)
    {
        canvas.Fill(Shapes.Svg("M-46 0 C-30 -24 2 -31 22 -20 C36 -12 44 -4 52 0 C30 4 -20 5 -46 0 Z"),
            Brush.Linear(new(-24, -28), new(24, 6), [SKColors.White, new(0xFFDDE9FC), new(0xFFB9CFF4)]));
        // Ends with the same curve as the right slope of the drift, so the shadow keeps to its
        // edge.
        canvas.Fill(Shapes.Svg("M20 -21 C36 -12 44 -4 52 0 C36 3 20 4 4 3 C16 -3 22 -11 20 -21 Z"), new SKColor(0xFF8FAEE8).Alpha(0.75f));
    }

    public static void SnowRock(this SKCanvas canvas)
    {
        canvas.Rock(new(0xFF7C8AC0));
        using var snow = Shapes.Polygon(2, new(-15, -10), new(-14, -14), new(-3, -24), new(10, -16), new(5, -13), new(-1, -16), new(-8, -9));
        canvas.Fill(snow, s_snow);
    }

    public static void Snowman(this SKCanvas canvas, SKColor scarf)
    {
        canvas.Oval(6, 1, 14, 4.5f, Palette.Night.Alpha(0.24f));
        // The body comes first, so the head overlaps it. The white disc is 1.4 smaller but shifted
        // by about 1.8 to the upper left, which leaves a crescent of shade at the lower right.
        foreach (var (y, radius) in ((float, float)[])[(-9, 10), (-23, 7)])
        {
            canvas.Disc(0, y, radius, s_shade);
            canvas.Disc(-1.4f, y - 1.2f, radius - 1.4f, SKColors.White);
        }
        canvas.Fill(Area.Around(0, -17.5f, 13, 3.6f), 1.8f, scarf);
        canvas.Fill(Area.Box(3, -17, 3.6f, 9), 1.5f, scarf.Shade(0.15f));
        canvas.Fill(Shapes.Svg("M0 -23.5 L8 -22 L0 -21 Z"), new SKColor(0xFFFF8A2E));
        canvas.Disc(-2.6f, -25, 1.1f, Palette.Ink);
        canvas.Disc(2, -25, 1.1f, Palette.Ink);
        canvas.Fill(Area.Around(0, -30, 14, 2.4f), 1, Palette.Ink);
        canvas.Fill(Area.Around(0, -34, 8.4f, 7), 1, Palette.Ink);
    }
}
