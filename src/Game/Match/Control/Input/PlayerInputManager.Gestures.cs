using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

// The pitch itself is touched: fingers are followed here, until it is clear what they want.
public sealed partial class PlayerInputManager
{
    /// <summary>So long a touch beside the stick may still be a tap.</summary>
    private const float TapTimeout = 0.15f;
    private const float HoldToChase = 0.8f;
    private const int Mouse = 0, Nobody = -1;

    private readonly PitchGesture _gesture = new();
    private int _joystickFingerId = Nobody;
    private Vector2 _joystickRequestPosition;
    private float _joystickRequestTime;
    private bool _joystickRequested, _focusingBall, _isPressSwallowed;

    /// <summary>The next press belongs to a verdict or to a text that waits for it, and does nothing on the pitch.</summary>
    public bool BlockInput { get; set; }
    /// <summary>The only way in which swipes count now.</summary>
    public SwipeClampType SwipeClampType { get; set; }
    public void SetSwipeClampType(SwipeClampType type) => SwipeClampType = type;
    public void ResetSwipeClampType() => SwipeClampType = SwipeClampType.None;

    /// <summary>Whatever the player presses to go on ends the block, also a key or a button; so does letting go of it once play runs.</summary>
    private void ReleaseBlock()
    {
        _isPressSwallowed = BlockInput && Input.AnyPressed;
        if (_isPressSwallowed || (BlockInput && PlayHasResumed && AnyFingerLeft())) BlockInput = false;
    }

    private static bool PlayHasResumed => GameIsPlaying && Practice is null or { WaitForTap: false, CanAcceptBall: true };

    private static bool AnyFingerLeft()
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.IsOver) return true;
        }
        return false;
    }

    private void TapInput()
    {
        if (!InputEnabled || !GameIsPlaying || CurrentController == null || _ball == null)
        {
            DropGesture();
            return;
        }
        bool ends = _gesture.IsTracked && (_focusingBall ? HasBall : _gesture.IsOver);
        foreach (var touch in Input.Touches)
        {
            if (_gesture.Finger == touch.Finger && (ends || touch.Phase == TouchPhase.Ended)) FinishGesture(touch.Position);
            else if (_gesture.Finger == touch.Finger && touch.Phase == TouchPhase.Canceled) DropGesture();
            else if (touch.Phase == TouchPhase.Began) BeginTouch(touch);
            else if (_gesture.Finger == touch.Finger) DragGesture(touch);
            else if (_joystickFingerId == touch.Finger) FeedStick(touch);
        }
    }

    /// <summary>Nothing that has begun survives a pause, a freeze or the end of play.</summary>
    private void DropGesture()
    {
        _gesture.Drop();
        if (_isSwipe) Joystick?.DoOnPointerUp(force: true);
        SwipeTrail?.End();
        _focusingBall = _joystickRequested = false;
        _joystickFingerId = Nobody;
    }

    // ---- The finger's way ------------------------------------------------------------------------------------------

    private void BeginTouch(Touch touch)
    {
        var at = touch.Position;
        bool isOverUi = Host.Current.System<InterfaceSystem>().IsPointerOver(touch.Finger);
        bool isBeside = IsBesideStick(touch);
        if (isOverUi && Joystick is { } stick && (!stick.IsJoystickEvent() || stick.DelayedPointerUp))
        {
            if (stick.IsInStickZone(at))
            {
                _joystickFingerId = touch.Finger;
                stick.DoOnPointerDown(at);
                return;
            }
            if (isBeside)
            {
                (_joystickFingerId, _joystickRequested, _joystickRequestTime, _joystickRequestPosition) = (touch.Finger, true, Time.UnscaledNow, at);
                return;
            }
        }
        if (_joystickRequested || _gesture.IsTracked || (isOverUi && !IsInTouchZone(at))) return;
        if (_isPressSwallowed || Practice is { WaitForTap: true }) return;
        _gesture.Begin(touch.Finger, at);
    }

    public bool IsInTouchZone(Vector2 position) => Joystick?.IsInTouchZone(position) == true;

    /// <summary>The stick comes to a finger beside it. The mouse sees what it grabs, so all the rest of the pitch is free for its swipes.</summary>
    private bool IsBesideStick(Touch touch) => touch.Finger != Mouse && IsInTouchZone(touch.Position);

    private void FeedStick(Touch touch)
    {
        bool waited = Time.UnscaledNow - _joystickRequestTime >= TapTimeout;
        if (touch.IsOver)
        {
            _joystickFingerId = Nobody;
            if (!_joystickRequested)
            {
                Joystick!.DoOnPointerUp(force: false);
                return;
            }
            _joystickRequested = false;
            if (waited || touch.Phase == TouchPhase.Canceled || _gesture.IsTracked) return;
            _gesture.Begin(touch.Finger, touch.Position);
            FinishGesture(touch.Position);
            return;
        }
        if (_joystickRequested)
        {
            if (!waited) return;
            _joystickRequested = false;
            Joystick!.DoOnPointerDown(_joystickRequestPosition);
        }
        Joystick!.DoOnDrag(touch.Position);
    }

    private void DragGesture(Touch touch)
    {
        _gesture.Follow(touch.Position, touch.Phase == TouchPhase.Moved, upwards: IsKickIn);
        if (!HasBall && _canFocusBall && CanChase && (_focusingBall || (!_gesture.IsSwipe && _gesture.TimeLeft < HoldToChase))) _focusingBall |= Chase();
        DrawTrail(touch.Position);
    }

    private void DrawTrail(Vector2 at)
    {
        if (SwipeTrail is not { } trail || !_gesture.IsSwipe || _focusingBall || Match is { State: GameState.Corner }) return;
        if (Practice is { Mode: PratciseGameMode.FreeKick } && IsKeeper) return;
        if (trail.IsTrailing) trail.Follow(at);
        else if (Match is not { IsThrowIn: true } && CanPressShootButton && (HasBall || CanShootFirstTime)) trail.Begin(at, IsKickIn);
    }

    private void FinishGesture(Vector2 at)
    {
        _gesture.Drop(at);
        bool wasChase = _focusingBall;
        _focusingBall = false;
        SwipeTrail?.End();
        if (!wasChase && IsAllowedWay(_gesture.Start, at)) Interpret(at);
    }

    private bool IsAllowedWay(Vector2 from, Vector2 to) => SwipeClampType switch
    {
        SwipeClampType.RightLeft => to.X <= from.X,
        SwipeClampType.LeftRight => to.X >= from.X,
        SwipeClampType.UpDown => to.Y <= from.Y,
        SwipeClampType.DownUp => to.Y >= from.Y,
        _ => true,
    };
}
