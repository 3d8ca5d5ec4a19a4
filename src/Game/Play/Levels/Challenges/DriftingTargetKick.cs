/*
 * Runs a free kick that is won by sending the ball into one moving zone. Init builds the kick kit
 * and attaches a mover to the target, so it has to run before Restart, which readies the kick,
 * resets the target's colour and scatters the mover. The verdict comes from the zone the ball
 * enters, from flags raised without a goal, or from Judge once the kit says the kick is over.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A free kick at a target that drifts from post to post and back while an attempt runs.</summary>
public abstract class DriftingTargetKick : DailyChallengePratcise
{
    private const float Height = 3.5f, Reach = 7.4f;

    private SetPieceKit _kick = null!;
    private PratciseCheckpoint _target = null!;
    private BouncingMover _drift = null!;

    /// <summary>How fast the target drifts.</summary>
    protected abstract float Speed { get; }
    /// <summary>How far the next ball lies from its usual spot.</summary>
    protected virtual Vector3 Away => default;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Players = Bring(TeamA, 1);
        (_kick, _target) = (new(Ground), Ground.Zone("targetCheckpoint"));
        // Only z has a reach, so the target keeps its own x and a height of 3.5 while it drifts.
        _drift = _target.Object.Add(new BouncingMover { Middle = new(_target.Object.Position.X, Height, 0), Reach = new(0, 0, Reach), Speed = Speed });
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        _kick.Prepare(Players[0], Away);
        _target.GreenColors(false);
        _drift.Scatter();
    }

    public override void Next()
    {
        if (_kick.Next()) Objectives++;
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (!IsBall(soccerPlayer)) return;
        if (checkpoint == _target) Success();
        else Fail();
    }

    public override void CheckFlags(bool goal, bool behindGoal, bool aut)
    {
        if (!goal) Fail();
    }

    protected override void Judge()
    {
        if (_kick.IsOver()) Fail();
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        if (won) _target.PlayParticles();
        else _target.RedColors();
    }
}
