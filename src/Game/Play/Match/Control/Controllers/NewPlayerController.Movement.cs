/*
 * Turns orders to go to a point or in a direction into speed, lean and rotation. MovePlayerTo is
 * the centre: it notes the target, then calls Face, Turn, PickUpSpeed and Lean in that order, each
 * using fields the one before has set. One call advances speed and turning by one frame's time, so
 * an order has to be repeated to keep him running. Paths feed their points to it one by one
 * through _route, and TargetReached or StopCharacter ends a move.
 */
using System.Numerics;
using Vantrel.Engine;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

// Where he is told to go. Speeds are shares of a full run.
public partial class NewPlayerController
{
    /// <summary>
    /// The pivot angle is in degrees, while SharpTurn is a dot product: for directions of length 1,
    /// 0.9 is about 26 degrees.
    /// </summary>
    private const float MinAngleToPivot = 135, SharpTurn = 0.9f, LeastWay = 0.1f, Crawl = 0.1f;
    private const float FastTurning = 1.4f, FastTurningDamp = 1.54f;

    // Degrees a second.
    private const float FastestTurn = 450, TurnsBy = 7;

    private readonly Route _route = new();
    private readonly Turning _turning = new();
    /// <summary>
    /// _desiredDir is what the latest order asks for; _faced follows it gradually for the human's
    /// player and serves to detect sharp turns.
    /// </summary>
    private Vector3 _moveTarget, _desiredDir, _faced;
    /// <summary>
    /// _angle is the signed turn still to make, in degrees, and _direction the same as a lean from
    /// -1 to 1. _acceleration is SmoothDamp's running velocity and must survive from one frame to
    /// the next.
    /// </summary>
    private float _speed, _acceleration, _angle, _direction, _speedMul = 1, _maxSpeedAchieved, _lockedTurnSpeed = 1;
    private int _turnedIn;
    private bool _hasTarget, _hadTarget, _hasInput, _hadInput, _isRunning, _isWalking, _sprintIsAllowed;
    private bool _lockedOnBall, _wasLockedOnBall, _lockedMovement, _blockInput;

    // How quickly the faced direction follows the hands, and how quickly he turns.
    public float TurnSpeed { get; init; } = 8;
    public float RotSpeed { get; init; } = 4;
    // Seconds in which speed and lean follow what is asked for.
    public float Acceleration { get; init; } = 0.15f;
    public float AccelerationWBall { get; init; } = 0.25f;
    public float AccelerationPenaltyMode { get; init; } = 0.15f;
    public float Decceleration { get; init; } = 0.25f;
    public float LocomotionDirectionSpeed { get; init; } = 0.1f;
    public float LocomotionDirectionSpeedWBall { get; init; } = 0.25f;
    // Factors of the speed.
    public float WalkingMaxSpeed { get; init; } = 0.15f;
    public float MovementPenaltyWithBall { get; init; } = 1;
    public float DefenderMovementMult { get; init; } = 1.1f;
    public float SprintMovementMult { get; init; } = 2;

    public override float Speed => _speed;
    /// <summary>
    /// Damping only creeps towards zero, so a small threshold decides when he stands.
    /// </summary>
    public override bool IsMoving => _speed > 0.01f;
    public override bool IsWalking => _isWalking;
    public override bool LockedMovement => _lockedMovement;
    public override void LockMovement(bool locked) => _lockedMovement = locked;
    public override void SetLockedTurnSpeed(float speed) => _lockedTurnSpeed = Math.Clamp(speed, 0, 10);
    public override void SetMaxSpeed(float share) => _speedMul = Math.Clamp(share, 0, 1);
    public override bool IsLockedOnBall => _lockedOnBall;
    protected Vector3 DesiredDirection => _desiredDir;
    protected bool HasTarget { get => _hasTarget; set => _hasTarget = value; }
    /// <summary>He has just arrived and comes to rest.</summary>
    protected bool HadTarget { get => _hadTarget; set => _hadTarget = value; }
    protected bool BlocksInput { get => _blockInput; set => _blockInput = value; }
    protected bool MaySprint => _sprintIsAllowed;
    protected bool HasInput => _hasInput || _hadInput;

    public override Vector3 LookDirection
    {
        get => _lockedMovement || !HasInput ? Object.Forward : _desiredDir;
        set { }
    }

    public override bool Walk()
    {
        if (_player.IsDummy || _blockInput) return false;
        return _isWalking = true;
    }

    public override void SetIsPlayerControlled(bool controlled)
    {
        base.SetIsPlayerControlled(controlled);
        // A run that his team ordered ends as if he had arrived when the human takes over, unless
        // the hands are already steering.
        if (controlled && _hasTarget && !_hasInput) TargetReached();
    }

