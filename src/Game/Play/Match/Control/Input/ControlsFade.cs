using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Stick and buttons stand back to a hint while keys, gamepad or mouse play the game, and are there at once for fingers and for a mouse that grabs them.</summary>
public sealed class ControlsFade : Component
{
    private const float Hint = 0.38f, In = 0.1f, Out = 0.6f;
    private const int Mouse = 0;

    private bool _isByTouch;

    public required Canvas[] Sheets { get; init; }
    public required JoystickEventHandler Joystick { get; init; }
    public required ControlButton[] Buttons { get; init; }

    protected override void OnFrame()
    {
        if (Host.Current.Input.ByKeys) _isByTouch = false;
        foreach (var touch in Input.Touches) _isByTouch = touch.Finger != Mouse;
        bool isFull = _isByTouch || Joystick.IsJoystickEvent() || Array.Exists(Buttons, static button => button.IsPressed);
        foreach (var sheet in Sheets) sheet.Alpha = Geometry.MoveTowards(sheet.Alpha, isFull ? 1 : Hint, Time.UnscaledDelta / (isFull ? In : Out));
    }
}
