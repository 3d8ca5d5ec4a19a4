namespace Vantrel.Kickvale.UI;

/// <summary>A saved set of teams, such as those that are paid for or already counted.</summary>
internal static class TeamNotes
{
    public static bool Has(string key, int team) => GameData.GetString(key, out string teams) && teams.Split(',').Contains($"{team}");

    public static void Add(string key, int team) => GameData.SetString(key, (GameData.GetString(key, out string teams) ? teams : "") + $"{team},");
}