    // ---- Orders ----------------------------------------------------------------------------------------------------

    public override bool InputMovePlayerTo(Vector3 dest, bool allowSprint, bool isDirection, Action? callback = null)
    {
        // The hands can't steer him while he chases the ball by himself, nor a field player who is
        // sliding or falling.
        if (_lockedOnBall || (Type == FieldObjectType.FieldPlayer && (_states.Slides || _states.Falls))) return false;
        _hasInput = true;
        return MovePlayerTo(dest, allowSprint, isDirection, callback);
    }

    public override bool MovePlayerTo(Vector3 dest, bool allowSprint, bool isDirection, Action? callback = null)
    {
        if (_blockInput) return false;
        dest.Y = isDirection ? 0 : DefaultY;
        // A point this near is refused before the callback is stored. It also keeps a way of
        // almost no length from being normalized below.
        if (!isDirection && Vector3.Distance(dest, Object.WorldPosition) < LeastWay) return false;
        _inactivityTimer = 0;
        _isRunning = !_lockedMovement;
        _hasTarget = false;
        if (isDirection)
        {
            // Directions arrive reversed: (0, 0, 1) makes him run towards (0, 0, -1). The length
            // is kept, because PickUpSpeed reads it as the speed asked for.
            _desiredDir = -dest;
        }
        else
        {
            _moveTarget = dest;
            // Without a new callback the stored one stays; StopCharacter is what clears it.
            if (callback != null) _route.Arrived = callback;
            (_hadTarget, _hasTarget) = (false, true);
            _desiredDir = Vector3.Normalize((dest - Object.WorldPosition) with { Y = 0 });
        }
        // Face comes before PickUpSpeed because it can end the sprint that the speed depends on,
        // and Turn before Lean because it sets the angle and direction Lean uses.
        Face(_desiredDir, allowSprint);
        // A stop that was fired but not yet taken up by the animator would otherwise halt the new
        // run.
        Values.Reset(PlayerParameters.Stop);
        Turn(_desiredDir);
        if (CanChangeSpeed) PickUpSpeed(_desiredDir);
        Lean();
        // LockOnBall clears IsWalked when he lets go of the ball in motion, so the mark outlives
        // the first order after that and is dropped by the next one with the ball.
        if (_player.HasBall && _route.IsWalked) _wasLockedOnBall = false;
        return _route.IsWalked = true;
    }

    protected virtual bool CanChangeSpeed => true;

    /// <summary>The human's player turns into a new direction; a sharp turn ends his sprint.</summary>
    private void Face(Vector3 wanted, bool allowSprint)
    {
        if (!_player.IsPlayerControlled || IsPenaltyMode)
        {
            (_sprintIsAllowed, _faced) = (allowSprint, wanted);
            return;
        }
        float turned;
        if (_wasLockedOnBall)
        {
            _wasLockedOnBall = false;
            // After a chase his old direction means little, so he takes the new one at once, and
            // the whole change is measured instead of what is left of it.
            turned = Vector3.Dot(_faced, wanted);
            _faced = wanted;
        }
        else
        {
            // In a frame of 0.02 seconds a TurnSpeed of 8 covers 0.16 of the turn. At full length,
            // a change of 30 degrees leaves about 25, a product just above 0.9, and the sprint
            // goes on; one of 90 leaves about 76 and ends it. Shorter vectors lower the product
            // too.
            _faced = Swing(_faced, wanted, Time.Delta * (_lockedMovement ? _lockedTurnSpeed : TurnSpeed));
            turned = Vector3.Dot(_faced, wanted);
        }
        if (IsSprinting && turned < SharpTurn) UpdateSprint(false);
    }

    /// <summary>
    /// Angle and length are blended separately; blending the vectors themselves would shrink them
    /// towards zero when he reverses.
    /// </summary>
    private static Vector3 Swing(Vector3 from, Vector3 to, float share)
    {
        float yaw = Geometry.LerpAngle(Geometry.YawOf(from), Geometry.YawOf(to), share) * Geometry.Radians;
        return new Vector3(MathF.Sin(yaw), 0, MathF.Cos(yaw)) * Geometry.Lerp(from.Length(), to.Length(), share);
    }

