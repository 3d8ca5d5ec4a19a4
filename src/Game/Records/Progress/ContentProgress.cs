namespace Vantrel.Kickvale;

/// <summary>Progress in a competition between teams.</summary>
public abstract class ContentProgress<TSave>(string saveFileName, string progressIndexKey, int version, string? versionKey)
    : ModeProgress<TSave>(saveFileName, progressIndexKey, version, versionKey), IContentProgress where TSave : ModeSave, new()
{
    public virtual TeamStats? GetStatsForTeam(int teamId) => null;
}
