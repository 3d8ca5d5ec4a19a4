using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Asks for the player's name on the ladder.</summary>
internal sealed class NamePopup : Popup
{
    private const int Longest = 14;

    public NamePopup(Action<string> done)
        : this(new InputField(name: "name") { Height = Sizes.Button, MaxLength = Longest },
            new(Loc.Get("label_continue")) { Height = 96, Interactable = false }, done)
    { }

    private NamePopup(InputField name, ActionButton go, Action<string> done) : base("name", new(Loc.Get("challenge_name_title"), Accent.Daily,
        new Label(Loc.Get("challenge_name_desc")) { Style = Lettering.Body, Color = Palette.TextSoft, Align = TextAlign.Center, Wraps = true },
        name,
        go)
    { Frame = Frame.Center(840) })
    {
        (Field, Go) = (name, go);
        name.Filter = NameRules.Validate;
        name.Changed.Add(text => go.Interactable = NameRules.Trim(text).Length > 0);
        name.Ended.Add(_ => { if (go.Interactable) go.Focus(); });
        name.Confirmed.Add(() => { if (go.Interactable) go.Click(); });
        go.Clicked = () => Close(() => done(NameRules.Trim(name.Text)));
        Window.Closed = () => Close(() => MainMenu.Instance?.EventsClicked());
    }

    public InputField Field { get; }
    public ActionButton Go { get; }
}
