/*
 * Lays out numbered rule texts in a popup with one button to close it. The public constructor
 * makes that button and passes it to the private one, because the same object has to go into the
 * base call's layout and afterwards be kept as Done and given its click action.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The rules of the real career, in four sentences.</summary>
internal sealed class AboutPopup : Popup
{
    /// <summary>
    /// Also decides which texts are looked up: realcareer_about_1 to realcareer_about_4.
    /// </summary>
    private const int Sentences = 4;

    public AboutPopup(Action closed) : this(closed, new(Loc.Get("label_close"), icon: Icon.Check) { Height = 96, Key = Key.Escape }) { }

    private AboutPopup(Action closed, ActionButton close) : base("about", new(
        Loc.Get("realcareer_about_title"), Accent.RealCareer,
        new Column
        {
            Grow = 1,
            Spacing = Space.S,
            Children = [.. Enumerable.Range(1, Sentences).Select(i => new Inlay { Grow = 1, Padding = new(Space.L, Space.S), Across = Across.Center, Children = [new Label($"{i}") { Style = Lettering.Score.At(48), Color = Accent.RealCareer.Base, Width = 60 }, new Label(Loc.Get($"realcareer_about_{i}")) { Style = Lettering.Body, Wraps = true, Grow = 1 }] })],
        },
        close)
    { Frame = Frame.Center(1080, 870) })
    {
        Done = close;
        close.Clicked = () => Close(closed);
    }

    public ActionButton Done { get; }
}
