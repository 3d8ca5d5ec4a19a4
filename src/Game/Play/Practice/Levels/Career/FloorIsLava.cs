/*
 * Runs a race along a path of tiles picked from a grid. Each tile's IntData holds its place on the
 * path, or Lava. Judge burns the path from the start on a timer, while UpdateProgress follows the
 * runner and reveals tiles ahead. Both work on _under, the tile last entered: the level is lost
 * when that tile burns or a lava tile is entered, and won on entering the last path tile in order.
 */
using System.Globalization;
using SkiaSharp;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// A path of tiles leads across a floor of lava, which swallows it from behind. Only the next two tiles are visible. The ball burns too.
/// </summary>
public sealed class FloorIsLava : PratciseWithEmotions
{
    /// <summary>
    /// Lava is negative so that it can't equal an index on the path.
    /// </summary>
    private const int Lava = -1, Paths = 3;
    private const float Lead = 5, Step = 1.1f, Widest = 10, Narrowest = 1.5f;

    private static readonly SKColor s_soon = PracticeProps.Red.Mix(SKColors.White, 0.75f);

    private PratciseCheckpoint[] _floor = [], _path = [];
    private PratciseCheckpoint? _under;
    private GameObject _countdown = null!;
    /// <summary>
    /// Both are indexes into _path: the tile to enter next, and the tile to burn next.
    /// </summary>
    private int _expected, _burns;
    private float _timer, _timerMax;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _floor = Ground.Zones("allCheckpoints");
        _path = Path($"pattern{Chance.Range(1, Paths + 1)}");
        BringRunner(Core.CameraModeDefaultNoTilt, special: false);
        _countdown = GroundMark.Ring("countdown", SKColors.White, 1);
        Tree.Place(_countdown, Ground.One("timerTr"));
        var way = _path[1].Object.WorldPosition - _path[0].Object.WorldPosition;
        var arrow = Ground.One("arrow");
        (arrow.WorldPosition, arrow.Angles) = (_path[1].Object.WorldPosition, new(0, Geometry.YawOf(way) - 90, 0));
    }

    /// <summary>
    /// Each cell is "column,row", and the floor must be listed row by row. With 10 columns, "2,3"
    /// is tile 2 + 3 * 10 = 32.
    /// </summary>
    private PratciseCheckpoint[] Path(string name)
    {
        int columns = Ground.Layout.Of("allCheckpoints").First().Times[0];
        return [.. from cell in Ground.Layout.Of(name).First().Cells.Split(' ')
            let at = cell.Split(',')
            select _floor[Number(at[0]) + Number(at[1]) * columns]];

        static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
    }

    public override void Restart(bool first)
    {
        var start = _path[0].Object.WorldPosition;
        Put(Players[0], start, Geometry.YawOf(_path[1].Object.WorldPosition - start));
        GiveBall(Players[0]);
        // The whole floor burns first, then the path gets its numbers back, which also undoes the
        // last attempt. Path tiles from the fourth on still look like lava but are already
        // harmless. The path needs at least three tiles.
        foreach (var tile in _floor) Burn(tile);
        for (int i = 0; i < _path.Length; i++) _path[i].IntData = i;
        Paint(_path[0], PracticeProps.Green, ZoneLook.Field);
        Paint(_path[1], SKColors.White, ZoneLook.Field);
        Paint(_path[2], s_soon, ZoneLook.Field);
        (_under, _expected, _burns) = (_path[0], 1, 0);
        Count(Lead);
    }

    private static void Burn(PratciseCheckpoint tile)
    {
        tile.IntData = Lava;
        Paint(tile, PracticeProps.Red, ZoneLook.Lava);
    }

    private static void Paint(PratciseCheckpoint tile, SKColor color, ZoneLook look)
    {
        tile.SetColors(color);
        tile.Panel!.Look = look;
    }

    private static void Appear(PratciseCheckpoint tile, SKColor color)
    {
        (tile.Panel!.Look, tile.Panel.Outline) = (ZoneLook.Field, color);
        tile.ColorLerp(color);
    }

    /// <summary>Starts a ring that closes around the tile that burns next.</summary>
    private void Count(float seconds)
    {
        // The first tile burns after 5 seconds and the others 1.1 apart, so the fourth goes at
        // about 5 + 3 * 1.1 = 8.3 seconds.
        _timer = _timerMax = seconds;
        _countdown.Active = _burns < _path.Length;
        // The ring hangs from this object and moves along with it.
        if (_countdown.Active) Ground.One("timerTr").WorldPosition = _path[_burns].Object.WorldPosition;
        ShowCountdown();
    }

    private void ShowCountdown()
    {
        // Runs from 1 down to 0, so the ring shrinks from 10 to 1.5 and is 5.75 wide at half time.
        float left = Math.Max(0, _timer / _timerMax), size = float.Lerp(Narrowest, Widest, left);
        _countdown.Scale = new(size, 1, size);
        GroundMark.Tint(_countdown, PracticeProps.Red.Mix(SKColors.White, left));
    }

    protected override void Judge()
    {
        if (_burns < _path.Length)
        {
            _timer -= Time.Delta;
            ShowCountdown();
            if (_timer <= 0)
            {
                // The index moves on before Count reads it, so the ring jumps to the following
                // tile, or hides after the last.
                Burn(_path[_burns++]);
                Count(Step);
            }
        }
        // Checked after burning, so a tile that burns under the runner ends the level in the same
        // call.
        if (_under is { IntData: Lava }) Fail(Failure.Late);
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || checkpoint == _under) return;
        if (checkpoint.IntData == Lava)
        {
            Fail(Failure.Lava);
            return;
        }
        // Set before the order is checked, because a tile entered out of turn can burn under him
        // too.
        _under = checkpoint;
        if (checkpoint.IntData != _expected) return;
        Paint(checkpoint, PracticeProps.Green, ZoneLook.Field);
        // With 10 tiles, entering tile 9 raises this to 10 and wins. Skipping a tile gains nothing
        // until the expected one is entered.
        if (++_expected == _path.Length)
        {
            Success();
            return;
        }
        Appear(_path[_expected], SKColors.White);
        // The last tile has none after it to announce.
        if (_expected + 1 < _path.Length) Appear(_path[_expected + 1], s_soon);
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        _countdown.Active = false;
        if (won) return;
        // Changes only the look; IntData stays until Restart.
        foreach (var tile in _path) Paint(tile, PracticeProps.Red, ZoneLook.Lava);
    }
}
