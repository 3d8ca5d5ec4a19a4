using System.Collections.Concurrent;
using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>Soft shadows of rounded boxes. Blurring is expensive, so each kind is blurred once, cached, and stretched along its straight sides.</summary>
internal static class SoftShadow
{
    private const int MaxKept = 512;

    /// <param name="Width">0 if the middle is stretched.</param>
    private readonly record struct Kind(int Width, int Height, int Radius, int Blur);

    private static readonly ConcurrentDictionary<Kind, SKImage> s_kept = new();

    public static void Paint(SKCanvas canvas, SKRect r, float radius, float blur, SKColor color)
    {
        using var paint = new SKPaint { Color = color, IsAntialias = true };
        radius = Math.Min(radius, Math.Min(r.Width, r.Height) / 2);
        int reach = Reach(blur), corner = (int)MathF.Ceiling(radius) + reach;
        var kind = new Kind(Side(r.Width, corner), Side(r.Height, corner), (int)MathF.Round(radius), (int)MathF.Round(blur));
        if (s_kept.Count > MaxKept) s_kept.Clear();
        var image = s_kept.GetOrAdd(kind, Blur);

        var outer = r.Inset(-reach);
        int x = image.Width / 2, y = image.Height / 2;
        if (kind.Width > 0 && kind.Height > 0) canvas.DrawImage(image, outer, new SKSamplingOptions(SKFilterMode.Linear), paint);
        else canvas.DrawImageNinePatch(image, new SKRectI(x, y, x + 1, y + 1), outer, SKFilterMode.Linear, paint);
    }

    private static int Reach(float blur) => (int)MathF.Ceiling(blur * 1.25f);

    /// <summary>A side too short to have a straight part between its corners is painted at its actual length.</summary>
    private static int Side(float length, int corner) => length > corner * 2 + 1 ? 0 : Math.Max(1, (int)MathF.Round(length));

    private static SKImage Blur(Kind kind)
    {
        int reach = Reach(kind.Blur), straight = (kind.Radius + reach) * 2 + 1;
        int width = kind.Width > 0 ? kind.Width : straight, height = kind.Height > 0 ? kind.Height : straight;
        using var surface = SKSurface.Create(new SKImageInfo(width + reach * 2, height + reach * 2, SKColorType.Alpha8, SKAlphaType.Premul));
        using var paint = Brush.Solid(SKColors.White);
        paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Math.Max(0.5f, kind.Blur / 2f));
        surface.Canvas.DrawRoundRect(Area.Box(reach, reach, width, height), kind.Radius, kind.Radius, paint);
        return surface.Snapshot();
    }
}
