using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// A working copy of the grid with weights and flags, and the queries an AI needs. Results are written to the caller's array; the return
/// value is the number of cells.
/// </summary>
public sealed partial class Regions : Component
{
    private const int PenaltyAreaFirstRow = 5, PenaltyAreaLastRow = 19, PenaltyAreaColumns = 7;
    private const int FarthestView = 64;
    // View cones never change, so they are cached for all grids.
    private static readonly (int X, int Y)[]?[] s_views = new (int, int)[]?[8 * FarthestView];

    private Region[] _regions = [];
    private RegionFlags[] _flags = [];
    private int _columns, _rows;

    public RegionFactory? RegionFactory { get; private set; }
    public ReadOnlySpan<Region> All => _regions;
    /// <summary>Whether to record what each weight consists of.</summary>
    public bool TellsWhy { get; set; }

    public void Setup(RegionFactory factory)
    {
        RegionFactory = factory;
        (_columns, _rows) = (factory.NumRegionsX, factory.NumRegionsY);
        _regions = factory.CreateRegions();
        _flags = new RegionFlags[_regions.Length];
    }

    public Region? this[int x, int y]
    {
        get
        {
            int index = x + y * _columns;
            return index >= 0 && index < _regions.Length ? _regions[index] : null;
        }
    }

    // ---- Weights and flags -----------------------------------------------------------------------------------------

    /// <param name="type">The reason for the weight. It doesn't affect the value.</param>
    public void SetRegionWeight(RegionWeightType type, int x, int y, int weight, bool add)
    {
        if (!PosIsValid(x, y)) return;
        var region = _regions[x + y * _columns];
        region.Weight = add ? region.Weight + weight : weight;
        if (TellsWhy) region.SetWeightTypeValue(type, weight, add);
    }

    public void SetFlag(int index, RegionFlags flag) => _flags[index] |= flag;
    public bool CheckFlag(int index, RegionFlags flag) => (_flags[index] & flag) == flag;
    public RegionFlags FlagsFor(int index) => _flags[index];

    /// <summary>Resets the grid before it is scored again.</summary>
    public void ClearAll()
    {
        foreach (var region in _regions)
        {
            region.Weight = 0;
            region.ApplyOffset();
            if (TellsWhy) region.ClearWeightTypeValues();
        }
        Array.Clear(_flags);
    }

    // ---- Positions -------------------------------------------------------------------------------------------------

    public int WorldPosToIndex(Vector3 rawPos) => RegionFactory!.RawWorldPosToValidIndex(rawPos);

    public Region WorldPosToRegion(Vector3 rawPos)
    {
        int index = WorldPosToIndex(rawPos);
        return index < 0 ? Region.InvalidRegion : _regions[index];
    }

    public Vector3 RegionToWorldPos(Region region) => RegionFactory!.RegionToWorldPos(region.X, region.Y);

    /// <summary>Formations number the cells as seen by the left team; for the right team the field is turned round.</summary>
    public Region IndexToRegion(int index, FieldSide side)
    {
        if (index < 0 || index >= _regions.Length) return Region.InvalidRegion;
        return side == FieldSide.Left ? _regions[index] : _regions[_regions.Length - 1 - index];
    }

    private bool PosIsValid(int x, int y) => x >= 0 && x < _columns && y >= 0 && y < _rows;

    /// <summary>Whether the cell belongs to the goal the team attacks.</summary>
    public bool IsAwayGoal(Team team, Region region)
    {
        var goal = team.FieldSide == FieldSide.Right ? RegionFactory!.HomeGoalRegionIndexes : RegionFactory!.AwayGoalRegionIndexes;
        foreach (int index in goal)
        {
            if (index >= 0 && index < _regions.Length && ReferenceEquals(_regions[index], region)) return true;
        }
        return false;
    }

    public static bool IsInPenaltyArea(Region region, FieldSide side) =>
        region.Y is >= PenaltyAreaFirstRow and <= PenaltyAreaLastRow
            && (side == FieldSide.Left ? region.X < PenaltyAreaColumns : region.X > 42 - PenaltyAreaColumns);

    // ---- Lines and areas -------------------------------------------------------------------------------------------

    /// <summary>All cells touched by a straight line from one cell to another, without the first.</summary>
    public int Trajectory(Region from, Region to, Region[] ret)
    {
        int stepX = to.X > from.X ? 1 : -1, stepY = to.Y > from.Y ? 1 : -1;
        int lengthX = Math.Abs(to.X - from.X), lengthY = Math.Abs(to.Y - from.Y);
        int x = from.X, y = from.Y, count = 0;
        for (int doneX = 0, doneY = 0; doneX < lengthX || doneY < lengthY;)
        {
            double nextX = (doneX + 0.5) / lengthX, nextY = (doneY + 0.5) / lengthY;
            if (nextX <= nextY) { x += stepX; doneX++; }
            if (nextY <= nextX) { y += stepY; doneY++; }
            if (count == ret.Length) break;
            if (this[x, y] is { } region) ret[count++] = region;
        }
        return count;
    }

