using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>The landscape under a career map. Everything is placed by a seed, so a region always looks the same.</summary>
public static class Land
{
    public static void House(SKCanvas canvas, float x, float y, SKColor roof)
    {
        canvas.Oval(x + 6, y + 9, 23, 7, Palette.Night.Alpha(0.26f));
        canvas.Fill(Area.Around(x, y, 26, 18), 1.5f, new(0xFFFFF4E0), new(0xFFD9C7C9));
        canvas.Fill(Area.Around(x - 5, y + 3, 5, 6), 0.5f, new SKColor(0xFFFFC44D));
        canvas.Fill(Area.Around(x + 5, y + 4, 5, 10), 0.5f, new SKColor(0xFF7A5660));
        using var top = Shapes.Polygon(1.5f, new(x - 17, y - 7), new(x - 9, y - 20), new(x + 9, y - 20), new(x + 17, y - 7));
        canvas.Fill(top, Brush.Linear(new(x, y - 20), new(x, y - 6), [roof.Lighter(0.2f), roof.Shade(0.15f)]));
    }

    public static void Stadium(SKCanvas canvas, float x, float y)
    {
        canvas.Oval(x + 10, y + 12, 80, 46, Palette.Night.Alpha(0.28f));
        foreach (int side in (int[])[-1, 1]) Mast(canvas, x + side * 56, y - 26);
        canvas.Oval(x, y + 8, 74, 43, new(0xFF5A63A8));
        using (var wall = Brush.Linear(new(x - 74, 0), new(x + 74, 0), [new(0xFFC9D2F6), SKColors.White, new(0xFF98A4DA)])) canvas.DrawOval(x, y, 74, 43, wall);
        canvas.Oval(x, y + 1, 66, 36, new(0xFF2E3A94));
        using (var seats = Brush.Pen(new(0xFF5B72E6), 9)) canvas.DrawOval(x, y + 1, 56, 28, seats);
        using (var seats = Brush.Pen(new(0xFF8DA0FA), 4)) canvas.DrawOval(x, y + 2, 48, 23, seats);
        using (var aisle = Brush.Pen(new SKColor(0xFF2E3A94).Alpha(0.8f), 1.6f))
        {
            for (int i = 0; i < 20; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 20 + 0.15f);
                canvas.DrawLine(x + cos * 45, y + 2 + sin * 21, x + cos * 62, y + 1 + sin * 33, aisle);
            }
        }
        var pitch = Area.Around(x, y + 4, 74, 31);
        canvas.Fill(pitch, 3, new(0xFF6FD65C), new(0xFF3FB04C));
        for (int i = 0; i < 6; i += 2) canvas.Fill(pitch.Column(i, 6), 0, SKColors.White.Alpha(0.16f));
        using (var line = Brush.Pen(SKColors.White.Alpha(0.9f), 1.2f))
        {
            canvas.DrawRect(pitch.Inset(3), line);
            canvas.DrawLine(x, pitch.Top + 3, x, pitch.Bottom - 3, line);
            canvas.DrawOval(x, pitch.MidY, 7, 5, line);
        }
        foreach (int side in (int[])[-1, 1]) Mast(canvas, x + side * 62, y + 26);
    }

    private static void Mast(SKCanvas canvas, float x, float foot)
    {
        canvas.Fill(Area.Box(x - 1.5f, foot - 42, 3, 44), 1, new SKColor(0xFFDDE3FF));
        canvas.Glow(x, foot - 44, 26, new SKColor(0xFFFFF4C8).Alpha(0.8f));
        canvas.Fill(Area.Around(x, foot - 44, 17, 9), 2, new SKColor(0xFFFFFBE8));
    }
}
