using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Tells people who play with keys or a gamepad which of them do something now: directions on the left, buttons on the right, like their
/// hands. Those who run with keys and kick with the mouse know what they are doing.
/// </summary>
internal sealed class KeyHints : Component
{
    private readonly List<KeyAction> _directions = [], _buttons = [];
    private PlayerInputManager _hands = null!;
    private bool _kicksByMouse;

    public required KeyRow Directions { get; init; }
    public required KeyRow Buttons { get; init; }

    protected override void OnStart() => _hands = Object.Need<PlayerInputManager>();

    protected override void OnFrame()
    {
        if (Input.IsPressed(PlayKeys.Pass) || Input.IsPressed(PlayKeys.Shoot) || Input.IsPressed(PlayKeys.Special)) _kicksByMouse = false;
        else if (_hands.Touches.IsGesturing) _kicksByMouse = true;
        _directions.Clear();
        _buttons.Clear();
        // A lesson that stops the game shows the only key that counts, large and next to the player.
        if (_hands.IsByKeys && !_kicksByMouse && !Time.IsHeld) _hands.Hints.Collect(_directions, _buttons);
        Directions.Show(_directions);
        Buttons.Show(_buttons);
    }
}
