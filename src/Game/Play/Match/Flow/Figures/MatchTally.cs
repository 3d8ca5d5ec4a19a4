namespace Vantrel.Kickvale;

/// <summary>
/// Counts what the user does in a match towards achievements and daily quests. Progress comes in many small steps, so only completed ones
/// are saved immediately.
/// </summary>
public sealed class MatchTally
{
    private readonly AchievementProgress _achievements = ProgressManager.Instance.Get<AchievementProgress>();
    private readonly DailyQuestsProgress _quests = ProgressManager.Instance.Get<DailyQuestsProgress>();
    private readonly Dictionary<int, AchievementWrapper?> _wrappers = [];
    private readonly List<DailyQuestWrapper> _today = [];

    public MatchTally()
    {
        for (int slot = 0; slot < DailyQuestsProgress.Slots; slot++)
        {
            if (_quests.Save?.GetItem(slot, out var item) == true) _today.Add(new(item!));
        }
    }

    public void Achieve(int id)
    {
        if (Wrapper(id) is { } achievement && achievement.Update()) Notify(id);
    }

    public void Achieve(int id, float amount)
    {
        if (Wrapper(id) is { } achievement && achievement.UpdateF(amount)) Notify(id);
    }

    /// <summary>Resets a series that has been broken. Completed stages are kept.</summary>
    public void Break(int id) => Wrapper(id)?.ResetStage();

    private AchievementWrapper? Wrapper(int id)
    {
        if (_wrappers.TryGetValue(id, out var known)) return known;
        var definition = Database.Achievements.GetAchievementDefinition(id, false);
        return _wrappers[id] = definition != null && _achievements.GetProgressById(id, out var item) ? new(definition, item) : null;
    }

    private void Notify(int id)
    {
        _achievements.NotifyStage(id);
        _achievements.SaveSoon();
    }

    public void Quest(int id, int var1 = 0, int var2 = 0, float value = 0)
    {
        foreach (var quest in _today)
        {
            if (quest.QuestID != id) continue;
            if (quest.UpdateQuest(var1, var2, value)) _quests.SaveSoon();
            return;
        }
    }

    public void Save()
    {
        _achievements.SaveSoon();
        _quests.SaveSoon();
    }
}
