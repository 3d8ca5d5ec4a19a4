namespace Vantrel.Kickvale;

/// <summary>The daily challenges: today's cycle and the ladder it counts towards.</summary>
public sealed partial class DailyChallengeProgress()
    : ModeProgress<DailyChallengeProgressSave>(Core.DailyChallengeSaveFileName, Core.DailyChallengeProgressIndexKey)
{

    /// <summary>When the cycle ends.</summary>
    public DayEnd CycleTimeout { get; } = new(Core.DailyChallengeCycleTimeoutKey);

    /// <summary>The player has entered a name; until then there is neither a cycle nor a ladder.</summary>
    public bool HasName => Save is { PlayerName.Length: > 0 };
    public bool CycleIsComplete => Save?.Cycle?.IsComplete ?? false;

    protected override void OnSaving()
    {
        if (HasName) CycleTimeout.Save();
    }

    protected override void OnSaveFileLoadSuccess()
    {
        if (!HasName || CycleTimeout.Load()) return;
        CycleTimeout.At = NewCycleTimeout();
        SaveProgress();
    }

    public bool GetProgressById(int challengeId, out DailyChallengeCycleItem? node) => (node = Save?.Cycle?.GetItem(challengeId)) != null;

    /// <summary>
    /// Records a finished challenge: the best result counts on the ladder, and the first win opens the next challenge. Returns whether this
    /// was the first win.
    /// </summary>
    /// <param name="points">For the stars reached; 0 for a lost run.</param>
    public bool AddResult(int levelId, int points, bool won)
    {
        if (!GetProgressById(levelId, out var item) || !item!.Open) return false;
        using var together = ProgressManager.Instance.Together();
        if (Save!.DoubleRewards) points *= 2;
        bool isFirstWin = won && !item.Completed, isBetter = points > item.MaxScore;
        var player = Save.Ladder?.GetPcPlayer();
        if (won && item.Completed) CountReplay(isBetter);
        if (isBetter)
        {
            player?.ResetPoints(item.MaxScore, points);
            item.MaxScore = points;
        }
        if (isFirstWin)
        {
            item.Completed = true;
            player?.AddPoints(0, incRound: true);
            ContinueDailyProgress(levelId);
            if (item == Save.Cycle!.Items[0]) Achievements.UpdateAchievementProgress(Core.AchievementGeneralDailyChallengeConsecutiveId);
        }
        if ((isBetter || isFirstWin) && CycleIsComplete) CountCycle();
        Save.Ladder?.Sort();
        UpdateSpecialNode();
        SaveProgress();
        return isFirstWin;
    }

    private static void CountReplay(bool isBetter)
    {
        Achievements.UpdateAchievementProgress(Core.AchievementDailyChallengeReplayLevelId);
        if (isBetter) Achievements.UpdateAchievementProgress(Core.AchievementGeneralDailyChallengeReplayId);
    }

    private void CountCycle()
    {
        ProgressManager.Instance.Get<DailyQuestsProgress>().UpdateQuestProgress(Core.QuestDailyChallengesCycle, 0, 0);
        if (IsFullPointCycle) Achievements.UpdateAchievementProgress(Core.AchievementDailyChallengeFullCycleId);
    }

    /// <summary>Opens the next challenge. The rivals play it as soon as it is open.</summary>
    public bool ContinueDailyProgress(int lastLevelId)
    {
        if (Save?.Cycle is not { } cycle) return false;
        var next = cycle.Items.Where((item, i) => !item.Open && (i == 0 || cycle.Items[i - 1] is { Open: true, Completed: true })).FirstOrDefault();
        next?.Open = true;
        int won = cycle.GetIndexByItem(lastLevelId);
        if (won >= 0)
        {
            PlayRound(won + 2);
            Save.Ladder?.Sort();
        }
        return next != null;
    }

    /// <summary>Simulates one round for every rival who has not played it yet.</summary>
    /// <param name="roundNum">Counted from 1.</param>
    public void PlayRound(int roundNum)
    {
        if (Save?.Ladder is not { } ladder || Save.Cycle?.GetItemByIndex(roundNum - 1) is not { } item
            || Database.DailyChallenges.GetLevelDataById(item.LevelId) is not { } level)
        {
            return;
        }
        foreach (var rival in ladder.Items)
        {
            if (!rival.IsPc && rival.RoundNum < roundNum) rival.PlayRandom(level);
        }
    }

    /// <summary>Opens the special match if the player has won everything and leads the ladder. It stays open until the cycle ends.</summary>
    public bool UpdateSpecialNode()
    {
        if (Save is not { Cycle: { SpecialMode: { Open: false } special, IsComplete: true }, Ladder: { } ladder } || ladder.GetItem(0) is not { IsPc: true })
        {
            return false;
        }
        return special.Open = true;
    }

    /// <summary>Every challenge has earned all its stars.</summary>
    public bool IsFullPointCycle => Save?.Cycle is { NumItems: > 0 } cycle && Array.TrueForAll(cycle.Items, item =>
        Database.DailyChallenges.GetLevelDataById(item.LevelId) is { } level
            && BaseChallengeDefinition.GetRankByScore(level, Save.DoubleRewards ? item.MaxScore / 2 : item.MaxScore) > 2);
}
