namespace Vantrel.Kickvale;

/// <summary>A quest of the day and its progress.</summary>
public sealed class DailyQuestProgressItem
{
    public int Id { get; set; }
    public int CurrentProgress { get; set; }
    /// <summary>Counts distances; its integer part is the progress.</summary>
    public float CurrentProgressF { get; set; }
    public int MaxProgress { get; set; }
    public bool Completed { get; set; }
    /// <summary>Its coins were claimed.</summary>
    public bool Claimed { get; set; }
    public bool Seen { get; set; }
    /// <summary>0 to 2, the same as its position.</summary>
    public int Difficulty { get; set => field = Math.Clamp(value, 0, DailyQuestsProgress.Slots - 1); }
    /// <summary>An extra condition that depends on the kind of quest: a cup, a weather, a team or a number of goals.</summary>
    public int VariableOne { get; set; }
    public int VariableTwo { get; set; }

    /// <summary>Counts an event if the quest asks for it. Returns whether it did.</summary>
    public bool Count(int var1, int var2, bool force = false)
    {
        if (Completed || !force && !Fits(var1, var2)) return false;
        CurrentProgress++;
        Completed = CurrentProgress >= MaxProgress;
        return true;
    }

    public bool CountDistance(float value)
    {
        if (Completed || !float.IsFinite(value)) return false;
        CurrentProgressF += value;
        CurrentProgress = (int)CurrentProgressF;
        Completed = CurrentProgress >= MaxProgress;
        return true;
    }

    private bool Fits(int var1, int var2) => Id switch
    {
        Core.QuestMaxNode or Core.QuestEditPlayers => var1 == VariableOne,
        Core.QuestQuickMatchGame => var1 == VariableOne && var2 == VariableTwo,
        Core.QuestSingleMatchGoals => var1 >= VariableOne && var2 == VariableTwo,
        _ => true,
    };
}
