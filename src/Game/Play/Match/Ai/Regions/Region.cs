namespace Vantrel.Kickvale;

/// <summary>A cell of the pitch: x counts along it, y across it.</summary>
public sealed class Region(int x, int y, int index) : IEquatable<Region>
{
    private static readonly int s_weightTypes = Enum.GetValues<RegionWeightType>().Length;

    private int _offset, _offsetTimer;
    private int[]? _weightTypeInfo;

    public static Region InvalidRegion { get; } = new(-1, -1, -1);

    public int X { get; } = x;
    public int Y { get; } = y;
    public int Index { get; } = index;
    public int Weight { get; set; }
    public bool IsValid => X != -1 && Y != -1 && Index != -1;

    /// <summary>What the weight consists of, by <see cref="RegionWeightType"/>. Only filled in while it is being displayed.</summary>
    public int[] WeightTypeInfo => _weightTypeInfo ??= new int[s_weightTypes];

    public void SetWeightTypeValue(RegionWeightType type, int value, bool add)
    {
        ref int known = ref WeightTypeInfo[(int)type];
        known = add ? known + value : value;
    }

    public void ClearWeightTypeValues() => Array.Clear(WeightTypeInfo);

    /// <summary>Makes the cell start with this weight the next few times its grid is cleared.</summary>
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
