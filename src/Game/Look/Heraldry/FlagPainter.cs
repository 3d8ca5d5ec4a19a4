using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>
/// Paints flags. They are written as parts separated by ";", painted in order. Each part is a word of <see cref="FlagParts"/>, usually
/// followed by a colour, then by numbers in percent of the flag: "rows #FFFFFF #D7141A; hoist #11457E 50".
/// </summary>
public static class FlagPainter
{
    public static void Flag(this SKCanvas canvas, string flag, SKRect r, float radius = -1)
    {
        if (radius < 0) radius = r.Height * 0.16f;
        canvas.Shadow(r, radius, r.Height * 0.12f, r.Height * 0.05f, 0.4f);
        canvas.Within(r, radius, () =>
        {
            canvas.Save();
            canvas.Translate(r.Left, r.Top);
            canvas.Scale(r.Width / FlagParts.Width, r.Height / FlagParts.Height);
            foreach (string part in flag.Split(';')) FlagParts.Paint(canvas, part.Split(' ', StringSplitOptions.RemoveEmptyEntries));
            canvas.Restore();
            canvas.Fill(r, 0, Brush.Slope(r, SKColors.White.Alpha(0.2f), SKColors.White.Alpha(0), Palette.Night.Alpha(0.14f)));
        });
        canvas.Edge(r, radius, Math.Max(1, r.Height * 0.035f), 0.6f, 0.28f);
    }
}
