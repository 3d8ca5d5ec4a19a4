namespace Vantrel.Kickvale;

/// <summary>A stop on the reward track, which each claimed quest advances.</summary>
public sealed class DailyQuestRewardProgressItem
{
    public int Id { get; set; }
    /// <summary>Quests claimed since the previous stop.</summary>
    public int CurrentProgress { get; set; }
    public int MaxProgress { get; set; }
    public bool Completed { get; set; }
    /// <summary>The reward has been given.</summary>
    public bool Claimed { get; set; }
    public bool Seen { get; set; }
    public int KitId { get; set; }
    public DailyQuestRewardType Type { get; set; }
}
