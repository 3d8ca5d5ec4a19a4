using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// The on-screen stick. Unless it is locked, it moves to a finger that touches anywhere in its zone. With a mouse you can see where you
/// point, so the stick stays in place. In button mode it handles the pointer itself; in gesture mode, <see cref="TouchHand"/> feeds it.
/// </summary>
public sealed class JoystickEventHandler : Component, IPointerHandler, IDragHandler
{
    private const float DelayedPointerUpTimeout = 0.3f;
    /// <summary>Ignored near the centre, since no one returns a stick to the exact middle.</summary>
    private const float Rest = 0.15f;
    private const int Mouse = 0;

    private readonly StickImage _stick;
    private readonly RectTransform _zone;
    private Vector2 _home;
    private Vector2 _mouse;
    private float _delayedPointerUpTimer;
    private bool _isHeld;
    /// <summary>The finger on the stick in button mode. Others that touch its zone in the meantime don't steer.</summary>
    private int? _finger;

    public JoystickEventHandler(RectTransform zone, StickImage stick) => (_zone, _stick) = (zone, stick);

    public PlayerInputManager? InputManager { get; set; }
    public bool InputEnabled { get; set; } = true;
    /// <summary>
    /// Keeps pointing for a moment after the finger has been lifted, so that the same finger can steer and act in turn. The mouse has a
    /// long way to the buttons, so for it this moment only starts once it neither moves nor holds one.
    /// </summary>
    public bool UseDelayedPointerUp { get; init; }
    public bool IsLocked { get; private set; }
    public bool DelayedPointerUp { get; private set; }
    /// <summary>Right and up, each from -1 to 1.</summary>
    public Vector2 Axes => _stick.Push;
    public bool IsJoystickEvent() => _isHeld;

    // Runs first, so that steering takes effect in the same frame.
    public override int Order => -20;

    protected override void OnCreated()
    {
        _home = _stick.AnchoredPosition;
        Lock(IsLocked);
    }

    protected override void OnDisabled()
    {
        _finger = null;
        Release();
    }

    /// <summary>A locked stick stays in place, and only touches on the stick itself count.</summary>
    public void Lock(bool locked)
    {
        IsLocked = locked;
        _zone.CatchesPointer = !locked;
        _stick.CatchesPointer = locked;
    }

    /// <summary>Whether a point is inside its ring. Beside it, the pitch can be clicked.</summary>
    public bool IsInStickZone(Vector2 position) => IsIn(_stick, position) && FromMiddle(position).Length() <= _stick.Width / 2;
    public bool IsInTouchZone(Vector2 position) => IsIn(IsLocked ? _stick : _zone, position);

    private bool IsIn(RectTransform element, Vector2 position) =>
        IsLive && element.Canvas is { } canvas && element.Contains(canvas.FromScreen(position, element));

    // ---- Touches ---------------------------------------------------------------------------------------------------

    void IPointerHandler.OnPointerDown(Pointer pointer)
    {
        if (Settings.Swipe || (_finger is { } finger && finger != pointer.Finger)) return;
        _finger = pointer.Finger;
        DoOnPointerDown(pointer.Position, pointer.Finger);
    }

    void IDragHandler.OnDrag(Pointer pointer)
    {
        if (_finger == pointer.Finger) DoOnDrag(pointer.Position);
    }

    void IPointerHandler.OnPointerUp(Pointer pointer)
    {
        if (_finger != pointer.Finger) return;
        _finger = null;
        DoOnPointerUp(force: false);
    }

    public void DoOnPointerDown(Vector2 position, int finger)
    {
        if (!InputEnabled || !IsLive) return;
        bool isGrabbed = finger == Mouse && IsInStickZone(position);
        _isHeld = true;
        if (DelayedPointerUp)
        {
            DelayedPointerUp = false;
            if (!isGrabbed) return;
        }
        if (!IsLocked && !isGrabbed) _stick.AnchoredPosition += FromMiddle(position);
        DoOnDrag(position);
    }

    private Vector2 FromMiddle(Vector2 position)
    {
        // Read first, since this moves the stick to its new position.
        var middle = _stick.Size * (new Vector2(0.5f) - _stick.Pivot);
        return _stick.Canvas!.FromScreen(position, _stick) - middle;
    }

    public void DoOnDrag(Vector2 position)
    {
        if (!_isHeld) return;
        // The knob stays under the finger until it reaches the end of its way.
        var push = FromMiddle(position) / (MatchPainter.KnobTravel * _stick.Width / 2);
        _stick.Push = push.Length() switch { > 1 => Vector2.Normalize(push), < Rest => default, _ => push };
    }

    public void DoOnPointerUp(bool force)
    {
        if (!_isHeld) return;
        // If the arrow kept turning, it would never point where the user let go.
        bool aims = GameBase.Current.Moment is not (Moment.Open or Moment.Save);
        if (force || aims || !UseDelayedPointerUp || IsLocked) Release();
        else (DelayedPointerUp, _delayedPointerUpTimer) = (true, 0);
    }

    /// <summary>Another player has the ball now, or he is chasing it, so his previous direction no longer matters.</summary>
    public void Forget()
    {
        if (DelayedPointerUp) Release();
    }

    private void Release()
    {
        if (!_isHeld) return;
        _isHeld = DelayedPointerUp = false;
        _stick.Push = Vector2.Zero;
        _stick.AnchoredPosition = _home;
        if (InputManager is { CurrentController: not null } hands) hands.ControllerUp();
    }

    protected override void OnFrame()
    {
        if (!InputEnabled)
        {
            if (Settings.Swipe) Release();
            return;
        }
        if (MouseActs()) _delayedPointerUpTimer = 0;
        if (DelayedPointerUp && (_delayedPointerUpTimer += Time.UnscaledDelta) >= DelayedPointerUpTimeout) Release();
        if (_isHeld) InputManager?.JoyStickEvent();
    }

    private bool MouseActs()
    {
        var was = _mouse;
        _mouse = Host.Current.Input.Mouse;
        if (_mouse != was) return true;
        if (InputManager is { Touches.IsGesturing: true }) return false;
        foreach (var touch in Input.Touches)
        {
            if (touch.Finger == Mouse && !touch.IsOver) return true;
        }
        return false;
    }
}
