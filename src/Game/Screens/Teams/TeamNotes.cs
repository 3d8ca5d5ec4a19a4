namespace Vantrel.Kickvale.UI;

/// <summary>Teams of which something is noted: that they are paid for, or that they have been counted.</summary>
internal static class TeamNotes
{
    public static bool Has(string key, int team) => GameData.GetString(key, out string teams) && teams.Split(',').Contains($"{team}");

    public static void Add(string key, int team) => GameData.SetString(key, (GameData.GetString(key, out string teams) ? teams : "") + $"{team},");
}
