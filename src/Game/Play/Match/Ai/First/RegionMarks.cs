namespace Vantrel.Kickvale.AI.v1;

/// <summary>Which player wants to go to which cell, so that no two team-mates run for the same one.</summary>
public sealed class RegionMarks(int cells)
{
    private readonly AIController?[] _first = new AIController?[cells];
    private readonly bool[] _isLocked = new bool[cells];
    private readonly List<int> _marked = new(11);

    /// <summary>Returns whether a team-mate has claimed the cell first, in which case it is reserved for him.</summary>
    public bool MarkRegion(Region region, AIController who)
    {
        if (_first[region.Index] == null)
        {
            _first[region.Index] = who;
            _marked.Add(region.Index);
            return false;
        }
        return _isLocked[region.Index] = true;
    }

    public bool RegionIsLocked(int index) => _isLocked[index];

    public void Clear()
    {
        foreach (int index in _marked) (_first[index], _isLocked[index]) = (null, false);
        _marked.Clear();
    }
}
