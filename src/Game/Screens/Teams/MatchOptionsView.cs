/*
 * Lays out the page on which a match is set up and exposes its controls, but decides nothing
 * itself. QuickMatchCustomization listens to the steppers and writes their values, the picture and
 * the rule text back. The constructor can place the controls because their property initializers
 * have run before its body.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Stadium, weather, match length and rules, between the two captains.</summary>
internal sealed class MatchOptionsView : MenuView
{
    /// <summary>
    /// The middle column is fixed; the two stands share the remaining width equally, as both have
    /// Grow = 1.
    /// </summary>
    private const float Wide = 936;

    public MatchOptionsView() : base("options")
    {
        // The label is both the row's name and its text key. Its fixed width makes the steppers of
        // all four rows start at the same x.
        static Row Option(Icon icon, string label, Stepper stepper) => new(label)
        {
            Height = Sizes.Button,
            Spacing = Space.M,
            Across = Across.Center,
            Children = [new IconImage(icon, 42) { Color = Palette.TextSoft }, new Label(Loc.Get(label)) { Style = Lettering.Lead, Width = 230 }, stepper],
        };
        // Grows to the height that the row with the play button leaves over; within it, the inlay
        // takes what the four option rows leave.
        var sheet = new Panel("sheet")
        {
            Grow = 1,
            Corner = Radius.Window,
            Padding = Space.Xl,
            Spacing = Space.M,
            Children =
            [
                Option(Icon.Stand, "label_stadium", Stadium), Option(Icon.Sun, "label_weather", Weather),
                Option(Icon.Clock, "label_length", Length), Option(Icon.Whistle, "label_rules", Rules),
                new Inlay("rule") { Grow = 1, Padding = Space.L, Spacing = Space.L, Across = Across.Center, Children = [Picture, RuleText, Challenges] },
            ],
        };
        Children =
        [
            MenuArea.Content(new Columns(upper: 0.4f)
            {
                Frame = Frame.Fill(), Spacing = Space.Gap,
                Children =
                [
                    HomePlayer,
                    new Column { Width = Wide, Spacing = Space.Gap, Children = [sheet, new Row { Height = Sizes.Play, Children = [Play] }] },
                    AwayPlayer,
                ],
            }),
        ];
        // The cost lies on the button and so moves with it. It stays inactive until someone sets
        // Active.
        Cost.SetParent(Play, keepWorld: false);
    }

    public PlayerStand HomePlayer { get; } = new("home") { Grow = 1 };
    public PlayerStand AwayPlayer { get; } = new("away") { Grow = 1 };
    /// <summary>
    /// Only shows what it is given: a click raises Stepped, and QuickMatchCustomization answers
    /// with a new text and place.
    /// </summary>
    public Stepper Stadium { get; } = new("stadium") { Grow = 1 };
    public Stepper Weather { get; } = new("weather") { Grow = 1 };
    public Stepper Length { get; } = new("length") { Grow = 1 };
    public Stepper Rules { get; } = new("rules") { Grow = 1 };

    /// <summary>The icon of the rules, faded while they are locked.</summary>
    public Image Picture { get; } = new(name: "sign") { Width = 168, Height = 168, Fill = ImageFill.Fit };
    /// <summary>
    /// Describes the selected rules or, while they are locked, says how to unlock them.
    /// </summary>
    public Label RuleText { get; } = new("", "rule") { Style = Lettering.Lead, Color = Palette.TextSoft, Wraps = true, Grow = 1 };
    /// <summary>Opens the daily challenges, where locked rules are earned.</summary>
    public LinkButton Challenges { get; } = new(Icon.Calendar, Loc.Get("gamemode_challenges")) { Width = 210, Height = 117, Word = { Wraps = true, Down = 0 } };
    public ActionButton Play { get; } = new(Loc.Get("label_play"), icon: Icon.Play) { Grow = 1, Height = Sizes.Play };
    /// <summary>The cost of the match; hidden if it is free.</summary>
    public EnergyCost Cost { get; } = new(2) { Active = false };
}
