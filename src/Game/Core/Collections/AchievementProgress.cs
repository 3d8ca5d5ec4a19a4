/*
 * Counts the player's steps towards achievements in a save that stays null until LoadProgress or
 * Create fills it. While it is null, lookups answer false and SetProgress drops its item. The
 * update methods all end in UpdateProgressByValue, which finds or adds the item, lets it count and
 * saves on request.
 */
namespace Vantrel.Kickvale;

/// <summary>How far the player has come with all achievements.</summary>
public sealed class AchievementProgress : IGameModeProgress
{
    private AchievementProgressSave? _save;

    protected override string SaveFileName => Core.AchievementSaveFileName;
    protected override string ProgressIndexKey => Core.AchievementProgressIndexKey;

    public override int CurrentVersion => 3;
    /// <summary>
    /// Without a save the current version is reported, so that nothing looks outdated.
    /// </summary>
    public override int Version => _save?.Version ?? CurrentVersion;

    public override bool SaveProgress() => SaveProgress(_save);
    public override bool LoadProgress(bool force = false) => LoadProgress(ref _save, force);

    public void UpdateVersion()
    {
        if (_save != null) _save.Version = CurrentVersion;
    }

    /// <summary>
    /// Replaces the progress in memory and leaves saving to the caller. TryAdd lets an Id that
    /// comes twice count once instead of throwing.
    /// </summary>
    public void Create()
    {
        _save = new() { Version = CurrentVersion };
        foreach (var achievement in Database.Achievements.AllAchievements(true)) _save.Progress.TryAdd(achievement.Id, new() { Id = achievement.Id });
    }

    public bool GetProgressById(int achievementId, out AchievementProgressItem? item)
    {
        // Must be set first: with no save the call below is skipped and would leave item
        // unassigned.
        item = null;
        return _save?.GetItem(achievementId, out item) ?? false;
    }

    public void SetProgress(int achievementId, AchievementProgressItem item) => _save?.AddItem(achievementId, item);

    // ---- Counting: each answers whether a stage was finished ---------------------------------------------------------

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
            // A new item is written even if the caller asked for no saving.
            save = true;
        }
        // A completed item neither counts nor saves, so it reports no further stage.
        if (item!.Completed) return false;
        bool finished = item.Count(def, isFloat, value);
        if (save) SaveProgress();
        return finished;
    }

    /// <summary>All coins can be claimed again. Whoever asks for that saves.</summary>
    public bool UnclaimAllProgress()
    {
        bool changed = false;
        foreach (var achievement in Database.Achievements.AllAchievements(true))
        {
            // The operator |= makes the call even when changed is already true; with || only the
            // items up to the first change would be unclaimed.
            if (GetProgressById(achievement.Id, out var item)) changed |= item!.UnclaimProgress();
        }
        return changed;
    }

    /// <summary>
    /// The save and its version stay; later counts add their items anew.
    /// </summary>
    public void Clear() => _save?.Progress.Clear();
}
