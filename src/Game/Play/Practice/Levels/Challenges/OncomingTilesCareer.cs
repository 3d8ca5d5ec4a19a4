/*
 * Moves rows of two red tiles along the pitch and recycles them. Row places tiles in the lanes
 * held by _next, draws the following pair and moves the signs there, so the signs are always one
 * row ahead. Judge slides the tiles, adds a row at the far end and removes those that have gone
 * past. _tiles must stay sorted by X, nearest the end first, because Judge looks only at its two
 * ends.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Rows of red tiles slide towards the player, each with different gaps. Two signs at the far end show where the next row will be.</summary>
public sealed class OncomingTilesCareer : CourseRun
{
    private const int Lanes = 6, StartPoints = 1000, Live = -1;
    private const float Lane = 7.5f, FirstLane = -18.75f, Entry = 65, Gap = 45, End = -65, SignPlace = 70;
    /// <summary>
    /// Must be ascending to keep _tiles sorted. The steps of 20 match the distance between Entry
    /// and Gap, so later rows follow at about the same spacing.
    /// </summary>
    private static readonly float[] s_firstRows = [-15, 5, 25, 45];

    private readonly List<PratciseCheckpoint> _tiles = [];
    private readonly Stack<PratciseCheckpoint> _spare = [];
    private GameObject[] _signs = [];
    private (int A, int B) _next = (-1, -1);
    private float _speed;

    protected override float Pace => 0.85f;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _signs = [Ground.One("tileSpawnA"), Ground.One("tileSpawnB")];
        _speed = Ground.Value("tileSpeed", 5);
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        // Adds only the difference: a player left with 400 points gets 600, which makes 1000
        // again.
        Score(StartPoints - Points);
        while (_tiles.Count > 0) Remove(0);
        // Lane -1 doesn't exist, so the first draw excludes no lane.
        _next = Draw((-1, -1));
        foreach (float place in s_firstRows) Row(place);
    }

    private void Remove(int i)
    {
        _tiles[i].Object.Active = false;
        _spare.Push(_tiles[i]);
        _tiles.RemoveAt(i);
    }

    /// <summary>Draws two lanes that aren't next to each other and weren't used by the previous row.</summary>
    private static (int A, int B) Draw((int A, int B) before)
    {
        // After lanes 0 and 2, lanes 1, 3, 4 and 5 are free. Pairs such as 1 and 3 or 3 and 5
        // qualify, but 3 and 4 are neighbours and drop out.
        var free = (from a in Enumerable.Range(0, Lanes)
                    from b in Enumerable.Range(0, Lanes)
                    where Math.Abs(a - b) > 1 && a != before.A && a != before.B && b != before.A && b != before.B
                    select (a, b)).ToArray();
        return Chance.Pick(free);
    }

    /// <summary>
    /// Lanes 0 to 5 are centred on the pitch, from Z -18.75 to 18.75.
    /// </summary>
    private static Vector3 Place(float x, int lane) => new(x, 0, FirstLane + Lane * lane);

    private void Row(float x)
    {
        Tile(Place(x, _next.A));
        Tile(Place(x, _next.B));
        _next = Draw(_next);
        (_signs[0].Position, _signs[1].Position) = (Place(SignPlace, _next.A), Place(SignPlace, _next.B));
    }

    private void Tile(Vector3 place)
    {
        // Tiles that have been removed are used again before a new copy is made, so their code,
        // colour and place all have to be set anew.
        var tile = _spare.Count > 0 ? _spare.Pop() : Ground.Copy("checkpointPrefab").Need<PratciseCheckpoint>();
        tile.IntData = Live;
        tile.RedColors();
        tile.SetAlpha(1, 0.5f, 1);
        tile.Object.Position = place;
        tile.Object.Active = true;
        _tiles.Add(tile);
    }

    protected override void Judge()
    {
        base.Judge();
        if (IsDecided) return;
        foreach (var tile in _tiles) tile.Object.Position -= new Vector3(_speed * Time.Delta, 0, 0);
        // Adding the row before removing old ones keeps the list from running empty, which both
        // index accesses rely on.
        if (_tiles[^1].Object.Position.X < Gap) Row(Entry);
        while (_tiles[0].Object.Position.X < End) Remove(0);
    }

    protected override void Touch(PratciseCheckpoint zone)
    {
        base.Touch(zone);
        // Time mode has no loss by points; in the others, the touch that leaves none ends the run.
        if (ChallengeType != LevelChallengeType.Time && Points <= 0) Lose(Failure.Touches);
    }
}
