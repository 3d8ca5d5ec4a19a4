using SkiaSharp;

namespace Vantrel.Kickvale.UI;

/// <summary>What the screens of a match show about a team.</summary>
/// <param name="Letters">Three letters for the score bar.</param>
/// <param name="Sign">The description of its flag or badge.</param>
/// <param name="Color">The colour of its shirts from a distance.</param>
public sealed record TeamSign(string Name, string Letters, string Sign, SKColor Color)
{
    public static TeamSign Of(TeamDefinition team, Kit worn) => new(
        GivenNames.Of(team), GivenNames.LettersOf(team), GameInfo.Instance.GameType == GameType.Copa ? team.AlternateFlagWords : team.FlagWords, worn.FarColor);
}