    private void Turn(Vector3 wanted)
    {
        // A wish of zero length has no direction, so it asks for no turn.
        float angle = wanted.LengthSquared() > 0 ? Geometry.AngleBetween(Geometry.YawOf(Object.Forward), Geometry.YawOf(wanted)) : 0;
        angle = Math.Clamp(angle, -179, 179);
        // During a pivot the clip turns him, so no angle is left for RotatePlayer to add.
        _angle = _states.Pivots ? 0 : angle;
        // The lean grows with the turn and is full from a right angle on: 60 degrees give 0.5, -60
        // give -0.5, and 90 or 135 give 1.
        _direction = (1 - Math.Clamp(MathF.Cos(angle * Geometry.Radians), 0, 1)) * MathF.Sign(angle);
    }

    private void PickUpSpeed(Vector3 wanted)
    {
        // The square makes small inputs gentler: half a push asks for a quarter of the speed.
        // Longer vectors count as 1.
        float asked = Math.Min(1, wanted.LengthSquared());
        float seconds = IsPenaltyMode ? AccelerationPenaltyMode : _player.HasBall ? AccelerationWBall : Acceleration;
        float fastest = IsSprinting && _breath.IsLeft ? SprintMovementMult : 1;
        // Defenders get the bonus only while their own team is without the ball; with the default
        // factors a sprinting one is asked for 2 * 1.1 = 2.2.
        if (_player is { PositionType: TeamPositionType.Defender, ParentTeam.HasBall: false }) fastest *= DefenderMovementMult;
        fastest *= _speedMul;
        if (_player.HasBall) fastest *= MovementPenaltyWithBall;
        // Walking replaces the computed top speed altogether, so sprint, ball and defender factors
        // have no effect on it.
        _speed = Geometry.SmoothDamp(_speed, asked * (_isWalking ? WalkingMaxSpeed : fastest), ref _acceleration, seconds, Time.Delta);
    }

    /// <summary>Tells the legs where he leans. Whoever has the ball turns on the spot before he runs back the way he came.</summary>
    private void Lean()
    {
        bool waits = false;
        // At a crawl he neither leans nor turns, so from a standing start he gathers a little
        // speed before his body comes round.
        if (_speed <= Crawl)
        {
            Values[Direction] = Values[Angle] = _angle = 0;
        }
        else if (_player.HasBall && Type == FieldObjectType.FieldPlayer)
        {
            bool pivots = _states.Pivots;
            // Once the pivot plays, its angle is left alone, so later orders can't change the turn
            // halfway.
            if (!pivots) Values[Angle] = _angle;
            bool turnsRound = MathF.Abs(_angle) > MinAngleToPivot;
            if (turnsRound || pivots)
            {
                // A turn of 150 degrees with the ball writes Angle 150, Direction 0 and
                // WaitForTurn true, and skips RotatePlayer, because the clip is to turn him. The
                // wait is dropped as soon as the pivot state is playing.
                waits = turnsRound && !pivots;
                Values[Direction] = _angle = 0;
            }
            else
            {
                Values.Damp(Direction, _direction, LocomotionDirectionSpeedWBall);
                RotatePlayer(_angle, RotSpeed);
            }
        }
        else
        {
            Values.Damp(Direction, _direction, LocomotionDirectionSpeed);
            RotatePlayer(_angle, RotSpeed);
            // Without the ball the angle stays zero for the animator, and the script does the
            // turning even when he reverses.
            Values[Angle] = 0;
        }
        Values[WaitForTurn] = waits;
    }

    private void EndPivot()
    {
        // The angle has to be written before RotatePlayer, which sets the field to zero.
        Values[Angle] = _angle;
        _direction = Values[Direction] = 0;
        RotatePlayer(_angle, RotSpeed);
        Values[WaitForTurn] = false;
    }

    /// <summary>A sprinter turns the more slowly the faster he runs.</summary>
    public override void RotatePlayer(float angle, float rotationSpeed)
    {
        // In these cases the call leaves _angle as it is, since something else decides where he
        // faces or he must not turn.
        if (_lockedMovement || _states.Pivots || IsPenaltyMode || KeepsFacing) return;
        _angle = 0;
        // Orders come from his team and from his own legs; he turns but once.
        if (_turnedIn == Time.Frame) return;
        _turnedIn = Time.Frame;
        // Above 1.4 the rate drops at once and then further with speed: a rate of 4 becomes about
        // 1.7 at speed 1.5 and 1.3 at speed 2.
        float speed = _speed > FastTurning ? rotationSpeed / (FastTurningDamp * _speed) : rotationSpeed;
        // At a rate of 4, 90 degrees give 360 a second, or 7.2 in a frame of 0.02 seconds; 150
        // would give 600 and are held to 450, or 9 in that frame.
        TurnBy(Math.Clamp(angle * speed, -FastestTurn, FastestTurn) * Time.Delta);
    }

