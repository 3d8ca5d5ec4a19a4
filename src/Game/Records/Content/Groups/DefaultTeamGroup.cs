using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>A fixed group of teams; 0 is an empty slot.</summary>
public sealed class DefaultTeamGroup
{
    public int GroupNum { get; init; }
    public int[] TeamIds { get; init; } = [];

    [JsonIgnore] public int this[int index] => TeamIds.ElementAtOrDefault(index);
    [JsonIgnore] public IEnumerable<int> Teams => TeamIds.Where(id => id != 0);
    [JsonIgnore] public int NumTeams => TeamIds.Length;

    /// <summary>-1 if the team is not in this group.</summary>
    public int TeamIndex(int teamId) => Array.IndexOf(TeamIds, teamId);
    public bool HasTeam(int teamId) => TeamIndex(teamId) >= 0;
}
