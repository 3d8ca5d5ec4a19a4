using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// Draws from candidates according to their weights. A drawn candidate can be made less likely; this carries over to new lists of
/// candidates until all of them have had their turn.
/// </summary>
public sealed class RouletteRandom(int defaultValue = 0)
{
    private const int Penalty = 5;

    private readonly OrderedDictionary<int, int> _weights = new(11);
    private readonly Dictionary<int, int> _defaults = new(11);
    private int _range;

    /// <summary>Starts a new list of candidates.</summary>
    public void Clear()
    {
        _defaults.Clear();
        _range = 0;
    }

    public void AddItem(int id, int defaultChance = 10)
    {
        _defaults.TryAdd(id, defaultChance);
        if (_weights.TryAdd(id, defaultChance)) _range += defaultChance;
    }

    /// <summary>Ends the list: candidates that were not added again are removed.</summary>
    public void AfterClear()
    {
        for (int i = _weights.Count - 1; i >= 0; i--)
        {
            if (!_defaults.ContainsKey(_weights.GetAt(i).Key)) _weights.RemoveAt(i);
        }
        CountRange();
    }

    /// <summary>One of the candidates, or the default value if none of them has a chance.</summary>
    public int GetRandomItem(int? exceptFor = null)
    {
        if (_weights.Count == 1) return _weights.GetAt(0).Key;
        if (_range <= 0) return defaultValue;

        int left = _range - (exceptFor is { } skipped && _weights.TryGetValue(skipped, out int weight) ? weight : 0);
        int draw = Chance.Range(1, left + 1);
        foreach (var (id, chance) in _weights)
        {
            if (id == exceptFor) continue;
            if (exceptFor != null && _weights.Count == 2) return id;
            draw -= Math.Max(0, chance);
            if (chance > 0 && draw <= 0) return id;
        }
        return defaultValue;
    }

    /// <summary>Makes a candidate less likely. The first time, all others get their full chances back.</summary>
    public void ApplyOffset(int id)
    {
        if (!_weights.TryGetValue(id, out int weight)) return;
        if (weight == _defaults.GetValueOrDefault(id)) ResetThresholds();
        _weights[id] = Math.Max(0, weight - Penalty);
        CountRange();
    }

    public void ResetThresholds()
    {
        foreach (var (id, chance) in _defaults) _weights[id] = chance;
    }

    private void CountRange()
    {
        _range = 0;
        foreach (var (_, weight) in _weights) _range += weight;
    }
}
