namespace Vantrel.Kickvale;

/// <summary>A cell of the pitch: x counts along it, y across it.</summary>
public sealed class Region(int x, int y, int index) : IEquatable<Region>
{
    private int _offset, _offsetTimer;

    public static Region InvalidRegion { get; } = new(-1, -1, -1);

    public int X { get; } = x;
    public int Y { get; } = y;
    public int Index { get; } = index;
    public int Weight { get; set; }
    public bool IsValid => X != -1 && Y != -1 && Index != -1;

    /// <summary>For the next clears of its grid the cell starts with this weight.</summary>
    public void AddOffset(int offset, int offsetTimer) => (_offset, _offsetTimer) = (offset, offsetTimer);

    public void ApplyOffset()
    {
        if (_offsetTimer == 0)
        {
            _offset = 0;
            return;
        }
        _offsetTimer--;
        Weight = _offset;
    }

    public bool Equals(Region? other) => other is not null && other.X == X && other.Y == Y;
    public override bool Equals(object? obj) => Equals(obj as Region);
    public override int GetHashCode() => Y + 23 * X + 8993;
    public override string ToString() => $"[{X},{Y}]";
}
