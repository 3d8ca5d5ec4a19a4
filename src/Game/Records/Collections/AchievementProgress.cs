using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The player's progress in all achievements.</summary>
public sealed class AchievementProgress()
    : SavedProgress<AchievementProgressSave>(Core.AchievementSaveFileName, Core.AchievementProgressIndexKey, 3, Core.AchievementsVersionKey)
{
    public override void Create()
    {
        base.Create();
        foreach (var achievement in Database.Achievements.AllAchievements(true)) Save!.Progress.TryAdd(achievement.Id, new() { Id = achievement.Id });
    }

    /// <summary>
    /// What was completed stays complete when an update changes its stages. The player is still notified of stages that he finished just before he
    /// closed the game.
    /// </summary>
    protected override void OnSaveFileLoadSuccess()
    {
        foreach (var item in Save!.Progress.Values)
        {
            if (Active(item.Id) is not { } def) continue;
            if (item.Completed)
            {
                int end = def.GetValue(def.MaxStage, true);
                if (item.ClaimedProgress == item.CurrentProgress) item.ClaimedProgress = end;
                if (item.SeenProgress >= item.CurrentProgress) item.SeenProgress = end;
                item.CurrentProgress = end;
            }
            int finished = def.FinishedStages(item.CurrentProgress);
            for (int stage = def.FinishedStages(Math.Max(item.SeenProgress, item.ClaimedProgress)); stage < finished; stage++)
            {
                AchievementPopup.Instance.Add(new(def, stage));
            }
        }
    }

    public bool GetProgressById(int achievementId, out AchievementProgressItem? item)
    {
        item = null;
        return Save?.GetItem(achievementId, out item) ?? false;
    }

    /// <summary>The item of an achievement, created at zero if it is new.</summary>
    public AchievementProgressItem ItemOf(int achievementId)
    {
        if (GetProgressById(achievementId, out var item)) return item!;
        SetProgress(achievementId, item = new() { Id = achievementId });
        return item;
    }

    public void SetProgress(int achievementId, AchievementProgressItem item) => Save?.AddItem(achievementId, item);

    // ---- Counting: each method returns whether a stage was finished --------------------------------------------------

    public bool UpdateProgress(int achievementId, bool save) => UpdateProgressByValue(Active(achievementId), false, 1, save);
    public bool UpdateProgress(AchievementDefinition? def, bool save) => UpdateProgressByValue(def, false, 1, save);
    public bool UpdateProgressF(int achievementId, float value, bool save) => UpdateProgressByValue(Active(achievementId), true, value, save);
    public bool UpdateProgressF(AchievementDefinition? def, float value, bool save) => UpdateProgressByValue(def, true, value, save);

    private static AchievementDefinition? Active(int id) => Database.Achievements.GetAchievementDefinition(id, false);

    private bool UpdateProgressByValue(AchievementDefinition? def, bool isFloat, float value, bool save)
    {
        if (def == null) return false;
        if (!GetProgressById(def.Id, out var item))
        {
            item = new() { Id = def.Id };
            SetProgress(def.Id, item);
            save = true;
        }
        if (item!.Completed) return false;
        bool finished = item.Count(def, isFloat, value);
        if (save) SaveSoon();
        return finished;
    }

    // ---- Reports from the game: the player is notified of every stage finished ---------------------------------------

    /// <summary>Adds one step.</summary>
    /// <param name="isShown">Whether the caller shows what a finished stage has earned, so that no message has to.</param>
    public void UpdateAchievementProgress(int achievementId, bool save = true, bool isShown = false)
    {
        if (UpdateProgress(achievementId, save: false)) NotifyStage(achievementId, isShown);
        if (save) SaveSoon();
    }

    /// <summary>Resets the current stage. Finished stages stay finished.</summary>
    public void ResetAchievementStageProgress(int achievementId, bool save = true)
    {
        if (!GetProgressById(achievementId, out var item)) return;
        new AchievementWrapper(Active(achievementId), item).ResetStage();
        if (save) SaveSoon();
    }

    /// <summary>Notifies the player of the stage just finished. Callers that do their own counting must call this too.</summary>
    public void NotifyStage(int achievementId, bool isShown = false)
    {
        if (Active(achievementId) is not { } def || !GetProgressById(achievementId, out var item)) return;
        var info = new AchievementPopupInfo(def, def.StageByValue(item!.CurrentProgress));
        Host.Current.Services.Analytics.Send("achievement_unlocked", ("achievement_id", $"id_{def.Id}"), ("stage", info.Stage));
        if (isShown) SeeStage(info);
        else AchievementPopup.Instance.Add(info);
    }

    /// <summary>The player has read the message about a stage.</summary>
    public void SeeStage(AchievementPopupInfo info)
    {
        if (!GetProgressById(info.Achievement.Id, out var item)) return;
        item!.SeenProgress = Math.Max(item.SeenProgress, info.Achievement.GetValue(info.Stage, total: true));
        SaveSoon();
    }
}
