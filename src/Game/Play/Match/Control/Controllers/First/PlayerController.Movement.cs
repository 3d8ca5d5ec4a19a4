/*
 * Turns orders to run, walk, sprint or stop into calls on Movement, and decides when a player with
 * the ball must first turn round. Both single targets and paths pass through MovePlayerTo; on a
 * path, MovementPathReached asks the route for the next point. FollowTurn and WaitToStop count
 * down by frame time, so they have to run once per frame. StopCharacter clears the state these
 * share: route, turn, look direction and timers.
 */
using System.Numerics;
using Vantrel.Engine;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

// Movement orders.
internal partial class PlayerController
{
    private const float LeastWay = 0.1f, FullAngleThreshold = 89, TurnPatience = 0.3f, OutOfTurn = 0.8f;
    private const float SprintTimeout = 0.5f, SharpTurn = 0.8f, SharpTurnWithBall = 0.9f;
    private const float FocusStart = 20, FocusEnd = 25;
    private const float FreeTurning = 7, LockedTurning = 1, WalkReach = 20, WalkShare = 0.25f;

    private readonly Route _route = new();
    private Vector3? _lookDirection;
    /// <summary>
    /// A _stopIn of 0 means that no delayed stop is pending.
    /// </summary>
    private float _turnTimer, _sprintTimer, _waitedForTurn, _stopIn;
    private bool _hasPath, _waitingForTurning, _hasTurned, _wasFocusing, _lockedMovement, _lockedOnBall, _wasLockedOnBall, _timerSuspended;

    /// <summary>Minimum time between two changes of direction with the ball, in seconds.</summary>
    public float TurnTimeout { get; init; } = 0.5f;

    public override bool LockedMovement => _lockedMovement;
    public override bool IsLockedOnBall => _lockedOnBall;
    public override bool CanSprint => !BlocksInput && !States.Pivots;
    public override bool IsSprinting => Movement.IsSprinting;
    public override void SuspendTurnTimer(bool suspended) => _timerSuspended = suspended;

    public override Vector3 LookDirection
    {
        // With a TurnTimeout of 0 the wanted direction is ignored and his actual facing is
        // returned.
        get => TurnTimeout > 0 && _lookDirection is { } wanted ? wanted : Object.Forward;
        set => _lookDirection = value;
    }

    public override void LockMovement(bool locked)
    {
        _lockedMovement = locked;
        Movement.TurnSpeed = locked ? LockedTurning : FreeTurning;
    }

    // ---- Orders ----------------------------------------------------------------------------------------------------

    public override bool MovePlayerTo(Vector3 dest, bool allowSprint, bool isDirection, Action? callback = null)
    {
        if (BlocksInput || Player.IsDummy) return false;
        // A direction arrives reversed: (0, 0, 1) gives the heading (0, 0, -1), which is negated
        // again when passed to MoveByDirection.
        var way = isDirection ? -dest : dest - Object.WorldPosition;
        way.Y = 0;
        // Normalizing a way of no length would give NaN. A way that is too short returns false and
        // leaves the running order and any delayed stop untouched.
        if (way.Length() < (isDirection ? 0.001f : LeastWay)) return false;
        var heading = Vector3.Normalize(way);
        _stopIn = 0;
        _lookDirection = heading;
        // During a turn the order only updates the look direction and cancels a delayed stop; its
        // target and callback do not reach Movement, though the result is true.
        if (_waitingForTurning) return true;
        Values.Reset(PlayerParameters.Stop);
        if (!IsMoving) Sprint(false);
        if (Player.HasBall && !_lockedMovement)
        {
            // With the ball, an order within TurnTimeout of the last one passed on is accepted but
            // not carried out. Having just been released from the ball lifts this limit once.
            if (IsMoving && _turnTimer > 0 && !_wasLockedOnBall) return true;
            (_turnTimer, _wasLockedOnBall) = (TurnTimeout, false);
            float angle = Geometry.AngleBetween(Geometry.YawOf(Object.Forward), Geometry.YawOf(heading));
            // The turn only raises flags; the movement below is still ordered, but without a
            // focus.
            if (MathF.Abs(angle) > FullAngleThreshold) Turn(angle);
        }
        var focus = _waitingForTurning ? null : Focus();
        float straight = Vector3.Dot(heading, Object.Forward);
        // The dot product is the cosine of the angle to his facing, so sprinting ends beyond about
        // 37 degrees without the ball (0.8) and about 26 with it (0.9).
        if (focus != null || straight < (Player.HasBall ? SharpTurnWithBall : SharpTurn)) Sprint(false);
        if (isDirection) Movement.MoveByDirection(-heading, allowSprint, focus, callback);
        else Movement.MoveTo(dest, allowSprint, focus, callback);
        return _hasPath = true;
    }

    /// <summary>The opponent he keeps his eyes on while moving: one who comes towards him with the ball.</summary>
    protected virtual GameObject? Focus()
    {
        if (Player.HasBall || GameBall is not { Owner: { Type: not FieldObjectType.Goalkeeper } carrier } || carrier.ParentTeam == Player.ParentTeam)
        {
            return null;
        }
        var away = Object.WorldPosition - carrier.Position;
        float distance = away.Length();
        // Two limits keep the focus from flickering: at a distance of 22 he goes on watching if he
        // already was, but does not begin to.
        _wasFocusing = distance < FocusStart || (_wasFocusing && distance < FocusEnd);
        // The vector runs from the carrier to him, so a positive product means he stands in the
        // half the carrier faces.
        return _wasFocusing && Vector3.Dot(away, carrier.Object.Forward) > 0 ? carrier.Object : null;
    }

