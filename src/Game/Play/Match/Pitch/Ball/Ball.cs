using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>
/// The ball of a scene: tracks who has it, launches it, detects what it touches, and reports goals, corners, throw-ins and coming to rest,
/// once each.
/// </summary>
public partial class Ball : FieldObject, IMovementParent, ITriggerListener, IContactListener
{
    private const float CannotCatchTimeout = 0.15f;
    // A bouncy ball keeps its full bounce for this many seconds after a kick and then loses it, so that play can go on eventually.
    private const float BouncesFor = 4, TiresIn = 3, TiredBounce = 0.3f;
    /// <summary>How fast the marker moves to another place.</summary>
    private const float MarkerGlides = 60;
    private static readonly Slot<Ball> s_instance = new();
    private static readonly HostLocal<Signal<BallOwner?>> s_ownerChanged = new(() => new());

    private Body _body = null!;
    private Stadium? _stadium;
    private PhysicsMaterial? _material;
    private RegionFactory? _regionFactory;
    private float _cannotCatchTimer, _flightTimer, _targetSquared;
    private Vector2 _ballStartDir;
    private bool _locked, _ballPassedOrShot, _isBouncy;

    public Ball() => Type = FieldObjectType.Ball;

    public static Ball? Instance => s_instance.Value;

    /// <summary>Raised when the ball gets a new owner or comes loose. You can subscribe before there is a ball.</summary>
    public static Signal<BallOwner?> OwnerChanged => s_ownerChanged.Value;

    /// <summary>Gives the loose ball to any player who touches it.</summary>
    public required SphereCollider ObtainCollider { get; init; }
    /// <summary>The ring under a ball that a player is chasing.</summary>
    public GameObject? Koliesko { get; init; }
    /// <summary>Shows where the ball will land, or where the user's receiver will meet it.</summary>
    public GameObject? BallTargetMarker { get; init; }
    /// <summary>Makes the marker easier to see in the goal.</summary>
    public GameObject? AimMarker { get; init; }
    /// <summary>Shows where a shot for the incoming ball will go, while the other marker shows where the ball lands.</summary>
    public GameObject? EarlyAimMarker { get; init; }
    public TrajectorySampleData TrajectoryData => TrajectorySampleData.Recorded;

    public PhysicsBallMovement Movement { get; private set; } = null!;
    public BallOwner? Owner { get; private set; }
    /// <summary>The last owner before the ball came loose.</summary>
    public BallOwner? PreviousOwner { get; private set; }
    /// <summary>Who has the ball or had it last. A player who only saved or blocked it never had it.</summary>
    public BallOwner? Holder => Owner ?? _turnedAwayFrom ?? PreviousOwner;
    /// <summary>ID of the team-mate who had the ball before the scorer, or 0.</summary>
    public int AssisterId { get; private set; }
    /// <summary>ID of the last player to touch the ball.</summary>
    public int ScorerId { get; private set; }
    public bool IsPassed { get; private set; }

    public bool HasOwner => Owner != null;
    public bool IsMoving => Movement.IsMoving;
    public bool IsMovingAI => IsMoving && _body.Velocity.LengthSquared() > 0.5f;
    public bool IsInAir => Movement.InAir;
    /// <summary>Where the ball will land.</summary>
    public Vector3 Target => Movement.Target;
    public float Radius => ObtainCollider.Radius;
    public Vector3 Velocity => _body.Velocity;
    public override float Speed => _body.Velocity.Length();
    float IMovementParent.SpeedMod => 1;

    public int PositionToIndex => (_regionFactory ??= Scene.RegionFactory)?.RawWorldPosToValidIndex(Position) ?? -1;
    protected override void OnCreated()
    {
        _body = Object.Need<Body>();
        Movement = Object.Need<PhysicsBallMovement>();
        s_instance.Claim(this);
        Movement.Init(this);
    }

    protected override void OnStart() => HideTargetMarker();

    /// <summary>Called once the stadium has been loaded.</summary>
    public void Init()
    {
        _stadium = Stadium.Instance;
        if (_material != null || Object.Get<SphereCollider>() is not { } skin) return;
        _isBouncy = GameInfo.Instance.SpecialMode == SpecialMode.BouncyBall;
        _material = skin.Material = new()
        {
            Friction = skin.Material.Friction,
            Bounciness = _isBouncy ? 1 : 0.9f,
            Combine = _isBouncy ? BounceCombine.Maximum : BounceCombine.Average,
        };
    }

    // ---- Owners ----------------------------------------------------------------------------------------------------

    /// <summary>Gives the ball to a player, or sets it loose.</summary>
    public virtual void GiveTo(BallOwner? owner)
    {
        Stop();
        if (owner != null)
        {
            ResetFlags(true);
            IsPassed = false;
        }
        else
        {
            ResetFlags(false);
        }
        (_isWithdrawn, ObtainCollider.Enabled) = (false, owner == null);
        HideTargetMarker();
        if (owner == Owner) return;
        UpdateOwnership(owner, force: false);
        Owner = owner;
        _foreseenIn = -1;
        if (Scene.IsPlaying) GameStats.Instance?.UpdatePosession(owner);
        if (Instance == this) OwnerChanged.Raise(owner);
    }

