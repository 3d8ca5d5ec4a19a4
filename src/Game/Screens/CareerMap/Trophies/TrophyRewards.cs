using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>What a won trophy counts for.</summary>
public static class TrophyRewards
{
    /// <summary>Trophies of cups, the note that a match was lost there, and what it is worth to have lost none.</summary>
    private static readonly Dictionary<GameType, (string Lost, int Achievement)> s_noLoss = new()
    {
        [GameType.Copa] = ("copaMatchLost", Core.AchievementCopaNoLossId),
        [GameType.LoC] = ("locMatchLost", Core.AchievementChampionsNoLossId),
        [GameType.Euro] = ("euroMatchLost", Core.AchievementEuroNoLossId),
    };

    /// <summary>Comes once for each trophy, when the player takes it.</summary>
    public static void Count(TrophyDefinition trophy)
    {
        var achievements = ProgressManager.Instance.Get<AchievementProgress>();
        if (trophy.AchievementId > 0) achievements.UpdateAchievementProgress(trophy.AchievementId);
        if (s_noLoss.TryGetValue(trophy.Type, out var cup) && Host.Current.Storage.Preferences.GetInt(cup.Lost) == 0) achievements.UpdateAchievementProgress(cup.Achievement);
    }
}
