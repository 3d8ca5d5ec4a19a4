using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The achievements a won trophy counts towards.</summary>
public static class TrophyRewards
{
    /// <summary>For each cup trophy, the note that a match was lost and the achievement for not losing any.</summary>
    private static readonly Dictionary<GameType, (string Lost, int Achievement)> s_noLoss = new()
    {
        [GameType.Copa] = ("copaMatchLost", Core.AchievementCopaNoLossId),
        [GameType.LoC] = ("locMatchLost", Core.AchievementChampionsNoLossId),
        [GameType.Euro] = ("euroMatchLost", Core.AchievementEuroNoLossId),
    };

    /// <summary>Called once for each trophy, when the player claims it.</summary>
    public static void Count(TrophyDefinition trophy)
    {
        var achievements = ProgressManager.Instance.Get<AchievementProgress>();
        if (trophy.AchievementId > 0) achievements.UpdateAchievementProgress(trophy.AchievementId);
        if (s_noLoss.TryGetValue(trophy.Type, out var cup) && Host.Current.Storage.Preferences.GetInt(cup.Lost) == 0) achievements.UpdateAchievementProgress(cup.Achievement);
    }
}
