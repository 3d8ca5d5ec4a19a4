/*
 * Builds the help page once, in its constructor, from small factory methods that give headings,
 * texts and rows their common style. Section wraps each column in a panel, Way makes a row for a
 * game mode, and Credit makes a row that opens a licence. Most arguments are keys that are looked
 * up with Loc, so a new entry also needs its texts there. After that only BySwipe changes the
 * page, by showing or hiding the labels kept in `_gestures`.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Three columns: the ways to play, the controls, and tips with the credits.</summary>
internal sealed class HelpView : MenuView
{
    /// <summary>The libraries and the font, named like the files with their licences, and what they do.</summary>
    private static readonly (string Name, string Role)[] s_credits =
    [
        ("Inter", "credit_font"), ("raylib", "credit_window"), ("SkiaSharp", "credit_drawing"), ("HarfBuzz", "credit_letters"),
        ("Jitter Physics 2", "credit_physics"), ("Microsoft .NET", "credit_runtime"),
    ];

    /// <summary>On the pitch. Those who have chosen the stick and buttons have none.</summary>
    private readonly Label[] _gestures = [Gestures("pass", "shoot"), Gestures("tackle", "slide")];

    /// <summary>
    /// The labels in `_gestures` are made by the field initializer before this body runs, and the
    /// same objects go into the controls column. Making new ones here would leave BySwipe without
    /// effect on the page. The label for "run" and "trick" is not kept, because it stays visible in
    /// both cases.
    /// </summary>
    public HelpView() : base("help")
    {
        Children =
        [
            MenuArea.Content(new Columns(upper: 0.53f)
            {
                Frame = Frame.Fill(),
                Spacing = Space.Columns,
                Children =
                [
                    Section("ways", Loc.Get("help_ways"),
                    [
                        Way(Accent.RealCareer, "label_career", "help_career"),
                        Way(Accent.Basics, "gamemode_basics", "event_basics_desc"),
                        Way(Accent.QuickMatch, "menu_quickmatch", "info_quickmatch"),
                        Way(Accent.Daily, "gamemode_challenges", "event_challenges_desc"),
                        Way(Accent.Season, "menu_season", "event_season_desc"),
                        Way(Accent.Tournament, "menu_tournament", "event_tournament_desc"),
                        Way(Accent.Copa, "help_cups", "event_cup_desc"),
                    ]),
                    Section("controls", Loc.Get("settings_keys"),
                    [
                        new KeyLegend(),
                        Heading(Loc.Get("settings_pointer")),
                        Gestures("run", "trick"), .. _gestures,
                    ]),
                    Section("tips", Loc.Get("help_tips"),
                    [
                        Small(PlayKeys.Explain(Loc.Get("coach_tackle"), Loc.Get("coach_tackle_swipe"))), Small(Loc.Get("help_power")),
                        Heading(Loc.Get("help_credits")),
                        new ScrollView("credits")
                        {
                            Grow = 1, Fade = 60, Radius = Radius.Control,
                            Children = [new Column { Spacing = Space.S, Children = [.. s_credits.Select(static (credit, i) => Credit(credit.Name, credit.Role, i))] }],
                        },
                        new Label($"{Loc.Get("label_version")} {Core.AppVersionText}", "version") { Style = Lettering.Small, Color = Palette.TextFaint },
                    ]),
                ],
            }),
        ];
    }

    /// <summary>
    /// True shows the two labels about passing, shooting, tackling and sliding; false hides them.
    /// It can only be set, and until then the labels keep the state they were made with.
    /// </summary>
    public bool BySwipe
    {
        set
        {
            foreach (var gesture in _gestures) gesture.Active = value;
        }
    }

    /// <summary>
    /// Puts the title in front of the content, so callers pass only what comes below it. All
    /// sections have the same Grow.
    /// </summary>
    private static Panel Section(string name, Text title, IEnumerable<RectTransform> content) =>
        new(name) { Grow = 1, Corner = Radius.Window, Padding = Space.Xl, Spacing = Space.S, Children = [Heading(title), .. content] };

    /// <summary>
    /// Serves for the panel titles and for the headings inside a panel, so a change here affects
    /// both.
    /// </summary>
    private static Label Heading(Text title) => new(title) { Style = Lettering.Tile.At(36), Height = 48 };

    /// <summary>Two sentences about the mouse or a finger.</summary>
    private static Label Gestures(string one, string other) => Small($"{Loc.Get($"help_mouse_{one}")} {Loc.Get($"help_mouse_{other}")}");

    /// <summary>
    /// Sets no height, unlike Heading, because the text may wrap onto several lines.
    /// </summary>
    private static Label Small(Text text) => new(text)
    {
        Style = Lettering.Small,
        Color = Palette.TextSoft,
        Wraps = true,
    };

    /// <summary>
    /// `name` and `about` are text keys, not finished texts. The accent only colours the narrow bar
    /// at the start of the row.
    /// </summary>
    private static Inlay Way(Accent accent, string name, string about) => new()
    {
        Grow = 1,
        Across = Across.Center,
        Padding = new(Space.L, 0),
        Children =
        [
            new Art((canvas, box) => canvas.Fill(box, 3, accent.Base)) { Width = 6, Height = 54, Reach = 0 },
            new Column
            {
                Grow = 1,
                Children =
                [
                    new Label(Loc.Get(name)) { Style = Lettering.Strong, Height = 28 },
                    new Label(Loc.Get(about)) { Style = Lettering.Small.At(20), Color = Palette.TextSoft, Wraps = true },
                ],
            },
        ],
    };

    /// <summary>
    /// `name` is shown as it stands and also tells LicencePopup which licence to open, so rewording
    /// it in `s_credits` changes that request too. `role` is a text key, and `index` is the row's
    /// place in the list.
    /// </summary>
    private static ListRow Credit(string name, string role, int index) => new(name)
    {
        Index = index,
        Height = 66,
        Clicked = () => LicencePopup.Show(name),
        Children =
        [
            new Row
            {
                // The role label takes the width left over and aligns right, which keeps it next
                // to the arrow whatever the length of the name.
                Frame = Frame.Fill(Space.L, 0, Space.M, 0), Spacing = Space.M, Across = Across.Center,
                Children =
                [
                    new Label(name) { Style = Lettering.Strong },
                    new Label(Loc.Get(role)) { Style = Lettering.Small, Color = Palette.TextSoft, Grow = 1, Align = TextAlign.Right },
                    new IconImage(Icon.Next, 24) { Color = Palette.TextFaint },
                ],
            },
        ],
    };
}
