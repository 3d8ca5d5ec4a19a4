/*
 * Links the goalkeeper's animations to what he may do, to the colliders that stop the ball, and to
 * the spot he returns to. LookAtActions samples the goalkeeper layer of the animator into two
 * fields, and the idle, save and rush checks read those samples, so they are only as fresh as its
 * last call. Entering a save or release animation selects colliders, and leaving it goes back to
 * the standing one. CompleteBlock overrides that and keeps the standing collider off. OnStart
 * records the spot and rotation that the reset methods and CheckBasePosition rely on.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>A goalkeeper: stands on his spot, closes down attackers, rushes out, makes saves, and brings the ball back into play.</summary>
public sealed partial class NewBrankarController : NewPlayerController, IBrankarController
{
    private const int GoalkeeperLayer = 3;
    private const float AtHome = 2.5f, FarthestAlongLine = 17.5f;

    private static readonly AnimatorNames s_saves = new("master_catch", "dive_catch", "catch_easy_jump", "medium_jump_catch", "stand_with_ball");
    private static readonly AnimatorNames s_saveChanges = new(
        "None -> master_catch", "None -> dive_catch", "None -> catch_easy_jump", "None -> medium_jump_catch", "None -> jumptoside_fail_backup",
        "medium_jump_catch -> stand_with_ball", "master_catch -> None", "catch_easy_jump -> None", "stand_with_ball -> None",
        "jumptoside_fail_backup -> None", "dive_catch -> None");
    private static readonly AnimatorNames s_easySaves = new("easycatch", "zdvihnutie_lopty");
    private static readonly AnimatorNames s_beaten = new("jumptoside_fail_backup");
    private static readonly AnimatorNames s_rushes = new("vybeh_catch", "vybeh_fail", "vybeh_standup");
    private static readonly AnimatorNames s_rushChanges = new(
        "None -> vybeh_catch", "None -> vybeh_fail", "vybeh_fail -> None", "vybeh_catch -> vybeh_standup", "vybeh_standup -> None");
    private static readonly AnimatorNames s_gettingUp = new("vybeh_standup");
    private static readonly AnimatorNames s_releases = new("vykop_z_ruk", "roh_R", "rozohravka_rukou");

    private Vector3 _basePosition;
    private Quaternion _baseRotation = Quaternion.Identity;
    private int _action, _actionChange;

    /// <summary>Where the ball is while he holds it.</summary>
    public GameObject? BallAnchorLeftHand { get; init; }
    /// <summary>The colliders that stop the ball, depending on what he does: stand, make a long, flat or low dive, or jump.</summary>
    public required Collider DefaultCollider { get; init; }
    public required Collider DiveCollider { get; init; }
    public required Collider MediumDiveCollider { get; init; }
    public required Collider DiveGroundCollider { get; init; }
    public required Collider JumpCollider { get; init; }
    /// <summary>His hands themselves. In open play, they are what saves a shot.</summary>
    public required KeeperHands Hands { get; init; }

    public bool CompleteBlock
    {
        get;
        set
        {
            // The value must be stored before ToggleColliders runs, because that method reads
            // CompleteBlock and would otherwise act on the old one.
            field = value;
            if (value) _hasFocus = _hasFocusPoint = false;
            ToggleColliders(!value);
        }
    }

    public override FieldObjectType Type => FieldObjectType.Goalkeeper;
    public override bool CanPass => !BlocksInput && IsInIdleGk && Player.CanPass;
    public override bool CanShoot => !BlocksInput && IsInIdleGk && Player.CanShoot;
    public override bool HasFocus => _hasFocus;
    public override bool IsAnimating => !IsInIdleGk;
    /// <summary>
    /// At a penalty that he isn't taking, standing still with no goalkeeper action is enough; the
    /// stricter IsInIdleFull isn't needed.
    /// </summary>
    public override bool IsReady => IsInIdleFull || (IsPenaltyMode && !IsMoving && IsInIdleGk);

    /// <summary>He is guarding his goal at a penalty, or waiting at the other end. At some penalties he is the one taking the kick.</summary>
    protected override bool IsPenaltyMode => Scene is { IsPenalty: true, SetPiece: { } piece } && piece.Taker != Player;

    private bool IsInIdleGk => BodyStates.IsNone(_action);
    /// <summary>
    /// A defending state on layer 0 counts as idle too, but only while he stands still. The base
    /// class and the goalkeeper layer must still agree.
    /// </summary>
    protected override bool IsInIdleFull => (IsInIdle || (PlayerStates.Defending.Has(Animator.State(0).Hash) && !IsMoving)) && base.IsInIdleFull && IsInIdleGk;
    protected override bool IsActionTransition => _actionChange != 0 || base.IsActionTransition;
    /// <summary>
    /// The transition is tested as well as the state, so that blending into or out of a save
    /// already counts as part of it. CanChangeSpeed depends on this.
    /// </summary>
    private bool IsInJumpFull => s_saves.Has(_action) || s_saveChanges.Has(_actionChange);
    private bool IsInVybehFull => s_rushes.Has(_action) || s_rushChanges.Has(_actionChange);
    protected override bool CanChangeSpeed => !IsInJumpFull;

    protected override void OnStart()
    {
        base.OnStart();
        // In a match without goalkeepers, the ball passes through the one who only takes the goal kicks.
        if (Player.IsDummy) CompleteBlock = true;
        // Takes the place where he stands now as his spot, so he must have been positioned before
        // this runs.
        UpdateBasePosition();
        UpdateBaseRotation();
    }

    private void LookAtActions() => (_action, _actionChange) = (Animator.State(GoalkeeperLayer).Hash, Animator.Transition(GoalkeeperLayer).Hash);

    // ---- His spot --------------------------------------------------------------------------------------------------

    public override Vector3 BasePosition => _basePosition;
    /// <summary>
    /// The height is replaced by DefaultY, so that calling this while he is off the ground doesn't
    /// store a raised spot.
    /// </summary>
    public override void UpdateBasePosition() => _basePosition = Position with { Y = DefaultY };
    public override void UpdateBaseRotation() => _baseRotation = Object.WorldRotation;
    public override void ResetRotation() => Object.WorldRotation = _baseRotation;

    public override void ResetPosition(bool alsoRotation)
    {
        _awaitedDive = null;
        Object.WorldPosition = _basePosition;
        if (alsoRotation) ResetRotation();
    }

    /// <summary>
    /// Without a stadium or a team there is nothing to test against, and every position counts as
    /// inside.
    /// </summary>
    private bool IsWithinPenalty(Vector3 pos) =>
        Stadium is not { } stadium || Player.ParentTeam is not { } team || stadium.IsWithinPenalty(pos, team.FieldSide);

    /// <summary>Returns to his spot if he has left it. Returns whether that was necessary.</summary>
    private bool CheckBasePosition()
    {
        // Compares squares to avoid a root: 2.5 gives 6.25, so 2 away (4) he stays, and 3 away (9)
        // he walks back. Exactly 2.5 still counts as at home.
        if (Vector3.DistanceSquared(Position, _basePosition) <= AtHome * AtHome) return false;
        MovePlayerTo(_basePosition, allowSprint: false, isDirection: false);
        return true;
    }

    // ---- Emotions: fewer than other players have, and no waving during play ----------------------------------------

    protected override int AnySorrow() => ShowChance.Range(0, 10) < 4 ? 4 : 3;
    protected override int RunningJoy() => 1;
    public override void BlockGoalAnimations(bool blocked) { }

    // ---- Colliders that stop the ball ------------------------------------------------------------------------------

    protected override void ToggleColliders(bool on)
    {
        // While CompleteBlock is set, a request to turn colliders on becomes one to turn them off,
        // so the end of an animation can't undo the block.
        on &= !CompleteBlock;
        DefaultCollider.Enabled = on;
        Hands.Collider.Enabled = false;
        if (on) SwitchSaveColliders(null);
    }

    /// <summary>
    /// Enables one save collider in place of the standing one. With null it turns off all four and
    /// leaves DefaultCollider as it is.
    /// </summary>
    private void SwitchSaveColliders(Collider? only)
    {
        if (only != null) DefaultCollider.Enabled = false;
        foreach (var collider in (ReadOnlySpan<Collider>)[DiveCollider, MediumDiveCollider, DiveGroundCollider, JumpCollider])
        {
            // Puts the collider on the side he dives to. Taking the absolute value first makes
            // repeated calls harmless: 0.8 and -0.8 both become -0.8 when mirrored, and 0.8
            // otherwise.
            if (collider == only) collider.Object.Position = collider.Object.Position with { X = MathF.Abs(collider.Object.Position.X) * (_mirrored ? -1 : 1) };
            collider.Enabled = collider == only;
        }
    }

    /// <summary>
    /// The awaited shot's save is tested first, so ReachForShot handles it even if its state is
    /// also one of the dives below. Without such a save, the comparison with null is false.
    /// </summary>
    public override void AnimatorStateEntered(int hash, AnimatorDispatcher dispatcher)
    {
        if (hash == _shotSave?.StateHash) ReachForShot();
        else if (hash == SaveMove.FullDive.StateHash) SwitchSaveColliders(DiveCollider);
        else if (hash == SaveMove.MiddleDive.StateHash) SwitchSaveColliders(MediumDiveCollider);
        else if (hash == SaveMove.LowDive.StateHash) SwitchSaveColliders(DiveGroundCollider);
        else if (hash == SaveMove.HighCatch.StateHash) SwitchSaveColliders(JumpCollider);
        else if (s_releases.Has(hash) || s_beaten.Has(hash))
        {
            // ToggleColliders(false) doesn't touch the dive and jump colliders, so they are
            // cleared separately. Both calls are needed for nothing of his body to stop the ball.
            SwitchSaveColliders(null);
            ToggleColliders(false);
        }
        else base.AnimatorStateEntered(hash, dispatcher);
    }

    public override void AnimatorStateExited(int hash, AnimatorDispatcher dispatcher)
    {
        // Not part of the chain below: after EndShot, the same state still goes through it, which
        // brings the standing collider back.
        if (hash == _shotSave?.StateHash) EndShot();
        // Without a target, getting up matches none of the later lists and is left to the base
        // class.
        if (s_gettingUp.Has(hash) && HasTarget)
        {
            StopCharacter();
        }
        else if (s_releases.Has(hash))
        {
            _isKickinFromGround = false;
            Values[RunUpSpeed] = 0;
            // Undoes the switching off done when the release animation was entered.
            ToggleColliders(true);
        }
        else if (s_saves.Has(hash) || s_beaten.Has(hash))
        {
            // Another shot may already be on its way.
            _hasFocusPoint &= _isJumping;
            ToggleColliders(true);
        }
        else if (s_easySaves.Has(hash))
        {
            // Can only clear the focus point, never set it: it survives if he is already jumping
            // again.
            _hasFocusPoint &= _isJumping;
            StopCharacter();
        }
        else
        {
            base.AnimatorStateExited(hash, dispatcher);
        }
    }
}
