/*
 * Collects what physics says of the ball as flags and turns them into calls on the match later.
 * Trigger entries and contacts raise the flags, OnLateFrame lets Report pass on one outcome, and
 * OnPhysicsStep looks for a ball that has come to rest or dropped through the pitch. Because
 * raising and telling are apart, a goal outranks a goal line passed in the same frame. Telling
 * Game of an outcome clears _canChangeState, and no goal or line is noted again until ResetFlags
 * sets it.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

// What the ball touches, and what it tells the match of it: at most one thing a frame, and each once.
public partial class Ball
{
    /// <summary>
    /// GroundReach runs down from the ball's centre: with the template's radius of 0.25 the ray
    /// still finds grass 0.25 below the skin. StuckAfter is in seconds.
    /// </summary>
    private const float GroundReach = 0.5f, LowestHeight = -1, StuckAfter = 3;

    private bool _canChangeState = true, _checkCollisions, _ravaroHit, _odrazena, _brankarHit;
    /// <summary>
    /// _isInGoal says where the ball is, _brankaHit that a goal waits to be told. ReportGoal clears
    /// just the second, so a ball lying in the net can neither be caught nor score again before the
    /// goal flags are reset.
    /// </summary>
    private bool _isBehindGoal, _isInGoal, _isInAut, _brankaHit, _wasAut, _canBeAut = true;
    private BehindGoal? _behindGoalSpot;
    private Branka? _trafenaBrana;
    private float _restTimer;

    /// <summary>A field player has turned the ball away since its launch.</summary>
    public bool WasReflected => _odrazena;
    /// <summary>The loose ball has touched the pitch.</summary>
    public bool CanBeFocused => _ravaroHit;
    public bool CanBeAut => _canBeAut;

    /// <param name="all">Also forgets a goal that has not been told yet.</param>
    public virtual void ResetFlags(bool all)
    {
        _behindGoalSpot = null;
        _canChangeState = true;
        // _isInAut, _canBeAut and _wasAut keep their values here; the touch line is handled
        // through Report, WasAut and BlockAut.
        WasKickIn = _locked = _ravaroHit = _odrazena = _checkCollisions = _brankarHit = _isBehindGoal = _ballPassedOrShot = false;
        if (all) ResetGoalFlags();
    }

    public void ResetGoalFlags() => _brankaHit = _isInGoal = false;

    /// <summary>A throw-in has been taken: the touch lines count again once the ball is well inside.</summary>
    public void WasAut() => _wasAut = true;

    public void BlockAut(bool block) => _canBeAut = !block;

    /// <summary>
    /// True where there is no Game. Outside open play a penalty counts just in a shootout, while a
    /// corner, a free kick and BrankarKickIn let hands and lines count.
    /// </summary>
    private static bool GameIsPlaying => Game.Instance is not { } game || game.IsPlaying || game.State switch
    {
        GameState.PenaltyAttacking or GameState.PenaltyDefending => game.IsPenaltyShootout,
        GameState.Corner or GameState.FreeKick or GameState.BrankarKickIn => true,
        _ => false,
    };

    private static bool IsPenalty =>
        Game.Instance?.State is GameState.PenaltyAttacking or GameState.PenaltyDefending
        || PratciseGame.Instance?.Mode is PratciseGameMode.PenaltyAttacking or PratciseGameMode.PenaltyDefending;

    // ---- Triggers --------------------------------------------------------------------------------------------------

    void ITriggerListener.OnTriggerExit(Collider own, Collider other) { }

    void ITriggerListener.OnTriggerEnter(Collider own, Collider other)
    {
        // The ball's reach is no part of the ball: only its skin crosses lines.
        if (!other.IsTrigger || own == ObtainCollider) return;
        int layer = other.Object.Layer;
        // Once GameShouldFinish is true a goal is still noticed, but the goal line and the touch
        // line are not.
        if (layer == Layers.Goalkeeper && !_brankarHit && Owner == null) ReachKeeper(other);
        else if (layer == Layers.InsideGoal && !_isInGoal) EnterGoal(other);
        else if (layer == Layers.BehindGoal && !_isBehindGoal && Game.Instance is not { GameShouldFinish: true }) PassGoalLine(other);
        else if (layer == Layers.TouchLine && !_isInAut && _canBeAut && Game.Instance is not { GameShouldFinish: true }) PassTouchLine();
    }

    private static bool IsLocked => Game.Instance is { BallIsLocked: true };

    private void ReachKeeper(Collider hands)
    {
        if (_isInGoal || _isBehindGoal || IsLocked) return;
        HideTargetMarker();
        if (!GameIsPlaying) return;
        // The trigger may sit on a child of the keeper, such as a dive box, so the player is
        // looked up through the parents.
        if (hands.Object.GetInParents<SoccerPlayer>() is not { Type: FieldObjectType.Goalkeeper, IsDummy: false } keeper) return;
        if (PratciseGame.Instance is { CanAcceptBall: false }) return;
        if (keeper.ParentTeam is { } team) GameStats.Instance?.ShotOnTarget(team.TeamSide, gkSave: true);
        // From here until ResetFlags, EnterGoal may note that the ball is in the goal but counts
        // no goal.
        _brankarHit = true;
        Stop();
        keeper.GiveBall(this, MayTakeInHands(keeper), changeParent: true);
    }

    /// <summary>Not what his own team played to him, and only in his area.</summary>
    private bool MayTakeInHands(SoccerPlayer keeper)
    {
        // A false answer does not refuse him the ball: ReachKeeper gives it to him all the same
        // and passes this result along. Without a stadium or a team there is no area to test, and
        // the answer is true.
        if (PreviousOwner?.ParentTeam is { } passer && passer == keeper.ParentTeam) return false;
        return IsPenalty || _stadium == null || keeper.ParentTeam == null || _stadium.IsInPenaltyArea(Position, keeper.ParentTeam.FieldSide);
    }

    private void EnterGoal(Collider inside)
    {
        if (!_canChangeState || IsLocked) return;
        HideTargetMarker();
        if (!GameIsPlaying || (IsPenalty && Owner is { Type: FieldObjectType.Goalkeeper })) return;
        // Set ahead of the next test: a ball that goes in after the keeper had it, or through a
        // collider with no Branka above it, is in the goal but scores nothing.
        _isInGoal = true;
        if (_brankarHit || inside.Object.GetInParents<Branka>() is not { } goal) return;
        _trafenaBrana = goal;
        goal.ZadnaSiet?.AfterGoal();
        _brankaHit = true;
    }

    private void PassGoalLine(Collider behind)
    {
        if (!_canChangeState || IsLocked) return;
        HideTargetMarker();
        if (!GameIsPlaying) return;
        // Null where the object has no BehindGoal; ReportBehindGoal then drops the event without
        // telling the match.
        _behindGoalSpot = behind.Object.Get<BehindGoal>();
        _isBehindGoal = true;
    }

    private void PassTouchLine()
    {
        if (Movement.LastKinematicChange == Time.Frame || !_canChangeState || IsLocked) return;
        HideTargetMarker();
        if (GameIsPlaying) _isInAut = true;
    }

    // ---- Contacts --------------------------------------------------------------------------------------------------

    void IContactListener.OnContact(in Contact contact)
    {
        // After ResetFlags, _checkCollisions is set by the first late frame that finds the ball
        // moving and has nothing to report. A contact before that, say with the kicker's own body,
        // is no deflection.
        if (!_checkCollisions || _brankaHit || _isBehindGoal || !GameIsPlaying || !IsMoving) return;
        var struck = contact.Other.Object;
        // The pitch counts from the third frame after a kinematic change: changed in frame 100, it
        // can be touched in 103. Players are not held to that wait.
        if (struck.Layer == Layers.FieldPlayer && struck.GetInParents<SoccerPlayer>() is { } player) BounceOff(player);
        else if (Time.Frame - Movement.LastKinematicChange >= 3 && !_ravaroHit && struck.Tag == Core.RavaroTag) TouchPitch();
    }

    /// <summary>He has touched it last, but never had it.</summary>
    private void BounceOff(SoccerPlayer player)
    {
        _odrazena = true;
        // The order matters: the first call puts the touch to his name, the second leaves the ball
        // loose again. Both goal reports fall back on PreviousOwner when nobody has the ball.
        UpdateOwnership(player, force: true);
        UpdateOwnership(null, force: true);
        Movement.UpdateTargetPosition();
        SetBallTargetVariables(changePos: false);
        UpdateTargetMarker();
    }

    /// <summary>A flat pass never leaves the grass, so it never strikes it either.</summary>
    private bool RollsUnnoticed => !_ravaroHit && _checkCollisions && Time.Frame - Movement.LastKinematicChange >= 3 && Movement.IsRolling;

    /// <summary>
    /// Reached from OnContact for a bounce and from OnPhysicsStep for a rolling ball. Both test
    /// _ravaroHit first, so it runs once until ResetFlags. For a pass, the one-touch time is taken
    /// at this moment.
    /// </summary>
    private void TouchPitch()
    {
        WasKickIn = false;
        _ravaroHit = true;
        if (IsPassed) _oneTouchPassTime = Time.Now;
        HideTargetMarker();
    }

    // ---- Reports ---------------------------------------------------------------------------------------------------

    protected override void OnLateFrame()
    {
        // A frame that reports ends here, so neither the catch timer nor _checkCollisions moves on
        // in it.
        if (Report() || !IsMoving) return;
        if (_cannotCatchTimer < CannotCatchTimeout) _cannotCatchTimer += Time.Delta;
        _checkCollisions = true;
    }

    private bool Report()
    {
        // Practice comes before the match and takes all three flags in one call, so none of them
        // is left for Game.
        if (PratciseGame.Instance is { } practice && (_isInAut || _isBehindGoal || _isInGoal))
        {
            practice.UpdateBallFlags(_isInGoal, _isBehindGoal, _isInAut);
            _isInAut = _isBehindGoal = _isInGoal = false;
            return true;
        }
        if (Game.Instance is not { } game) return false;

        // After WasAut a blocked touch line opens once the ball is more than 1 unit inside: with a
        // Height of 30, Z = 29.5 keeps it blocked and Z = -28.9 opens it.
        if (_wasAut && !_canBeAut && _stadium?.Field is { } field && MathF.Abs(Position.Z) < field.Height - 1) (_wasAut, _canBeAut) = (false, true);
        if (game.IsPlaying || game.State is GameState.PenaltyAttacking or GameState.PenaltyDefending or GameState.Corner or GameState.FreeKick)
        {
            if (_brankaHit) return ReportGoal(game);
            if (_isBehindGoal) return ReportBehindGoal(game);
        }
        // Set pieces let a goal or a goal line through above, but the touch line is told in open
        // play alone.
        if (!game.IsPlaying || !_isInAut) return false;
        _canBeAut = _isInAut = _canChangeState = false;
        game.Aut(false);
        return true;
    }

    private bool ReportGoal(Game game)
    {
        // Cleared before the match is called, so nothing that Goal sets off finds the same goal
        // still waiting. The result is true even if the goal belongs to no team: the frame is used
        // up.
        _canChangeState = _brankaHit = false;
        if (_trafenaBrana is not { } goal || game.TeamOf(goal.FieldSide) is not { } defending) return true;
        _trafenaBrana = null;
        if (GameStats.Instance is { } stats)
        {
            // A ball carried over the line gets its shot start counted here, ahead of the shot on
            // target.
            if (Owner?.ParentTeam is { } carrying) stats.ShotStart(carrying.TeamSide);
            stats.ShotOnTarget(defending.TeamSide, gkSave: false);
        }
        // If TeamB defends and the last owner is TeamB's, TeamA scores and ownGoal is true. With
        // no known owner it is false.
        bool ownGoal = (Owner ?? PreviousOwner)?.ParentTeam == defending;
        if (game.OtherTeam(defending) is { } scoring) game.Goal(scoring, ownGoal);
        return true;
    }

    private bool ReportBehindGoal(Game game)
    {
        _canChangeState = _isBehindGoal = false;
        if (_behindGoalSpot is not { } spot) return true;
        // A miss is booked under the defending side, as shots on target are.
        if (game.TeamOf(spot.Branka.FieldSide) is { } defending) GameStats.Instance?.ShotOffTarget(defending.TeamSide);
        game.BehindGoal(spot, Owner ?? PreviousOwner);
        return true;
    }

    // ---- Rest ------------------------------------------------------------------------------------------------------

    protected override void OnPhysicsStep()
    {
        if (!IsMoving)
        {
            _inactiveTimer += Time.Delta;
            return;
        }
        // Below -1 the ball has fallen through the pitch. It is lifted to its default height at
        // the same X and Z, and the match hears that it has stopped.
        if (Position.Y < LowestHeight)
        {
            Stop();
            SetPosition(Position, useDefaultY: true);
            Game.Instance?.BallStopped();
            return;
        }
        if (RollsUnnoticed) TouchPitch();
        if (!_body.IsAsleep) return;
        // Asleep on the net or on the bar it lies on nothing that counts; nobody waits for it for ever.
        _restTimer += Time.Delta;
        // With the pitch in reach, a sleeping ball is stopped at once. Elsewhere it is left until
        // the timer has added up to 3 seconds.
        if (_restTimer < StuckAfter && !PhysicsWorld.Ray(Position, -Vector3.UnitY, GroundReach, out _, Layers.Mask(Layers.Pitch))) return;
        Stop();
        Game.Instance?.BallStopped();
    }
}
