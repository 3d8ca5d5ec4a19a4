/*
 * Holds the core that the rest of the controller builds on: the components it needs, the
 * animator's states and the reactions to their beginning and end. LookAtLayers copies the hashes
 * of three layers into fields, and the properties below answer from these copies, so answers based
 * on them agree throughout a frame. Entering a kick or run-up switches the player's collider off
 * and leaving it switches it on again. Subclasses change the behaviour by overriding the virtual
 * members.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.Physics;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>
/// Plays a footballer with his animator and moves him by what the animations move. It only asks for things:
/// how he gets there, and when foot meets ball, is the animation's affair.
/// </summary>
public partial class NewPlayerController : AbstractController, IAnimatorDispatcherClient, IRootMotion, ITriggerListener
{
    private const float SlowestAnimation = 0.1f, FastestAnimation = 2;

    private SoccerPlayer _player = null!;
    /// <summary>
    /// Optional: without a body he is moved by setting his world position directly, with no slide.
    /// </summary>
    private Body? _body;

    // The states of legs, actions with and actions without the ball, as of the beginning of the frame.
    private int _legs, _legsChange, _ballAction, _ballActionChange, _noBallAction, _noBallActionChange;

    protected Animator Animator { get; private set; } = null!;
    protected AnimatorParameters Values => Animator.Parameters;
    protected SoccerPlayer Player => _player;
    protected static Game? Match => Game.Instance;
    protected static PratciseGame? Practice => PratciseGame.Instance;
    protected static Ball? GameBall => Ball.Instance;
    protected static Stadium? Stadium => Stadium.Instance;

    /// <summary>What others run into; off while he kicks and after he has been felled.</summary>
    public Collider? PlayerCollider { get; init; }
    public GameObject? BallAnchorRootMotion { get; init; }
    public GameObject? TrophyLocator { get; init; }

    protected override bool IsSecondGeneration => true;
    public override FieldObjectType Type => FieldObjectType.FieldPlayer;
    public override BallOwner GetPlayerComponent => _player;

    /// <summary>
    /// Writing drops the given height and uses DefaultY, so callers may pass a point at any height.
    /// </summary>
    public virtual Vector3 Position
    {
        get => Object.WorldPosition;
        set => Object.WorldPosition = value with { Y = DefaultY };
    }

    /// <summary>
    /// Must run before anything uses Animator, Values or Player, which are null until then despite
    /// their types.
    /// </summary>
    protected override void OnCreated()
    {
        Animator = Object.Need<Animator>();
        _player = Object.Need<SoccerPlayer>();
        _body = Get<Body>();
        _faced = Object.Forward;
    }

    public override float AnimSpeed => Values[AnimationSpeed];
    /// <summary>
    /// The limits keep playback from stopping or running backwards: 0 becomes 0.1, and 5 becomes 2.
    /// </summary>
    public override void SetAnimSpeed(float speed) => Values[AnimationSpeed] = Math.Clamp(speed, SlowestAnimation, FastestAnimation);

    // ---- What he is doing ------------------------------------------------------------------------------------------

    private void LookAtLayers()
    {
        (_legs, _legsChange) = (Animator.State(0).Hash, Animator.Transition(0).Hash);
        (_ballAction, _ballActionChange) = (Animator.State(1).Hash, Animator.Transition(1).Hash);
        (_noBallAction, _noBallActionChange) = (Animator.State(2).Hash, Animator.Transition(2).Hash);
    }

    /// <summary>
    /// Hash 0, which the fields also hold before the first LookAtLayers, counts as no action.
    /// </summary>
    protected static bool IsNone(int action) => action == 0 || PlayerStates.None.Has(action);
    protected bool IsInIdle => _legs == 0 || PlayerStates.Idle.Has(_legs);
    /// <summary>
    /// Idle legs are not enough, since an action on either of the other layers may still be
    /// playing.
    /// </summary>
    protected virtual bool IsInIdleFull => IsInIdle && IsNone(_ballAction) && IsNone(_noBallAction);
    protected virtual bool IsActionTransition => _ballActionChange != 0 || _noBallActionChange != 0;
    /// <summary>
    /// The states named Full also count a matching transition, so they already hold while the
    /// animator is still blending.
    /// </summary>
    protected bool IsInPivotFull => PlayerStates.Pivots.Has(_legs) || PlayerStates.PivotChanges.Has(_legsChange);
    private bool IsStoppingFull => PlayerStates.Stopping.Has(_legs) || PlayerStates.StoppingChanges.Has(_legsChange);
    private bool IsTrickFull => PlayerStates.Tricks.Has(_ballAction) || PlayerStates.TrickChanges.Has(_ballActionChange);
    private bool IsStaggerFallFull => PlayerStates.Falls.Has(_noBallAction) || PlayerStates.FallChanges.Has(_noBallActionChange);
    public override bool IsSlideFull() => PlayerStates.Slides.Has(_noBallAction) || PlayerStates.SlideStart.Has(_noBallActionChange);
    /// <summary>
    /// Stricter than having no action: a transition on either action layer also forbids it, even if
    /// both layers still report none.
    /// </summary>
    public override bool CanUpdateMovement => IsNone(_ballAction) && IsNone(_noBallAction) && !IsActionTransition;

    // ---- States that come and go -----------------------------------------------------------------------------------

    public virtual void AnimatorStateUpdate(int hash, float normalizedTime, AnimatorDispatcher dispatcher) { }

    /// <summary>
    /// Called with the hash of the state that begins; other states leave the collider as it is.
    /// </summary>
    public virtual void AnimatorStateEntered(int hash, AnimatorDispatcher dispatcher)
    {
        if (IsKick(hash) || PlayerStates.RunUps.Has(hash)) ToggleColliders(false);
    }

    /// <summary>
    /// Has to mirror AnimatorStateEntered: a state that switches the collider off there must switch
    /// it on here, or others would go on running through him.
    /// </summary>
    public virtual void AnimatorStateExited(int hash, AnimatorDispatcher dispatcher)
    {
        if (PlayerStates.Pivots.Has(hash)) EndPivot();
        else if (IsKick(hash)) ToggleColliders(true);
        else if (PlayerStates.RunUps.Has(hash))
        {
            ToggleColliders(true);
            // Cleared so that the speed of this run-up does not carry over into the next one.
            Values[RunUpSpeed] = 0;
        }
    }

    private static bool IsKick(int hash) => PlayerStates.Shots.Has(hash) || PlayerStates.Passes.Has(hash) || PlayerStates.ThrowIns.Has(hash);

    protected virtual void ToggleColliders(bool on)
    {
        if (PlayerCollider != null) PlayerCollider.Enabled = on;
    }
}
