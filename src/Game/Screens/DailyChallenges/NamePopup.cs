/*
 * Asks for a ladder name and passes it to a callback when the continue button closes the popup.
 * The public constructor creates the field and the button, so that the private one can both place
 * them in the window and connect them. Closing the window instead leads back to the events and
 * never calls done.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Asks for the player's name on the ladder. Without a keyboard, he can accept the suggested one.</summary>
internal sealed class NamePopup : Popup
{
    private const int Longest = 14;

    public NamePopup(Action<string> done)
        : this(new NameField
        {
            Height = Sizes.Button,
            MaxLength = Longest,
            Hint = Database.LadderNames.GetRandomName(),
            HintColor = Palette.TextSoft,
        }, new(Loc.Get("label_continue")) { Height = 96 }, done)
    { }

    private NamePopup(InputField name, ActionButton go, Action<string> done) : base("name", new(Loc.Get("challenge_name_title"), Accent.Daily,
        new Label(Loc.Get("challenge_name_desc")) { Style = Lettering.Body, Color = Palette.TextSoft, Align = TextAlign.Center, Wraps = true },
        name,
        go)
    { Frame = Frame.Center(840) })
    {
        Field = name;
        name.Filter = NameRules.Validate;
        name.Ended.Add(_ => go.Focus());
        name.Confirmed.Add(go.Click);
        // Text that is empty after trimming, such as only spaces, yields the hint, so done never
        // gets an empty typed name.
        go.Clicked = () => Close(() => done(NameRules.Trim(name.Text) is { Length: > 0 } written ? written : name.Hint));
        Window.Closed = () => Close(() => MainMenu.Instance?.EventsClicked());
    }

    public InputField Field { get; }

    /// <summary>It takes letters without having been pressed, so Enter accepts the suggested name.</summary>
    private sealed class NameField() : InputField(name: "name")
    {
        protected override void Activate()
        {
            // With text in the field, or on a gamepad, the usual activation applies.
            if (Text.Length == 0 && Host.Current.Input.Device != InputDevice.Gamepad) Confirmed.Raise();
            else base.Activate();
        }
    }
}
