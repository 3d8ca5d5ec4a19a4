namespace Vantrel.Kickvale.Tests;

/// <summary>Faults in the game's content, each with its file, entry and field.</summary>
public sealed class Findings
{
    private readonly List<string> _all = [];

    public IReadOnlyList<string> All => _all;

    public void Add(string file, object entry, string field, string problem) => _all.Add($"{file}, {entry}, {field}: {problem}");

    public void Unless(bool isRight, string file, object entry, string field, string problem)
    {
        if (!isRight) Add(file, entry, field, problem);
    }

    /// <summary>Each id is unique.</summary>
    public void Unique<T, TKey>(string file, IEnumerable<T> entries, Func<T, TKey> key, string field = "id") where TKey : notnull
    {
        foreach (var twins in entries.GroupBy(key).Where(group => group.Count() > 1)) Add(file, twins.Key, field, $"appears {twins.Count()} times");
    }
}
