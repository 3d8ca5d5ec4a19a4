using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// The one way in which the match, the team AIs, the player's hands and the levels move and animate a player.
/// An action only starts an animation; at the frame of contact its clip calls the controller, which finishes the action.
/// A controller overrides what it can do; for the rest these answers hold.
/// </summary>
public abstract class AbstractController : Component
{
    /// <summary>The markers of a tackle under the player.</summary>
    public TackleIndicators? Indicators { get; init; }
    /// <summary>The arrow under the player that shows his direction.</summary>
    public Sipka? SmeroveSipky { get; init; }
    /// <summary>What the selection marker hangs on.</summary>
    public GameObject? SelectorTransform { get; init; }
    /// <summary>What the match camera follows.</summary>
    public GameObject? CameraTransform { get; init; }

    /// <summary>The controller on a player's object: the second generation has its own, all others share the first.</summary>
    internal static AbstractController? Of(GameObject player, PlayerGeneration generation)
    {
        foreach (var component in player.Components)
        {
            if (component is AbstractController found && found.IsSecondGeneration == (generation == PlayerGeneration.Second)) return found;
        }
        return null;
    }

    protected virtual bool IsSecondGeneration => false;

    // ---- What the player is and can do -----------------------------------------------------------------------------

    public virtual FieldObjectType Type => FieldObjectType.Unknown;
    public abstract BallOwner GetPlayerComponent { get; }
    public virtual bool CanPass => false;
    public virtual bool CanShoot => false;
    public virtual bool IsSprinting => false;
    public virtual bool IsWalking => false;
    public virtual bool CanSpecialMove => false;
    public virtual bool CanTackle => false;
    public virtual bool IsSpecialMove => false;
    public virtual bool IsMoving => false;
    public virtual bool CanBeTackled => false;
    public virtual bool CanSprint => false;
    public virtual bool InGkMode => false;
    public virtual bool HasFocus => false;
    public virtual bool LockedMovement => false;
    public virtual bool IsLocked => false;
    /// <summary>A goalkeeper plays a save or a kick.</summary>
    public virtual bool IsAnimating => false;
    public virtual bool IsInactive => false;
    public virtual bool IsSlideFull() => false;
    public virtual bool CanUpdateMovement => true;
    public virtual bool IsReady => true;
    public virtual bool IsLockedOnBall => false;
    public virtual bool ToggleForcedStrafing { get; set; }

    // ---- Where he stands and looks ---------------------------------------------------------------------------------

    public GameObject Transform => Object;
    public virtual Vector3 BasePosition => Vector3.Zero;
    public virtual Quaternion BaseRotation => Quaternion.Identity;
    /// <summary>The height at which players stand on the pitch.</summary>
    public virtual float DefaultY => 0;
    public virtual float Speed => 0;
    /// <summary>The speed at which he has really been running, in units a second.</summary>
    public virtual float RealAvgSpeed => 0;
    public virtual Vector3 LookDirection { get => Object.Forward; set { } }

    public virtual void LookAt(Vector3 target)
    {
        var way = target with { Y = DefaultY } - Object.WorldPosition;
        Object.WorldRotation = Geometry.LookAlong(way);
    }

    public virtual void SetRotation(float angleY) => Object.WorldRotation = Geometry.Yaw(angleY);
    public virtual void RotatePlayer(float angle, float rotationSpeed) { }
    public virtual void UpdateBasePosition() { }
    public virtual void UpdateBaseRotation() { }
    public virtual void ResetPosition(bool alsoRotation) { }
    public virtual void ResetRotation() { }

    // ---- Moving ----------------------------------------------------------------------------------------------------

    /// <summary>An order from the player's hands.</summary>
    public virtual bool InputMovePlayerTo(Vector3 dest, bool allowSprint, bool isDirection, Action? callback = null) =>
        MovePlayerTo(dest, allowSprint, isDirection, callback);

    /// <summary>Moves to a point, or against a direction. The callback hears of the arrival.</summary>
    public abstract bool MovePlayerTo(Vector3 dest, bool allowSprint, bool isDirection, Action? callback = null);
    public virtual bool MovePlayerOnPath(Vector3[] path, bool allowSprint, bool force, Action? callback = null) => false;
    public virtual void LockMovement(bool locked) { }
    public virtual void SetLockedTurnSpeed(float speed) { }
    public virtual void SetMaxSpeed(float share) { }
    public virtual void SetMovementSpeed(float min, float max, bool isMoving) { }
    public virtual void MovementEnded() { }
    public virtual void SuspendTurnTimer(bool suspended) { }
    public virtual bool Walk() => true;
    public virtual void Sprint(bool sprint) { }
    public virtual void UpdateSprint(bool on) { }
    public virtual void ResetSprintStamina() { }
    public virtual void StopCharacterAfter(bool force) { }
    public virtual void StopCharacterAfter(float time, bool force) { }
    public virtual bool StopCharacter(bool stopNav, bool force) => false;
    public virtual void ForceStop() { }
    public virtual void LockOnBall(bool follow) { }

    // ---- Actions ---------------------------------------------------------------------------------------------------

    public virtual float AnimSpeed => 1;
    public virtual void SetAnimSpeed(float speed) { }
    public virtual void SetIsPlayerControlled(bool controlled) => SuspendTurnTimer(false);
    public virtual void ShootAnim(Vector3 target) { }
    /// <summary>A goalkeeper kicks from the ground or from his hands.</summary>
    public virtual void ShootBall(Vector3 target, bool fromGround) { }
    /// <param name="angle">From the direction of the pass to where the player faces.</param>
    public virtual void PassAnim(Vector3 target, float angle) { }
    public virtual void ThrowAnim(Vector3 target, bool start) { }
    public virtual bool SpecialMoveAnim() => true;
    public virtual void TackleAnim(bool slide) { }
    /// <summary>How far and for how long a tackle carries him until it strikes; none where he has no such animation.</summary>
    public virtual (float Distance, float Time)? TackleReach(bool slide) => null;
    /// <summary>The kick of a penalty, corner, free kick or goal kick.</summary>
    public virtual void PenaltyAnim() { }
    /// <summary>He lost the ball to a tackle or a slide.</summary>
    public virtual void Stagger(bool slide) { }
    public virtual void SetIsTackled() { }
    public virtual void PlayUpperBodyAnim(int animId) { }
    public virtual void ForceStopAnimations() { }

    // ---- Ball ------------------------------------------------------------------------------------------------------

    public virtual void GiveBall(bool hasBall, bool inHands) { }
    public virtual void ChangeBallAnchor(bool inHands) { }
    public virtual GameObject? GetBallAnchor(bool hands) => null;

    // ---- Feelings --------------------------------------------------------------------------------------------------

    public virtual void BlockGoalAnimations(bool blocked) { }
    public virtual void GiveTrophy(GameObject trophy) { }
    public virtual void HoldTrophy(bool hold) { }
    public virtual void Stretch(bool stretch) { }
    public virtual void Cry(bool cry, bool rootMotion, int animId, float offset) { }
    public virtual void Celebrate(bool celebrate, bool run, float offset) { }
    public virtual void CelebrateRun(Vector3 target) { }

    public virtual void EnableArrow(bool enabled)
    {
        if (SmeroveSipky != null) SmeroveSipky.Object.Active = enabled;
    }
}
