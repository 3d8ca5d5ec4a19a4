/*
 * Checks the decisions of computer players: what they do with an assigned cell, when a chase ends
 * in a tackle and from where they may shoot. The constructor builds two teams, a ball and a grid
 * of cells without a pitch. Obedient stands in for the controller and keeps the orders it gets as
 * words, so a test arranges positions, ticks the player by hand and compares those words.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.AI.v1;

namespace Vantrel.Kickvale.Tests;

/// <summary>What a player does with the cell his team's AI assigns him, and with the opponent he chases. He plays from left to right.</summary>
public sealed class DecisionTests : IDisposable
{
    /// <summary>
    /// Both counts are odd, so the grid has a middle column, 21, and a middle row, 12. The goal
    /// cells below lie in that row or near it.
    /// </summary>
    private const int Columns = 43, Rows = 25;

    private sealed class Match : TeamGame
    {
        public required RegionFactory Cells { get; init; }
        public override RegionFactory RegionFactory => Cells;
        public override bool IsPlaying => true;
    }

    /// <summary>
    /// Initialisers run from top to bottom and before the constructor, so the host exists when the
    /// objects are placed.
    /// </summary>
    private readonly Host _host = new(new() { Seed = 3 });
    private readonly Team _own = new(), _others = new();
    private readonly RegionFactory _cells = new()
    {
        FieldSize = new(200, 130),
        NumRegionsX = Columns,
        NumRegionsY = Rows,
        AwayGoalRegionIndexes = [Cell(42, 12)],
    };
    private readonly SoccerPlayer _player, _mate, _opponent;

    public DecisionTests()
    {
        // The match and the grid enter the tree before the teams are set up and the players join,
        // since Join needs both a team and the finished grid.
        Tree.Place(new GameObject
        {
            Components = [new Match { TeamA = _own, TeamB = _others, GameSettings = new(), Cells = _cells }, _cells],
            Children = [new() { Components = [_own] }, new() { Components = [_others] }, .. BallTemplate.CreateSet()],
        });
        _own.Setup(1, TeamSide.Home, FieldSide.Left);
        _others.Setup(2, TeamSide.Away, FieldSide.Right);
        _own.Players = [_player = Join(_own, 1), _mate = Join(_own, 2)];
        _others.Players = [_opponent = Join(_others, 1)];
        _host.Frame();
    }

    private SoccerPlayer Join(Team team, int number)
    {
        var regions = new Regions();
        var player = new SoccerPlayer { Type = FieldObjectType.FieldPlayer };
        // A yaw of 90 faces along positive X, toward the goal his team attacks when he belongs to
        // the left side.
        Tree.Place(new GameObject($"{number}") { Components = [new Obedient(), regions, new AIController(), player], Angles = new(0, 90, 0) });
        player.SetupData(team, number, null);
        player.Setup();
        regions.Setup(_cells);
        return player;
    }

    /// <summary>
    /// Cells are numbered row by row: (42, 12) is 42 + 12 * 43 = 558, the cell set as the away
    /// goal.
    /// </summary>
    private static int Cell(int x, int y) => x + y * Columns;
    private static Obedient Orders(SoccerPlayer player) => player.Object.Need<Obedient>();

    /// <summary>Assigns him a cell with the given flags. Returns what he does with it.</summary>
    private string Decide(int x, int y, RegionFlags flags)
    {
        var grid = _player.Regions!;
        grid.SetFlag(Cell(x, y), flags);
        // Old orders are dropped so that the result holds only what this cell causes. The flag is
        // set before the cell is handed over, because the decision depends on it.
        Orders(_player).Orders.Clear();
        _player.GiveNextRegion(grid[x, y]!);
        _player.Tick(1 / 60f);
        _player.Tick(1 / 60f);
        return string.Join(" ", Orders(_player).Orders);
    }

    private void Stand(SoccerPlayer player, int x, int y) => player.Position = _cells.RegionToWorldPos(x, y);

    /// <summary>
    /// The pairs with yaw 90 and -90 differ only in where he looks: facing away from the goal or
    /// the mate, he runs instead of shooting or passing.
    /// </summary>
    [Theory]
    [InlineData(42, 12, (RegionFlags)0, 90, "shoot", 0)]
    [InlineData(42, 12, (RegionFlags)0, -90, "move", 0)]
    [InlineData(40, 14, RegionFlags.TEAMON_FLAG, 90, "pass", 0)]
    [InlineData(40, 14, RegionFlags.TEAMFOV_FLAG, 90, "pass", 0)]
    [InlineData(40, 14, RegionFlags.TEAMFOV_FLAG, -90, "move", 0)]
    [InlineData(40, 14, RegionFlags.MOVERANGE_FLAG, 90, "move", 0)]
    [InlineData(40, 14, (RegionFlags)0, 90, "move", -10)]
    public void With_the_ball_he_shoots_passes_or_runs(int x, int y, RegionFlags flags, float yaw, string does, int charm)
    {
        Stand(_player, 36, 12);
        Stand(_mate, 40, 14);
        _player.Object.Angles = new(0, yaw, 0);
        _player.GiveBall(Ball.Instance);
        Assert.Equal(does, Decide(x, y, flags));
        // The weight is read after the grid has been cleared, so the -10 for a useless cell has to
        // outlast ClearAll.
        _player.Regions!.ClearAll();
        // A cell he cannot use becomes less attractive.
        Assert.Equal(charm, _player.Regions[x, y]!.Weight);
    }

    [Fact]
    public void Now_and_then_he_tackles_an_opponent_who_comes_near_with_the_ball()
    {
        Stand(_player, 20, 12);
        Stand(_opponent, 21, 12);
        _opponent.GiveBall(Ball.Instance);
        Ball.Instance!.Position = _player.Position + new Vector3(1.5f, 0, 0);
        for (int i = 0; i < 20; i++) _opponent.Tick(1 / 60f);
        int tackles = 0;
        for (int i = 0; i < 400; i++)
        {
            if (Decide(21, 12, RegionFlags.ENEMYWITHBALL_FLAG) == "tackle") tackles++;
            // A tackle would leave him locked and spoil the following attempts, so he is released
            // after each one.
            _player.Lock(false);
        }
        // With 400 attempts this allows 40 to 59 percent, roughly every second chance. The seed of
        // the host keeps the count repeatable.
        Assert.InRange(tackles, 160, 235);
    }

    /// <summary>He tackles as soon as his lunge can reach the opponent: by its duration at a run, by its length from standing.</summary>
    [Theory]
    [InlineData(5, 1.9f, true)]
    [InlineData(5, 2.1f, false)]
    [InlineData(0, 1.4f, true)]
    [InlineData(0, 1.6f, false)]
    public void A_chase_ends_in_a_tackle_when_he_can_reach(float pace, float away, bool tackles)
    {
        _opponent.Position = new(away, 0, 0);
        _opponent.GiveBall(Ball.Instance);
        // At a pace of 5 the limit lies between 1.9 and 2.1 units, about 0.4 seconds of running.
        // At a pace of 0 it lies between 1.4 and 1.6, which only the length of the lunge can
        // explain.
        Orders(_player).Pace = pace;
        _player.SetFocusTarget(_opponent, indicators: false);
        _player.Tick(1 / 60f);
        Assert.Equal(tackles, Orders(_player).Orders.Contains("tackle"));
        // A tackle ends the chase, while an opponent out of reach keeps it going.
        Assert.Equal(!tackles, _player.IsFocusing);
    }

    [Fact]
    public void A_chase_that_takes_too_long_becomes_a_run_that_way()
    {
        _opponent.Position = new(30, 0, 0);
        _opponent.GiveBall(Ball.Instance);
        _player.SetFocusTarget(_opponent, indicators: false);
        // Thirteen ticks are about 0.22 seconds. The opponent is 30 units away, so the chase must
        // end by time and not by reach.
        for (int i = 0; i < 13; i++) _player.Tick(1 / 60f);
        Assert.False(_player.IsFocusing);
        Assert.Equal("direction", Orders(_player).Orders[^1]);
        // Controllers take reversed directions.
        Assert.True(Orders(_player).Goal.X < 0);
    }

    /// <summary>
    /// On the left side column 35 is near enough and 34 is not, while rows 3 and 21 are too far to
    /// the side. For the right side the columns are mirrored: 42 - 35 = 7 is in and 8 is out.
    /// </summary>
    [Theory]
    [InlineData(FieldSide.Left, 35, 12, true)]
    [InlineData(FieldSide.Left, 34, 12, false)]
    [InlineData(FieldSide.Left, 40, 3, false)]
    [InlineData(FieldSide.Left, 40, 21, false)]
    [InlineData(FieldSide.Right, 7, 4, true)]
    [InlineData(FieldSide.Right, 8, 20, false)]
    public void Computer_players_only_shoot_from_close_range(FieldSide side, int x, int y, bool isNear) =>
        Assert.Equal(isNear, SoccerPlayer.IsInGoalRange(new(x, y, 0), side));

    /// <summary>
    /// xUnit creates a new instance for each case, so each one gets its own host and releases it
    /// here.
    /// </summary>
    public void Dispose() => _host.Dispose();
}