    /// <summary>Turns on the spot in small steps, and only when it is worth one.</summary>
    public override void TurnTo(Vector3 target)
    {
        var way = (target - Object.WorldPosition) with { Y = 0 };
        // The length is squared, so this means a target within 0.1 units, where the direction
        // would be unsteady.
        if (way.LengthSquared() < 0.01f) return;
        TurnBy(_turning.Step(Geometry.AngleBetween(Geometry.YawOf(Object.Forward), Geometry.YawOf(way))));
    }

    /// <summary>
    /// Multiplying on the right turns him about his own upright axis, and normalizing keeps
    /// rounding errors from building up over many frames.
    /// </summary>
    protected void TurnBy(float degrees) => Object.WorldRotation = Quaternion.Normalize(Object.WorldRotation * Geometry.Yaw(degrees));

    /// <summary>A goalkeeper has his eyes on the ball.</summary>
    protected virtual bool KeepsFacing => false;

    // ---- Arriving and stopping -------------------------------------------------------------------------------------

    protected void TargetReached()
    {
        // The flags have to change before the route reports the arrival: a callback that orders
        // the next move sets _hasTarget again, and clearing it afterwards would lose that move.
        _player.FinishMoving();
        (_hadTarget, _hasTarget) = (true, false);
        _route.Arrive();
    }

    public override bool MovePlayerOnPath(Vector3[] path, bool allowSprint, bool force, Action? callback = null)
    {
        // Force lifts the input block for good, not just for this order.
        if (force) _blockInput = false;
        if (path.Length == 1) return MovePlayerTo(path[0], allowSprint, isDirection: false, callback);
        // The caller's callback goes to the route; each point on the way reports to
        // MovementPathReached instead, which asks for the next.
        return MovePlayerTo(_route.Begin(path, callback), allowSprint, isDirection: false, MovementPathReached);
    }

    private void MovementPathReached()
    {
        // When Next has no further point, nothing is ordered. The sprint permission carries over
        // from the leg just finished.
        if (_route.Next(MovementPathReached, out var next, out var arrival)) MovePlayerTo(next, _sprintIsAllowed, isDirection: false, arrival);
    }

    public override bool StopCharacter(bool stopNav, bool force)
    {
        if (_player.IsDummy) return false;
        // The path is forgotten even if the call is refused in the next line because he is already
        // stopping.
        _route.Forget();
        if (_states.Stops) return false;
        _player.FinishMoving();
        _sprintIsAllowed = _isRunning = _isWalking = _hasTarget = false;
        Watched.TurnsFirst = Watched.WasNear = _route.IsWalked = false;
        UpdateSprint(false);
        _direction = _angle = _maxSpeedAchieved = 0;
        // If he is chasing the ball and still in motion, this marks him as just arrived, and his
        // speed is not cut here.
        LockOnBall(false);
        // The callback of an abandoned move must not run on some later arrival.
        _route.Arrived = null;
        // An action that has just begun is broken off too.
        bool stopped = force && (!IsInIdleFull || IsActionTransition);
        if (stopped)
        {
            _waitToCelebrate = false;
            // The result tells whether an action was broken off, not whether he was running: an
            // ordinary stop returns false. Since a broken action doesn't report its end, the trick
            // and the lock are released here.
            Values.Fire(stopNav ? PlayerParameters.ForceStop : PlayerParameters.Stop);
            StopTrick();
            _player.SafeUnlock();
        }
        Values[Angle] = Values[Direction] = 0;
        Values[WaitForTurn] = false;
        return stopped;
    }

    protected void StopCharacter() => StopCharacter(stopNav: true, force: false);
    public override void StopCharacterAfter(bool force) => StopCharacter(stopNav: true, force);
    public override void StopCharacterAfter(float time, bool force) => StopCharacter(stopNav: true, force);

    /// <summary>The event that would have freed him never comes.</summary>
    public override void ForceStop()
    {
        // Unlike StopCharacter this doesn't ask what he is doing, and it leaves his route and
        // target as they are.
        Values.Fire(PlayerParameters.ForceStop);
        StopTrick();
        _player.SafeUnlock();
    }

    /// <summary>He runs after the ball on his own until it is his, or somebody's.</summary>
    public override void LockOnBall(bool follow)
    {
        if (_lockedOnBall && !follow && IsMoving)
        {
            // Letting go in motion counts as an arrival, so he can come to rest, and the mark
            // makes the next Face take its direction without swinging. Standing still, only the
            // lock itself changes.
            _wasLockedOnBall = _hadTarget = true;
            _route.IsWalked = _hasTarget = false;
        }
        _lockedOnBall = follow;
    }
}
