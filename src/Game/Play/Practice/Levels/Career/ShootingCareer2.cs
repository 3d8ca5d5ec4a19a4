/*
 * Decides a shot by the goal zone the ball enters. After the base class has placed the shooter,
 * Restart shows one of two zone sets according to Stage and writes Hit or Miss into the IntData of
 * each shown zone; Wants and UpdateProgress later read that mark. CheckFlags adds a failure when
 * there is no goal.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Only the green part of the goal counts: first above the red one, then next to them.</summary>
internal sealed class ShootingCareer2 : ShotFromSpot
{
    private const int Hit = 1, Miss = 2;
    private PratciseCheckpoint[] _first = [], _later = [];

    private PratciseCheckpoint[] Zones => Stage == 0 ? _first : _later;
    protected override float MaxPower => Stage > 0 ? 1 : PratciseGame.ByGestures ? 0.8f : 0.9f;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        (_first, _later) = (Ground.Zones("checkpoints"), Ground.Zones("checkpoints2"));
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        if (Stage == 0) Ball.Movement.SetShotHeightLerpValues(5, 6);
        else Ball.Movement.SetShotHeightLerpValues(0, 3);
        // Both sets are switched off first, because Zones changes to the other set once Stage
        // leaves 0 and the earlier zones would otherwise stay in the goal.
        foreach (var zone in _first.Concat(_later)) zone.Object.Active = false;
        for (int i = 0; i < Zones.Length; i++)
        {
            Zones[i].Object.Active = true;
            // The stage doubles as the index of the target: element 0 of the first set at stage 0,
            // then elements 1 and 2 of the later set.
            Zones[i].IntData = i == Stage ? Hit : Miss;
            if (i == Stage) Zones[i].GreenColors(false);
            else Zones[i].RedColors();
        }
    }

    public override bool IsGoalWanted => false;
    public override bool? Wants(GameObject thing, bool isSolid) =>
        thing.Get<PratciseCheckpoint>() is { } zone ? zone.IntData == Hit : base.Wants(thing, isSolid);

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (!IsBall(soccerPlayer) || IsDecided) return;
        if (checkpoint.IntData == Hit)
        {
            checkpoint.PlayParticles();
            Success();
        }
        else
        {
            Fail(Failure.Target);
        }
    }

    /// <summary>If the ball is in the goal, the zones decide.</summary>
    public override void CheckFlags(bool goal, bool behindGoal, bool aut)
    {
        if (!goal) Fail();
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        if (won) return;
        foreach (var zone in Zones) zone.RedColors();
    }
}
