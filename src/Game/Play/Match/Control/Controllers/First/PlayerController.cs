using System.Numerics;
using Vantrel.Engine;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>
/// Plays a first-generation footballer. A mover carries him and his legs keep up with it; only while he acts does his animation carry him.
/// </summary>
public partial class PlayerController : ActingController, IMovementParent
{
    private static readonly AnimatorNames s_legs = new("Idle", "locomotion", "defending", "strafing");

    private bool _acted;

    /// <summary>The share of his speed that the ball leaves him.</summary>
    public float MovementPenaltyWithBall { get; init; } = 0.8f;

    protected PlayerMovement Movement { get; private set; } = null!;

    public override float DefaultY => Movement.DefaultY;
    public override float Speed => Movement.Speed;
    public override bool IsMoving => Movement.IsMoving;
    public float SpeedMod => Player.HasBall ? MovementPenaltyWithBall : 1;
    /// <summary>A goalkeeper who faces a penalty only goes along his line.</summary>
    internal virtual bool IsPenaltyMode => false;

    protected override void OnCreated()
    {
        base.OnCreated();
        Movement = Object.Need<PlayerMovement>();
        Movement.Init(this);
    }

    // ---- What he is doing ------------------------------------------------------------------------------------------

    /// <summary>He plays the ball, tackles or falls.</summary>
    protected virtual bool IsActing => !States.IsFree || States.ChangesAction;
    /// <summary>His animation carries him, and his mover waits.</summary>
    internal bool IsCarried { get; private set; }
    public override bool CanUpdateMovement => !BlocksInput;

    public override bool CanPass => base.CanPass && !States.Pivots;
    public override bool CanShoot => base.CanShoot && !States.Pivots;
    public override bool CanBeTackled => base.CanBeTackled && !States.Pivots;

    protected override void OnFrame()
    {
        LookAtStates();
        BlocksInput = IsActing;
        int coming = Animator.NextState().Hash;
        IsCarried = BlocksInput || !s_legs.Has(coming != 0 ? coming : Animator.State().Hash);
        // An action that was broken off never tells that it is over.
        if (_acted && !IsCarried)
        {
            ToggleColliders(true);
            FreeFromAction();
        }
        _acted = IsCarried;
        if (_lockedOnBall && (!IsMoving || GameBall is { HasOwner: true })) LockOnBall(false);
        FollowTurn();
        WaitToStop();
        Recover();
        if (!IsMoving || IsCarried) StandStill();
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

    private void StandStill()
    {
        Values[PlayerParameters.Speed] = Values[XDot] = Values[ZDot] = 0;
        Values[Defending] = Values[Strafing] = false;
    }

    internal void Carry(Vector3 move) => Go(move);

    public override void OnRootMotion(Vector3 move, float turn)
    {
        if (IsCarried)
        {
            TurnBy(turn);
            Go(move);
        }
        else if (!IsMoving)
        {
            Stay();
        }
    }

    // ---- Whoever strikes the ball runs no farther and bumps into nobody ---------------------------------------------

    private void Strike()
    {
        Sprint(false);
        EndTurn();
        ToggleColliders(false);
    }

    public override void PassAnim(Vector3 target, float angle)
    {
        Strike();
        base.PassAnim(target, angle);
    }

    public override void ShootAnim(Vector3 target)
    {
        Strike();
        base.ShootAnim(target);
    }

    public override void PenaltyAnim()
    {
        Strike();
        base.PenaltyAnim();
    }

    public override void GiveBall(bool hasBall, bool inHands)
    {
        base.GiveBall(hasBall, inHands);
        if (hasBall) _lookDirection = null;
        else if (IsCarried) StopCharacter();
    }

    protected override void StoppingDone() => StandStill();
}
