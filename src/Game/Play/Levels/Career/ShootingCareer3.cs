using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A free kick at a target that drifts across the goal.</summary>
public sealed class ShootingCareer3 : PratciseWithEmotions
{
    private readonly ShotWatcher _shot = new();
    private SetPieceKit _kick = null!;
    private DriftingTarget _target = null!;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Players = Bring(TeamA, 1);
        _kick = new(Ground);
        _target = new(Ground, speed: 3);
        Pratcise.PenaltyArrow?.SetScale(2);
        Hands.SetSwipeClampType(SwipeClampType.DownUp);
        Hands.SetShootMaxPower(0.75f);
    }

    public override void Restart(bool first)
    {
        _shot.Reset();
        int stage = Math.Min(Pratcise.ActualObjectives, 2);
        float side = stage switch { 0 => Chance.Range(-5f, 5), 1 => Chance.Range(-15f, -5), _ => Chance.Range(15f, 25) };
        _kick.Prepare(Players[0], new(-2.5f * stage, 0, side));
        _target.Reset();
    }

    public override void Next() => _kick.Next();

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
