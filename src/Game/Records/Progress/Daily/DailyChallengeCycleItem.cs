namespace Vantrel.Kickvale;

/// <summary>A challenge of the current cycle, or its special match.</summary>
public sealed class DailyChallengeCycleItem : BaseCareerProgressItem
{
    /// <summary>The most ladder points earned with it, as awarded.</summary>
    public int MaxScore { get; set; }
}
