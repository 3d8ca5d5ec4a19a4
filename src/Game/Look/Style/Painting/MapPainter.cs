using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The parts of a career map.</summary>
public static class MapPainter
{
    public const float NodeRadius = 46.5f;

    public static float RadiusOf(MapNodeKind kind) => kind switch { MapNodeKind.Current => NodeRadius * 1.22f, MapNodeKind.Trophy => NodeRadius * 1.45f, _ => NodeRadius };

    /// <summary>The way between levels: a kerb, a lit track up to the current level, dots beyond it.</summary>
    public static void Way(this SKCanvas canvas, ReadOnlySpan<SKPoint> points, int reached, SKColor accent)
    {
        using var all = Curve(points, points.Length - 1);
        canvas.Save();
        canvas.Translate(0, 7);
        canvas.Stroke(all, Palette.Night.Alpha(0.34f), 37);
        canvas.Restore();
        canvas.Stroke(all, Palette.Road, 33);
        canvas.Stroke(all, Palette.Road.Mix(Palette.Gold, 0.28f).Darker(0.14f), 22);
        using (var dots = Brush.Pen(Palette.Road.Lighter(0.6f), 7.5f))
        {
            dots.PathEffect = SKPathEffect.CreateDash([0.1f, 22], 0);
            canvas.DrawPath(all, dots);
        }
        if (reached <= 0) return;
        using var done = Curve(points, reached);
        canvas.Stroke(done, accent.Shade(0.3f), 22);
        canvas.Stroke(done, accent.Lighter(0.18f), 13);
    }

    /// <summary>A smooth line through the points, up to the given one.</summary>
    private static SKPath Curve(ReadOnlySpan<SKPoint> points, int last)
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(points[0]);
        for (int i = 0; i < last; i++)
        {
            SKPoint from = points[i], to = points[i + 1], before = points[Math.Max(0, i - 1)], after = points[Math.Min(points.Length - 1, i + 2)];
            builder.CubicTo(from.X + (to.X - before.X) / 6, from.Y + (to.Y - before.Y) / 6, to.X - (after.X - from.X) / 6, to.Y - (after.Y - from.Y) / 6, to.X, to.Y);
        }
        return builder.Detach();
    }

    /// <param name="stars">0 to 3, for completed levels.</param>
    /// <param name="pulse">0 to 1, the beat of the current level.</param>
    public static void MapNode(this SKCanvas canvas, SKPoint at, MapNodeKind kind, string text, SKColor accent, int stars = 0, float pulse = 0.6f)
    {
        float radius = RadiusOf(kind);
        var color = kind switch
        {
            MapNodeKind.Locked => Palette.Locked,
            MapNodeKind.Open => SKColors.White,
            MapNodeKind.Current => Palette.Primary,
            MapNodeKind.Trophy => Palette.Coins,
            _ => accent,
        };
        if (kind == MapNodeKind.Current)
        {
            canvas.Glow(at.X, at.Y, radius * 2.3f, Palette.Primary.Lighter(0.3f).Alpha(0.75f));
            canvas.Ring(at.X, at.Y, radius * (1.15f + pulse * 0.4f), SKColors.White.Alpha(0.9f - pulse * 0.55f), 6);
        }

        // A coin with a thick edge, lying on the map.
        canvas.Shadow(Area.Around(at.X, at.Y + 9, radius * 2, radius * 2), radius, 15, 7, 0.55f);
        canvas.Disc(at.X, at.Y + 9, radius, color.Shade(0.62f));
        canvas.Disc(at.X, at.Y, radius, kind == MapNodeKind.Locked ? color.Lighter(0.2f) : SKColors.White);
        using var face = Shapes.Circle(at.X, at.Y, radius - 6);
        canvas.Fill(face, Brush.Linear(new(at.X - radius * 0.5f, at.Y - radius), new(at.X + radius * 0.4f, at.Y + radius), [color.Lighter(0.35f), color, color.Shade(0.22f)]));

        if (kind == MapNodeKind.Locked) canvas.Icon(Icon.Lock, at.X, at.Y, radius * 0.84f, Palette.Night.Alpha(0.55f));
        else if (kind == MapNodeKind.Trophy) canvas.Icon(Icon.Cup, at.X, at.Y, radius * 1.15f, Palette.Coins.Shade(0.85f));
        else canvas.Text(text, at.X - 1.5f, at.Y, Lettering.Title.At(radius * 0.86f) with { Slant = 0.06f }, color.Luminance() > 0.4f ? Palette.Ink : SKColors.White);

        if (kind != MapNodeKind.Completed) return;
        for (int i = 0; i < 3; i++) canvas.RewardStar(at.X + (i - 1) * 28, at.Y + radius + (i == 1 ? 7 : 0), 15, i < stars);
    }

    /// <summary>A pin whose tip stands on a level; the sign is painted into its head.</summary>
    public static void MapPin(this SKCanvas canvas, SKPoint tip, Action<SKCanvas, SKRect> sign)
    {
        var pin = Shapes.Svg("M0 0 C-10 -18 -43 -33 -43 -69 A43.5 43.5 0 1 1 43 -69 C43 -33 10 -18 0 0 Z");
        canvas.Save();
        canvas.Translate(tip.X, tip.Y);
        canvas.Shadow(pin, 15, 7, 0.5f);
        canvas.Fill(pin, Brush.Linear(new(0, -114), new(0, 0), [SKColors.White, Palette.Paper]));
        canvas.Disc(0, -69, 35, Palette.Panel);
        sign(canvas, Area.Around(0, -68, 54, 54));
        canvas.Restore();
    }
}
