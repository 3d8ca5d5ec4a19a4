using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Turning round after the user's player has got past him.
public sealed partial class AiTestPlayer
{
    /// <summary>How close to that player he has to be in his way to be beaten by him, up to what angle (its cosine), and for how many seconds after that he still can be.</summary>
    private const float StandsWithin = 7, StandsBefore = 0.5f, StoodBefore = 0.8f;
    /// <summary>The cosine of the largest angle to the goal at which a dribbler gets past him instead of turning away from him.</summary>
    private const float GetsOn = 0.2f;
    /// <summary>How many seconds he needs at most to turn round, and how fast he is until then, as a fraction of his full speed.</summary>
    private const float Turns = 1, TurnsAt = 0.2f;
    /// <summary>Up to which fraction of the dribbler's speed he has to turn like one who stands, and from which one he stays with him.</summary>
    private const float HardlyRuns = 0.3f, KeepsUp = 0.7f;

    private float _stoodBeforeUntil, _turnsUntil;

    /// <summary>For how many more seconds he can't run after a dribbler who has just got past him.</summary>
    internal float TurnsFor => Math.Max(0, _turnsUntil - Time.Now);

    /// <summary>As long as he turns, he only stretches for the ball of someone who is about to shoot.</summary>
    public override bool CanTackle => base.CanTackle && (TurnsFor == 0 || GameBall?.Owner is SoccerPlayer { Controller.ShowsShot: true });

    /// <summary>
    /// Notices when the user's player gets past him. The less he ran the same way, the longer he needs to turn, so one who kept his distance and dropped back in time stays with
    /// him. If everyone turned at once, beating a man would win nothing.
    /// </summary>
    private void NoticeDribbler(Ball ball)
    {
        if (ball.Owner is not AiTestPlayer { IsPlayerControlled: true, Controller.RealAvgSpeed: > Standing } dribbler || dribbler.ParentTeam == ParentTeam)
        {
            _stoodBeforeUntil = 0;
            return;
        }
        var (way, run) = ((Position - dribbler.Position) with { Y = 0 }, dribbler.Object.Forward);
        if (Vector3.Dot(way, run) > 0)
        {
            _turnsUntil = 0;
            if (way.Length() < StandsWithin && Cosine(way, run) > StandsBefore) _stoodBeforeUntil = Time.Now + StoodBefore;
            return;
        }
        if (Time.Now >= _stoodBeforeUntil || Cosine(run, dribbler.ParentTeam!.Goal - dribbler.Position) < GetsOn) return;
        _stoodBeforeUntil = 0;
        float runsAlong = Vector3.Dot(RunsOn(1), run) / dribbler.Controller!.RealAvgSpeed;
        _turnsUntil = Time.Now + Turns * Scene.Rules.OpponentErrors * (1 - Geometry.InverseLerp(HardlyRuns, KeepsUp, runsAlong));
    }

    private bool TurnAfterDribbler(AbstractController controller)
    {
        controller.SetMaxSpeed(TopPace * TurnsAt);
        controller.UpdateSprint(false);
        return MoveAndChangeState(MarkedPlayer == null && !_harries && !_confronts && !_standsOff ? TargetPosition : _followPos, allowSprint: false);
    }
}
