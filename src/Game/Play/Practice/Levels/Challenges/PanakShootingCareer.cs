/*
 * Runs a series of shots at one target per zone, with crates that can be knocked about as well.
 * Init pairs _zones and _targets by index, and the later steps rely on that order. Strike records
 * a struck zone in _hit, which lasts from shot to shot, and StandUp reads it to remove those
 * targets until a new run empties it.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// Dummies or targets at different distances: the farther away, the more points. Those that have been hit are gone for the next ball.
/// </summary>
internal sealed class PanakShootingCareer : JudgedShots
{
    private const float FirstPlace = 25, Between = 7.5f, Wider = 2.5f, CrateMass = 3;

    private readonly HashSet<PratciseCheckpoint> _hit = [];
    private PratciseCheckpoint[] _zones = [];
    private Target[] _targets = [], _crates = [];

    protected override PratciseCheckpoint[] Marks => _zones;
    protected override IEnumerable<Target> Aims => _targets;
    protected override bool IsCleared => _hit.Count == _zones.Length;
    private bool Wanders => Ground.Value("wanders") > 0;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _zones = Ground.Zones("panaci");
        _targets = [.. _zones.Select(zone => Target.Of(zone.Object))];
        // A hard shot may bounce off before it has entered the zone.
        for (int i = 0; i < _zones.Length; i++)
        {
            // Each handler needs its own local, because a lambda that captured i would see its
            // final value, past the end of the array.
            var zone = _zones[i];
            _targets[i].Struck.Add(_ => UpdateProgress(zone, Ball.Object));
        }
        _crates = [.. Ground.All("staticTargets").Select(crate => Target.Of(crate, CrateMass))];
    }

    protected override void StandUp(bool first)
    {
        base.StandUp(first);
        if (first)
        {
            _hit.Clear();
            foreach (var crate in _crates) crate.ResetPosition();
            foreach (var zone in _zones) PracticeProps.Paint(zone.Object, isStruck: false);
        }
        for (int i = 0; i < _zones.Length; i++)
        {
            if (_hit.Contains(_zones[i])) _zones[i].Object.Active = false;
            else if (Wanders) Scatter(i);
            else _targets[i].ResetPosition();
        }
    }

    /// <summary>
    /// Crates count too, since one that is still moving can yet knock over a target.
    /// </summary>
    protected override bool Topples => _targets.Concat(_crates).Any(thing => thing.IsMoving());

    /// <summary>A target also counts if a crate has knocked it over.</summary>
    public override void UpdateObject(GameObject obj)
    {
        if (Array.Find(_zones, zone => zone.Object == obj) is { } fallen) UpdateProgress(fallen, Ball.Object);
    }

    private void Scatter(int i)
    {
        var ball = Ground.One("ballPosition").WorldPosition;
        float wide = Wider * (i + 1);
        // With i = 2 the target stands 25 + 7.5 * 2 = 40 units from the ball along X, and up to
        // 2.5 * 3 = 7.5 to either side.
        var place = new Vector3(ball.X + FirstPlace + Between * i, 0, Chance.Range(-wide, wide));
        _targets[i].SetDefaultPos(place, Geometry.Yaw(Geometry.YawOf(ball - place)));
    }

    protected override void Strike(PratciseCheckpoint target)
    {
        // The same target can be reported more than once, and Add then returns false, so it is
        // painted and celebrated only the first time.
        if (!_hit.Add(target)) return;
        PracticeProps.Paint(target.Object, isStruck: true);
        Sparkle.Burst(target.Object.WorldPosition + new Vector3(0, 3, 0), Palette.Success);
    }

    /// <summary>Swipes are measured by the farthest target.</summary>
    public override bool HasLocalRefDistance(Vector3 ballPos, out float refDistance)
    {
        // The result is a squared distance, so 40 units give 1600. Max throws on an empty
        // sequence, so at least one zone is needed.
        refDistance = _zones.Max(zone => Vector3.DistanceSquared(ballPos, zone.Object.WorldPosition with { Y = 0 }));
        return refDistance > 0;
    }
}
