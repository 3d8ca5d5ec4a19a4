using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// Divides the pitch into cells. Its object is at the centre of the field. Cells are numbered row by row from the corner with the smallest
/// x and z. The home goal is at that end, whichever team defends it.
/// </summary>
public sealed class RegionFactory : Component
{
    private const int MatchColumns = 43, MatchRows = 25;

    /// <summary>
    /// The grid of a match. Shots are aimed at the rows between the posts, the middle one first; the outer rows let some shots go wide.
    /// </summary>
    public static RegionFactory OfMatch()
    {
        const int middle = MatchRows / 2 * MatchColumns, last = MatchColumns - 1;
        int[] home = [middle, middle - MatchColumns, middle + MatchColumns, middle - 2 * MatchColumns, middle + 2 * MatchColumns];
        return new()
        {
            FieldSize = new(PitchSize.Length, PitchSize.Width),
            NumRegionsX = MatchColumns,
            NumRegionsY = MatchRows,
            HomeGoalRegionIndexes = home,
            AwayGoalRegionIndexes = [.. home.Select(static i => i + last)],
            HomeGoalRefPoint = middle,
            AwayGoalRefPoint = middle + last,
        };
    }

    /// <summary>Size of the field along x and z.</summary>
    public Vector2 FieldSize { get; init; }
    public int NumRegionsX { get; init; } = 2;
    public int NumRegionsY { get; init; } = 2;
    public IReadOnlyList<int> HomeGoalRegionIndexes { get; init; } = [39, 52, 65];
    public IReadOnlyList<int> AwayGoalRegionIndexes { get; init; } = [51, 64, 77];
    public int HomeGoalRefPoint { get; init; }
    public int AwayGoalRefPoint { get; init; }

    public float FieldWidth => FieldSize.X;
    public float FieldHeight => FieldSize.Y;
    public float RegionWidth => NumRegionsX < 1 ? 1 : FieldWidth / NumRegionsX;
    public float RegionHeight => NumRegionsY < 1 ? 1 : FieldHeight / NumRegionsY;
    public float TackleSafeDistance => Math.Min(RegionWidth, RegionHeight);
    public int Count => NumRegionsX * NumRegionsY;

    public Vector3 FieldStart => Object.WorldPosition - new Vector3(FieldWidth / 2, 0, FieldHeight / 2);

    public Region[] CreateRegions()
    {
        var regions = new Region[Count];
        for (int i = 0; i < regions.Length; i++) regions[i] = new(i % NumRegionsX, i / NumRegionsX, i);
        return regions;
    }

    public int PosToIndex(int x, int y) => x + y * NumRegionsX;

    /// <summary>The cell at a position on the pitch, or -1 outside the field. The far edges count as outside.</summary>
    public int RawWorldPosToValidIndex(Vector3 rawPos)
    {
        var inside = rawPos - FieldStart;
        if (!(inside.X >= 0 && inside.Z >= 0)) return -1;
        float x = inside.X / RegionWidth, y = inside.Z / RegionHeight;
        return x < NumRegionsX && y < NumRegionsY ? PosToIndex((int)x, (int)y) : -1;
    }

    /// <summary>The centre of a cell.</summary>
    public Vector3 RegionToWorldPos(float regionX, float regionY) =>
        FieldStart + new Vector3((regionX + 0.5f) * RegionWidth, 0, (regionY + 0.5f) * RegionHeight);
}
