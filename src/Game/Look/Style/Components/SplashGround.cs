/*
 * Paints a pitch in perspective below an evening sky, from back to front: sky, grass, mown
 * stripes, lines, darkness at the near end, and a bright strip at the far edge. At turns pitch
 * coordinates into canvas points, and both stripes and lines go through it, so they share one
 * perspective. The lights flag only changes the sky and the strength of the white parts.
 */
using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>A village pitch in the evening, seen from behind the goal line.</summary>
public static class SplashGround
{
    private const float Horizon = 0.7f, Bands = 9;

    public static void Paint(SKCanvas canvas, SKRect r, bool lights)
    {
        canvas.Evening(r, horizon: Horizon - 0.06f, lights: lights);
        var pitch = r.CutTop(r.Height * Horizon);
        canvas.Within(pitch, 0, () =>
        {
            canvas.Fill(pitch, 0, Brush.Linear(new(0, pitch.Top), new(0, pitch.Bottom), [new(0xFF1C8A62), new(0xFF126B5C), new(0xFF0B3E55)], [0, 0.4f, 1]));
            // Every second band is brightened: 0, 2, 4, 6 and 8, so both outer ones are light.
            // Bands is a float, which keeps band / Bands from being an integer division.
            for (int band = 0; band < Bands; band += 2)
            {
                using var mown = Shapes.Polygon(0, At(pitch, band / Bands, 0), At(pitch, (band + 1) / Bands, 0),
                    At(pitch, (band + 1) / Bands, 1), At(pitch, band / Bands, 1));
                canvas.Fill(mown, SKColors.White.Alpha(lights ? 0.07f : 0.03f));
            }
            // A near value of 1.1 puts the open ends below the bottom edge, so the lines run out
            // of the picture.
            Line(canvas, pitch, lights, (0.14f, 1.1f), (0.14f, 0.16f), (0.86f, 0.16f), (0.86f, 1.1f));
            Line(canvas, pitch, lights, (0.28f, 1.1f), (0.28f, 0.42f), (0.72f, 0.42f), (0.72f, 1.1f));
            // Anything far behind the lights is in the dark.
            canvas.Fill(pitch, 0, Brush.Linear(new(0, pitch.Top), new(0, pitch.Bottom), [Palette.Night.Alpha(0), Palette.Night.Alpha(0.55f)]));
        });
        canvas.Fill(pitch.TakeTop(3 * r.Height / 720), 0, SKColors.White.Alpha(lights ? 0.5f : 0.2f));
    }

    /// <param name="across">0 to 1 from the left to the right touchline.</param>
    /// <param name="near">0 at the far end, 1 closest to the viewer.</param>
    private static SKPoint At(SKRect pitch, float across, float near)
    {
        // The pitch widens towards the viewer: at a height of 200 it is 640 wide at the far end
        // and 1720 at the near end.
        float width = pitch.Height * (3.2f + 5.4f * near);
        return new(pitch.MidX + (across - 0.5f) * width, pitch.Top + pitch.Height * near);
    }

    private static void Line(SKCanvas canvas, SKRect pitch, bool lights, params (float Across, float Near)[] points)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly(Array.ConvertAll(points, p => At(pitch, p.Across, p.Near)), false);
        using var line = builder.Detach();
        canvas.Stroke(line, SKColors.White.Alpha(lights ? 0.55f : 0.25f), pitch.Height * 0.018f);
    }
}
