namespace Vantrel.Kickvale;

/// <summary>Goals and assists of every player in the current match.</summary>
public sealed class MatchStats
{
    private readonly Dictionary<int, PlayerMatchStats> _playerStats = [];

    /// <summary>The goals of both teams, without those of a shoot-out.</summary>
    public List<ScoredGoal> Goals { get; } = [];

    public PlayerMatchStats StatsFor(int playerId)
    {
        if (!_playerStats.TryGetValue(playerId, out var stats)) _playerStats[playerId] = stats = new();
        return stats;
    }

    public int GetGoals(int playerId) => StatsFor(playerId).Goals;
    public void AddAssist(int playerId) => StatsFor(playerId).Assists++;

    public void AddGoal(int playerId, bool wasOwnGoal)
    {
        if (wasOwnGoal) StatsFor(playerId).OwnGoals++;
        else StatsFor(playerId).Goals++;
    }

    /// <summary>Adds a player's match to his statistics in a competition.</summary>
    public void ApplyTo(PlayerStats figures)
    {
        var match = StatsFor(figures.PlayerId);
        figures.AddMatchStats(match.Goals, match.Assists, match.OwnGoals);
    }

    public sealed class PlayerMatchStats
    {
        public int Goals { get; internal set; }
        public int Assists { get; internal set; }
        public int OwnGoals { get; internal set; }
    }
}
