using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.Physics;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>
/// Plays a footballer with his animator and moves him by what the animations move. It only asks for things:
/// how he gets there, and when foot meets ball, is the animation's affair. What he knows and can do lies in his parts; here they are put in order.
/// </summary>
public partial class NewPlayerController : AbstractController, IAnimatorDispatcherClient, IRootMotion, ITriggerListener
{
    private const float NearTarget = 25, SprintArrival = 15, WalkArrival = 5, KeeperArrival = 4, Arrival = 2.25f;
    private const float LeastWay = 0.1f, SharpTurn = 0.9f, TurnsBy = 14, StrafeDamp = 0.1f, InactiveAfter = 2;

    private readonly Breath _breath;
    private readonly PaceMeter _pace = new();
    private readonly Route _route = new();
    private readonly Bearing _bearing = new();
    private readonly Turning _turning = new();
    private readonly TrickBag _tricks = new();
    private readonly Recovery _recovery = new();
    private SoccerPlayer _player = null!;
    private PersonalSpace _space = null!;
    private PlayerMoves _moves = null!;
    private Feelings _feelings = null!;
    private Legs _legs = null!;
    private Body? _body;

    private BodyStates _states;
    private float _inactivityTimer, _lockedTurnSpeed = 1;
    private bool _hasInput, _hadInput, _isRunning, _isWalking, _sprintIsAllowed, _lockedOnBall, _lockedMovement;

    public NewPlayerController() => _breath = new(this);

    public MovementSettings Movement { get; init; } = new();
    /// <summary>What others run into; off while he kicks and after he has been felled.</summary>
    public Collider? PlayerCollider { get; init; }
    public GameObject? BallAnchorRootMotion { get; init; }
    public GameObject? TrophyLocator { get; init; }

    protected static GameBase Scene => GameBase.Current;
    protected static Ball? GameBall => Ball.Instance;
    protected static Stadium? Stadium => Stadium.Instance;
    protected Animator Animator { get; private set; } = null!;
    protected AnimatorParameters Values => Animator.Parameters;
    protected SoccerPlayer Player => _player;
    private protected Watch Watched { get; } = new();

    protected override void OnCreated()
    {
        Animator = Object.Need<Animator>();
        _player = Object.Need<SoccerPlayer>();
        _body = Get<Body>();
        _space = new(_player);
        _moves = new(Animator);
        _feelings = new(Values);
        _legs = new(Movement, Values);
        _bearing.Faced = Object.Forward;
    }

    // ---- What he is and does ---------------------------------------------------------------------------------------

    protected override bool IsSecondGeneration => true;
    public override FieldObjectType Type => FieldObjectType.FieldPlayer;
    public override BallOwner GetPlayerComponent => _player;
    public override float Speed => _legs.Speed;
    public override float RealAvgSpeed => _pace.Average;
    public override bool IsMoving => _legs.Moves;
    public override bool IsWalking => _isWalking;
    public override bool IsInactive => _inactivityTimer > InactiveAfter;
    public override bool IsLockedOnBall => _lockedOnBall;
    public override bool LockedMovement => _lockedMovement;
    public override bool IsSlideFull() => _states.Slides;
    public override bool CanUpdateMovement => _states.IsFree && !IsActionTransition;
    protected bool IsInIdle => _states.Stands;
    protected virtual bool IsInIdleFull => _states is { Stands: true, IsFree: true };
    protected virtual bool IsActionTransition => _states.ChangesAction;
    /// <summary>A goalkeeper who faces a penalty.</summary>
    protected virtual bool IsPenaltyMode => false;

    /// <summary>He takes no orders.</summary>
    protected bool BlocksInput { get; set; }
    protected bool HasInput => _hasInput || _hadInput;
    /// <summary>The spot to which he has been sent.</summary>
    public Vector3? Destination => HasTarget ? _route.Target : null;
    protected bool HasTarget { get => _route.HasTarget; set => _route.HasTarget = value; }
    /// <summary>He has just arrived and comes to rest.</summary>
    protected bool HadTarget { get => _route.HadTarget; set => _route.HadTarget = value; }
    protected bool MaySprint => _sprintIsAllowed;
    protected Vector3 DesiredDirection => _bearing.Wanted;

    public virtual Vector3 Position
    {
        get => Object.WorldPosition;
        set => Object.WorldPosition = value with { Y = DefaultY };
    }

    public override Vector3 LookDirection
    {
        get => _lockedMovement || !HasInput ? Object.Forward : _bearing.Wanted;
        set { }
    }

