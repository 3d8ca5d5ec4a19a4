/*
 * Lays one RegionUI per cell flat over the pitch and colours it from the Regions of the selected
 * team or player. SelectTestTeam and SelectPlayer choose the grid, and the RegionsChanged signals
 * lead to UpdateRegions, which copies weights and levels into the cells. The cells report the
 * mouse through OnRegionMouseOver and OnRegionMouseOut, which fill, show and hide the panels.
 * Setup has to run before any update, since cells are looked up by region index.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

/// <summary>Shows on the grass how a team's AI scores the pitch, cell by cell. Two panels show the details of the cell under the mouse.</summary>
public sealed class RegionsUI : Component
{
    // Units of the board per unit of the pitch, and its height above the grass.
    private const float Fine = 8, Above = 0.1f;
    /// <summary>
    /// Lowest weight of each level: 1 to 25 is Medium, 26 to 50 High, 51 and more VeryHigh; zero
    /// and below is Low.
    /// </summary>
    private const int Some = 1, Much = 26, VeryMuch = 51;

    private readonly Canvas _board = new("regions")
    {
        Mode = CanvasMode.World,
        TakesKeys = false,
        Position = new(0, Above, 0),
        Angles = new(90, 0, 0),
        Scale = new(1 / Fine),
    };
    private RegionUI[] _container = [];
    private SoccerPlayer? _selectedPlayer;
    private Region? _shown;

    public required RegionFactory RegionFactory { get; init; }
    public RegionWeightInfoDebug? InfoDebug { get; init; }
    public RegionFlagsInfoDebug? FlagsDebug { get; init; }
    /// <summary>The team whose grid is shown. Takes precedence over a player with a grid of his own.</summary>
    public AiTestTeam? AiTestTeam { get; private set; }

    private Regions? Grid => AiTestTeam?.Regions ?? _selectedPlayer?.Regions;

    protected override void OnCreated() => Setup();

    public void Setup()
    {
        var factory = RegionFactory;
        _board.Camera = Camera.Main;
        (_board.Width, _board.Height) = (factory.FieldWidth * Fine, factory.FieldHeight * Fine);
        // Setup may run again to renew the camera and board size, but the cells are only built
        // once.
        if (_container.Length > 0) return;
        _container = new RegionUI[factory.Count];
        float wide = factory.RegionWidth * Fine, high = factory.RegionHeight * Fine;
        for (int i = 0; i < _container.Length; i++)
        {
            // Cells are numbered row by row: with 10 columns, index 23 is row 2, column 3.
            var (y, x) = Math.DivRem(i, factory.NumRegionsX);
            _container[i] = new($"Region {x},{y}") { Index = i, Board = this, Frame = Frame.BottomLeft(wide * x, high * y, wide, high) };
            _container[i].SetParent(_board, keepWorld: false);
        }
        _board.SetParent(Object, keepWorld: false);
    }

    protected override void OnEnabled()
    {
        Listen(TeamAIBase.RegionsChanged, OnRegionsChanged);
        Listen(SoccerPlayer.RegionsChanged, OnRegionsChanged);
    }

    // ---- Which grid ------------------------------------------------------------------------------------------------

    public void SelectTestTeam(TeamAIBase? team)
    {
        // The old team is detached before the new one is attached, so selecting the same team
        // again leaves it attached.
        if (AiTestTeam != null) (AiTestTeam.RegionsUI, AiTestTeam.Regions.TellsWhy) = (null, false);
        // A team of another kind, or one whose grid has no factory yet, counts as no selection,
        // and Grid falls back to the player.
        AiTestTeam = team is AiTestTeam { Regions.RegionFactory: not null } known ? known : null;
        if (AiTestTeam != null) (AiTestTeam.RegionsUI, AiTestTeam.Regions.TellsWhy) = (this, true);
        UpdateRegions();
    }

    public void SelectPlayer(SoccerPlayer? player)
    {
        // Deselecting comes first, so that a player who is chosen twice in a row ends up selected.
        _selectedPlayer?.SetIsSelected(false);
        _selectedPlayer = player is { Regions.RegionFactory: not null } ? player : null;
        _selectedPlayer?.SetIsSelected(true);
        UpdateRegions();
    }

    private void OnRegionsChanged(TeamAIBase team)
    {
        if (team == AiTestTeam) UpdateRegions();
    }

    private void OnRegionsChanged(SoccerPlayer player)
    {
        if (ReferenceEquals(player, _selectedPlayer)) UpdateRegions();
    }

    // ---- Cells -----------------------------------------------------------------------------------------------------

    public void UpdateRegions()
    {
        // With nothing selected there is no grid, and the cells keep what they last showed.
        if (Grid is not { } grid) return;
        foreach (var region in grid.All) UpdateRegionInfo(region);
        // The weights may have changed while the mouse rested on a cell, so the panels are filled
        // again.
        if (_shown != null) TellOf(_shown, grid);
    }

    private void UpdateRegionInfo(Region region)
    {
        var cell = _container[region.Index];
        cell.Weight = region.Weight;
        // Without a team, the grid can only have come from the selected player, so he isn't null
        // here.
        cell.Level = AiTestTeam != null ? LevelOf(region.Weight) : LevelFor(_selectedPlayer!, region);
    }

    private static RegionLevel LevelOf(int weight) => weight switch
    {
        >= VeryMuch => RegionLevel.VeryHigh,
        >= Much => RegionLevel.High,
        >= Some => RegionLevel.Medium,
        _ => RegionLevel.Low,
    };

    /// <summary>A single player only wants to go to one cell.</summary>
    private static RegionLevel LevelFor(SoccerPlayer player, Region region) =>
        region.Weight < Some ? RegionLevel.Low : region.Equals(player.NextRegion) ? RegionLevel.VeryHigh : RegionLevel.Medium;

    /// <summary>
    /// A level set here lasts until the next UpdateRegions, which derives it from the weight again.
    /// </summary>
    public void UpdateRegionLevel(Region region, RegionLevel level)
    {
        if (region.IsValid) _container[region.Index].Level = level;
    }

    // ---- Under the mouse -------------------------------------------------------------------------------------------

    public void OnRegionMouseOver(int index)
    {
        if (Grid is not { } grid) return;
        _shown = grid.All[index];
        foreach (var panel in (ReadOnlySpan<RegionInfoDebug?>)[FlagsDebug, InfoDebug])
        {
            panel?.SetHeader($"Region {_shown}");
            panel?.Show(true);
        }
        TellOf(_shown, grid);
    }

    private void TellOf(Region region, Regions grid)
    {
        FlagsDebug?.SetInfo(grid.FlagsFor(region.Index));
        InfoDebug?.SetInfo(region);
    }

    public void OnRegionMouseOut(int index)
    {
        // Leaving a cell that is no longer the shown one is ignored: if cell 6 is entered before
        // the exit from cell 5 arrives, the panels stay on 6.
        if (_shown?.Index != index) return;
        _shown = null;
        FlagsDebug?.Show(false);
        InfoDebug?.Show(false);
    }
}
