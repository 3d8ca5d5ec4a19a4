using SkiaSharp;

namespace Vantrel.Kickvale.UI;

/// <summary>Makes the graphics use the colours of the shirts on the pitch.</summary>
internal static class Shirts
{
    public static SKColor Of(Team? team) => team?.Jersey?.FarColor ?? Palette.Lifted;
}
