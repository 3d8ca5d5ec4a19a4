/*
 * Paints the meadow and a marked pitch at once, then scatters trees around it and balls and cones
 * on it, which wait in the landscape's queue until PaintScenery. Patches and Scatter draw from the
 * same random source, so changing one count moves everything scattered after it.
 */
using SkiaSharp;

namespace Vantrel.Kickvale;

internal static partial class Countries
{
    /// <summary>One long pitch among trees, with markings, cones and a few forgotten balls.</summary>
    public static void TrainingGround(Landscape land)
    {
        const float top = 270, bottom = 960, box = 300, half = 210;
        var (canvas, area) = (land.Canvas, land.Area);
        land.Ground(new(0xFF3FA65A), new(0xFF2F9457), new(0xFF25805A));
        land.Patches(50, 320, 720, 0.42f, 0, new SKColor(0xFF7BCB5E).Alpha(0.3f), new SKColor(0xFF1E7F60).Alpha(0.3f));
        var pitch = new SKRect(60, top, land.Plan.Width - 60, bottom);
        // The grass reaches 36 beyond the chalk; the stripes are clipped to the same rounded
        // shape.
        canvas.Fill(pitch.Inset(-36), 30, new SKColor(0xFF62C95C));
        canvas.Within(pitch.Inset(-36), 30, () => canvas.Mown(pitch.Inset(-36), 130, SKColors.White.Alpha(0.1f), 0));
        using (var chalk = Brush.Pen(SKColors.White.Alpha(0.75f), 7))
        {
            canvas.DrawRect(pitch, chalk);
            canvas.DrawLine(pitch.MidX, top, pitch.MidX, bottom, chalk);
            canvas.DrawCircle(pitch.MidX, pitch.MidY, 150, chalk);
            canvas.DrawRect(new(pitch.Left, pitch.MidY - half, pitch.Left + box, pitch.MidY + half), chalk);
            canvas.DrawRect(new(pitch.Right - box, pitch.MidY - half, pitch.Right, pitch.MidY + half), chalk);
        }
        // The margin is widest below the pitch, where trees rise from their feet towards it.
        bool Outside(float x, float y) => x < pitch.Left - 70 || x > pitch.Right + 70 || y < top - 60 || y > bottom + 90;
        land.Scatter(1400, 0, 28, 48, (x, y) => Outside(x, y) ? 0.9f : 0, (on, i) => on.RoundTree(i % 7 == 0 ? new(0xFFB9D94C) : new(0xFF2F9A58)));
        land.Scatter(500, 0, 26, 44, (x, y) => Outside(x, y) ? 0.6f : 0, (on, _) => on.Pine(new(0xFF1C8064)));
        // Pieces reserve their own size, so after one of size 30 the next is at least 38 away
        // sideways.
        land.Scatter(240, 8, 26, 32, (x, y) => Outside(x, y) ? 0 : 0.5f, static (on, i) =>
        {
            if (i % 4 == 0) on.Ball(0, -9, 10, Palette.Ink, 1.1f, 0.2f);
            else on.Cone();
        }, keeps: true);
        land.PaintScenery(Palette.Road);
        land.Light(new(0xFF14194F), new SKColor(0xFFFFE2A8).Alpha(0.18f), new SKColor(0xFFFFFFFF).Alpha(0), new SKColor(0xFF2A2F8E).Alpha(0.22f));
    }
}
