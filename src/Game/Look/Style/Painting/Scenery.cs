/*
 * Paints the scene from back to front: sky and glow, two far hills, the optional floodlights, two
 * near hills, then the veil for calm screens and a dark fade at the top. Evening derives the
 * horizon line and a unit of 1/720 of the height, and Hill and Floodlight take their sizes from
 * these, so the scene scales with the height of the box.
 */
using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>The background of the menus: an evening at the stadium between the hills.</summary>
public static class Scenery
{
    /// <param name="calm">0 shows the full scene, 1 only its colours, for screens full of numbers.</param>
    /// <param name="horizon">How far down the hills begin.</param>
    public static void Evening(this SKCanvas canvas, SKRect r, float calm = 0, float horizon = 0.66f, bool lights = false)
    {
        float y = r.Top + r.Height * horizon, unit = r.Height / 720;
        canvas.Fill(r, 0, Brush.Linear(new(0, r.Top), new(0, y), [Palette.Night, new(0xFF1B2270), new(0xFF4A3F9E), new(0xFFB75A92), Palette.Horizon],
            [0, 0.36f, 0.66f, 0.88f, 1]));
        canvas.Glow(r.Left + r.Width * 0.62f, y, 420 * unit, new SKColor(0xFFFFC08A).Alpha(0.5f));

        Hill(canvas, r, y, unit, new(0xFF6A4A9C), new(0xFF3A3A92), 44, 30, 9, 0.4f);
        Hill(canvas, r, y, unit, new(0xFF3D3A8E), new(0xFF232A76), 16, 26, 7, 2.2f);
        if (lights)
        {
            foreach (var (x, height) in ((float, float)[])
            [
                (0.14f, 150), (0.36f, 118), (0.68f, 118), (0.9f, 150),
            ])
            {
                Floodlight(canvas, r.Left + r.Width * x, y - 10 * unit, height * unit);
            }
        }
        // The near hills must follow the floodlights to hide their feet. This crest lies between
        // 11 and 41 units below the horizon, while the poles end 49 or 65 below it.
        Hill(canvas, r, y, unit, new(0xFF1D5E78), new(0xFF0F2F5C), -26, 12, 3, 1.1f);
        Hill(canvas, r, y, unit, new(0xFF15806A), new(0xFF0A2A52), -62, 15, 2, 4.2f);

        // Lies over hills and lights alike; the fade at the top comes afterwards and keeps its
        // strength.
        if (calm > 0) canvas.Fill(r, 0, Palette.Night.Mix(new(0xFF1A2168), 0.45f).Alpha(calm), Palette.Night.Alpha(calm));
        canvas.Fill(r, 0, Brush.Linear(new(0, r.Top), new(0, r.Top + 150 * unit), [Palette.Night.Alpha(0.6f), Palette.Night.Alpha(0)]));
    }

    private static void Hill(SKCanvas canvas, SKRect r, float y, float unit, SKColor top, SKColor bottom, float lift, float broad, float fine, float phase)
    {
        const float step = 8;
        using var builder = new SKPathBuilder();
        builder.MoveTo(r.Left, r.Bottom);
        // Going one step too far puts the last point beyond the right edge: for a box from 0 to
        // 100 it is 104. Stopping earlier could leave a gap there.
        for (float x = r.Left; x <= r.Right + step; x += step)
        {
            // Measured from the middle in units of the height, so a wider box shows more hills
            // instead of stretched ones. At 1280 by 720 it runs from -1 to 1.
            float t = (x - r.MidX) / (640 * unit);
            builder.LineTo(x, y - unit * (lift + broad * MathF.Sin(t * 1.7f + phase) + fine * MathF.Sin(t * 4.1f + phase * 2)));
        }
        builder.LineTo(r.Right + step, r.Bottom);
        builder.Close();
        using var hill = builder.Detach();
        canvas.Fill(hill, Brush.Linear(new(0, y - 90 * unit), new(0, y + 170 * unit), [top, bottom]));
    }

    private static void Floodlight(SKCanvas canvas, float x, float foot, float height)
    {
        float width = height * 0.34f;
        canvas.Fill(Area.Box(x - height * 0.014f, foot - height, height * 0.028f, height * 1.5f), 0, new SKColor(0xFF1B1F5E));
        canvas.Glow(x, foot - height, height * 1.2f, new SKColor(0xFFFFF2D0).Alpha(0.42f));
        canvas.Fill(Area.Around(x, foot - height, width, height * 0.16f), height * 0.02f, new SKColor(0xFF232869));
        for (int i = 0; i < 8; i++)
        {
            // Two rows of four lamps, centred on the panel: lamp 5 is in column 1 and row 1, so
            // its factors are -0.5 and 0.5.
            canvas.Disc(x + (i % 4 - 1.5f) * width * 0.23f, foot - height + (i / 4 - 0.5f) * height * 0.07f, height * 0.027f, new SKColor(0xFFFFF8E2));
        }
    }
}
