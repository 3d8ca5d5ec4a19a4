namespace Vantrel.Kickvale;

/// <summary>A stop on the reward track, which every claimed quest advances.</summary>
public sealed class DailyQuestRewardDefinition
{
    public string Name { get; init; } = "";
    public int Id { get; init; }
    public DailyQuestRewardType Type { get; init; }
    /// <summary>Number of quests needed to get here from the previous stop.</summary>
    public int Quests { get; init; }
    /// <summary>A kit that the shop does not sell.</summary>
    public int KitId { get; init; }
}
