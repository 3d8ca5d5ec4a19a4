using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>
/// Player input: turns keys, gamepad, on-screen stick and buttons, taps and swipes into orders for the controlled footballer. Orders that
/// come too early are buffered and executed as soon as possible. Each scene has exactly one, and decides what it may do.
/// </summary>
public sealed class PlayerInputManager : GameWindow
{
    private static readonly Slot<PlayerInputManager> s_instance = new();

    private readonly StickHand _stick;
    private readonly GuardHand _guard;

    public PlayerInputManager()
    {
        var gesture = new PitchGesture();
        (Kicks, Touches) = (new(this, gesture), new(this, gesture));
        (Chases, Buttons, _stick) = (new(this), new(this), new(this));
        (Hints, Powers, _guard) = (new(this), new(this), new(this));
    }

    public static PlayerInputManager? Instance => s_instance.Value;

    internal KickHand Kicks { get; }
    /// <summary>Where a shot would go now.</summary>
    public Vector3 AimOf(SoccerPlayer shooter) => Kicks.AimOf(shooter);
    internal ChaseHand Chases { get; }
    internal ButtonHand Buttons { get; }
    internal TouchHand Touches { get; }
    internal HintHand Hints { get; }
    internal PowerHand Powers { get; }
    /// <summary>Whether the user steers with keys, which only allow eight directions.</summary>
    public bool AimsCoarsely => _stick.IsCoarse;
    internal Vector3? Aim => _stick.Aim;
    internal Vector3? Heading => _stick.Heading;
    /// <summary>Whether the user plays only with keys or a gamepad, and not with the stick or buttons on the screen as well.</summary>
    internal bool IsByKeys => Controls.ByKeys && !_stick.IsOnScreen && !Buttons.IsOnScreen;
    /// <summary>Whether the user aims with the mouse or a finger on the pitch, even if he steers with keys.</summary>
    public bool PointsAtPitch => IsSwipe && Touches.PointsAtPitch;
    /// <summary>Whether the user is after an opponent or the ball right now.</summary>
    public bool IsChasing => Chases.IsOn;

    /// <summary>Whether the ring shows that a tackle would win the ball.</summary>
    public bool HasChance => Chases.HasChance;

    /// <summary>The team-mate on whom the user has just pressed the mouse or a finger, even before play begins.</summary>
    /// <param name="orGrass">Whether a press on the grass counts as well. It means the one next to it.</param>
    public SoccerPlayer? ClickedMate(bool orGrass) => IsSwipe ? Touches.ClickedMate(orGrass) : null;

    /// <summary>Scenes switch this off to freeze player input.</summary>
    public bool InputEnabled { get; set; } = true;

    public required ControlButton PassButton { get; init; }
    public required ControlButton ShootButton { get; init; }
    public required ControlButton SpecialButton { get; init; }
    public required ControlButton SwipeSpecialButton { get; init; }
    public ControlButton? JumpLeftButton { get; init; }
    public ControlButton? JumpRightButton { get; init; }
    public JoystickEventHandler? Joystick { get; init; }
    public PowerBooster? PowerBooster { get; init; }
    public SwipeTrail? SwipeTrail { get; init; }
    /// <summary>Whether sprinting is allowed in scenes without match settings.</summary>
    public bool AllowSprintDefault { get; init; } = true;

    /// <summary>Of the footballer whom the user controls.</summary>
    public AbstractController? CurrentController => Scene.ControlledPlayer?.Controller;
    /// <summary>How much longer he can sprint: from 0 to 1.</summary>
    public float Stamina => CurrentController?.SmeroveSipky?.Stamina ?? 1;
    public Team? TeamA { get; private set; }
    public Team? TeamB { get; private set; }
    /// <summary>Whether the user plays with gestures on the pitch instead of buttons.</summary>
    public bool IsSwipe { get; private set; }
    /// <summary>Maximum power of a shot, 0 to 1.</summary>
    public float ShootMaxPower { get; private set; } = 1;
    internal AllowedControls Allowed { get; private set; } = AllowedControls.Play;

    /// <summary>The next press dismisses a result or a message and does nothing on the pitch.</summary>
    public bool BlockInput { get; set; }
    /// <summary>The only direction in which swipes count now.</summary>
    public SwipeClampType SwipeClampType { get; set; }

    private static GameBase Scene => GameBase.Current;

    // Runs early, so that an order is obeyed in the frame in which it is given.
    public override int Order => -10;

    protected override void OnCreated()
    {
        s_instance.Claim(this);
        PlayKeys.Register();
    }

    protected override void OnEnabled()
    {
        Listen(Ball.OwnerChanged, OnBallOwnerChanged);
        Listen(GameBase.PlayerSwitched, OnPlayerSwitched);
        Listen(Settings.SwipeToggled, ChooseScheme);
    }

    protected override void OnStart()
    {
        base.OnStart();
        PowerBooster?.Hide();
        if (Joystick != null) Joystick.InputManager = this;
        Buttons.WireButtons();
        ChooseScheme(Settings.Swipe);
    }

