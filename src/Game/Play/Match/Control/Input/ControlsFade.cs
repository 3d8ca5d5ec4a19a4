using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// The stick and buttons are hidden while the game is played with keys or a gamepad, until the mouse moves. With mouse gestures they are only
/// hinted at. They stay visible while they are being used, but the ball, the place where it lands, the player on it and the goals can always be seen
/// behind them, and so can all other players, above all a team-mate who could get a pass.
/// </summary>
internal sealed class ControlsFade : Component
{
    /// <summary>The stick can be made out at the lower value; the words on the buttons can't, in front of the crowd.</summary>
    private const float Hint = 0.38f, ButtonHint = 0.75f;
    /// <summary>In front of the ball, they hide nothing.</summary>
    private const float Covering = 0.12f;
    /// <summary>In front of any other player or a goal, the stick can still be found.</summary>
    private const float CoveringOthers = 0.25f;
    /// <summary>In front of players who come and go all the time, the buttons can still be read.</summary>
    private const float ButtonCoveringPlayers = 0.5f;
    /// <summary>The same for a button that is being held, which must not seem to have let go.</summary>
    private const float HeldCoveringOthers = 0.6f;
    private const float Fading = 0.1f, ShownAfterMouse = 1.5f;
    private const int Mouse = 0;
    private const float Body = 36;
    /// <summary>A mouse that moves less has only felt the table shake, in pixels.</summary>
    private const float Shake = 12;

    private readonly GivesWay.Limit _stickLimit = new(), _buttonLimit = new();
    private PlayerInputManager _hands = null!;
    private bool _areUsed, _wasByKeys;
    private Vector2 _mouse;
    private float _mouseMoved = -ShownAfterMouse;

    public required Canvas StickSheet { get; init; }
    public required Canvas ButtonSheet { get; init; }
    public required RectTransform Stick { get; init; }
    public required JoystickEventHandler Joystick { get; init; }
    public required ControlButton[] Buttons { get; init; }

    /// <summary>Only the keys are in use.</summary>
    public bool IsHidden { get; private set; }

    protected override void OnCreated()
    {
        StickSheet.Alpha = ButtonSheet.Alpha = 0;
    }

    protected override void OnStart() => _hands = Object.Need<PlayerInputManager>();

    protected override void OnFrame()
    {
        var input = Host.Current.Input;
        bool isHeld = Array.Exists(Buttons, static button => button.IsPressed), isGrabbed = isHeld || Joystick.IsJoystickEvent();
        bool isByKeys = _hands.IsByKeys;
        if (isByKeys)
        {
            _areUsed = false;
            // The key hints take their place immediately.
            if (!_wasByKeys) _mouseMoved = -ShownAfterMouse;
        }
        _wasByKeys = isByKeys;
        foreach (var touch in Input.Touches)
        {
            if (!touch.IsOver) _areUsed = touch.Finger != Mouse || isGrabbed;
        }
        if (Vector2.Distance(input.Mouse, _mouse) > Shake)
        {
            // The first report only says where it is, and in a pause the user only reaches for a button.
            if (_mouse != default && !GameBase.Current.IsPaused) _mouseMoved = Time.UnscaledNow;
            _mouse = input.Mouse;
        }
        IsHidden = isByKeys && !isGrabbed && Time.UnscaledNow - _mouseMoved > ShownAfterMouse;
        if (IsHidden)
        {
            Fade(StickSheet, 0);
            Fade(ButtonSheet, 0);
            return;
        }
        // With gestures, people who only sprint and click don't need it.
        float wanted = _areUsed && (!_hands.IsSwipe || Joystick.IsJoystickEvent()) ? 1 : Hint;
        // A player behind it can be clicked, and a swipe can end in the goal, so they have to look like it.
        bool isTargetBehind = Stick.CoversAnyone(0) || Stick.CoversGoal(Body), isMeant = isTargetBehind && _hands.IsSwipe && !Joystick.IsJoystickEvent();
        float stickLimit = _stickLimit.Next(isMeant || IsInFrontOfBall(Stick) ? Covering : isTargetBehind ? CoveringOthers : 1, isNew: StickSheet.Alpha == 0);
        Fade(StickSheet, Math.Min(wanted, stickLimit));
        float limit = _buttonLimit.Next(Array.Exists(Buttons, static button => IsInFrontOfBall(button.Face)) ? Covering
            : Array.Exists(Buttons, static button => IsInFrontOfMate(button) || (button.Face.ActiveInTree && button.Face.CoversGoal(Body))) ? CoveringOthers
            : Array.Exists(Buttons, IsInFrontOfPlayer) ? ButtonCoveringPlayers : 1, isNew: ButtonSheet.Alpha == 0);
        // The answer to a press doesn't wait.
        if (isHeld) limit = Math.Max(limit, limit < CoveringOthers ? CoveringOthers : HeldCoveringOthers);
        // A lesson that stops the game may be waiting for one of them.
        Fade(ButtonSheet, Time.IsHeld ? 1 : Math.Min(_areUsed ? 1 : ButtonHint, limit));
    }

    private static bool IsInFrontOfBall(RectTransform part) =>
        part.ActiveInTree && (part.CoversBall(Body) || part.Covers(Ball.Instance?.Owner, Body) || part.Covers(GameBase.Current.ControlledPlayer, Body));

    /// <summary>Whether a team-mate to whom the user could pass, now or with the first touch, is behind a button.</summary>
    private static bool IsInFrontOfMate(ControlButton button) =>
        button.Face.ActiveInTree && (Ball.Instance?.Owner ?? Ball.Instance?.PreviousOwner) is { ParentTeam: { IsPlayerControlled: true } team } && button.Face.Covers(team, 0);

    private static bool IsInFrontOfPlayer(ControlButton button) =>
        button.Face.ActiveInTree && button.Face.CoversAnyone(0);

    private static void Fade(Canvas sheet, float wanted) =>
        sheet.Alpha = Geometry.MoveTowards(sheet.Alpha, wanted, Time.UnscaledDelta / Fading);
}
