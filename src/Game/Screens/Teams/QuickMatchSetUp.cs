using System.Globalization;
using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// The quick match that the player last set up. It is offered again next time, even after the game has been closed. The length isn't part of it,
/// because it is the same in all modes.
/// </summary>
internal sealed record QuickMatchSetUp(int Home, KitType HomeKit, int HomeKitId, int Away, KitType AwayKit, int AwayKitId,
    int Stadium, int Weather, int Rules)
{
    private const string Key = "quickMatch";

    /// <summary>Null if there is none, or if one of its teams doesn't exist any more.</summary>
    public static QuickMatchSetUp? Load() =>
        Host.Current.Storage.Preferences.GetString(Key).Split(' ')
            .Select(static word => int.TryParse(word, CultureInfo.InvariantCulture, out int value) ? value : -1)
            .ToArray() is [var home, var homeKit, var homeKitId, var away, var awayKit, var awayKitId, var stadium, var weather, var rules]
            && Database.Teams.GetTeamById(home) != null && Database.Teams.GetTeamById(away) != null
            ? new(home, KitOf(homeKit), homeKitId, away, KitOf(awayKit), awayKitId, stadium, weather, rules) : null;

    private static KitType KitOf(int value) => Enum.IsDefined((KitType)value) ? (KitType)value : KitType.Home;

    public void Save() => Host.Current.Storage.Preferences.SetString(Key,
        string.Join(' ', Home, (int)HomeKit, HomeKitId, Away, (int)AwayKit, AwayKitId, Stadium, Weather, Rules));
}
