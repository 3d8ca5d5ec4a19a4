/*
 * Builds a sprite whose painter layers a sloped ground, stripes, chalk lines and the emblem, in
 * that order. All sizes derive from the box it is given, so the picture scales with it.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The picture of a practice: its emblem on the coach's board.</summary>
internal static class Board
{
    /// <summary>
    /// Indexed by category; numbers outside 0 to 3 are clamped, so 7 takes the last colour.
    /// </summary>
    private static readonly SKColor[] s_grounds = [Accent.Basics.Base, Accent.Season.Base, Accent.Loc.Base, Accent.Daily.Base];

    public static Sprite Sprite(int category, string emblem) =>
        new(320, 200, (canvas, box) => Paint(canvas, s_grounds[Math.Clamp(category, 0, 3)], emblem, box)) { Margin = 0 };

    private static void Paint(SKCanvas canvas, SKColor ground, string emblem, SKRect r)
    {
        canvas.Within(r, r.Height * 0.08f, () =>
        {
            canvas.Fill(r, 0, Brush.Slope(r, ground.Lighter(0.16f), ground, ground.Shade(0.42f)));
            canvas.Mown(r, r.Width / 9, SKColors.White.Alpha(0.07f));

            // A penalty area and the arrow of a run, as drawn with chalk.
            float line = r.Height * 0.018f;
            var chalk = SKColors.White.Alpha(0.5f);
            using (var pen = Brush.Pen(chalk, line))
            {
                // It starts 0.16 of the width from the right edge but is 0.2 wide, so its far side
                // lies outside the picture.
                canvas.DrawRect(Area.Box(r.Right - r.Width * 0.16f, r.MidY - r.Height * 0.34f, r.Width * 0.2f, r.Height * 0.68f), pen);
                canvas.DrawCircle(r.Left, r.MidY, r.Height * 0.28f, pen);
            }
            // Painted before the white emblem and slightly offset, so that it shows as a shadow
            // beneath it.
            canvas.Emblem(emblem, r.MidX + r.Height * 0.025f, r.MidY + r.Height * 0.035f, r.Height * 0.84f, Palette.Night.Alpha(0.3f));
            canvas.Emblem(emblem, r.MidX, r.MidY, r.Height * 0.84f, SKColors.White);
        });
    }
}
