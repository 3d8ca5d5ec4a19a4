using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.Physics;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>
/// Plays a first-generation footballer. A mover carries him and his legs keep up with it; only while he acts does his animation carry him.
/// </summary>
public partial class PlayerController : AbstractController, IMovementParent, IRootMotion, ITriggerListener
{
    private static readonly AnimatorNames s_legs = new("Idle", "locomotion", "defending", "strafing");

    private readonly PaceMeter _pace = new();
    private PersonalSpace _space = null!;
    private BodyStates _states;
    private Body? _body;
    private float _inactivityTimer;
    private bool _acted;

    /// <summary>What others run into; off while he kicks and after he has been felled.</summary>
    public Collider? PlayerCollider { get; init; }
    public GameObject? BallAnchorRootMotion { get; init; }
    public GameObject? TrophyLocator { get; init; }
    /// <summary>The share of his speed that the ball leaves him.</summary>
    public float MovementPenaltyWithBall { get; init; } = 0.8f;

    protected PlayerMovement Movement { get; private set; } = null!;
    protected SoccerPlayer Player { get; private set; } = null!;
    protected Animator Animator { get; private set; } = null!;
    protected AnimatorParameters Values => Animator.Parameters;
    protected static GameBase Scene => GameBase.Current;
    protected static Ball? GameBall => Ball.Instance;
    protected static Stadium? Stadium => Stadium.Instance;

    public override FieldObjectType Type => FieldObjectType.FieldPlayer;
    public override BallOwner GetPlayerComponent => Player;
    public override float DefaultY => Movement.DefaultY;
    public override float Speed => Movement.Speed;
    public override float RealAvgSpeed => _pace.Average;
    public override bool IsMoving => Movement.IsMoving;
    public override bool IsInactive => _inactivityTimer > 2;
    public float SpeedMod => Player.HasBall ? MovementPenaltyWithBall : 1;
    /// <summary>A goalkeeper who faces a penalty only goes along his line.</summary>
    internal virtual bool IsPenaltyMode => false;

    protected override void OnCreated()
    {
        Animator = Object.Need<Animator>();
        Player = Object.Need<SoccerPlayer>();
        Movement = Object.Need<PlayerMovement>();
        _body = Get<Body>();
        (_space, _moves, _feelings) = (new(Player), new(Animator), new(Values));
        Movement.Init(this);
    }

    // ---- What he is doing ------------------------------------------------------------------------------------------

    /// <summary>He plays the ball, tackles or falls: no order reaches him.</summary>
    protected virtual bool BlocksInput => !_states.IsFree || _states.ChangesAction;
    protected bool IsTurning => _states.Pivots;
    /// <summary>His animation carries him, and his mover waits.</summary>
    internal bool IsCarried => BlocksInput || !s_legs.Has(Animator.State(0).Hash);
    public override bool CanUpdateMovement => !BlocksInput;

    protected override void OnFrame()
    {
        _states = new(Animator);
        NoticeEndOfAction();
        if (_lockedOnBall && (!IsMoving || GameBall is { HasOwner: true })) LockOnBall(false);
        FollowTurn();
        WaitToStop();
        if (_recovery.Ends()) ToggleColliders(true);
        _tricks.Rest();
        if (IsMoving) _inactivityTimer = 0;
        else _inactivityTimer += Time.Delta;
        if (!IsMoving || IsCarried) StandStill();
    }

    /// <summary>An action that was broken off never tells that it is over.</summary>
    private void NoticeEndOfAction()
    {
        bool acts = IsCarried;
        if (_acted && !acts)
        {
            ToggleColliders(true);
            EndTrick();
            Player.SafeUnlock();
        }
        _acted = acts;
    }

    // ---- How he gets on --------------------------------------------------------------------------------------------

    /// <summary>Legs that keep up with his mover.</summary>
    /// <param name="heading">Where he goes.</param>
    /// <param name="keepsFacing">He steps aside or backwards, and does not turn.</param>
    internal void SetMovementAxis(Vector3 heading, bool keepsFacing)
    {
        Values[PlayerParameters.Speed] = Gait.ShareAt(Movement.Speed / BodyPose.UnitsPerMetre);
        Values[Defending] = keepsFacing && !IsPenaltyMode;
        Values[Strafing] = IsPenaltyMode;
        Values[XDot] = keepsFacing ? Vector3.Dot(heading, Object.Forward) : 0;
        Values[ZDot] = keepsFacing ? Vector3.Dot(heading, Object.Right) : 0;
    }

    protected virtual void StandStill()
    {
        Values[PlayerParameters.Speed] = Values[XDot] = Values[ZDot] = 0;
        Values[Defending] = Values[Strafing] = false;
    }

    /// <summary>A step, as far as others and the lines let him.</summary>
    internal void Go(Vector3 move)
    {
        var way = Limit(_space.Keep(move with { Y = 0 }, IsMoving, _states.Tackles));
        if (_body != null) _body.Slide(way);
        else Object.WorldPosition += way;
        Object.WorldPosition = Object.WorldPosition with { Y = DefaultY };
        _pace.Add(way.Length() / Time.Delta);
    }

    /// <summary>Who has not got the ball has no business outside the pitch.</summary>
    protected virtual Vector3 Limit(Vector3 move)
    {
        if (Player.HasBall || !Scene.IsPlaying || Stadium is not { } stadium) return move;
        var from = Object.WorldPosition;
        return stadium.IsInsideField(from + move, out var inside) ? move : inside - from;
    }

    public virtual void OnRootMotion(Vector3 move, float turn)
    {
        if (IsCarried)
        {
            TurnBy(turn);
            Go(move);
        }
        else if (!IsMoving)
        {
            _pace.Add(0);
        }
    }

    protected void TurnBy(float degrees) => Object.WorldRotation = Quaternion.Normalize(Object.WorldRotation * Geometry.Yaw(degrees));

    public override void TurnTo(Vector3 target)
    {
        var way = (target - Object.WorldPosition) with { Y = 0 };
        if (way.LengthSquared() > 0.01f) TurnBy(_turning.Step(Geometry.AngleBetween(Geometry.YawOf(Object.Forward), Geometry.YawOf(way))));
    }

    protected virtual void ToggleColliders(bool on)
    {
        if (PlayerCollider != null) PlayerCollider.Enabled = on;
    }
}
