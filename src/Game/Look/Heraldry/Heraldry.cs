using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Flags and badges share one field in the catalogues. The first word tells them apart.</summary>
public static class Heraldry
{
    private const float SmallSize = 56;

    /// <summary>Null for empty words.</summary>
    public static PaintedPicture? Picture(string words) =>
        words.Length == 0 ? null : new(PaintedPicture.Square, (canvas, box) => canvas.Sign(words, box));

    public static Sprite SmallSprite(string words) => new(SmallSize, SmallSize, (canvas, box) => canvas.Sign(words, box));

    public static bool IsBadge(string words) => Enum.TryParse<BadgeShape>(words.Split(' ', 2)[0], ignoreCase: true, out _);

    /// <summary>Paints a badge or a flag into the square in the middle of a rectangle.</summary>
    public static void Sign(this SKCanvas canvas, string words, SKRect r)
    {
        if (IsBadge(words)) canvas.Badge(Badge.Parse(words), r);
        else canvas.Flag(words, Area.Around(r.MidX, r.MidY, Math.Min(r.Width, r.Height), Math.Min(r.Width, r.Height) * 2 / 3));
    }
}
