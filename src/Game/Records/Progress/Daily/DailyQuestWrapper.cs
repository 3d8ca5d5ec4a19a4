namespace Vantrel.Kickvale;

/// <summary>A quest as used by a running match, which counts often and rarely saves.</summary>
public sealed class DailyQuestWrapper(DailyQuestProgressItem item)
{
    public int QuestID => item.Id;

    /// <summary>Reports an event. Returns whether there is something to save.</summary>
    /// <param name="value">The distance, for the distance quest.</param>
    public bool UpdateQuest(int var1, int var2, float value) => QuestID == Core.QuestDistance ? UpdateByValueF(value) : UpdateProgress(var1, var2);

    public bool UpdateProgress(int var1, int var2) => item.Count(var1, var2);
    /// <summary>Returns true only when this completes the quest, because a match counts every step run.</summary>
    public bool UpdateByValueF(float value) => item.CountDistance(value) && item.Completed;
}
