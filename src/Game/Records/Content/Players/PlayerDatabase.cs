using System.Text.Json.Serialization;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Every footballer and the teams they play for. A team's entries are in line-up order, goalkeeper first.</summary>
public sealed class PlayerDatabase : IJsonOnDeserialized
{
    internal const int LineUp = 11;

    /// <summary>The shirt numbers assigned first.</summary>
    private static readonly int[] s_slotJerseys = [1, 2, 3, 4, 6, 11, 5, 8, 7, 9, 10];

    private Dictionary<int, PlayerDefinition> _byId = [];

    public PlayerDefinition[] Players { get; init; } = [];
    [JsonPropertyName("playersToTeams")] public TeamPlayerDefinition[] TeamPlayers { get; init; } = [];

    [JsonIgnore] public int MaxPlayedID => Players.Select(player => player.ID).Append(0).Max();

    /// <summary>Entries without a known player are skipped by every method that returns entries.</summary>
    public void OnDeserialized()
    {
        _byId = new(Players.Length);
        foreach (var player in Players) _byId.TryAdd(player.ID, player);
        foreach (var entry in TeamPlayers)
        {
            if (GetPlayerById(entry.PlayerId) is { } player) entry.SetRefPlayer(player);
        }
    }

    public PlayerDefinition? GetPlayerById(int id) => _byId.GetValueOrDefault(id);

    /// <param name="alternativeTeamId">Another team he may play for; less than 1 for none.</param>
    public TeamPlayerDefinition? GetTeamPlayerById(int id, int teamId, int alternativeTeamId = 0) => Known.FirstOrDefault(entry =>
        entry.PlayerId == id && (entry.TeamId == teamId || (alternativeTeamId >= 1 && entry.TeamId == alternativeTeamId)));

    public IEnumerable<TeamPlayerDefinition> GetPlayersByTeamId(int teamId, bool reverse = false)
    {
        var players = Known.Where(entry => entry.TeamId == teamId);
        return reverse ? players.Reverse() : players;
    }

    /// <param name="playerPos">Counted from 1; less than 1 for anyone in the line-up.</param>
    public TeamPlayerDefinition? GetPlayerByTeamId(int teamId, int playerPos) =>
        GetPlayersByTeamId(teamId).ElementAtOrDefault(playerPos >= 1 ? playerPos - 1 : Chance.Range(0, LineUp));

    public TeamPlayerDefinition? GetDefaultTeamCaptain(int teamId) => GetPlayersByTeamId(teamId).FirstOrDefault(entry => entry.IsCaptain);

    public int GetTeamPlayersCount(int teamId) => TeamPlayers.Count(entry => entry.TeamId == teamId);

    public IEnumerable<TeamDefinition?> GetPlayerTeams(int id) => GetPlayerTeamIDs(id, false).Select(entry => Database.Teams.GetTeamById(entry.TeamId));

    public IEnumerable<TeamPlayerDefinition> GetPlayerTeamIDs(int id, bool includeEmpty) =>
        TeamPlayers.Where(entry => entry.PlayerId == id && (includeEmpty || entry.TeamId > 0));

    // ---- Building teams --------------------------------------------------------------------------------------------

    /// <summary>A shirt number that is free in the team.</summary>
    public int GetFreeJersey(int teamId)
    {
        var taken = TeamPlayers.Where(entry => entry.TeamId == teamId).Select(entry => entry.JerseyNumber).ToHashSet();
        return s_slotJerseys.Concat(Enumerable.Range(12, 87)).FirstOrDefault(number => !taken.Contains(number), 99);
    }

    /// <summary>Players without a team: without a club if the nationality is 0, otherwise without a place in their national team.</summary>
    public IEnumerable<int> OrphanedPlayers(int nationality)
    {
        var taken = nationality == 0 ? TeamType.Club : TeamType.Nation;
        return Players
            .Where(player => nationality == 0 || player.Nationality == nationality)
            .Where(player => nationality < 0 || !GetPlayerTeams(player.ID).Any(team => team?.Type == taken))
            .Select(player => player.ID);
    }

    /// <summary>0 if every player has a team.</summary>
    public int GetRandomOrphanedPlayer(int nationality) => OrphanedPlayers(nationality).ToArray() is { Length: > 0 } all ? Chance.Pick(all) : 0;
    public int GetOrphanedPlayer(int nationality) => OrphanedPlayers(nationality).FirstOrDefault(id => id >= 1);

    private IEnumerable<TeamPlayerDefinition> Known => TeamPlayers.Where(entry => _byId.ContainsKey(entry.PlayerId));
}
