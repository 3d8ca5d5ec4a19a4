using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Touches on the pitch itself. Follows each finger until it is clear what the user wants.</summary>
internal sealed class TouchHand(PlayerInputManager hands, PitchGesture gesture) : Hand(hands)
{
    /// <summary>How long a touch on or next to the stick may still turn out to be a tap, and how far it may move. Farther is a push of the stick.</summary>
    private const float TapTimeout = 0.15f, TapMoves = 20;
    private const float HoldToChase = 0.8f;
    /// <summary>For this many seconds after a press on the pitch, another one is likely.</summary>
    private const float PointsFor = 20;
    private const int Mouse = 0, Nobody = -1;

    private readonly GestureHand _meaning = new(hands, gesture);
    private int _joystickFingerId = Nobody, _earlyFingerId = Nobody, _holdingFingerId = Nobody;
    private Vector2 _earlyPosition;
    private Vector2 _joystickRequestPosition;
    private float _joystickRequestTime, _pointed = float.NegativeInfinity;
    private bool _joystickRequested, _focusingBall, _isPressSwallowed;
    /// <summary>Whether he has run to the ball during the press, even if that turns out to be a click or a swipe.</summary>
    private bool _hasRun;
    /// <summary>Whether the finger on the stick can no longer be a tap.</summary>
    private bool _steers;
    /// <summary>How long it may still be a click on a footballer behind the stick: not at all if there is none, or if the press already steers.</summary>
    private float _mayClick;
    /// <summary>Whether the gesture began with the press that let play begin.</summary>
    private bool _isEarly;
    /// <summary>A finger that touched the pitch while the user's set piece was being prepared, and whether it has been lifted since.</summary>
    private (int Finger, Vector2 At, bool IsOver)? _awaited;
    /// <summary>A finger on the button for sprints that has pressed right on a footballer who can be seen through it, where, and since when.</summary>
    private (int Finger, Vector2 At, float Since)? _onButton;
    /// <summary>A finger that touched the pitch while play was stopped. If it is still there when play goes on, the user wants to chase the ball.</summary>
    private int _waitingFingerId = Nobody;

    /// <summary>
    /// Any press that lets the game continue ends the block, including keys and buttons. So does lifting a finger once play is running.
    /// </summary>
    public void ReleaseBlock()
    {
        _isPressSwallowed = Hands.BlockInput && Input.AnyPressed;
        if (_isPressSwallowed || (Hands.BlockInput && PlayHasResumed && AnyFingerLeft())) Hands.BlockInput = false;
    }

    private static bool PlayHasResumed => GameIsPlaying && !Scene.WaitForTap && Scene.BallCounts.HasFlag(BallSense.Gloves);

