using System.Numerics;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>
/// Controls a first-generation footballer. A movement component moves him, and his legs keep up with it; only during an action does his
/// animation move him.
/// </summary>
internal partial class PlayerController : ActingController, IMovementParent
{
    private static readonly AnimatorNames s_legs = new("Idle", "locomotion", "defending", "strafing");

    private bool _acted;

    /// <summary>Fraction of his speed that he keeps with the ball.</summary>
    public float MovementPenaltyWithBall { get; init; } = 0.8f;

    protected PlayerMovement Movement { get; private set; } = null!;

    public override float DefaultY => Movement.DefaultY;
    public override float Speed => Movement.Speed;
    public override bool IsMoving => Movement.IsMoving;
    public float SpeedMod => Player.HasBall ? MovementPenaltyWithBall : 1;
    /// <summary>A goalkeeper facing a penalty, who only moves along his line.</summary>
    internal virtual bool IsPenaltyMode => false;

    protected override void OnCreated()
    {
        base.OnCreated();
        Movement = Object.Need<PlayerMovement>();
        Movement.Init(this);
    }

    // ---- What he is doing ------------------------------------------------------------------------------------------

    /// <summary>Whether he is playing the ball, tackling or falling.</summary>
    protected virtual bool IsActing => !States.IsFree || States.ChangesAction;
    /// <summary>Whether his animation is moving him, so that the movement component has to wait.</summary>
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
        // An interrupted action never reports that it is over.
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

    // ---- Movement --------------------------------------------------------------------------------------------------

    /// <summary>Makes his legs keep up with the movement component.</summary>
    /// <param name="heading">The direction in which he is moving.</param>
    /// <param name="keepsFacing">Whether he is stepping sideways or backwards without turning.</param>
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

    // ---- A player who strikes the ball stops running and doesn't collide with others --------------------------------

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
