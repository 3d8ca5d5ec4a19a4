using SkiaSharp;

namespace Vantrel.Kickvale.UI;

/// <summary>What the screens of a match show about a team.</summary>
/// <param name="Letters">Three letters for the score bar.</param>
/// <param name="Sign">The description of its flag or badge.</param>
/// <param name="Color">The colour of its shirts.</param>
public sealed record TeamSign(string Name, string Letters, string Sign, SKColor Color)
{
    public static TeamSign Of(TeamDefinition team, SKColor shirts) => new(
        GivenNames.Of(team), GivenNames.LettersOf(team), GameInfo.Instance.GameType == GameType.Copa ? team.AlternateFlagWords : team.FlagWords, shirts);
}