    private static bool AnyFingerLeft()
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.IsOver) return true;
        }
        return false;
    }

    private bool MayPlay => InputEnabled && GameIsPlaying && CurrentController != null && GameBall != null;

    /// <summary>In button mode, the stick follows pointers itself, except for one that was already on it when play started.</summary>
    public void SteerEarly()
    {
        if (!MayPlay)
        {
            WatchStick();
            return;
        }
        TakeEarlyFinger();
        foreach (var touch in Input.Touches)
        {
            if (_joystickFingerId == touch.Finger) FeedStick(touch);
        }
    }

    public void TapInput()
    {
        if (!MayPlay)
        {
            DropGesture();
            WatchStick();
            Await();
            WatchHold();
            return;
        }
        _meaning.Watch();
        TakeEarlyFinger();
        TakeAwaited();
        if (_waitingFingerId != Nobody) (_holdingFingerId, _waitingFingerId) = (_waitingFingerId, Nobody);
        bool ends = gesture.IsTracked && (_focusingBall ? HasBall : gesture.IsOver);
        foreach (var touch in Input.Touches)
        {
            if (gesture.Finger == touch.Finger && (ends || touch.Phase == TouchPhase.Ended))
            {
                bool stillHolds = !touch.IsOver && (_focusingBall || _meaning.IsHold);
                FinishGesture(touch.Position);
                _holdingFingerId = stillHolds ? touch.Finger : Nobody;
            }
            else if (gesture.Finger == touch.Finger && touch.Phase == TouchPhase.Canceled) DropGesture();
            else if (touch.Phase == TouchPhase.Began) BeginTouch(touch);
            else if (_onButton?.Finger == touch.Finger) WaitForClick(touch);
            else if (gesture.Finger == touch.Finger) DragGesture(touch);
            else if (_joystickFingerId == touch.Finger) FeedStick(touch);
            else if (_holdingFingerId == touch.Finger) ChaseAgain(touch);
        }
    }

    /// <summary>A finger that is still down after winning the ball goes on chasing it once it is lost again.</summary>
    private void ChaseAgain(Touch touch)
    {
        if (touch.IsOver) _holdingFingerId = Nobody;
        else if (!HasBall && !gesture.IsTracked && CanChase && Chases.Chase(isHeld: true))
        {
            BeginGesture(touch);
            _focusingBall = true;
        }
    }

    /// <summary>Remembers a finger that touches the stick before play starts, for instance to close the coach's bubble.</summary>
    private void WatchStick()
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase != TouchPhase.Began || !IsOnStick(touch.Position)) continue;
            (_earlyFingerId, _earlyPosition) = (touch.Finger, touch.Position);
        }
    }

    private void WatchHold()
    {
        foreach (var touch in Input.Touches)
        {
            // The click that lets play begin may already choose who gets the ball.
            if (touch.Phase == TouchPhase.Began && !IsOnStick(touch.Position)) _pointed = Time.Now;
            if (touch.Finger == _waitingFingerId && touch.IsOver) _waitingFingerId = Nobody;
            if (touch.Phase != TouchPhase.Began || IsPreparing || !Scene.Rules.ControlFollowsBall || Scene.WaitForTap || _isPressSwallowed) continue;
            if (!Host.Current.System<InterfaceSystem>().IsPointerOver(touch.Finger)) _waitingFingerId = touch.Finger;
        }
    }

    private bool IsOnStick(Vector2 position) =>
        Hands.Joystick is { } stick && (Hands.IsSwipe ? stick.IsInStickZone(position) : stick.IsInTouchZone(position));

    /// <summary>If that finger is still on the stick, it steers from now on.</summary>
    private void TakeEarlyFinger()
    {
        if (_earlyFingerId == Nobody || Hands.Joystick is not { InputEnabled: true } stick) return;
        foreach (var touch in Input.Touches)
        {
            if (touch.Finger != _earlyFingerId || touch.IsOver || touch.Phase == TouchPhase.Began || stick.IsJoystickEvent()) continue;
            (_joystickFingerId, _steers) = (touch.Finger, true);
            stick.DoOnPointerDown(_earlyPosition, touch.Finger);
        }
        _earlyFingerId = Nobody;
    }

    private void Await()
    {
        // In a level, such a press closes the coach's hint.
        if (!IsPreparing || !Scene.Rules.ControlFollowsBall)
        {
            _awaited = null;
            return;
        }
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began && !IsOnStick(touch.Position))
            {
                _awaited = (touch.Finger, touch.Position, false);
                _meaning.Begin(touch.Position);
            }
            else if (_awaited is { } press && press.Finger == touch.Finger && touch.IsOver)
            {
                _awaited = press with { IsOver = true };
            }
        }
    }

    /// <summary>The set piece may be taken now: goes on with a finger that is still down, and obeys a click on a team-mate.</summary>
    private void TakeAwaited()
    {
        if (_awaited is not { } press) return;
        _awaited = null;
        if (Scene.SetPiece is null || (press.IsOver && !_meaning.IsAtFootballer())) return;
        _isEarly = false;
        gesture.Begin(press.Finger, press.At);
        if (press.IsOver) FinishGesture(press.At);
    }

    /// <summary>Cancels everything in progress. Nothing survives a pause, a freeze or the end of play.</summary>
    public void DropGesture()
    {
        gesture.Drop();
        if (Hands.IsSwipe) Hands.Joystick?.DoOnPointerUp(force: true);
        Hands.SwipeTrail?.End();
        _focusingBall = _hasRun = _joystickRequested = false;
        _onButton = null;
        _joystickFingerId = _holdingFingerId = Nobody;
    }

    // ---- Following a finger ----------------------------------------------------------------------------------------

    private void BeginTouch(Touch touch)
    {
        var at = touch.Position;
        bool isOverUi = Host.Current.System<InterfaceSystem>().IsPointerOver(touch.Finger);
        bool isBeside = IsBesideStick(touch);
        if (isOverUi && Hands.Joystick is { } stick && (!stick.IsJoystickEvent() || stick.DelayedPointerUp))
        {
            if (stick.IsInStickZone(at))
            {
                RequestStick(touch);
                _meaning.Begin(at);
                _mayClick = !Hands.IsSwipe ? 0 : _meaning.IsAtFootballer() ? PitchGesture.LongestClick : _meaning.IsAtFootballer(GestureHand.JustMissed) ? TapTimeout : 0;
                stick.DoOnPointerDown(at, touch.Finger);
                // Pressed near its edge, the stick is already pushed, and however quickly the user lets go, he has steered. Only while the opponents have the ball may he want
                // the footballer whom he sees there instead: it can't become a pass.
                if (StickHand.IsPush(stick.Axes)) _mayClick = GestureHand.TeamOnBall is { IsPlayerControlled: false } && _meaning.IsAtFootballer() ? TapTimeout : 0;
                return;
            }
            if (isBeside)
            {
                RequestStick(touch);
                _joystickRequested = true;
                return;
            }
        }
        if (_joystickRequested || gesture.IsTracked) return;
        if (isOverUi && Host.Current.System<InterfaceSystem>().ElementAt(at) == Hands.SwipeSpecialButton.Face)
        {
            _meaning.Begin(at);
            _onButton = _meaning.IsAtFootballer() ? (touch.Finger, at, Time.UnscaledNow) : null;
            return;
        }
        if (isOverUi && !IsInTouchZone(at)) return;
        if (_isPressSwallowed || Scene.WaitForTap) return;
        Chases.End();
        BeginGesture(touch);
        // By the time the button is up, the chance would be gone.
        if (!_meaning.IsSureTackle) return;
        Chases.Begin(isTap: true);
        _focusingBall = true;
    }

    /// <summary>Goes on with a press that has only just let play begin.</summary>
    public void KeepPress()
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase != TouchPhase.Began || touch.Finger == _earlyFingerId || gesture.IsTracked) continue;
            if (Host.Current.System<InterfaceSystem>().IsPointerOver(touch.Finger)) continue;
            BeginGesture(touch);
            _isEarly = true;
        }
    }

    private void BeginGesture(Touch touch)
    {
        _pointed = Time.Now;
        _isEarly = false;
        _holdingFingerId = Nobody;
        gesture.Begin(touch.Finger, touch.Position);
        _meaning.Begin(touch.Position);
    }

    public SoccerPlayer? ClickedMate(bool orGrass)
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase != TouchPhase.Began) continue;
            if (_meaning.MateAt(touch.Position) is { } mate) return mate;
            if (!orGrass || IsOnStick(touch.Position) || IsBesideStick(touch)) continue;
            // With a mouse, the grass around the stick is free.
            if (!IsInTouchZone(touch.Position) && Host.Current.System<InterfaceSystem>().IsPointerOver(touch.Finger)) continue;
            if (_meaning.MateNextTo(touch.Position) is { } runner) return runner;
        }
        return null;
    }

    public bool PointsAtPitch => Time.Now - _pointed < PointsFor;

    /// <summary>Whether a finger or the mouse is on the pitch to play.</summary>
    public bool IsGesturing => gesture.IsTracked;

    public bool IsInTouchZone(Vector2 position) => Hands.Joystick?.IsInTouchZone(position) == true;

    /// <summary>
    /// The stick moves to a finger next to it. With a mouse you can see what you grab, so the rest of the pitch stays free for swipes.
    /// </summary>
    private bool IsBesideStick(Touch touch) => touch.Finger != Mouse && IsInTouchZone(touch.Position);

    private void RequestStick(Touch touch)
    {
        (_joystickFingerId, _joystickRequestTime, _joystickRequestPosition) = (touch.Finger, Time.UnscaledNow, touch.Position);
        (_steers, _mayClick) = (false, TapTimeout);
    }

    private void FeedStick(Touch touch)
    {
        _steers |= Time.UnscaledNow - _joystickRequestTime >= _mayClick
            || PitchGesture.IsLongerThan(TapMoves, touch.Position - _joystickRequestPosition);
        if (touch.IsOver)
        {
            _joystickFingerId = Nobody;
            if (!_joystickRequested)
            {
                // A click on a footballer means him, as it does elsewhere.
                bool isClick = !_steers && touch.Phase == TouchPhase.Ended && !gesture.IsTracked;
                Hands.Joystick!.DoOnPointerUp(force: isClick);
                if (isClick) Click(touch, _joystickRequestPosition);
                return;
            }
            _joystickRequested = false;
            if (_steers || touch.Phase == TouchPhase.Canceled || gesture.IsTracked) return;
            BeginGesture(touch);
            FinishGesture(touch.Position);
            return;
        }
        if (_joystickRequested)
        {
            if (!_steers) return;
            _joystickRequested = false;
            Hands.Joystick!.DoOnPointerDown(_joystickRequestPosition, touch.Finger);
        }
        Hands.Joystick!.DoOnDrag(touch.Position);
    }

    /// <summary>A quick click on a footballer behind the button means him. Holding it is a sprint.</summary>
    private void WaitForClick(Touch touch)
    {
        if (!touch.IsOver || _onButton is not { } press) return;
        _onButton = null;
        if (touch.Phase != TouchPhase.Ended || gesture.IsTracked || Time.UnscaledNow - press.Since >= PitchGesture.LongestClick) return;
        Hands.Buttons.ForgetTrick();
        Click(touch, press.At);
    }

    /// <summary>What began on the stick or a button has turned out to be a click on the pitch behind it.</summary>
    private void Click(Touch touch, Vector2 from)
    {
        _isEarly = false;
        gesture.Begin(touch.Finger, from);
        FinishGesture(touch.Position);
    }

    private void DragGesture(Touch touch)
    {
        gesture.Follow(touch.Position, touch.Phase == TouchPhase.Moved, upwards: IsKickIn);
        // By the end of the swipe, the opponent would have passed, or taken the ball.
        if (gesture.IsSwipe && !_focusingBall && (CanSlide || (HasBall && Kicks.IsLastChance(shoots: true))))
        {
            FinishGesture(touch.Position);
            return;
        }
        bool isHold = _focusingBall || (!gesture.IsSwipe && gesture.TimeLeft < HoldToChase);
        if (!HasBall && CanChase && (isHold || _meaning.IsBallFree))
        {
            bool runs = Chases.Chase(isHeld: true);
            _focusingBall |= runs && isHold;
            _hasRun |= runs;
        }
        else if (!HasBall && CanChase && !gesture.IsSwipe && _meaning.IsFarFromTheirs) _hasRun |= Chases.GoAfterBall();
        if (!_isEarly) _meaning.ShowLanding();
        if (!gesture.IsSwipe && _meaning.IsAtOwnPlayer) Kicks.ShowSwipe();
        DrawTrail(touch.Position);
    }

    private void DrawTrail(Vector2 at)
    {
        if (Hands.SwipeTrail is not { } trail || !gesture.IsSwipe || _focusingBall || Scene.Moment == Moment.Corner) return;
        if (Scene.Moment == Moment.GoalKick && !IsLongGoalKick) return;
        if (!trail.IsTrailing)
        {
            if (Scene.Moment == Moment.ThrowIn || !CanPressShootButton || !(HasBall || CanShootFirstTime || _meaning.IsForLooseBall)) return;
            trail.Begin(at, IsKickIn);
        }
        trail.Follow(at);
        Kicks.ShowSwipe();
    }

    private void FinishGesture(Vector2 at)
    {
        gesture.Drop(at);
        bool wasChase = _focusingBall;
        if (wasChase || _hasRun) Chases.Rest();
        _focusingBall = _hasRun = false;
        Hands.SwipeTrail?.End();
        if (_isEarly && !_meaning.IsMeant) return;
        if (!wasChase && IsAllowedWay(gesture.Start, at)) _meaning.Interpret(at);
    }

    private bool IsAllowedWay(Vector2 from, Vector2 to) => Hands.SwipeClampType switch
    {
        SwipeClampType.RightLeft => to.X <= from.X,
        SwipeClampType.LeftRight => to.X >= from.X,
        SwipeClampType.UpDown => to.Y <= from.Y,
        SwipeClampType.DownUp => to.Y >= from.Y,
        _ => true,
    };
}
