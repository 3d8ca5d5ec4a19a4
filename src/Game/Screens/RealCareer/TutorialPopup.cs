/*
 * Shows a titled message with one button, which the public constructor makes and the private one
 * places in the layout and wires up.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A message to the new manager, with a title.</summary>
internal sealed class TutorialPopup : Popup
{
    public TutorialPopup(Text title, Text text, Action closed)
        : this(title, text, closed, new(Loc.Get("label_ok"), icon: Icon.Check) { Height = 96, Key = Key.Escape }) { }

    private TutorialPopup(Text title, Text text, Action closed, ActionButton close) : base("tutorial", new(
        title, Accent.RealCareer,
        new Column { Grow = 1, Spread = Spread.Center, Children = [new Label(text) { Style = Lettering.Lead.At(36), Align = TextAlign.Center, Wraps = true }] },
        close)
    { Frame = Frame.Center(900, 510) })
    {
        Done = close;
        // Wired in the body because Close needs the finished instance; the caller's action is
        // handed on to it.
        close.Clicked = () => Close(closed);
    }

    public ActionButton Done { get; }
}
