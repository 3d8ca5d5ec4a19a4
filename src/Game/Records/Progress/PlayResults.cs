using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// Notes that the end of a competition leaves for the menu. They are written with the next save, and the menu clears them once it has shown
/// them.
/// </summary>
public static class PlayResults
{
    private const string FinishedKey = "finished", RewardKey = "reward";

    private static Preferences Notes => Host.Current.Storage.Preferences;

    /// <summary>A competition, or a stage of one, has ended.</summary>
    public static ResultType Finished { get => (ResultType)Notes.GetInt(FinishedKey); set => Notes.SetInt(FinishedKey, (int)value); }
    /// <summary>It was won, so there is a trophy to show.</summary>
    public static ResultType Reward { get => (ResultType)Notes.GetInt(RewardKey); set => Notes.SetInt(RewardKey, (int)value); }
}
