using System.Text.Json.Serialization;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Every footballer and the teams they play for. A team's entries are in line-up order, goalkeeper first.</summary>
public sealed class PlayerDatabase : IJsonOnDeserialized
{
    internal const int LineUp = 11;

    private Dictionary<int, PlayerDefinition> _byId = [];

    public PlayerDefinition[] Players { get; init; } = [];
    [JsonPropertyName("playersToTeams")] public TeamPlayerDefinition[] TeamPlayers { get; init; } = [];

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

    private IEnumerable<TeamPlayerDefinition> Known => TeamPlayers.Where(entry => _byId.ContainsKey(entry.PlayerId));
}
