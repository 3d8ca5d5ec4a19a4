namespace Vantrel.Kickvale;

/// <summary>A challenge of the running cycle, or its special match.</summary>
public sealed class DailyChallengeCycleItem : BaseCareerProgressItem
{
    /// <summary>The most points that it has brought for the ladder, as they were given.</summary>
    public int MaxScore { get; set; }
}
