/*
 * Places one open goal and one crate anew each time StandUp runs. StandUp draws the index _open,
 * and the rest follows from it: the crate's size, the mouth that turns red on a miss and the
 * distance that HasLocalRefDistance reports. A ball entering a scoring zone wins through
 * UpdateProgress, while a shot that ends without that fails through EndShot.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>One of three little goals is open, and a crate stands in the way.</summary>
public sealed class MiniGoalsCareer : ShotSeries
{
    private const float FirstGoal = 30, Farther = 10, Nearer = 5, LeastAside = 5, MostAside = 12, CrateAt = 0.4f;

    private GameObject[] _goals = [];
    private GameObject _crate = null!, _smallCrate = null!;
    private PratciseCheckpoint[] _mouths = [];
    private int _open;

    /// <summary>Swiped balls rise over the crate and drop before the goal.</summary>
    public override PlayRules Rules { get; } = PlayRules.Level with { WeakestSwipe = 0.1f };

    protected override bool IsCleared => false;
    private Vector3 Spot => Ground.One("ballPosition").WorldPosition;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Ball.Movement.SetShotHeightLerpValues(6, 8);
        Ball.Movement.SetShotAnglePowerMod(0.8f);
        (_goals, _mouths, _crate, _smallCrate) = (Ground.All("brankaTr"), Ground.Zones("checkpoints"), Ground.One("krabica"), Ground.One("smallKrabica"));
    }

    protected override void StandUp(bool first)
    {
        _open = Chance.Range(0, _goals.Length);
        for (int i = 0; i < _goals.Length; i++) _goals[i].Active = i == _open;
        float aside = Chance.Range(LeastAside, MostAside) * (Chance.Range(0, 2) == 0 ? -1 : 1);
        var goal = _goals[_open];
        // The random part is smaller than the step between goals, so their distances don't
        // overlap: index 0 lies 30 to 35 units ahead, index 1 lies 40 to 45.
        goal.WorldPosition = Spot + new Vector3(FirstGoal + Farther * _open + Chance.Range(0f, Nearer), 0, aside);
        float yaw = Geometry.YawOf(Spot - goal.WorldPosition);
        goal.Angles = new(0, yaw, 0);
        // The farther the goal, the larger the crate.
        bool isLarge = _open == _goals.Length - 1;
        (_crate.Active, _smallCrate.Active) = (isLarge, !isLarge);
        // The crate goes two fifths of the way to the goal, so 16 units out for one 40 away, and
        // keeps its own height.
        var crate = isLarge ? _crate : _smallCrate;
        (crate.WorldPosition, crate.Angles) = (Vector3.Lerp(Spot, goal.WorldPosition, CrateAt) with { Y = crate.WorldPosition.Y }, new(0, yaw, 0));
        foreach (var mouth in _mouths) mouth.GreenColors(false);
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || !IsBall(soccerPlayer) || checkpoint.IntData < 1) return;
        checkpoint.PlayParticles();
        Success();
    }

    /// <summary>Each shot has its own verdict.</summary>
    protected override void EndShot() => Fail();

    protected override void Decided(bool won)
    {
        base.Decided(won);
        // _open also indexes the mouths, so they have to be in the same order as the goals.
        if (!won) _mouths[_open].RedColors();
    }

    public override bool HasLocalRefDistance(Vector3 ballPos, out float refDistance)
    {
        refDistance = Vector3.DistanceSquared(ballPos, _goals[_open].WorldPosition);
        return refDistance > 0;
    }
}
