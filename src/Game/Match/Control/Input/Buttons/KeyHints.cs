using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>With gestures there are no buttons to name the keys, so this does for whoever plays by keys.</summary>
public sealed class KeyHints : Component
{
    private PlayerInputManager _hands = null!;

    public required IReadOnlyList<KeyHint> Hints { get; init; }

    protected override void OnStart() => _hands = Object.Need<PlayerInputManager>();

    protected override void OnFrame()
    {
        bool isWanted = _hands.IsSwipe && Host.Current.Input.ByKeys;
        foreach (var hint in Hints)
        {
            hint.Active = isWanted && hint.Button.IsAllowed;
            hint.Label = hint.Button.Face.Action.Label;
        }
    }
}
