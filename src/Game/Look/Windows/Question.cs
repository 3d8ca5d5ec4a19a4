/*
 * Turns a context into the texts that ConfirmWindow.Setup displays. Question.Of picks them by
 * context, and the helpers below it supply the shared button labels and mark harmful answers.
 * Empty texts carry meaning: Setup hides the label, link or "no" button that they belong to. A
 * context without a case of its own gets a blank title and text with the yes and no labels.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The texts of the confirmation dialog.</summary>
/// <param name="No">Empty if there is only one possible answer.</param>
internal sealed record Question(Text Title, Text Text, Text Yes, Text No)
{
    /// <summary>Whether "yes" deletes something.</summary>
    public bool IsHarmful { get; private init; }
    /// <summary>
    /// If this and the link are both empty, Setup hides the reading column and sets the first text
    /// in the larger Lead style.
    /// </summary>
    public Text SecondText { get; private init; } = "";
    /// <summary>Leads on to the link, on the same line.</summary>
    public Text BeforeLink { get; private init; } = "";
    /// <summary>
    /// Only the wording: ConfirmWindow.Create ties the click to the privacy notes, whatever is
    /// written here.
    /// </summary>
    public Text Link { get; private init; } = "";

    /// <param name="cost">The energy that "yes" wastes.</param>
    public static Question Of(ConfirmWindowContext context, int cost) => context switch
    {
        ConfirmWindowContext.Season => Harmful(Loc.Get("season_new"), Loc.Get("season_quit_confirm")),
        ConfirmWindowContext.Tournament => Harmful($"{Loc.Get("label_restart")} {Loc.Get("menu_tournament")}", Loc.Get("tournament_quit_confirm")),
        ConfirmWindowContext.QuitGame => YesOrNo(Loc.Get("quit_title"), Loc.Get("quit_confirm")),
        ConfirmWindowContext.Customization => Harmful(Loc.Get("label_default"), Loc.Get("customization_default_desc")),
        ConfirmWindowContext.CopaTeam => Restart(Loc.Get("gamemode_copa")),
        ConfirmWindowContext.LoCTeam => Restart(Loc.Get("gamemode_loc")),
        ConfirmWindowContext.EuroTeam => Restart(Loc.Get("gamemode_euro")),
        ConfirmWindowContext.QatarTeam => Restart(Loc.Get("gamemode_qatar")),
        ConfirmWindowContext.SaveGameFail => new(Loc.Get("savefail_title"), Loc.Get("savefail_desc"), Loc.Get("pratcise_retry"), ""),
        ConfirmWindowContext.SaveNotice when SaveNotices.Current.Take() is var (title, text) => new(Loc.Get(title),
            Loc.Get(text), Loc.Get("label_continue"), ""),
        ConfirmWindowContext.GDPRConsent => Consent(),
        ConfirmWindowContext.LeaveMatch => Harmful(Loc.Get("match_leave"),
            cost > 0 ? Loc.Fill(Loc.Get("match_leave_paid"), cost) : Loc.Get("match_leave_confirm")),
        ConfirmWindowContext.LeaveLevel => Harmful(Loc.Get("pratcise_quit"),
            cost > 0 ? Loc.Fill(Loc.Get("level_leave_paid"), cost) : Loc.Get("level_leave_confirm")),
        _ => YesOrNo("", ""),
    };

    private static Question YesOrNo(Text title, Text text) => new(title, text, Loc.Get("label_yes"), Loc.Get("label_no"));

    /// <summary>
    /// Copies the yes-or-no question with the flag set, which makes Setup give the "yes" button its
    /// danger look.
    /// </summary>
    private static Question Harmful(Text title, Text text) => YesOrNo(title, text) with { IsHarmful = true };

    /// <summary>
    /// Harmful too, but answered with continue and back, so it can't build on Harmful. The modes
    /// share one description and differ only in the title.
    /// </summary>
    private static Question Restart(Text mode) =>
        new($"{Loc.Get("label_restart")} {mode}", Loc.Get("copa_restart_desc"), Loc.Get("label_continue"), Loc.Get("label_back")) { IsHarmful = true };

    private static Question Consent()
    {
        // Used for the button and inside the second text, so that the sentence quotes the label
        // exactly as shown.
        Text goOn = Loc.Get("gdpr_consent_continue").ToUpper();
        return new(Loc.Get("label_notice"), Loc.Fill(Loc.Get("gdpr_consent_1"), Core.ProductName), goOn, "")
        {
            // The link stands last on its row, so it carries the full stop of the sentence that
            // BeforeLink begins.
            SecondText = Loc.Fill(Loc.Get("gdpr_consent_2"), goOn),
            BeforeLink = Loc.Get("gdpr_consent_more"),
            Link = $"{Loc.Get("gdpr_consent_privacy_policy")}.",
        };
    }
}
