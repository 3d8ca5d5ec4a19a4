namespace Vantrel.Kickvale;

/// <summary>A stop on the way along which each claimed quest leads.</summary>
public sealed class DailyQuestRewardProgressItem
{
    public int Id { get; set; }
    /// <summary>Quests claimed since the stop before.</summary>
    public int CurrentProgress { get; set; }
    public int MaxProgress { get; set; }
    public bool Completed { get; set; }
    /// <summary>What lies here was given.</summary>
    public bool Claimed { get; set; }
    public bool Seen { get; set; }
    public int KitId { get; set; }
    public DailyQuestRewardType Type { get; set; }
}
