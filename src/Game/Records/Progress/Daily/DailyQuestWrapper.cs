namespace Vantrel.Kickvale;

/// <summary>A quest in the hands of a running match, which counts often and saves seldom.</summary>
public sealed class DailyQuestWrapper(DailyQuestProgressItem item)
{
    public int QuestID => item.Id;

    /// <summary>Tells an event. Answers whether there is something to save.</summary>
    /// <param name="value">The distance, for the quest that asks for one.</param>
    public bool UpdateQuest(int var1, int var2, float value) => QuestID == Core.QuestDistance ? UpdateByValueF(value) : UpdateProgress(var1, var2);

    public bool UpdateProgress(int var1, int var2) => item.Count(var1, var2);
    /// <summary>Answers only whether this has completed the quest: a match counts every step that is run.</summary>
    public bool UpdateByValueF(float value) => item.CountDistance(value) && item.Completed;
}
