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
    private Body? _body;

    private readonly Breath _breath;
    private BodyStates _states;

    public NewPlayerController() => _breath = new(this);

    protected Animator Animator { get; private set; } = null!;
    protected AnimatorParameters Values => Animator.Parameters;
    protected SoccerPlayer Player => _player;
    protected static GameBase Scene => GameBase.Current;
    protected static Ball? GameBall => Ball.Instance;
    protected static Stadium? Stadium => Stadium.Instance;

    /// <summary>What others run into; off while he kicks and after he has been felled.</summary>
    public Collider? PlayerCollider { get; init; }
    public GameObject? BallAnchorRootMotion { get; init; }
    public GameObject? TrophyLocator { get; init; }

    protected override bool IsSecondGeneration => true;
    public override FieldObjectType Type => FieldObjectType.FieldPlayer;
    public override BallOwner GetPlayerComponent => _player;

    public virtual Vector3 Position
    {
        get => Object.WorldPosition;
        set => Object.WorldPosition = value with { Y = DefaultY };
    }

    protected override void OnCreated()
    {
        Animator = Object.Need<Animator>();
        _player = Object.Need<SoccerPlayer>();
        _body = Get<Body>();
        _faced = Object.Forward;
    }

    public override float AnimSpeed => Values[AnimationSpeed];
    public override void SetAnimSpeed(float speed) => Values[AnimationSpeed] = Math.Clamp(speed, SlowestAnimation, FastestAnimation);

    // ---- Sprinting -------------------------------------------------------------------------------------------------

    public override bool IsSprinting => _breath.Sprints;
    public override void ResetSprintStamina() => _breath.Reset();
    public override bool CanSprint => !_blockInput && (_states.Stands || _states.Runs || (Type == FieldObjectType.Goalkeeper && _states.Defends));
    public override void Sprint(bool sprint) => _breath.Sprint(sprint);
    public override void UpdateSprint(bool on) => _breath.Ask(on);

    // ---- What he is doing ------------------------------------------------------------------------------------------

    protected bool IsInIdle => _states.Stands;
    protected virtual bool IsInIdleFull => _states is { Stands: true, IsFree: true };
    protected virtual bool IsActionTransition => _states.ChangesAction;
    public override bool IsSlideFull() => _states.Slides;
    public override bool CanUpdateMovement => _states.IsFree && !IsActionTransition;

    // ---- States that come and go -----------------------------------------------------------------------------------

    public virtual void AnimatorStateUpdate(int hash, float normalizedTime, AnimatorDispatcher dispatcher) { }

    public virtual void AnimatorStateEntered(int hash, AnimatorDispatcher dispatcher)
    {
        if (IsKick(hash) || PlayerStates.RunUps.Has(hash)) ToggleColliders(false);
    }

    public virtual void AnimatorStateExited(int hash, AnimatorDispatcher dispatcher)
    {
        if (PlayerStates.Pivots.Has(hash)) EndPivot();
        else if (IsKick(hash)) ToggleColliders(true);
        else if (PlayerStates.RunUps.Has(hash))
        {
            ToggleColliders(true);
            Values[RunUpSpeed] = 0;
        }
    }

    private static bool IsKick(int hash) => PlayerStates.Shots.Has(hash) || PlayerStates.Passes.Has(hash) || PlayerStates.ThrowIns.Has(hash);

    protected virtual void ToggleColliders(bool on)
    {
        if (PlayerCollider != null) PlayerCollider.Enabled = on;
    }
}