    /// <summary>Executes buffered orders as soon as possible, then reads the keys.</summary>
    protected override void OnFrame()
    {
        Kicks.Watch();
        Touches.ReleaseBlock();
        SwipeTrail?.Fade();
        if (IsSwipe) Touches.TapInput();
        else Touches.SteerEarly();
        if (!Scene.IsPaused) _stick.Steer();
        bool isStopped = Scene.IsPaused || !Scene.AcceptsInput || Scene.LockedByKickoff;
        if (isStopped || !InputEnabled) Buttons.LetGo();
        if (!Scene.AcceptsInput) Chases.End();
        if (isStopped)
        {
            Buttons.Await();
            return;
        }
        Chases.GoOn();
        _guard.GoOn();
        Kicks.PlayWaiting();
        Buttons.ReadKeys();
    }

    public override void Hide()
    {
        base.Hide();
        foreach (var button in (ReadOnlySpan<ControlButton?>)[PassButton, ShootButton, SpecialButton, SwipeSpecialButton, JumpLeftButton, JumpRightButton])
        {
            button?.LetGo();
        }
        Buttons.LetGo();
    }

    private void OnBallOwnerChanged(BallOwner? owner)
    {
        Buttons.HidePowerBooster();
        // He may already be steering the receiver, unless he has pressed on the pitch since.
        if (owner == null || owner != Scene.ControlledPlayer || Touches.IsGesturing) Joystick?.Forget();
        if (owner?.ParentTeam is { IsPlayerControlled: true }) Chases.End();
        Chases.OnBallOwnerChanged(owner);
        Buttons.OnBallOwnerChanged(owner);
        Kicks.OnBallOwnerChanged(owner);
        if (CurrentController is { Type: FieldObjectType.FieldPlayer } controller) controller.LockOnBall(false);
    }

    private void OnPlayerSwitched(BallOwner player)
    {
        Chases.OnPlayerSwitched();
        _stick.OnPlayerSwitched();
        if (Scene.Rules.ControlFollowsBall && Scene.Moment is Moment.Open or Moment.ThrowIn) ShowSpecial(player.Type != FieldObjectType.Goalkeeper);
    }

    // ---- Called by scenes ------------------------------------------------------------------------------------------

    /// <summary>The press that has just let play begin may already be what the coach asks for, whatever the user plays with.</summary>
    public void KeepPress()
    {
        Host.Current.System<InterfaceSystem>().PressAgain();
        Buttons.KeepPress();
        if (IsSwipe) Touches.KeepPress();
    }

    public void SetTeams(Team a, Team b) => (TeamA, TeamB) = (a, b);
    public Team? OtherTeam(Team? team) => team is null ? null : team == TeamA ? TeamB : team == TeamB ? TeamA : null;

    public void LockJoystick(bool locked) => Joystick?.Lock(locked);
    public void SetShootMaxPower(float power) => ShootMaxPower = Math.Clamp(power, 0, 1);
    public void SetSwipeClampType(SwipeClampType type) => SwipeClampType = type;
    public void ResetSwipeClampType() => SwipeClampType = SwipeClampType.None;

    /// <summary>
    /// Position of the special button in gesture mode, for the tutorial hand that points at it. Measured from the centre of the canvas.
    /// </summary>
    public Vector3 GetSwipeSpecialPosition()
    {
        var face = SwipeSpecialButton.Face;
        return new(MainCanvas!.FromScreen(face.Canvas!.ToScreen(face.Size * (new Vector2(0.5f) - face.Pivot), face), MainCanvas), 0);
    }

    public void SetupControls(bool pass, bool shoot, bool special, bool jumpLeft, bool jumpRight, bool move,
        bool swipeSlide = true, bool forceSwipeSlide = false, bool forceSwipeFocus = false, bool trick = true)
    {
        Allowed = new(pass, shoot, special, jumpLeft, jumpRight, move,
            SwipeSlide: forceSwipeSlide || (special && swipeSlide), Chase: forceSwipeFocus || (shoot && move), trick);
        ShowControls();
    }

    public void SwitchByState(GameState state)
    {
        bool isMatch = state == GameState.Match, isSave = state == GameState.PenaltyDefending;
        bool isShot = state is GameState.PenaltyAttacking or GameState.Corner or GameState.FreeKick;
        SetupControls(pass: isMatch, shoot: isMatch || isShot, special: isMatch, jumpLeft: isSave, jumpRight: isSave, move: true);
    }

    // ---- Visible controls ------------------------------------------------------------------------------------------

    private void ChooseScheme(bool swipe)
    {
        Touches.DropGesture();
        IsSwipe = swipe;
        ShowControls();
    }

    private void ShowControls()
    {
        PassButton.Show(Allowed.Pass, !IsSwipe);
        ShootButton.Show(Allowed.Shoot, !IsSwipe);
        JumpLeftButton?.Show(Allowed.JumpLeft, !IsSwipe);
        JumpRightButton?.Show(Allowed.JumpRight, !IsSwipe);
        ShowSpecial(Allowed.Special);
        if (Joystick != null) Joystick.Object.Active = Allowed.Move;
    }

    private void ShowSpecial(bool isAllowed)
    {
        SpecialButton.Show(isAllowed, !IsSwipe);
        SwipeSpecialButton.Show(isAllowed, IsSwipe);
    }

    // ---- Called by the stick ---------------------------------------------------------------------------------------

    public void JoyStickEvent() => _stick.JoyStickEvent();
    public void ControllerUp() => _stick.ControllerUp();
}
