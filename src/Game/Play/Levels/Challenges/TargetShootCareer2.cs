using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A free kick at a target that glides across the goal.</summary>
public sealed class TargetShootCareer2 : DailyChallengePratcise
{
    private readonly ShotWatcher _shot = new();
    private SetPieceKit _kick = null!;
    private DriftingTarget _target = null!;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Players = Bring(TeamA, 1);
        _kick = new(Ground);
        _target = new(Ground, speed: 4);
        Pratcise.PenaltyArrow?.SetScale(2);
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        _shot.Reset();
        _kick.Prepare(Players[0]);
        _target.Reset();
    }

    public override void Next()
    {
        if (_kick.Next()) Objectives++;
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (!IsBall(soccerPlayer)) return;
        if (_target.Is(checkpoint)) Success();
        else Fail();
    }

    public override void CheckFlags(bool goal, bool behindGoal, bool aut)
    {
        if (!goal) Fail();
    }

    protected override void Judge()
    {
        if (_kick.IsTaken && _shot.IsOver()) Fail();
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        _target.Show(won);
    }
}
