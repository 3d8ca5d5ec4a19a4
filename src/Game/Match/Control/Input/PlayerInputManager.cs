using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>
/// The player's hands: turns keys, gamepad, on-screen stick and buttons, taps and swipes into orders for the footballer whom he plays.
/// What comes too early is kept and done as soon as it can be. A scene has one of them for its whole life.
/// </summary>
public sealed partial class PlayerInputManager : GameWindow, IPlayerInputManager
{
    private const float ShootDefaultMaxPower = 1;
    private static readonly Slot<PlayerInputManager> s_instance = new();

    private Ball? _ball;
    private bool _isSwipe, _maxPowerMode, _randomPowerMode;

    public static PlayerInputManager? Instance => s_instance.Value;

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
    public bool IsSwipe => _isSwipe;
    /// <summary>The most power that a shot gets, 0 to 1.</summary>
    public float ShootMaxPower { get; private set; } = ShootDefaultMaxPower;

    private static Game? Match => Game.Instance;
    private static PratciseGame? Practice => PratciseGame.Instance;
    private static Camera? View => Camera.Main;
    private BallOwner? Player => CurrentController?.GetPlayerComponent;
    private SoccerPlayer? Footballer => Player as SoccerPlayer;

    // An order is obeyed in the frame in which it is given.
    public override int Order => -10;

    protected override void OnCreated()
    {
        s_instance.Value = this;
        PlayKeys.Register();
    }

    protected override void OnEnabled()
    {
        _ball ??= Ball.Instance;
        if (_ball != null) Listen(_ball.OwnerChanged, OnBallOwnerChanged);
        Listen(Game.PlayerSwitched, OnPlayerSwitched);
        Listen(Game.SwipeSettingToggled, ChooseScheme);
    }

    protected override void OnStart()
    {
        base.OnStart();
        PowerBooster?.Hide();
        if (Joystick != null) Joystick.InputManager = this;
        _maxPowerMode = GameInfo.Instance.SpecialMode == SpecialMode.MaxPower;
        _randomPowerMode = GameInfo.Instance.SpecialMode == SpecialMode.RandomPower;
        WireButtons();
        ChooseScheme(Game.Swipe);
    }

    public override void Hide()
    {
        base.Hide();
        foreach (var button in (ReadOnlySpan<ControlButton?>)[PassButton, ShootButton, SpecialButton, SwipeSpecialButton, JumpLeftButton, JumpRightButton]) button?.LetGo();
        LetGo();
    }

    private void ChooseScheme(bool swipe)
    {
        DropGesture();
        _isSwipe = swipe;
        ShowControls();
    }

    public void SetTeams(Team a, Team b) => (TeamA, TeamB) = (a, b);
    public Team? OtherTeam(Team? team) => team is null ? null : team == TeamA ? TeamB : team == TeamB ? TeamA : null;

    /// <summary>Plays another footballer from now on.</summary>
    public void SetCurrentController(AbstractController? controller) => CurrentController = controller;

    public void LockJoystick(bool locked) => Joystick?.Lock(locked);
    public void SetShootMaxPower(float power) => ShootMaxPower = Math.Clamp(power, 0, 1);
    public void ResetShootMaxPower() => SetShootMaxPower(ShootDefaultMaxPower);

    /// <summary>Where the special button of gestures stands on its canvas, for the hand that points at it.</summary>
    public Vector3 GetSwipeSpecialPosition() => SwipeSpecialButton.Object.WorldPosition;
}
