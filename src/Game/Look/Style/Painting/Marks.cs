using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>Small marks drawn on top of other things.</summary>
public static class Marks
{
    /// <summary>Shows which control has the keyboard focus.</summary>
    public static void FocusRing(this SKCanvas canvas, SKRect r, float radius)
    {
        using var ring = Brush.Pen(Palette.Text, 4.5f);
        canvas.DrawRoundRect(r.Inset(-7.5f), radius + 7.5f, radius + 7.5f, ring);
    }

    /// <summary>A hand that shows the player what to do.</summary>
    public static void Hand(this SKCanvas canvas, SKRect r)
    {
        canvas.Icon(Icon.Hand, r.MidX + 3, r.MidY + 9, r.Width * 1.04f, Palette.Night.Alpha(0.5f));
        canvas.Icon(Icon.Hand, r.MidX, r.MidY, r.Width * 1.06f, Palette.Ink);
        canvas.Icon(Icon.Hand, r.MidX, r.MidY, r.Width * 0.96f, SKColors.White);
    }

    /// <summary>Shows that something has to be earned first.</summary>
    public static void Padlock(this SKCanvas canvas, float x, float y, float radius = 30)
    {
        canvas.Disc(x, y, radius, Palette.Night.Alpha(0.55f));
        canvas.Icon(Icon.Lock, x, y, radius * 1.1f, Palette.TextSoft);
    }

    /// <summary>A picture with washed-out colours, for things out of reach.</summary>
    public static void Washed(this SKCanvas canvas, SKRect r, float strength, Action<SKCanvas, SKRect> picture)
    {
        float[] grey = [0.30f, 0.40f, 0.18f, 0, 0, 0.30f, 0.42f, 0.20f, 0, 0, 0.36f, 0.50f, 0.30f, 0, 0, 0, 0, 0, strength, 0];
        using var filter = SKColorFilter.CreateColorMatrix(grey);
        using var paint = new SKPaint { ColorFilter = filter };
        canvas.SaveLayer(paint);
        picture(canvas, r);
        canvas.Restore();
    }

    /// <summary>The latest results, newest on the right: a tick for a win, a bar for a draw, a cross for a defeat.</summary>
    public static void Form(this SKCanvas canvas, float right, float y, string results)
    {
        const float radius = 13.5f, step = 34.5f;
        for (int i = 0; i < results.Length; i++)
        {
            float x = right - radius - (results.Length - 1 - i) * step;
            var color = results[i] switch { 'W' => Palette.Success, 'D' => Palette.TextFaint, _ => Palette.Danger };
            canvas.Disc(x, y, radius, color);
            if (results[i] == 'D') canvas.Fill(Area.Around(x, y, 12, 4), 1.5f, Palette.Ink);
            else canvas.Icon(results[i] == 'W' ? Icon.Check : Icon.Close, x, y, 16.5f, Palette.Ink);
        }
    }
}
