namespace Vantrel.Kickvale.AI.v1;

/// <summary>Who wants to go to which cell, so that two team-mates do not run for the same one.</summary>
public sealed class RegionMarks(int cells)
{
    private readonly AIController?[] _first = new AIController?[cells];
    private readonly bool[] _isLocked = new bool[cells];
    private readonly List<int> _marked = new(11);

    /// <summary>Says whether somebody else was there before him; then the cell is kept for that one.</summary>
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