    // ---- Each frame ------------------------------------------------------------------------------------------------

    protected override void OnFrame()
    {
        _breath.Recover();
        _states = new(Animator);
        if (_lockedOnBall && GameBall is { HasOwner: true }) LockOnBall(false);
        BeginStep();
        if (HasTarget && !(Type == FieldObjectType.Goalkeeper && HasFocus)) FollowTarget();
        Guard();
        SlowDown();
        HandleIsTackled();
        _tricks.Rest();
        Show();
        if (!IsMoving) _inactivityTimer += Time.Delta;
    }

    protected override void OnLateFrame() => (_hadInput, _hasInput) = (_hasInput, false);

    protected virtual void BeginStep()
    {
        if (!_sprintIsAllowed && !_player.IsPlayerControlled && IsSprinting) UpdateSprint(false);
    }

    private void FollowTarget()
    {
        float away = Vector3.DistanceSquared(Object.WorldPosition with { Y = 0 }, _route.Target with { Y = 0 });
        float near = IsSprinting ? SprintArrival : _isWalking ? WalkArrival : Type == FieldObjectType.Goalkeeper ? KeeperArrival : Arrival;
        if (away < NearTarget && away < near) TargetReached();
        // Whoever follows the ball meets it where it comes down, or where it rolls.
        else if (_lockedOnBall && GameBall is { } ball) MovePlayerTo(ball.CanBeFocused ? ball.Position : ball.Target, allowSprint: false, isDirection: false);
        else MovePlayerTo(_route.Target, Type != FieldObjectType.Goalkeeper, isDirection: false);
    }

    /// <summary>The human's defender faces a carrier before him and goes sideways and backwards, his eyes on the ball.</summary>
    protected virtual void Guard()
    {
        Watched.Begin();
        if (_player.HasBall || !_player.IsPlayerControlled || NearCarrier() is not { } carrier) return;
        Watched.IsFocused = Vector3.Dot(Object.WorldPosition - carrier.Position, carrier.Object.Forward) > 0;
        if (!Watched.IsFocused) return;
        Watched.Target = carrier;
        Strafe();
    }

    /// <summary>An opponent who comes with the ball.</summary>
    protected BallOwner? NearCarrier()
    {
        if (GameBall is not { Owner: { Type: not FieldObjectType.Goalkeeper } carrier } || carrier.ParentTeam == _player.ParentTeam) return null;
        return Watched.Minds(Vector3.Distance(Object.WorldPosition, carrier.Position)) ? carrier : null;
    }

    protected void Strafe() => Watched.Steps = (Speed * MathF.Sign(Vector3.Dot(Object.Forward, DesiredDirection)), Vector3.Dot(Object.Right, DesiredDirection));

    private void SlowDown()
    {
        if (!_hasInput)
        {
            if (_states.Tricks) _hasInput = true;
            if (_player.IsPlayerControlled && !_hadInput) _bearing.Faced = Object.Forward;
        }
        if (!HasInput && !HasTarget && (_player.IsPlayerControlled || HadTarget || IsMoving))
        {
            _legs.SlowDown();
            if (!HadTarget && _legs.WasTap() && !IsPenaltyMode && !_lockedMovement && TapTurns) TurnOnTheSpot();
        }
        else if (!_isWalking && !_lockedMovement)
        {
            _legs.RememberPace();
        }
        if (!HadTarget || IsMoving) return;
        HadTarget = false;
        OnCameToRest();
    }

    protected virtual bool TapTurns => true;
    protected virtual void OnCameToRest() { }

    /// <summary>A mere tap does not move him: he looks that way.</summary>
    private void TurnOnTheSpot()
    {
        if (DesiredDirection.LengthSquared() > 0) LookAt(Position + 5 * DesiredDirection);
        Values[Angle] = 0;
        Values[WaitForTurn] = false;
    }

    protected virtual void Show()
    {
        Values[PlayerParameters.Speed] = _isRunning ? Speed : 0;
        Values[Defending] = Watched.IsFocused;
        Values[Strafing] = false;
        Values[XDot] = Watched.Steps.Ahead;
        Values.Damp(ZDot, Watched.Steps.Aside, StrafeDamp);
    }

    // ---- Carried by the animation ----------------------------------------------------------------------------------

