using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

public sealed class DailyQuestsProgressSave : ProgressSave
{
    /// <summary>By difficulty, 0 to 2.</summary>
    [JsonRequired] public Dictionary<int, DailyQuestProgressItem> Progress { get; set; } = [];
    /// <summary>By id, in track order.</summary>
    public Dictionary<int, DailyQuestRewardProgressItem> RewardProgress { get; set; } = [];

    /// <summary>Other records also have a "progress", but with the ids of levels or achievements.</summary>
    public override bool IsWhole => Progress.All(static quest => quest is { Key: >= 0 and < DailyQuestsProgress.Slots, Value: not null })
        && !RewardProgress.ContainsValue(null!);

    public IEnumerable<DailyQuestProgressItem> AvailableQuests => Progress.Values;
    public IEnumerable<DailyQuestRewardProgressItem> AllRewards => RewardProgress.Values;

    public bool GetItem(int index, out DailyQuestProgressItem? item) => Progress.TryGetValue(index, out item);
    public bool GetRewardItem(int rewardId, out DailyQuestRewardProgressItem? item) => RewardProgress.TryGetValue(rewardId, out item);

    /// <summary>The next stop on the reward track. Returns false at its end.</summary>
    public bool GetActiveRewardItem(out DailyQuestRewardProgressItem? item) =>
        (item = AllRewards.FirstOrDefault(reward => !(reward.Completed && reward.Claimed))) != null;

    /// <summary>Adds stops of the track that are missing from the record.</summary>
    public bool CreateRewards()
    {
        bool added = false;
        foreach (var reward in Database.DailyQuests.AllRewards)
        {
            added |= RewardProgress.TryAdd(reward.Id, new() { Id = reward.Id, MaxProgress = reward.Quests, KitId = reward.KitId, Type = reward.Type });
        }
        return added;
    }
}
