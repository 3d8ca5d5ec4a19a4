namespace Vantrel.Kickvale;

/// <summary>A saved set of teams, such as those that are paid for or already counted.</summary>
public static class SavedTeamSet
{
    /// <summary>The teams whose names the player has paid to edit.</summary>
    public const string Unlocked = "editTeamsUnlocked";

    public static IEnumerable<int> Of(string key) =>
        GameData.GetString(key, out string teams) ? teams.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse) : [];

    public static bool Has(string key, int team) => Of(key).Contains(team);

    public static void Add(string key, int team) => GameData.SetString(key, (GameData.GetString(key, out string teams) ? teams : "") + $"{team},");
}
