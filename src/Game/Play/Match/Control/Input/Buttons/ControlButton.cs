using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Turns its element into a button. Reports presses and, in each frame, that it is still held. Its label depends on whether the user's team
/// has the ball.
/// </summary>
public sealed class ControlButton : Component, IPointerHandler
{
    private bool _pointerIn, _pointerDown;

    public required ControlFace Face { get; init; }

    public Action? ClickDelegate { get; set; }
    public Action? HoldDelegate { get; set; }
    public Action? DownDelegate { get; set; }
    public Action? UpDelegate { get; set; }
    public Action? ExitDelegate { get; set; }

    public bool IsPressed => _pointerDown;

    public void Show(bool isAllowed, bool isShown) => Object.Active = isAllowed && isShown;

    public void SetHasBall(bool hasBall) => Face.HasBall = hasBall;

    public void OnPointerEnter(Pointer pointer) => _pointerIn = true;

    public void OnPointerExit(Pointer pointer)
    {
        if (_pointerIn) ExitDelegate?.Invoke();
        _pointerIn = false;
    }

    public void OnPointerDown(Pointer pointer)
    {
        SetDown(true);
        DownDelegate?.Invoke();
    }

    public void OnPointerUp(Pointer pointer)
    {
        // A button that was hidden under the finger has already been released.
        if (!_pointerDown) return;
        SetDown(false);
        UpDelegate?.Invoke();
    }

    public void OnPointerClick(Pointer pointer) => ClickDelegate?.Invoke();

    protected override void OnFrame()
    {
        if (_pointerIn && _pointerDown) HoldDelegate?.Invoke();
    }

    protected override void OnDisabled() => LetGo();

    /// <summary>Releases the button, so that no press stays open when it disappears.</summary>
    public void LetGo()
    {
        _pointerIn = false;
        if (!_pointerDown) return;
        SetDown(false);
        UpDelegate?.Invoke();
    }

    private void SetDown(bool down) => _pointerDown = Face.IsPressed = down;
}
