using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// In gesture mode there are no buttons to show the keys, so these hints do it for people who play with keys. Those who run with keys and
/// kick with the mouse don't need them.
/// </summary>
public sealed class KeyHints : Component
{
    private PlayerInputManager _hands = null!;
    private bool _kicksByKeys, _hasTouched;

    public required KeyHint[] Hints { get; init; }
    /// <summary>Also shown with buttons, since nothing else explains how to turn and raise the arrow of a set piece.</summary>
    public required KeyHint Aim { get; init; }

    protected override void OnStart() => _hands = Object.Need<PlayerInputManager>();

    protected override void OnFrame()
    {
        if (Input.Touches.Length > 0) (_kicksByKeys, _hasTouched) = (false, true);
        else if (Input.IsPressed(PlayKeys.Pass) || Input.IsPressed(PlayKeys.Shoot)) _kicksByKeys = true;
        var piece = GameBase.Current.SetPiece;
        bool isTheirs = piece is { Kind: not Moment.Save, Taker.ParentTeam.IsPlayerControlled: false };
        bool isWanted = !isTheirs && _hands.IsSwipe && (_kicksByKeys || (!_hasTouched && Host.Current.Input.ByKeys));
        foreach (var hint in Hints)
        {
            hint.Active = isWanted && hint.Button!.IsAllowed;
            hint.Action = hint.Button!.Face.Action;
        }
        Aim.Active = Host.Current.Input.ByKeys && GameBase.Current.PenaltyArrow is { IsShown: true };
    }
}
