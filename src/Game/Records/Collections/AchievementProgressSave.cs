using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

public sealed class AchievementProgressSave : ProgressSave
{
    [JsonRequired] public Dictionary<int, AchievementProgressItem> Progress { get; set; } = [];

    public override bool IsWhole => !Progress.ContainsValue(null!);

    public bool GetItem(int id, out AchievementProgressItem? item) => Progress.TryGetValue(id, out item);

    /// <summary>An existing item is kept, because others may hold a reference to it, and takes over the new one's progress.</summary>
    public void AddItem(int achievementId, AchievementProgressItem item)
    {
        if (Progress.TryAdd(achievementId, item)) return;
        var known = Progress[achievementId];
        (known.Completed, known.CurrentProgress) = (item.Completed, item.CurrentProgress);
    }
}
