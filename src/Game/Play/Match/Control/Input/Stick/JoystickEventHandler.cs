using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// The on-screen stick. It comes to the finger that touches anywhere in its zone, unless it is locked. The mouse sees where it points, so under it
/// the stick stands still. With buttons it takes the pointer itself, with gestures whoever reads those feeds it.
/// </summary>
public sealed class JoystickEventHandler : Component, IPointerHandler, IDragHandler
{
    private const float DelayedPointerUpTimeout = 0.3f;
    /// <summary>Nobody brings a stick back to the very middle.</summary>
    private const float Rest = 0.15f;
    private const int Mouse = 0;

    private readonly StickImage _stick;
    private readonly RectTransform _zone;
    private Vector2 _home;
    private Vector2 _mouse;
    private float _delayedPointerUpTimer;
    private bool _isHeld;

    public JoystickEventHandler(RectTransform zone, StickImage stick) => (_zone, _stick) = (zone, stick);

    public IPlayerInputManager? InputManager { get; set; }
    public bool InputEnabled { get; set; } = true;
    /// <summary>
    /// Goes on pointing for a moment after the finger has left, so that one finger can steer and act in turn. The mouse has a long way to the
    /// buttons, so its moment begins when it rests.
    /// </summary>
    public bool UseDelayedPointerUp { get; init; }
    public bool IsLocked { get; private set; }
    public bool DelayedPointerUp { get; private set; }
    /// <summary>Right and up, each from -1 to 1.</summary>
    public Vector2 Axes => _stick.Push;
    public bool IsJoystickEvent() => _isHeld;

    // What is steered is steered in this frame.
    public override int Order => -20;

    protected override void OnCreated()
    {
        _home = _stick.AnchoredPosition;
        Lock(IsLocked);
    }

    protected override void OnDisabled() => Release();

    /// <summary>A locked stick stays where it is, and only touches on it count.</summary>
    public void Lock(bool locked)
    {
        IsLocked = locked;
        _zone.CatchesPointer = !locked;
        _stick.CatchesPointer = locked;
    }

    public bool IsInStickZone(Vector2 position) => IsIn(_stick, position);
    public bool IsInTouchZone(Vector2 position) => IsIn(IsLocked ? _stick : _zone, position);

    private bool IsIn(RectTransform element, Vector2 position) => IsLive && element.Canvas is { } canvas && element.Contains(canvas.FromScreen(position, element));

    // ---- Touched ---------------------------------------------------------------------------------------------------

    void IPointerHandler.OnPointerDown(Pointer pointer)
    {
        if (!Settings.Swipe) DoOnPointerDown(pointer.Position, pointer.Finger);
    }

    void IDragHandler.OnDrag(Pointer pointer)
    {
        if (!Settings.Swipe) DoOnDrag(pointer.Position);
    }

    void IPointerHandler.OnPointerUp(Pointer pointer)
    {
        if (!Settings.Swipe) DoOnPointerUp(force: false);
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
        // Asked first, since it brings the stick to its new place.
        var middle = _stick.Size * (new Vector2(0.5f) - _stick.Pivot);
        return _stick.Canvas!.FromScreen(position, _stick) - middle;
    }

    public void DoOnDrag(Vector2 position)
    {
        if (!_isHeld) return;
        var push = FromMiddle(position) / (_stick.Width / 2);
        _stick.Push = push.Length() switch { > 1 => Vector2.Normalize(push), < Rest => default, _ => push };
    }

    public void DoOnPointerUp(bool force)
    {
        if (!_isHeld) return;
        // An arrow that went on turning would never point where it was let go.
        bool aims = GameBase.Current.Moment is not (Moment.Open or Moment.Save);
        if (force || aims || !UseDelayedPointerUp || IsLocked) Release();
        else (DelayedPointerUp, _delayedPointerUpTimer) = (true, 0);
    }

    /// <summary>Somebody else has the ball now, or he runs after it: where he ran before no longer matters.</summary>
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
        foreach (var touch in Input.Touches)
        {
            if (touch.Finger == Mouse && !touch.IsOver) return true;
        }
        return false;
    }
}
