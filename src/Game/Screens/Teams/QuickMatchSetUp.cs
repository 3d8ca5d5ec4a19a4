using System.Globalization;
using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>The quick match that the player last set up. It is offered again next time, even after the game has been closed.</summary>
internal sealed record QuickMatchSetUp(int Home, KitType HomeKit, int HomeKitId, int Away, KitType AwayKit, int AwayKitId, MatchOptions Options)
{
    private const string Key = "quickMatch";
    private const int Values = 9;

    /// <summary>Null if there is none, or if one of its teams doesn't exist any more.</summary>
    public static QuickMatchSetUp? Load()
    {
        int[] saved = [.. Host.Current.Storage.Preferences.GetString(Key).Split(' ')
            .Select(static word => int.TryParse(word, CultureInfo.InvariantCulture, out int value) ? value : -1)];
        if (saved.Length != Values || Database.Teams.GetTeamById(saved[0]) == null || Database.Teams.GetTeamById(saved[3]) == null) return null;
        return new(saved[0], KitOf(saved[1]), saved[2], saved[3], KitOf(saved[4]), saved[5], new(saved[6], saved[7], saved[8]));
    }

    private static KitType KitOf(int value) => Enum.IsDefined((KitType)value) ? (KitType)value : KitType.Home;

    public void Save() => Host.Current.Storage.Preferences.SetString(Key, string.Join(' ', Home, (int)HomeKit, HomeKitId, Away, (int)AwayKit, AwayKitId,
        Options.Stadium, Options.Weather, Options.Rules));
}
