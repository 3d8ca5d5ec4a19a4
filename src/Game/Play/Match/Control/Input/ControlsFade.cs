using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Fades the stick and buttons to a hint while the game is played with keys, gamepad or mouse gestures. They stay visible while they are
/// being used.
/// </summary>
public sealed class ControlsFade : Component
{
    private const float Hint = 0.38f, In = 0.1f, Out = 0.6f;
    private const int Mouse = 0;

    private bool _areUsed;

    public required Canvas[] Sheets { get; init; }
    public required JoystickEventHandler Joystick { get; init; }
    public required ControlButton[] Buttons { get; init; }

    protected override void OnFrame()
    {
        bool isGrabbed = Joystick.IsJoystickEvent() || Array.Exists(Buttons, static button => button.IsPressed);
        if (Host.Current.Input.ByKeys) _areUsed = false;
        foreach (var touch in Input.Touches)
        {
            if (!touch.IsOver) _areUsed = touch.Finger != Mouse || isGrabbed;
        }
        foreach (var sheet in Sheets) sheet.Alpha = Geometry.MoveTowards(sheet.Alpha, _areUsed ? 1 : Hint, Time.UnscaledDelta / (_areUsed ? In : Out));
    }
}
