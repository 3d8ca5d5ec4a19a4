namespace Vantrel.Kickvale;

/// <summary>The challenges of a day. Only the first is open; each win opens the next.</summary>
public sealed class DailyChallengeCycle
{
    public DailyChallengeCycle() { }
    public DailyChallengeCycle(IEnumerable<int> levels) =>
        Items = [.. levels.Select((level, i) => new DailyChallengeCycleItem { LevelId = level, Open = i == 0 })];

    public DailyChallengeCycleItem[] Items { get; set; } = [];
    /// <summary>The match reserved for the leader of the ladder, by the id of its rule. Null if there is none.</summary>
    public DailyChallengeCycleItem? SpecialMode { get; set; }

    public int NumItems => Items.Length;
    public bool IsComplete => Items.Length > 0 && Array.TrueForAll(Items, item => item is { Open: true, Completed: true });

    public DailyChallengeCycleItem? GetItem(int id) => Array.Find(Items, item => item.LevelId == id);
    public DailyChallengeCycleItem? GetItemByIndex(int idx) => Items.ElementAtOrDefault(idx);
    public int GetIndexByItem(int id) => Array.FindIndex(Items, item => item.LevelId == id);
}
