namespace Vantrel.Kickvale;

/// <summary>The figures of a team's players in a competition.</summary>
public sealed class TeamStats
{
    public TeamStats() { }
    public TeamStats(int teamId, GameType gameType) => (TeamId, GameType) = (teamId, gameType);

    public int TeamId { get; set; }
    public GameType GameType { get; set; }
    public Dictionary<int, PlayerStats> PlayerStats { get; set; } = [];

    /// <summary>Creates a squad with all figures at zero.</summary>
    public static TeamStats OfSquad(int teamId, GameType gameType)
    {
        var stats = new TeamStats(teamId, gameType);
        foreach (var player in Database.Players.GetPlayersByTeamId(teamId)) stats.AddPlayer(player.PlayerId);
        return stats;
    }

    public void AddPlayer(int playerId) => PlayerStats.TryAdd(playerId, new(playerId));
    public PlayerStats? GetStatsForPlayer(int id) => PlayerStats.GetValueOrDefault(id);
}
