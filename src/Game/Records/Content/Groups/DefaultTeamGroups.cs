/*
 * Finds groups by position or by team; a null entry keeps its position for the indexer but is
 * skipped in searches.
 */
using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>The groups of a competition.</summary>
public sealed class DefaultTeamGroups
{
    [JsonPropertyName("groups")] public DefaultTeamGroup?[] All { get; init; } = [];

    [JsonIgnore] public DefaultTeamGroup? this[int index] => All.ElementAtOrDefault(index);
    [JsonIgnore] public IEnumerable<DefaultTeamGroup> Groups => All.OfType<DefaultTeamGroup>();

    /// <summary>
    /// Ids below 1 are refused because 0 marks an empty slot and would match a group that has one.
    /// </summary>
    public DefaultTeamGroup? GetGroupForTeam(int teamId) => teamId < 1 ? null : Groups.FirstOrDefault(group => group.HasTeam(teamId));
}
