/*
 * Shows three key hints at the bottom of the screen while the interface reports that text is being
 * written by gamepad. The canvas takes neither pointer nor keys, so input goes on to the writing
 * itself.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>While a name is written with a gamepad: what changes a letter, deletes it and finishes.</summary>
internal sealed class WritingHints : Canvas
{
    private const int OverPopups = 110;

    private static readonly KeyAction[] s_actions =
    [
        new(PlayKeys.Vertical, Loc.Get("control_letter")), new(PlayKeys.Shoot, Loc.Get("control_delete")), new(PlayKeys.Pass, Loc.Get("label_done")),
    ];

    public WritingHints() : base("writing hints")
    {
        (SortingOrder, TakesPointer, TakesKeys) = (OverPopups, false, false);
        // One empty hint per action; Follower pairs them by index, so both arrays must keep the
        // same length and order.
        KeyHint[] hints = [.. s_actions.Select(static _ => new KeyHint())];
        Children = [new Row { Frame = Frame.BottomCenter(0), Spacing = Space.S, Children = hints }];
        Add(new Follower(hints));
    }

    private sealed class Follower(KeyHint[] hints) : Component
    {
        protected override void OnFrame()
        {
            bool isShown = Host.Current.System<InterfaceSystem>().Writing is { IsByPad: true };
            // A null action leaves the hint empty whenever nobody writes by pad.
            for (int i = 0; i < hints.Length; i++) hints[i].Action = isShown ? s_actions[i] : null;
        }
    }
}
