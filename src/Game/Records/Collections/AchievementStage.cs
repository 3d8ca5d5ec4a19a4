using System.Globalization;

namespace Vantrel.Kickvale;

/// <summary>The stage of an achievement shown to the player: the first one with unclaimed coins, otherwise the current one.</summary>
/// <param name="Number">Counted from 0.</param>
/// <param name="Inside">The progress within the stage.</param>
/// <param name="Finished">Number of stages already finished.</param>
public readonly record struct AchievementStage(AchievementDefinition Achievement, int Number, int Inside, int Goal, int Finished, bool IsClaimable)
{
    private const string RewardKey = "achievement_reward_base";

    public static AchievementStage Of(AchievementDefinition achievement, AchievementProgressItem item)
    {
        int finished = achievement.FinishedStages(item.CurrentProgress);
        bool waits = achievement.IsClaimable(item.ClaimedProgress, item.CurrentProgress);
        int stage = Math.Min(waits ? achievement.FinishedStages(item.ClaimedProgress) : finished, achievement.MaxStage),
            goal = achievement.GetValue(stage, false);
        return new(achievement, stage, waits ? goal : Math.Min(goal, item.CurrentProgress - achievement.GetValue(stage - 1, true)), goal, finished, waits);
    }

    /// <summary>The coins that one more step earns; 0 if it does not finish a stage.</summary>
    public static int NextReward(int achievementId)
    {
        if (Database.Achievements.GetAchievementDefinition(achievementId, false) is not { } achievement
            || !ProgressManager.Instance.Get<AchievementProgress>().GetProgressById(achievementId, out var item))
        {
            return 0;
        }
        int finished = achievement.FinishedStages(item!.CurrentProgress);
        return item.Completed || achievement.FinishedStages(item.CurrentProgress + 1) == finished
            ? 0
            : new AchievementStage(achievement, finished, 0, 0, finished, false).Reward;
    }

    /// <summary>The coins of all finished stages that have not been claimed.</summary>
    public static int WaitingCoins
    {
        get
        {
            int coins = 0;
            foreach (var achievement in Database.Achievements.AllAchievements(true))
            {
                if (!ProgressManager.Instance.Get<AchievementProgress>().GetProgressById(achievement.Id, out var item)) continue;
                int finished = achievement.FinishedStages(item!.CurrentProgress);
                for (int stage = achievement.FinishedStages(item.ClaimedProgress); stage < finished; stage++)
                {
                    coins += new AchievementStage(achievement, stage, 0, 0, finished, true).Reward;
                }
            }
            return coins;
        }
    }

    public bool IsOver => !IsClaimable && Finished >= Achievement.TotalStages;

    public string InsideText => Achievement.IsDistance ? (Math.Floor(Inside / 100f) / 10).ToString("F1", Loc.Culture) : Loc.Number(Inside);
    public int ShownGoal => Achievement.Shown(Goal);

    /// <summary>The coins for the stage. Remote configuration can override them for all achievements.</summary>
    public int Reward
    {
        get
        {
            string[] remote = RemoteConfig.Instance.GetString(RewardKey, "").Split('-');
            return Number < remote.Length && int.TryParse(remote[Number], CultureInfo.InvariantCulture, out int coins)
                ? coins
                : Achievement.GetRewardValue(Number);
        }
    }
}