    public override bool MovePlayerOnPath(Vector3[] path, bool allowSprint, bool force, Action? callback = null)
    {
        // MovePlayerTo refuses while input is blocked, so a forced path has to lift the block
        // first.
        if (force && BlocksInput)
        {
            ForceStop();
            BlocksInput = false;
        }
        if (path.Length == 1) return MovePlayerTo(path[0], allowSprint: false, isDirection: false, callback);
        // The route keeps the caller's callback, while each arrival on the way reports to
        // MovementPathReached.
        return MovePlayerTo(_route.Begin(path, callback), allowSprint: false, isDirection: false, MovementPathReached);
    }

    private void MovementPathReached()
    {
        if (_route.Next(MovementPathReached, out var next, out var arrival)) MovePlayerTo(next, allowSprint: false, isDirection: false, arrival);
    }

    public override bool Walk()
    {
        if (Player.IsDummy || Player.IsLocked || BlocksInput) return false;
        // The target lies 20 units straight ahead and the movement is preset to a quarter, so he
        // sets off at a walk without a turn.
        Movement.ForceMoveTarget(Object.WorldPosition + WalkReach * Object.Forward);
        Movement.PresetMovement(WalkShare, WalkShare, isMoving: true);
        return _hasPath = true;
    }

    // ---- Turning round with the ball -------------------------------------------------------------------------------

    private void Turn(float angle)
    {
        Sprint(false);
        Values[Angle] = angle;
        Values[WaitForTurn] = _waitingForTurning = true;
        (_hasTurned, _waitedForTurn) = (false, 0);
    }

    /// <summary>Waits until he has turned round, then lets him run on as ordered.</summary>
    private void FollowTurn()
    {
        // The timer stands still while suspended and drops to 0 as soon as he is without the ball.
        if (!_timerSuspended) _turnTimer = Player.HasBall ? Math.Max(0, _turnTimer - Time.Delta) : 0;
        if (!_waitingForTurning) return;
        bool turns = States.Pivots;
        _hasTurned |= turns;
        // Once the pivot is seen, the animator's flag is lowered, but _waitingForTurning holds
        // until the pivot is over.
        if (_hasTurned) Values[WaitForTurn] = false;
        // If no pivot begins within 0.3 seconds the wait is given up; with frames of 0.125 seconds
        // that is the third frame.
        if (turns || (!_hasTurned && (_waitedForTurn += Time.Delta) < TurnPatience)) return;
        EndTurn();
        if (IsMoving) Movement.PresetMovement(OutOfTurn, 1, isMoving: true);
    }

    private void EndTurn() => Values[WaitForTurn] = _waitingForTurning = false;

    // ---- Sprinting -------------------------------------------------------------------------------------------------

    public override void Sprint(bool sprint)
    {
        // The timer is cleared even if he was not sprinting, so the half second before a sprint
        // must pass without interruption.
        if (!sprint) _sprintTimer = 0;
        if (Movement.IsSprinting == sprint) return;
        Movement.IsSprinting = sprint;
        SmeroveSipky?.Sprint(sprint);
    }

    /// <summary>Called every frame while he should sprint, and when he no longer should.</summary>
    public override void UpdateSprint(bool on)
    {
        if (!on || !CanSprint) Sprint(false);
        else if (IsMoving && !IsSprinting && (_sprintTimer += Time.Delta) >= SprintTimeout) Sprint(true);
    }

    // ---- Stopping --------------------------------------------------------------------------------------------------

    public override void MovementEnded() => StopCharacter(stopNav: false, force: false);

    protected void StopCharacter() => StopCharacter(stopNav: true, force: false);

    public override bool StopCharacter(bool stopNav, bool force)
    {
        // Without force, a player who has no path is left alone and the result is false.
        if (Player.IsDummy || (!force && !_hasPath)) return false;
        // Forgetting the route keeps a stopped player from being sent on to its next point.
        _route.Forget();
        Sprint(false);
        Player.FinishMoving();
        EndTurn();
        _lookDirection = null;
        _wasFocusing = _hasPath = false;
        _stopIn = _turnTimer = 0;
        if (stopNav || force) Movement.Stop();
        if (!force || !IsCarried) return true;
        Animations.StopWaiting();
        ForceStop();
        return true;
    }

    public override void StopCharacterAfter(float time, bool force)
    {
        // The lock must go first: releasing it can call StopCharacter, which would wipe a delay
        // set before, and WaitToStop does not count while the lock holds.
        if (force) LockOnBall(false);
        if (time > 0) _stopIn = time;
        else StopCharacter(stopNav: true, force: true);
    }

    private void WaitToStop()
    {
        // The delay is cut to 0 or below before the stop, so it fires once even if StopCharacter
        // declines.
        if (_stopIn > 0 && !_lockedOnBall && (_stopIn -= Time.Delta) <= 0) StopCharacter();
    }

    /// <summary>He chases the ball automatically until someone has it.</summary>
    public override void LockOnBall(bool follow)
    {
        // Releasing a moving player stops him, and _wasLockedOnBall survives that stop so that his
        // next order with the ball need not wait for the turn timer.
        if (_lockedOnBall && !follow && IsMoving)
        {
            (_wasLockedOnBall, _turnTimer) = (true, 0);
            StopCharacter();
        }
        _lockedOnBall = follow;
    }
}
