/*
 * Pins down the geometry of the region grid: which cell a place falls into, which cells lines,
 * neighbourhoods and view cones collect, how the right team's indices are mirrored, and how long a
 * weight offset lasts. Each test starts a Host and then takes a fresh grid from Grid. The searches
 * fill a buffer that the caller owns and return how many entries are valid, which is why Cells
 * needs the count.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class RegionsTests
{
    /// <summary>
    /// The field is centred on the origin, so 43 by 25 cells cover X from -100 to 100 and Z from
    /// -65 to 65.
    /// </summary>
    private static Regions Grid()
    {
        var factory = new RegionFactory { FieldSize = new(200, 130), NumRegionsX = 43, NumRegionsY = 25 };
        var grid = new Regions();
        Tree.Place(new GameObject { Components = [factory, grid] });
        grid.Setup(factory);
        return grid;
    }

    private static (int, int)[] Cells(Region[] found, int count) => [.. found.Take(count).Select(r => (r.X, r.Y))];

    /// <summary>
    /// Lower edges belong to the grid and upper ones don't. The index is X + 43 * Y: the centre
    /// lies 21.5 cells along and 12.5 across, which gives 21 + 12 * 43 = 537.
    /// </summary>
    [Theory]
    [InlineData(-100, -65, 0)]
    [InlineData(-100.01f, 0, -1)]
    [InlineData(100, 0, -1)]
    [InlineData(0, 65, -1)]
    [InlineData(99.9f, 64.9f, 43 * 25 - 1)]
    [InlineData(0, 0, 21 + 12 * 43)]
    public void A_place_belongs_to_one_cell_or_none(float x, float z, int index)
    {
        using var host = new Host();
        var grid = Grid();
        Assert.Equal(index, grid.WorldPosToIndex(new(x, 7, z)));
        if (index >= 0) Assert.Equal(index, grid.WorldPosToIndex(grid.RegionToWorldPos(grid.All[index])));
    }

    [Fact]
    public void Lines_touch_every_cell_on_their_way()
    {
        using var host = new Host();
        var grid = Grid();
        var found = new Region[8];
        // The start cell is left out and the end cell included. An exact diagonal, as in the next
        // check, doesn't collect the cells beside it.
        Assert.Equal([(1, 0), (2, 1), (3, 1)], Cells(found, grid.Trajectory(grid[0, 0]!, grid[3, 1]!, found)));
        Assert.Equal([(1, 1), (2, 2)], Cells(found, grid.Trajectory(grid[0, 0]!, grid[2, 2]!, found)));
        Assert.Equal(0, grid.Trajectory(grid[5, 5]!, grid[5, 5]!, found));
        // The way is 40 cells long, but the search stops when the buffer of 8 is full.
        Assert.Equal(8, grid.Trajectory(grid[0, 3]!, grid[40, 3]!, found));
    }

    [Fact]
    public void Neighbours_and_view_cones_end_at_the_touch_line()
    {
        using var host = new Host();
        var grid = Grid();
        var found = new Region[64];
        // The cell itself counts here, so a corner has 4 and an inner cell 9; the ring below
        // leaves it out and has 8.
        Assert.Equal(4, grid.GetNeighbouringRegions(grid[0, 0]!, found));
        Assert.Equal(9, grid.GetNeighbouringRegions(grid[5, 5]!, found));
        Assert.Equal(8, grid.GetNeighbouringRegionsRing(grid[5, 5]!, found, 1));
        // The order matters to callers who stop early: nearer columns come first, and within a
        // column the straight line before the flanks.
        Assert.Equal([(1, 0), (1, -1), (1, 1), (2, 0), (2, -1), (2, 1), (2, -2), (2, 2)], Regions.AngleOffsets(Heading.Right, 2).ToArray());
        Assert.Equal([(0, -1), (1, 0), (1, -1)], Regions.AngleOffsets(Heading.TopRight, 1).ToArray());
        Assert.Equal(0, grid.GetRegionsInDirection(grid[0, 0]!, Heading.TopLeft, found, 2));
    }

    [Fact]
    public void The_right_team_sees_the_field_turned_round()
    {
        using var host = new Host();
        var grid = Grid();
        Assert.Equal((42, 24), (grid.IndexToRegion(0, FieldSide.Right).X, grid.IndexToRegion(0, FieldSide.Right).Y));
        Assert.False(grid.IndexToRegion(43 * 25, FieldSide.Left).IsValid);
        // The two areas mirror each other: column 6 becomes 42 - 6 = 36, and row 5 becomes 24 - 5
        // = 19.
        Assert.True(Regions.IsInPenaltyArea(grid[6, 5]!, FieldSide.Left) && Regions.IsInPenaltyArea(grid[36, 19]!, FieldSide.Right));
        Assert.False(Regions.IsInPenaltyArea(grid[7, 5]!, FieldSide.Left) || Regions.IsInPenaltyArea(grid[36, 20]!, FieldSide.Right));
    }

    [Fact]
    public void An_offset_lasts_for_the_given_number_of_clears()
    {
        using var host = new Host();
        var grid = Grid();
        var cell = grid[3, 3]!;
        cell.AddOffset(-10, 2);
        var weights = new List<int>();
        for (int i = 0; i < 3; i++)
        {
            grid.ClearAll();
            weights.Add(cell.Weight);
        }
        Assert.Equal([-10, -10, 0], weights);
    }
}
