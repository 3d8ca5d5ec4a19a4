/*
 * Tells the player that a round has begun; it decides nothing, as the caller passes in whether
 * rewards are doubled. The ribbon appears in both cases and only its colour and the text beside it
 * change.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Announces a new round of challenges and whether its rewards are doubled.</summary>
internal sealed class NewRound : Popup
{
    /// <summary>
    /// The button is created here so that one instance can go into the window and be kept as Go,
    /// which the caller passes to OpenOnce.
    /// </summary>
    public NewRound(bool isDouble) : this(isDouble, new(Loc.Get("label_continue")) { Height = 96, TakesEscape = true }) { }

    private NewRound(bool isDouble, ActionButton go) : base("round", new(Loc.Get("challenge_new_round"), Accent.Daily,
        new Label(Loc.Get("challenge_new_round_desc")) { Style = Lettering.Lead, Align = TextAlign.Center, Wraps = true },
        new Row
        {
            Spread = Spread.Center,
            Across = Across.Center,
            Spacing = Space.M,
            Children =
            [
                new Ribbon("2×", isDouble ? Palette.Coins : Palette.Lifted, Palette.Ink, 48),
                new Label(Loc.Get(isDouble ? "challenge_bonus_active" : "challenge_bonus_inactive"))
                {
                    Style = Lettering.Strong, Color = isDouble ? Palette.Coins : Palette.TextSoft,
                },
            ],
        },
        go)
    { Frame = Frame.Center(780) })
    {
        Go = go;
        go.Clicked = () => Close();
    }

    public ActionButton Go { get; }
}