    public virtual void OnRootMotion(Vector3 move, float turn)
    {
        if (_lockedMovement)
        {
            if (HasInput && _bearing.Faced.LengthSquared() > 0) LookAt(Position + 5 * _bearing.Faced);
        }
        else if (Watched.Target is { } target && (Watched.TurnsFirst || (Watched.IsFocused && MayTurnToTarget)))
        {
            TurnAlong(target.Position - Object.WorldPosition);
            Watched.TurnsFirst = false;
        }
        else if (turn != 0)
        {
            TurnBy(turn);
        }

        float measured = 0;
        if (!IsInIdleFull || IsMoving || Scene.IsPlaying)
        {
            var way = Limit(_space.Keep(move with { Y = 0 }, IsMoving, _states.Tackles));
            if (_body != null) _body.Slide(way);
            else Object.WorldPosition += way;
            Position = Object.WorldPosition;
            measured = way.Length() / Time.Delta;
        }
        _pace.Add(measured);
    }

    /// <summary>He turns as quickly as his feet can follow. Says by how many degrees he is not there yet.</summary>
    protected float TurnAlong(Vector3 way)
    {
        float angle = Geometry.AngleBetween(Geometry.YawOf(Object.Forward), Geometry.YawOf(way));
        float turned = Math.Clamp(angle * TurnsBy, -Legs.FastestTurn, Legs.FastestTurn) * Time.Delta;
        TurnBy(turned);
        return MathF.Abs(angle - turned);
    }

    protected virtual bool MayTurnToTarget => CanTackle;

    /// <summary>Where he may not go, the animation does not carry him.</summary>
    protected virtual Vector3 Limit(Vector3 move) => move;

    protected virtual void ToggleColliders(bool on)
    {
        if (PlayerCollider != null) PlayerCollider.Enabled = on;
    }

    // ---- Orders to move --------------------------------------------------------------------------------------------

    public override void LockMovement(bool locked) => _lockedMovement = locked;
    public override void SetLockedTurnSpeed(float speed) => _lockedTurnSpeed = Math.Clamp(speed, 0, 10);
    public override void SetMaxSpeed(float share) => _legs.Limit = Math.Clamp(share, 0, 1);

    public override bool IsSprinting => _breath.Sprints;
    public override void ResetSprintStamina() => _breath.Reset();
    public override bool CanSprint => !BlocksInput && (_states.Stands || _states.Runs || (Type == FieldObjectType.Goalkeeper && _states.Defends));
    public override void Sprint(bool sprint) => _breath.Sprint(sprint);
    public override void UpdateSprint(bool on) => _breath.Ask(on);

    public override bool Walk()
    {
        if (_player.IsDummy || BlocksInput) return false;
        return _isWalking = true;
    }

    public override void SetIsPlayerControlled(bool controlled)
    {
        base.SetIsPlayerControlled(controlled);
        if (controlled && HasTarget && !_hasInput) TargetReached();
    }

    public override bool InputMovePlayerTo(Vector3 dest, bool allowSprint, bool isDirection, Action? callback = null)
    {
        if (_lockedOnBall || (Type == FieldObjectType.FieldPlayer && (_states.Slides || _states.Falls))) return false;
        _hasInput = true;
        return MovePlayerTo(dest, allowSprint, isDirection, callback);
    }

    public override bool MovePlayerTo(Vector3 dest, bool allowSprint, bool isDirection, Action? callback = null)
    {
        if (BlocksInput) return false;
        dest.Y = isDirection ? 0 : DefaultY;
        if (!isDirection && Vector3.Distance(dest, Object.WorldPosition) < LeastWay) return false;
        _inactivityTimer = 0;
        _isRunning = !_lockedMovement;
        if (isDirection) HasTarget = false;
        else _route.RunTo(dest, callback);
        _bearing.Wanted = isDirection ? -dest : Vector3.Normalize((dest - Object.WorldPosition) with { Y = 0 });
        Face(allowSprint);
        Values.Reset(Stop);
        _legs.Aim(Object.Forward, DesiredDirection, _states.Pivots);
        if (CanChangeSpeed) PickUpSpeed();
        if (_legs.Lean(_player.HasBall && Type == FieldObjectType.FieldPlayer, _states.Pivots)) RotatePlayer(_legs.Angle, Movement.RotSpeed);
        if (_player.HasBall && _route.IsWalked) _bearing.IsFresh = false;
        return _route.IsWalked = true;
    }

    protected virtual bool CanChangeSpeed => true;

