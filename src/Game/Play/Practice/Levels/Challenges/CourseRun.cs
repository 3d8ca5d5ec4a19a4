using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// A course to dribble through as fast as possible. Obstacles cost five seconds or fifty points; touching the edge or losing the ball ends
/// the run.
/// </summary>
public abstract class CourseRun : DailyChallengePratcise
{
    private const int Hurts = -1, Edge = -2;
    private const float TouchedOutline = 0.25f, TouchedFill = 0.125f, TextAbove = 3;

    private PratciseCheckpoint _finish = null!;

    protected SoccerPlayer Runner => Players[0];
    protected virtual int CameraMode => Core.CameraModeHigherNoTiltWithOffset;
    protected virtual bool MaySprint => true;
    protected virtual bool MayShoot => false;
    /// <summary>Fraction of his full speed.</summary>
    protected virtual float Pace => 1;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _finish = Ground.Zones().First(zone => zone.Look == ZoneLook.Finish);
        BringRunner(CameraMode, MaySprint, MayShoot);
    }

    public override void Restart(bool first)
    {
        // Each attempt has its own clock and its own points.
        base.Restart(first: true);
        Put(Runner, Ground.One("startPosition"));
        Runner.Controller?.SetMaxSpeed(Pace);
        PlaceBall();
        _finish.WhiteColors();
    }

    /// <summary>Puts the ball where it is at the start of an attempt.</summary>
    protected virtual void PlaceBall() => GiveBall(Runner);

    /// <summary>Whether a failure ends the run, whatever has been achieved.</summary>
    protected virtual bool EndsRun => true;

    /// <param name="where">Where it happened, if not at the ball.</param>
    protected void Lose(Text why = default, Vector3? where = null) => Decide(false, forced: EndsRun, why: why, where: where);

    public override void CheckFlags(bool goal, bool behindGoal, bool aut) => Lose();

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || !Is(soccerPlayer, Runner)) return;
        if (checkpoint == _finish) Success();
        else if (checkpoint.IntData == Edge) Lose(Failure.Border, Runner.Position);
        else if (checkpoint.IntData == Hurts) Touch(checkpoint);
    }

    /// <summary>Applies the penalty. Each obstacle only counts once.</summary>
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
        if (!Ball.HasOwner) Lose(Failure.Lost);
        else if (RunClock()) Lose(Failure.Time);
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        if (won) _finish.GreenColors(false);
        else _finish.RedColors();
    }
}
