using SkiaSharp;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The landscape under a career map. Everything is placed by a seed, so a region always looks the same.</summary>
public static class Land
{
    /// <summary>Canvas units of one unit of the landscape.</summary>
    private const float Zoom = 1.5f;

    /// <param name="way">Where the levels stand.</param>
    /// <param name="ground">Where the stadium stands.</param>
    public static void Meadows(this SKCanvas canvas, SKRect area, ReadOnlySpan<SKPoint> way, SKPoint ground, int seed)
    {
        canvas.Save();
        canvas.Scale(Zoom);
        var r = new SKRect(area.Left / Zoom, area.Top / Zoom, area.Right / Zoom, area.Bottom / Zoom);
        ground = new(ground.X / Zoom, ground.Y / Zoom);
        var levels = way.ToArray().Select(p => new SKPoint(p.X / Zoom, p.Y / Zoom)).ToList();
        var dice = new Dice(seed);

        canvas.Fill(r, 0, Brush.Slope(r, new(0xFF1C8F79), new(0xFF36AE62), new(0xFF5DBB4E)));
        for (int i = 0; i < 17; i++) Field(canvas, i, dice.Range(r.Left, r.Right), dice.Range(r.Top, r.Bottom), dice.Range(240f, 460f), dice.Range(0.36f, 0.5f));
        using var river = River(r);
        Water(canvas, river);

        // Levels, the stadium and houses need room around them, the way between the levels a little less.
        var taken = levels.Append(ground).ToList();
        var road = levels.Zip(levels.Skip(1)).SelectMany(s => Enumerable.Range(1, 5).Select(i => s.First + new SKPoint((s.Second.X - s.First.X) * i / 6, (s.Second.Y - s.First.Y) * i / 6))).ToList();
        var banks = Points(river);
        bool IsFree(float x, float y, float room, float bank) =>
            taken.TrueForAll(p => SKPoint.Distance(p, new(x, y)) > room) && road.TrueForAll(p => SKPoint.Distance(p, new(x, y)) > room * 0.62f)
            && banks.TrueForAll(p => SKPoint.Distance(p, new(x, y)) > bank);

        var things = new List<(float Y, Action Paint)> { (ground.Y + 24, () => Stadium(canvas, ground.X, ground.Y)) };
        for (int i = 0; i < 40; i++)
        {
            float x = dice.Range(r.Left + 30, r.Right - 30), y = dice.Range(r.Top + 124, r.Bottom - 10);
            var roof = (i % 3) switch { 0 => new SKColor(0xFFF0694E), 1 => new SKColor(0xFFFFB347), _ => new SKColor(0xFFD44C7C) };
            if (!IsFree(x, y, 78, 52)) continue;
            things.Add((y + 6, () => House(canvas, x, y, roof)));
            taken.Add(new(x, y));
        }
        for (int i = 0; i < 420; i++)
        {
            float x = dice.Range(r.Left, r.Right), y = dice.Range(r.Top + 106, r.Bottom + 20), size = dice.Range(15f, 27f);
            bool isWood = MathF.Sin(x * 0.011f + 1) + MathF.Cos(y * 0.017f + x * 0.006f) > 0.1f;
            if (isWood && IsFree(x, y - 10, 66, 44)) things.Add((y, () => Tree(canvas, x, y, size)));
        }
        foreach (var (_, paint) in things.OrderBy(t => t.Y)) paint();

        // Evening falls in from the edges.
        canvas.Fill(r, 0, Brush.Linear(new(0, r.Top), new(0, r.Top + 190), [new SKColor(0xFF14194F).Alpha(0.92f), new SKColor(0xFF14194F).Alpha(0)]));
        canvas.Fill(r, 0, Brush.Radial(r.MidX, r.MidY, r.Width * 0.72f, [new SKColor(0xFFFFD98A).Alpha(0.10f), new SKColor(0xFF2A2F8E).Alpha(0.10f), new SKColor(0xFF1A1F6E).Alpha(0.62f)], [0, 0.5f, 1]));
        canvas.Restore();
    }

    /// <summary>Rolling fields, each mown in its own direction.</summary>
    private static void Field(SKCanvas canvas, int index, float x, float y, float width, float flat)
    {
        var box = Area.Around(x, y, width, width * flat);
        using var builder = new SKPathBuilder();
        builder.AddOval(box);
        using var field = builder.Detach();
        var green = (index % 3) switch { 0 => new SKColor(0xFF6CC95A), 1 => new SKColor(0xFF1E9A70), _ => new SKColor(0xFFA5D95A) };
        canvas.Within(field, () =>
        {
            canvas.Fill(field, green.Alpha(0.30f));
            canvas.Mown(box, 15, SKColors.White.Alpha(0.07f), index % 2 == 0 ? 1.1f : -1.1f);
        });
    }

    /// <summary>From the hills to the sea.</summary>
    private static SKPath River(SKRect r)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(r.MidX - 10, r.Top - 30);
        builder.CubicTo(r.MidX - 130, r.Top + 120, r.MidX + 10, r.Top + 210, r.MidX - 18, r.Top + 320);
        builder.CubicTo(r.MidX - 40, r.Top + 410, r.MidX + 70, r.Top + 470, r.MidX + 26, r.Top + 560);
        builder.CubicTo(r.MidX, r.Top + 640, r.MidX + 40, r.Bottom - 60, r.MidX + 110, r.Bottom + 40);
        return builder.Detach();
    }

    private static void Water(SKCanvas canvas, SKPath river)
    {
        canvas.Stroke(river, new SKColor(0xFF11605E).Alpha(0.5f), 60);
        canvas.Stroke(river, new(0xFFBFE08A), 52);
        canvas.Stroke(river, new(0xFF1E93C4), 46);
        canvas.Save();
        canvas.Translate(3, 0);
        canvas.Stroke(river, new(0xFF35B3E2), 34);
        canvas.Translate(4, 0);
        canvas.Stroke(river, new(0xFF5CCBF0), 15);
        canvas.Restore();
    }

    private static List<SKPoint> Points(SKPath path)
    {
        var points = new List<SKPoint>();
        using var measure = new SKPathMeasure(path);
        for (float at = 0; at < measure.Length; at += 20)
        {
            if (measure.GetPosition(at, out var point)) points.Add(point);
        }
        return points;
    }

    private static void Tree(SKCanvas canvas, float x, float y, float size)
    {
        canvas.Oval(x + size * 0.3f, y + 1, size * 0.8f, size * 0.26f, Palette.Night.Alpha(0.26f));
        canvas.Fill(Area.Around(x, y - size * 0.2f, size * 0.18f, size * 0.5f), 1, new SKColor(0xFF6B4A3A));
        canvas.Disc(x, y - size * 0.95f, size * 0.62f, new(0xFF126350));
        canvas.Disc(x - size * 0.10f, y - size * 1.06f, size * 0.50f, new(0xFF1F8A5A));
        canvas.Disc(x - size * 0.20f, y - size * 1.20f, size * 0.27f, new(0xFF56B85C));
    }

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