    public int GetRegionArea(Region start, Region end, Region[] ret)
    {
        int count = 0;
        for (int x = Math.Min(start.X, end.X); x <= Math.Max(start.X, end.X); x++)
        {
            for (int y = Math.Min(start.Y, end.Y); y <= Math.Max(start.Y, end.Y); y++) ret[count++] = this[x, y]!;
        }
        return count;
    }

    /// <summary>The square block around a cell, including the cell itself.</summary>
    public int GetNeighbouringRegions(Region region, Region[] ret, int distance = 1) => Neighbours(region, ret, distance, distance, ringOnly: false);

    public int GetNeighbouringRegionsRing(Region region, Region[] ret, int distance) => Neighbours(region, ret, distance, distance, ringOnly: true);

    public int Neighbours(Region region, Region[] ret, int distanceX, int distanceY, bool ringOnly)
    {
        int count = 0, far = Math.Max(distanceX, distanceY);
        for (int x = Math.Max(0, region.X - far); x <= Math.Min(_columns - 1, region.X + far); x++)
        {
            for (int y = Math.Max(0, region.Y - far); y <= Math.Min(_rows - 1, region.Y + far); y++)
            {
                int awayX = Math.Abs(x - region.X), awayY = Math.Abs(y - region.Y);
                if (awayX > distanceX || awayY > distanceY) continue;
                if (!ringOnly || awayX == far || awayY == far) ret[count++] = _regions[x + y * _columns];
            }
        }
        return count;
    }

    // ---- View ------------------------------------------------------------------------------------------------------

    /// <summary>The direction in which a player with this yaw faces. Yaw 0 is towards the bottom, 90 to the right.</summary>
    public static Heading AngleToHeading(float angle) => angle switch
    {
        > 22.5f and <= 67.5f => Heading.BottomRight,
        > 67.5f and <= 112.5f => Heading.Right,
        > 112.5f and <= 157.5f => Heading.TopRight,
        > 157.5f and <= 202.5f => Heading.Top,
        > 202.5f and <= 247.5f => Heading.TopLeft,
        > 247.5f and <= 292.5f => Heading.Left,
        > 292.5f and <= 337.5f => Heading.BottomLeft,
        _ => Heading.Bottom,
    };

    /// <summary>The cells that a player in this cell sees in a direction, without his own.</summary>
    public int GetRegionsInDirection(Region region, Heading heading, Region[] ret, int distance) =>
        GetRegionsInDirection(region, heading, ret, distance, distance);

    public int GetRegionsInDirection(Region region, Heading heading, Region[] ret, int distanceX, int distanceY)
    {
        int count = 0;
        foreach (var (x, y) in AngleOffsets(heading, Math.Max(distanceX, distanceY)))
        {
            if (Math.Abs(x) > distanceX || Math.Abs(y) > distanceY) continue;
            if (PosIsValid(region.X + x, region.Y + y)) ret[count++] = _regions[region.X + x + (region.Y + y) * _columns];
        }
        return count;
    }

    public static int NumRegionsInFov(int distance) => distance < 1 ? 0 : distance * distance + 2 * distance;

    /// <summary>The cells of a view cone relative to its origin: a quarter of the square, ring by ring.</summary>
    public static ReadOnlySpan<(int X, int Y)> AngleOffsets(Heading heading, int distance)
    {
        if (distance < 1) return [];
        ref var known = ref s_views[(int)heading + 8 * Math.Min(distance, FarthestView - 1)];
        return known ??= ViewCone(heading, distance);
    }

    private static (int, int)[] ViewCone(Heading heading, int distance)
    {
        var cone = new List<(int, int)>(NumRegionsInFov(distance));
        for (int ring = 1; ring <= distance; ring++)
        {
            for (int i = 0; i <= ring; i++)
            {
                Add(i, -ring, Heading.TopRight, Heading.Top);
                Add(ring, -i, Heading.Right, Heading.TopRight);
                Add(ring, i, Heading.BottomRight, Heading.Right);
                Add(i, ring, Heading.Bottom, Heading.BottomRight);
                Add(-i, ring, Heading.BottomLeft, Heading.Bottom);
                Add(-ring, i, Heading.BottomLeft, Heading.Left);
                Add(-ring, -i, Heading.Left, Heading.TopLeft);
                Add(-i, -ring, Heading.TopLeft, Heading.Top);
            }
        }
        return [.. cone];

        void Add(int x, int y, Heading first, Heading second)
        {
            if ((heading == first || heading == second) && !cone.Contains((x, y))) cone.Add((x, y));
        }
    }
}
