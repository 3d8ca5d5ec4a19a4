using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>
/// The player's hands: turns keys, gamepad, on-screen stick and buttons, taps and swipes into orders for the footballer whom he plays.
/// What comes too early is kept and done as soon as it can be. A scene has one of them for its whole life, and says what they may do.
/// </summary>
public sealed class PlayerInputManager : GameWindow, IPlayerInputManager
{
    private const float ShootDefaultMaxPower = 1;
    private static readonly Slot<PlayerInputManager> s_instance = new();

    private readonly StickHand _stick;

    public PlayerInputManager()
    {
        var gesture = new PitchGesture();
        (Kicks, Touches) = (new(this, gesture), new(this, gesture));
        (Chases, Buttons, _stick) = (new(this), new(this), new(this));
    }

    public static PlayerInputManager? Instance => s_instance.Value;

    internal KickHand Kicks { get; }
    internal ChaseHand Chases { get; }
    internal ButtonHand Buttons { get; }
    internal TouchHand Touches { get; }
    /// <summary>Keys steer, which know only eight directions.</summary>
    internal bool AimsCoarsely => _stick.IsCoarse;

    /// <summary>Scenes switch this off to freeze the player's hands.</summary>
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
    /// <summary>Whether sprints are allowed where no match says so.</summary>
    public bool AllowSprintDefault { get; init; } = true;

    public AbstractController? CurrentController { get; private set; }
    public Team? TeamA { get; private set; }
    public Team? TeamB { get; private set; }
    /// <summary>Plays with gestures on the pitch rather than with buttons.</summary>
    public bool IsSwipe { get; private set; }
    /// <summary>The most power that a shot gets, 0 to 1.</summary>
    public float ShootMaxPower { get; private set; } = ShootDefaultMaxPower;
    internal AllowedControls Allowed { get; private set; } = AllowedControls.Play;

    /// <summary>The next press belongs to a verdict or to a text that waits for it, and does nothing on the pitch.</summary>
    public bool BlockInput { get; set; }
    /// <summary>The only way in which swipes count now.</summary>
    public SwipeClampType SwipeClampType { get; set; }

    private static GameBase Scene => GameBase.Current;

    // An order is obeyed in the frame in which it is given.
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

    /// <summary>What waits is done as soon as it can be, then the keys are read.</summary>
    protected override void OnFrame()
    {
        Touches.ReleaseBlock();
        SwipeTrail?.Fade();
        if (IsSwipe) Touches.TapInput();
        if (!Scene.IsPaused) _stick.Steer();
        bool isStopped = Scene.IsPaused || !Scene.HandsMayAct || Scene.LockedByKickoff;
        if (isStopped || !InputEnabled) Buttons.LetGo();
        if (isStopped) return;
        Chases.GoOn();
        if (!Kicks.PlayWaiting()) Buttons.ReadKeys();
    }

    public override void Hide()
    {
        base.Hide();
        foreach (var button in (ReadOnlySpan<ControlButton?>)[PassButton, ShootButton, SpecialButton, SwipeSpecialButton, JumpLeftButton, JumpRightButton]) button?.LetGo();
        Buttons.LetGo();
    }

    private void OnBallOwnerChanged(BallOwner? owner)
    {
        Buttons.HidePowerBooster();
        Joystick?.Forget();
        Chases.End();
        Kicks.OnBallOwnerChanged(owner);
        if (CurrentController is { Type: FieldObjectType.FieldPlayer } controller) controller.LockOnBall(false);
    }

    private void OnPlayerSwitched(BallOwner player)
    {
        if (Scene.Rules.ControlFollowsBall && Scene.Moment is Moment.Open or Moment.ThrowIn) ShowSpecial(player.Type != FieldObjectType.Goalkeeper);
    }

    // ---- What scenes say -------------------------------------------------------------------------------------------

    public void SetTeams(Team a, Team b) => (TeamA, TeamB) = (a, b);
    public Team? OtherTeam(Team? team) => team is null ? null : team == TeamA ? TeamB : team == TeamB ? TeamA : null;

    /// <summary>Plays another footballer from now on.</summary>
    public void SetCurrentController(AbstractController? controller) => CurrentController = controller;

    public void LockJoystick(bool locked) => Joystick?.Lock(locked);
    public void SetShootMaxPower(float power) => ShootMaxPower = Math.Clamp(power, 0, 1);
    public void ResetShootMaxPower() => SetShootMaxPower(ShootDefaultMaxPower);
    public void SetSwipeClampType(SwipeClampType type) => SwipeClampType = type;
    public void ResetSwipeClampType() => SwipeClampType = SwipeClampType.None;

    /// <summary>Where the special button of gestures stands, for the hand that points at it: measured from the middle of the canvas.</summary>
    public Vector3 GetSwipeSpecialPosition()
    {
        var face = SwipeSpecialButton.Face;
        return new(MainCanvas!.FromScreen(face.Canvas!.ToScreen(face.Size * (new Vector2(0.5f) - face.Pivot), face), MainCanvas), 0);
    }

    /// <summary>Passes to the nearest team-mate whom the footballer sees.</summary>
    public void PassToNearest() => Kicks.PassToNearest();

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

    /// <summary>Allows or forbids all actions at once.</summary>
    public void CanPressButtons(bool active) =>
        Allowed = Allowed with { Pass = active, Shoot = active, Special = active, JumpLeft = active, JumpRight = active };

    // ---- What is shown ---------------------------------------------------------------------------------------------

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

    // ---- What the stick tells --------------------------------------------------------------------------------------

    public float GetX() => _stick.Axes.X;
    public float GetY() => _stick.Axes.Y;
    public void JoyStickEvent() => _stick.JoyStickEvent();
    public void GamepadEvent() => _stick.GamepadEvent();
    public void ControllerUp() => _stick.ControllerUp();
}
