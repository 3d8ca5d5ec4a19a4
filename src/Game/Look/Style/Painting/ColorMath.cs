using SkiaSharp;

namespace Vantrel.Kickvale;

public static class ColorMath
{
    /// <summary>The colour with its opacity multiplied.</summary>
    public static SKColor Alpha(this SKColor color, float alpha) => color.WithAlpha((byte)Math.Clamp(color.Alpha * alpha, 0, 255));

    public static SKColor Mix(this SKColor from, SKColor to, float share) => new(
        Between(from.Red, to.Red, share), Between(from.Green, to.Green, share), Between(from.Blue, to.Blue, share), Between(from.Alpha, to.Alpha, share));

    public static SKColor Lighter(this SKColor color, float share) => color.Mix(SKColors.White.WithAlpha(color.Alpha), share);
    public static SKColor Darker(this SKColor color, float share) => color.Mix(Palette.Night.WithAlpha(color.Alpha), share);

    /// <summary>A richer shade: darker, with the hue shifted towards blue, as colours are in evening light.</summary>
    public static SKColor Shade(this SKColor color, float share)
    {
        const float blue = 234, yellow = 54;
        color.ToHsl(out float hue, out float saturation, out float lightness);
        float turn = share * 32;
        hue = hue is > yellow and < blue ? Math.Min(blue, hue + turn) : hue <= yellow ? (hue - turn + 360) % 360 : Math.Max(blue, hue - turn * 0.3f);
        return SKColor.FromHsl(hue, saturation * (1 - share * 0.34f), lightness * (1 - share * 0.52f), color.Alpha).Darker(share * 0.34f);
    }

    /// <summary>A readable text colour for a bright or coloured background.</summary>
    public static SKColor On(this SKColor ground) => ground.Luminance() > 0.30f ? Palette.Ink : Palette.Text;

    public static float Luminance(this SKColor color)
    {
        static float Linear(byte value) => MathF.Pow(value / 255f, 2.2f);
        return 0.2126f * Linear(color.Red) + 0.7152f * Linear(color.Green) + 0.0722f * Linear(color.Blue);
    }

    /// <summary>The format used in data files, for a colour without an opacity.</summary>
    public static string Hex(this SKColor color) => $"#{color.Red:X2}{color.Green:X2}{color.Blue:X2}";

    private static byte Between(byte from, byte to, float share) => (byte)(from + (to - from) * share);
}
