namespace Vantrel.Kickvale;

/// <summary>What the footballers of a team have done in a competition.</summary>
public sealed class TeamStats
{
    public TeamStats() { }
    public TeamStats(int teamId, GameType gameType) => (TeamId, GameType) = (teamId, gameType);

    public int TeamId { get; set; }
    public GameType GameType { get; set; }
    public Dictionary<int, PlayerStats> PlayerStats { get; set; } = [];

    /// <summary>A team whose whole squad begins at nothing.</summary>
    public static TeamStats OfSquad(int teamId, GameType gameType)
    {
        var stats = new TeamStats(teamId, gameType);
        foreach (var player in Database.Players.GetPlayersByTeamId(teamId)) stats.AddPlayer(player.PlayerId);
        return stats;
    }

    public void AddPlayer(int playerId) => PlayerStats.TryAdd(playerId, new(playerId));
    public PlayerStats? GetStatsForPlayer(int id) => PlayerStats.GetValueOrDefault(id);

    public void AddMatchPlayedFor(IEnumerable<int> players)
    {
        foreach (int player in players) GetStatsForPlayer(player)?.AddMatchPlayed();
    }
}
