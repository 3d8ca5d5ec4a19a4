using System.Text.Json.Serialization;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>All national teams and clubs, and the goalkeepers' kits.</summary>
public sealed class TeamDatabase
{
    private TeamDefinition[]? _nations, _clubs;

    public Kit[] GoalieJerseys { get; init; } = [];
    /// <summary>For players of the second generation.</summary>
    public Kit[] GoalieJerseys2ndGen { get; init; } = [];
    public TeamDefinition[] Teams { get; init; } = [];

    [JsonIgnore] public int Size => Teams.Length;
    [JsonIgnore] public IEnumerable<TeamDefinition> AllTeams => Teams;
    [JsonIgnore] public TeamDefinition[] Nations => _nations ??= [.. GetTeamsByType(TeamType.Nation)];
    [JsonIgnore] public TeamDefinition[] Clubs => _clubs ??= [.. GetTeamsByType(TeamType.Club)];
    [JsonIgnore] public int NumNations => Nations.Length;
    [JsonIgnore] public int NumClubs => Clubs.Length;

    /// <param name="filterFlag">If set, only teams that share one of its flags.</param>
    public IEnumerable<TeamDefinition> GetTeamsByType(TeamType type, TeamTypeFlag filterFlag = TeamTypeFlag.None) =>
        Teams.Where(team => team.Type == type && (filterFlag == TeamTypeFlag.None || team.HasType(filterFlag)));

    public TeamDefinition? GetTeamById(int id) => Array.Find(Teams, team => team.ID == id);
    /// <summary>The id of the club closest to this one in strength.</summary>
    public int GetEqual(int club)
    {
        int overall = GetTeamById(club)?.Stats.Overall ?? 0;
        return Clubs.Where(other => other.ID != club).MinBy(other => Math.Abs(other.Stats.Overall - overall))!.ID;
    }

    /// <param name="exceptFor">The other goalkeeper's kit, so that the two can be told apart; -1 for none.</param>
    /// <param name="worn">The kits of both teams, from which a goalkeeper stands out.</param>
    public Kit GetRandomGoalieJersey(out int index, int exceptFor, PlayerGeneration gen, params Kit[] worn)
    {
        var jerseys = gen == PlayerGeneration.Second ? GoalieJerseys2ndGen : GoalieJerseys;
        var drawn = Chance.Pick(Kit.StandingOut(jerseys.Length > 1 ? jerseys.Where((_, i) => i != exceptFor) : jerseys, worn));
        index = Array.IndexOf(jerseys, drawn);
        return drawn;
    }
}
