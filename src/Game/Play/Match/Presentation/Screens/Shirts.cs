using SkiaSharp;

namespace Vantrel.Kickvale.UI;

/// <summary>The colours of the graphics are those of the shirts on the pitch.</summary>
internal static class Shirts
{
    public static SKColor Of(Team? team) => team?.Jersey?.FarColor ?? Palette.Lifted;
}