    /// <summary>Tracks who touched the ball.</summary>
    public void UpdateOwnership(BallOwner? newOwner, bool force)
    {
        if (Owner != null && newOwner == null)
        {
            PreviousOwner = Owner;
        }
        else if (Owner == null && newOwner != null)
        {
            bool isAssist = PreviousOwner != null && PreviousOwner != newOwner && PreviousOwner.ParentTeam == newOwner.ParentTeam;
            AssisterId = isAssist ? PreviousOwner!.ID : 0;
            ScorerId = newOwner.ID;
        }
        if (force) Owner = newOwner;
    }

    /// <summary>Reserves the ball for a player during an action.</summary>
    public void Lock(BallOwner player)
    {
        if (Owner == null || Owner == player) _locked = true;
    }

    public void Unlock(BallOwner player)
    {
        if (Owner == null || Owner == player) _locked = false;
    }

    public bool CanCatch(BallOwner player) => !_locked && (!IsMoving || _cannotCatchTimer >= CannotCatchTimeout);

    /// <summary>What the ball is attached to: a foot, a pair of hands, or nothing.</summary>
    public virtual GameObject? Parent
    {
        get => Object.Parent;
        set
        {
            Movement.UpdateKinematicChange();
            if (value == null)
            {
                Object.SetParent(null);
                Free();
                return;
            }
            _body.Sleep();
            _body.IsKinematic = true;
            _body.UseGravity = _body.Interpolates = _body.IsFast = false;
            value.Get<BallAnchor>()?.Gather(Object.WorldPosition);
            Object.SetParent(value, keepWorld: false);
            Object.Position = Vector3.Zero;
        }
    }

    private void Free()
    {
        _body.IsKinematic = false;
        _body.UseGravity = _body.Interpolates = _body.IsFast = true;
        _body.Velocity = _body.AngularVelocity = Vector3.Zero;
        _body.WakeUp();
    }

    public override void SetPosition(Vector3 newPosition, bool useDefaultY = false) =>
        Position = useDefaultY ? newPosition with { Y = Movement.DefaultY } : newPosition;

    // ---- Launches: the ball must be free ---------------------------------------------------------------------------

    /// <summary>Whether the last shot was hit so well that it is hard to read.</summary>
    public bool IsWellHit { get; private set; }

    /// <summary>Executes the kick that a player was ordered to make.</summary>
    /// <param name="fromHands">A goalkeeper's punt, which always goes high.</param>
    public void Launch(in Kick kick, bool fromHands = false)
    {
        var aim = kick.Aim ?? Position;
        IsWellHit = kick.IsWellTimed;
        switch (kick.How)
        {
            case KickKind.Pass: PassTo(aim, kick.Power, isThrow: false, updateMarker: true, updateStats: true, kick.Steeper); break;
            case KickKind.Throw: PassTo(aim, kick.Power, isThrow: true, updateMarker: true, updateStats: true); break;
            case KickKind.Shot: ShootTo(aim, kick.Power, kick.Steeper); break;
            case KickKind.Swipe: SwipeShoot(aim, kick.Power, kick.Distance, fromHands, kick.Steeper); break;
        }
        if (kick is { How: KickKind.Pass, Receiver: { Controller.LockedMovement: true } waiting }) MarkTarget(waiting.Position);
        if (kick is not { How: KickKind.Pass, Target: not null }) return;
        _chosen = aim;
        _isIntoSpace = kick.Receiver is { } receiver && ((aim - receiver.Position) with { Y = 0 }).Length() >= Guarded;
        MarkTarget(aim);
    }

    public void PassTo(Vector3 target, float passPower, bool isThrow, bool updateMarker, bool updateStats, float steeper = 1)
    {
        if (updateStats && !isThrow && PreviousOwner?.ParentTeam is { } team) GameStats.Instance?.PassStart(team.TeamSide);
        BeginLaunch(passPower);
        if (isThrow) Movement.ThrowTo(target);
        else Movement.PassTo(target, passPower, steeper);
        EndLaunch(updateMarker);
    }

    public void ShootTo(Vector3 target, float shotPower, float angleMult)
    {
        BeginShot(shotPower);
        Movement.ShootTo(target, shotPower, angleMult);
        EndLaunch(marker: true);
    }

    public void SwipeShoot(Vector3 angleDir, float shotPower, float refDistance, bool gkMode, float steeper = 1)
    {
        BeginShot(shotPower);
        Movement.SwipeShootByDir(angleDir, shotPower, refDistance, gkMode, freeKick: false, steeper);
        EndLaunch(marker: true);
    }

    public void PenaltyShoot(Vector3 angle, float shotPower, bool left)
    {
        BeginLaunch(shotPower);
        Movement.ShootByAngle(angle, shotPower, left);
        _cannotCatchTimer = 0;
    }

