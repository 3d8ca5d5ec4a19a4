using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A run with the ball to the finish, past everything red. Only the runner counts: the ball may roll over red.</summary>
public abstract class RunToFinish : PratciseWithEmotions
{
    private PratciseCheckpoint _finish = null!;

    protected SoccerPlayer Runner => Players[0];
    /// <summary>Whether he has the special button, to sprint when it matters.</summary>
    protected virtual bool MaySprint => true;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _finish = Ground.Zones().Single(zone => zone.Look == ZoneLook.Finish);
        BringRunner(Core.CameraModeDefaultNoTiltWithOffset, MaySprint);
    }

    public override void Restart(bool first)
    {
        Put(Runner, Ground.One("startPosition"));
        GiveBall(Runner);
        _finish.WhiteColors();
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || !Is(soccerPlayer, Runner)) return;
        if (checkpoint == _finish) Success();
        else Fail(IsPursuer(checkpoint.Object) ? Failure.Caught : Failure.Red);
    }

    protected virtual bool IsPursuer(GameObject thing) => thing.Get<ZoneCarrier>() != null;

    protected override void Decided(bool won)
    {
        base.Decided(won);
        foreach (var enemy in Enemies) enemy.StopAll(force: true);
        if (won) _finish.GreenColors(false);
        else _finish.RedColors();
    }
}
