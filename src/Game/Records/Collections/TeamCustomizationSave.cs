using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

public sealed class TeamCustomizationSave : ProgressSave
{
    [JsonRequired] public Dictionary<int, TeamCustomizationPlayer> CustomPlayers { get; set; } = [];
    public Dictionary<int, TeamCustomizationTeam> CustomTeams { get; set; } = [];

    public override bool IsWhole => !CustomPlayers.ContainsValue(null!) && !CustomTeams.ContainsValue(null!);

    /// <summary>If there are no team records at all, adds one for every team with edited players. Returns whether any was added.</summary>
    public bool CustomTeamsCheck()
    {
        if (CustomTeams.Count > 0) return false;
        foreach (var player in CustomPlayers.Values) CustomTeams.TryAdd(player.TeamId, new(player.TeamId));
        return CustomTeams.Count > 0;
    }
}
