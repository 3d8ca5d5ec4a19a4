namespace Vantrel.Kickvale;

/// <summary>Progress in a competition between teams.</summary>
public abstract class ContentProgress<TSave>(string saveFileName, string progressIndexKey, int version, string? versionKey)
    : ModeProgress<TSave>(saveFileName, progressIndexKey, version, versionKey), IContentProgress where TSave : ModeSave, new()
{
    /// <summary>The figures of the footballers that are counted in this competition.</summary>
    protected abstract TeamStats[] Squads { get; }

    public TeamStats? GetStatsForTeam(int teamId) => Array.Find(Squads, stats => stats.TeamId == teamId);
}
