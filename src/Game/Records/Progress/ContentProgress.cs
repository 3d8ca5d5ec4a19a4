namespace Vantrel.Kickvale;

/// <summary>Progress of a competition of whole teams.</summary>
public abstract class ContentProgress<TSave>(string saveFileName, string progressIndexKey, int version, string? versionKey)
    : ModeProgress<TSave>(saveFileName, progressIndexKey, version, versionKey), IContentProgress where TSave : ModeSave, new()
{
    public virtual TeamStats? GetStatsForTeam(int teamId) => null;
}