    public void CornerShoot(Vector3 angle, float shotPower, bool left, bool top)
    {
        BeginLaunch(shotPower);
        float yaw = left ? Core.CornerKickLeftAngle : Core.CornerKickRightAngle;
        Movement.ShootByAngle(angle, shotPower, top ? -yaw : yaw, freeKick: false);
        EndLaunch(marker: true);
    }

    public void FreeKickShoot(Vector3 angle, float shotPower)
    {
        BeginLaunch(shotPower);
        Movement.ShootByAngle(angle, shotPower, 0, freeKick: true);
        EndLaunch(marker: true);
    }

    private void BeginShot(float power)
    {
        // From his own half, it is a long ball.
        if (PreviousOwner?.ParentTeam is { } team && Position.X * team.Goal.X > 0) GameStats.Instance?.ShotStart(team.TeamSide);
        BeginLaunch(power);
    }

    private void BeginLaunch(float power)
    {
        ResetFlags(true);
        _checkCollisions = true;
        _restTimer = _flightTimer = 0;
        AudioManager.Instance?.PlayKick(power);
    }

    private void Tire()
    {
        _flightTimer += Time.Delta;
        if (_isBouncy) _material!.Bounciness = Geometry.Lerp(1, TiredBounce, (_flightTimer - BouncesFor) / TiresIn);
    }

    private void EndLaunch(bool marker)
    {
        SetBallTargetVariables(changePos: true);
        if (marker) UpdateTargetMarker();
        _cannotCatchTimer = 0;
    }

    public void Stop() => Movement.Stop();
    public void SetIsPassed(bool passed) => IsPassed = passed;

    // ---- On its way to the landing point ---------------------------------------------------------------------------

    public void SetBallTargetVariables(bool changePos)
    {
        var way = WayFromTarget();
        _targetSquared = way.LengthSquared();
        _ballStartDir = Direction(way);
        if (changePos) _ballPassedOrShot = true;
    }

    /// <summary>Whether it is still approaching its landing point on the line along which it was kicked.</summary>
    public bool IsBallMovingToTarget()
    {
        if (!IsMoving || !_ballPassedOrShot) return false;
        var way = WayFromTarget();
        if (way.LengthSquared() <= _targetSquared)
        {
            _targetSquared = way.LengthSquared();
            if (Direction(way) == _ballStartDir) return true;
        }
        return _ballPassedOrShot = false;
    }

    private Vector2 WayFromTarget() => new(Position.X - Target.X, Position.Z - Target.Z);

    private static Vector2 Direction(Vector2 way)
    {
        if (way.LengthSquared() == 0) return way;
        way = Vector2.Normalize(way);
        return new(MathF.Round(way.X, 3), MathF.Round(way.Y, 3));
    }

    /// <summary>
    /// Called when the ball has taken a new course. Opponents take a high ball before it lands, so the user has to be there, and not where it would touch the
    /// grass.
    /// </summary>
    public void UpdateTargetMarker()
    {
        _foreseenIn = -1;
        MarkTarget(PitchSize.Contains(Target) && TheirMeeting is { } meeting ? meeting.Place : Target);
    }

    /// <summary>Marks where the ball is going, or would go. Nobody has to run to where a shot would land behind the goal.</summary>
    /// <param name="isAim">Whether a shot would go there if the user let go now.</param>
    public void MarkTarget(Vector3 target, bool isAim = false)
    {
        if (BallTargetMarker == null) return;
        if (AimMarker != null) AimMarker.Active = isAim;
        BallTargetMarker.Active = PitchSize.Contains(target);
        BallTargetMarker.WorldPosition = new(target.X, 0.01f, target.Z);
    }

    /// <summary>Marks where a header or volley would go. Null if none has been ordered.</summary>
    public void MarkFirstTimeShot(Vector3? target)
    {
        if (EarlyAimMarker == null) return;
        EarlyAimMarker.Active = target != null;
        if (target is { } place) EarlyAimMarker.WorldPosition = place with { Y = 0.01f };
    }

    /// <summary>The user's receiver often meets the ball before it lands, so that no opponent gets it first.</summary>
    internal void MoveTargetMarker(Vector3 meeting)
    {
        // The user wants to see that it lands where he has clicked, and not where it is met after it has bounced.
        if (BallTargetMarker is not { Active: true } marker || (_chosen is not null && SecondsToLand > 0)) return;
        var way = (meeting - marker.WorldPosition) with { Y = 0 };
        marker.WorldPosition += way * Math.Min(1, MarkerGlides * Time.Delta / Math.Max(way.Length(), float.Epsilon));
    }

    public void HideTargetMarker()
    {
        if (BallTargetMarker != null) BallTargetMarker.Active = false;
    }

    /// <summary>Shows or hides the ring under the ball while a player is tracking it. In the air, only the place where it lands is marked.</summary>
    public void IsFocused(bool focused)
    {
        if (Koliesko != null) Koliesko.Active = focused && BallTargetMarker is not { Active: true };
    }
}