    /// <summary>The human's player turns into a new direction; a sharp turn ends his sprint.</summary>
    private void Face(bool allowSprint)
    {
        if (!_player.IsPlayerControlled || IsPenaltyMode) (_sprintIsAllowed, _bearing.Faced) = (allowSprint, DesiredDirection);
        else if (_bearing.Follow(Time.Delta * (_lockedMovement ? _lockedTurnSpeed : Movement.TurnSpeed)) < SharpTurn && IsSprinting) UpdateSprint(false);
    }

    private void PickUpSpeed()
    {
        float seconds = IsPenaltyMode ? Movement.AccelerationPenaltyMode : _player.HasBall ? Movement.AccelerationWBall : Movement.Acceleration;
        float fastest = IsSprinting && _breath.IsLeft ? Movement.SprintMovementMult : 1;
        if (_player is { PositionType: TeamPositionType.Defender, ParentTeam.HasBall: false }) fastest *= Movement.DefenderMovementMult;
        fastest *= _legs.Limit;
        if (_player.HasBall) fastest *= Movement.MovementPenaltyWithBall;
        _legs.PickUp(Math.Min(1, DesiredDirection.LengthSquared()) * (_isWalking ? Movement.WalkingMaxSpeed : fastest), seconds);
    }

    /// <summary>A goalkeeper has his eyes on the ball.</summary>
    protected virtual bool KeepsFacing => false;

    public override void RotatePlayer(float angle, float rotationSpeed)
    {
        if (_lockedMovement || _states.Pivots || IsPenaltyMode || KeepsFacing) return;
        if (_legs.Turn(angle, rotationSpeed) is { } degrees) TurnBy(degrees);
    }

    /// <summary>Turns on the spot in small steps, and only when it is worth one.</summary>
    public override void TurnTo(Vector3 target)
    {
        var way = (target - Object.WorldPosition) with { Y = 0 };
        if (way.LengthSquared() < 0.01f) return;
        TurnBy(_turning.Step(Geometry.AngleBetween(Geometry.YawOf(Object.Forward), Geometry.YawOf(way))));
    }

    private void TurnBy(float degrees) => Object.WorldRotation = Quaternion.Normalize(Object.WorldRotation * Geometry.Yaw(degrees));

    public override bool MovePlayerOnPath(Vector3[] path, bool allowSprint, bool force, Action? callback = null)
    {
        if (force) BlocksInput = false;
        if (path.Length == 1) return MovePlayerTo(path[0], allowSprint, isDirection: false, callback);
        return MovePlayerTo(_route.Begin(path, callback), allowSprint, isDirection: false, MovementPathReached);
    }

    private void MovementPathReached()
    {
        if (_route.Next(MovementPathReached, out var next, out var arrival)) MovePlayerTo(next, _sprintIsAllowed, isDirection: false, arrival);
    }

    private void TargetReached()
    {
        _player.FinishMoving();
        _route.Arrive();
    }

    /// <summary>He runs after the ball on his own until it is his, or somebody's.</summary>
    public override void LockOnBall(bool follow)
    {
        if (_lockedOnBall && !follow && IsMoving)
        {
            _bearing.IsFresh = HadTarget = true;
            _route.IsWalked = HasTarget = false;
        }
        _lockedOnBall = follow;
    }

    // ---- Stopping --------------------------------------------------------------------------------------------------

    public override bool StopCharacter(bool stopNav, bool force)
    {
        if (_player.IsDummy) return false;
        _route.Forget();
        if (_states.Stops) return false;
        _player.FinishMoving();
        _sprintIsAllowed = _isRunning = _isWalking = false;
        Watched.Forget();
        UpdateSprint(false);
        LockOnBall(false);
        _route.BreakOff();
        _legs.Straighten();
        // An action that has just begun is broken off too.
        if (!force || (IsInIdleFull && !IsActionTransition)) return false;
        _feelings.StopWaiting();
        Values.Fire(stopNav ? PlayerParameters.ForceStop : Stop);
        FreeFromAction();
        return true;
    }

    protected void StopCharacter() => StopCharacter(stopNav: true, force: false);
    public override void StopCharacterAfter(bool force) => StopCharacter(stopNav: true, force);
    public override void StopCharacterAfter(float time, bool force) => StopCharacter(stopNav: true, force);

    public override void ForceStop()
    {
        Values.Fire(PlayerParameters.ForceStop);
        FreeFromAction();
    }

    /// <summary>The event that would have freed him never comes.</summary>
    private void FreeFromAction()
    {
        StopTrick();
        _player.SafeUnlock();
    }
}
