namespace Vantrel.Kickvale;

/// <summary>A quest of the day, and how far the player has come with it.</summary>
public sealed class DailyQuestProgressItem
{
    public int Id { get; set; }
    public int CurrentProgress { get; set; }
    /// <summary>Counts distances; the whole part is the progress.</summary>
    public float CurrentProgressF { get; set; }
    public int MaxProgress { get; set; }
    public bool Completed { get; set; }
    /// <summary>Its coins were taken.</summary>
    public bool Claimed { get; set; }
    public bool Seen { get; set; }
    /// <summary>0 to 2, the same as its place.</summary>
    public int Difficulty { get; set; }
    /// <summary>What else the quest asks for, by its kind: a cup, a weather, a team or a number of goals.</summary>
    public int VariableOne { get; set; }
    public int VariableTwo { get; set; }

    /// <summary>Counts an event where it is what the quest asks for. Answers whether it was.</summary>
    public bool Count(int var1, int var2, bool force = false)
    {
        if (Completed || !force && !Fits(var1, var2)) return false;
        CurrentProgress++;
        Completed = CurrentProgress >= MaxProgress;
        return true;
    }

    public bool CountDistance(float value)
    {
        if (Completed) return false;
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
