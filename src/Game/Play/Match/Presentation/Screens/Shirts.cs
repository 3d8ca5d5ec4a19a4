using SkiaSharp;

namespace Vantrel.Kickvale.UI;

/// <summary>Makes the graphics use the colours of the shirts on the pitch.</summary>
internal static class Shirts
{
    public static SKColor Of(Team? team) => team?.Jersey is not { } worn ? Palette.Lifted
        : GameBase.Current.OtherTeam(team)?.Jersey is { } opponents ? worn.SignAgainst(opponents) : worn.FarColor;
}
