using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A free kick, always from the same spot, at a target that drifts across the goal.</summary>
public sealed class TargetShootCareer2 : DailyChallengePratcise
{
    private SetPieceKit _kick = null!;
    private PratciseCheckpoint _target = null!;
    private Drift _drift = null!;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Players = Bring(TeamA, 1);
        (_kick, _target) = (new(Ground), Ground.Zone("targetCheckpoint"));
        _drift = _target.Object.Add(new Drift { Speed = 4, Reach = new(8.3f, 1.5f) });
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        _kick.Prepare(Players[0]);
        _target.GreenColors(false);
        _drift.Scatter();
    }

    public override void Next()
    {
        if (_kick.Next()) Objectives++;
    }

    public override bool IsGoalWanted => false;
    public override bool? Wants(GameObject thing, bool isSolid) => thing.Get<PratciseCheckpoint>() is { } zone ? zone == _target : base.Wants(thing, isSolid);

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (!IsBall(soccerPlayer)) return;
        if (checkpoint == _target) Success();
        else Fail(Failure.Target);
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
