/*
 * Moves a wall steadily along the x axis behind the runner, while opponents shuttle between pairs
 * of points. Init collects wall, points and zones from the ground, Restart puts them back, and
 * Judge advances the wall.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A burning wall rolls across the pitch. The player has to avoid everything red and reach the finish before it.</summary>
public sealed class DeathOfWall : RunToFinish
{
    private const float Speed = 9;

    private GameObject _wall = null!;
    private Vector3 _wallStart;
    private Shuttle[] _ways = [];
    private GameObject[] _from = [], _to = [];

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _wall = Ground.One("wall");
        // Kept because Judge changes the position itself; Restart needs the untouched value.
        _wallStart = _wall.Position;
        (_from, _to) = (Ground.All("fromPos"), Ground.All("toPos"));
        Enemies = Bring(TeamB, _from.Length);
        // Zip pairs by order and stops at the shorter list, so zones must be listed like the start
        // points.
        _ways = [.. Enemies.Zip(Ground.Zones("movingCheckpoints"), Shuttle.Of)];
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        _wall.Position = _wallStart;
        for (int i = 0; i < _ways.Length; i++) _ways[i].Begin(_from[i].WorldPosition, _to[i].WorldPosition, _from[i].WorldPosition);
    }

    protected override bool IsPursuer(GameObject thing) => thing == _wall || base.IsPursuer(thing);

    /// <summary>
    /// Scaling by the frame time keeps the pace at 9 units per second: a frame of 0.02 s moves it
    /// 0.18.
    /// </summary>
    protected override void Judge() => _wall.Position += new Vector3(Speed * Time.Delta, 0, 0);
}
