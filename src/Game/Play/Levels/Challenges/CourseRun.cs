using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A course that is dribbled as fast as one can. What hurts costs five seconds or fifty points, its edges and a lost ball the run.</summary>
public abstract class CourseRun : DailyChallengePratcise
{
    private const int Hurts = -1, Edge = -2;
    private const float TouchedOutline = 0.25f, TouchedFill = 0.125f, TextAbove = 3;

    private PratciseCheckpoint _finish = null!;

    protected SoccerPlayer Runner => Players[0];
    protected virtual int CameraMode => Core.CameraModeHigherNoTiltWithOffset;
    protected virtual bool MaySprint => true;
    protected virtual bool MayShoot => false;
    /// <summary>His share of full speed.</summary>
    protected virtual float Pace => 1;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _finish = Ground.Zones().First(zone => zone.Look == ZoneLook.Finish);
        BringRunner(CameraMode, MaySprint, MayShoot);
    }

    public override void Restart(bool first)
    {
        // Each try has its own clock and its own points.
        base.Restart(first: true);
        Put(Runner, Ground.One("startPosition"));
        Runner.Controller?.SetMaxSpeed(Pace);
        PlaceBall();
        _finish.WhiteColors();
    }

    /// <summary>Where the ball is when an attempt begins.</summary>
    protected virtual void PlaceBall() => GiveBall(Runner);

    /// <summary>A failure is the end of the run, whatever it has brought.</summary>
    protected virtual bool EndsRun => true;

    protected void Lose() => Decide(false, forced: EndsRun);

    public override void CheckFlags(bool goal, bool behindGoal, bool aut) => Lose();

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || !Is(soccerPlayer, Runner)) return;
        if (checkpoint == _finish) Success();
        else if (checkpoint.IntData == Edge) Lose();
        else if (checkpoint.IntData == Hurts) Touch(checkpoint);
    }

    /// <summary>It hurts once.</summary>
    protected virtual void Touch(PratciseCheckpoint zone)
    {
        Spend(zone);
        Punish(zone.Object.WorldPosition with { Y = TextAbove });
        AudioManager.Instance?.PlaySoundOfType(SoundType.PratciseCheckpointFail, 0);
    }

    protected virtual void Spend(PratciseCheckpoint zone)
    {
        zone.IntData = 0;
        zone.SetAlpha(TouchedOutline, TouchedFill, 1);
    }

    protected override void Judge()
    {
        if (!Ball.HasOwner || RunClock()) Lose();
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        if (won) _finish.GreenColors(false);
        else _finish.RedColors();
    }
}
