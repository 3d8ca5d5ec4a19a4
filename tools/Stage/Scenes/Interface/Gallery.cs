/*
 * Lays out samples of the interface components in one scrolling page, to be looked at or captured.
 * Build stacks four rows; each row is made of columns from the methods below, which pass their
 * title and samples to Group and then set a width or let the column grow. Badges, shirts and
 * trophies are painted through Picture, the match controls straight into an Art. StartingPlace
 * scrolls the finished page to the place asked for in the options.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Interface;

/// <summary>Every interface component in all its states, on one long page. --set scroll=1 shows the end.</summary>
public sealed class Gallery : IStageScene
{
    /// <summary>
    /// Texts for Badge.Parse and Kit.Parse, in pairs. Ten teams fill one row of each ten-column
    /// grid in Heraldry; an eleventh would start a second row in both.
    /// </summary>
    private static readonly (string Badge, string Kit)[] s_teams =
    [
        ("shield #12704F #F4F7E8 chief tree", "halves #22C07D #0C8A5C #FFFFFF"),
        ("round #1746A2 #FFFFFF hoops anchor", "stripes #2563E0 #FFFFFF #0C2A66"),
        ("crest #C22338 #FFE6C7 plain tree", "sash #D42B41 #FFF1E0 #7A0F22"),
        ("hex #3C4356 #FFB62E chevron peak", "hoops #474F66 #FFB62E #23283A"),
        ("kite #F5A30A #3B1D6E plain sun", "plain #FFC229 #3B1D6E #3B1D6E"),
        ("shield #6A2C91 #FFFFFF sash wave", "band #7A35A6 #FFFFFF #FFFFFF"),
        ("crest #14141E #E8E8EE quarters tower", "chevron #F0F0F5 #1A1A26 #1A1A26"),
        ("hex #0B7C8C #FFE04A plain bolt", "sleeves #0E93A6 #FFE04A #FFE04A"),
        ("kite #8E1230 #F2C14E halves crown", "pins #9C1638 #F2C14E #F2C14E"),
        ("round #1B9AD6 #FFFFFF plain star", "plain #45B7EC #FFFFFF #FFFFFF"),
    ];

    /// <summary>
    /// The left column of each row has this width, so the columns to the right of it line up down
    /// the page; those with Grow = 1 share what is left.
    /// </summary>
    private const float Wide = 980;

    public string Name => "gallery";

    public GameObject Build(StageOptions options)
    {
        // Kept in a variable because the canvas, the scroll thumb and StartingPlace must all refer
        // to the same view. It starts 96 from the top to leave room for the title, which stays put
        // while the page scrolls.
        var page = new ScrollView("page")
        {
            Frame = Frame.Fill(0, 96, 0, 0),
            Fade = 60,
            Children =
            [
                new Column
                {
                    Padding = new(Space.Margin, Space.L), Spacing = Space.Xl,
                    Children =
                    [
                        new Row { Spacing = Space.Xxl, Children = [Buttons(), Signs(), Fields()] },
                        new Row { Spacing = Space.Xxl, Height = 330, Children = [ModesAndWords(), Messages()] },
                        new Row { Spacing = Space.Xxl, Children = [Heraldry(), Flags()] },
                        new Row { Spacing = Space.Xxl, Children = [Icons(), OverTheMatch()] },
                    ],
                },
            ],
        };
        // Children are listed from back to front: the ground has to come first, or it would cover
        // the page.
        return new Canvas("gallery")
        {
            Components = [new StartingPlace { Page = page, Share = options.Get("scroll", 0f) }],
            Children =
            [
                StillGround.Evening(calm: 0.72f), page, new ScrollThumb(page) { Frame = Frame.Right(24, 12, ends: 96) },
                new Label("Components") { Style = Lettering.Title, Frame = Frame.TopLeft(Space.Margin, 21, 900, 66) },
            ],
        };
    }

    private sealed class StartingPlace : Component
    {
        public required ScrollView Page { get; init; }
        public required float Share { get; init; }
        /// <summary>
        /// The vertical position counts from the end, 1 being the top, so the share is turned
        /// round: scroll=0 gives 1, scroll=0.25 gives 0.75 and scroll=1 gives 0, the end. Values
        /// outside 0 to 1 are passed on as they are.
        /// </summary>
        protected override void OnStart() => Page.NormalizedPosition = new(0, 1 - Share);
    }

    /// <summary>
    /// The title serves as the name of the column and as its heading. Width and growth are left to
    /// the caller, since they depend on the neighbours in the row.
    /// </summary>
    private static Column Group(string title, params RectTransform[] content) => new(title)
    {
        Spacing = Space.M,
        Children = [new Label(title) { Style = Lettering.Label, Color = Palette.TextFaint }, .. content],
    };

    private static Column Buttons()
    {
        // Normal ones respond to input; the others hold their state.
        static RectTransform[] States(Func<Button> make) => [.. Enum.GetValues<ControlState>().Select(state =>
        {
            // Made anew for each state, because a button can hold only one pose and one place in
            // the grid. That is why States takes a function and not a button.
            var button = make();
            button.Interactable = state != ControlState.Disabled;
            // Disabled needs no pose, as Interactable already brings it about. Normal gets none so
            // that it can still change under the pointer.
            button.Pose = state is ControlState.Normal or ControlState.Disabled ? null : state;
            return button;
        })];
        // One column for each ControlState and one row for each kind of button. The title names
        // the states in the order of the enum's values; a new or moved value needs a change to the
        // title and perhaps to Columns.
        var group = Group("Buttons: normal, hover, pressed, focus, disabled",
            new Grid
            {
                Columns = 5,
                Spacing = new(Space.L, Space.M),
                Children =
                [
                    .. States(() => new ActionButton("Play") { Key = Key.None }), .. States(() => new ActionButton("Back", ButtonKind.Secondary)),
                    .. States(() => new ActionButton("Leave", ButtonKind.Danger)), .. States(() => new PriceButton("250")),
                ],
            });
        group.Width = Wide;
        return group;
    }

    private static Column Signs()
    {
        // The second button is held in its focused pose and the third is disabled, so these states
        // can be seen without any input.
        var group = Group("Signs", new Column
        {
            Spacing = Space.M,
            Across = Across.Center,
            Children =
            [
                new IconButton(Icon.Cart), new IconButton(Icon.Sliders) { Pose = ControlState.Focused },
                new IconButton(Icon.Cup) { Interactable = false }, new LevelShield(14, 84),
            ],
        });
        group.Width = 110;
        return group;
    }

    private static Column Fields()
    {
        // Shows filled and empty cases side by side: a field with text and one with only its hint,
        // a switch that is on and one that is not. The tabs mix long German and Cyrillic words to
        // try the width and the letters.
        var group = Group("Fields and switches",
            new Row
            {
                Spacing = Space.L,
                Children = [new InputField("Mara", "name") { Grow = 1 }, new InputField(name: "club") { Grow = 1, Hint = "Your club" }],
            },
            new Row
            {
                Spacing = Space.L,
                Across = Across.Center,
                Children = [new SlideBar("loudness") { Value = 0.64f, Grow = 1 }, new Switch("music") { IsOn = true }, new Switch("hints")],
            },
            new ProgressBar(0.72f, Palette.Success) { Height = 24 },
            new ProgressBar(0.35f, Palette.Danger) { Height = 15 },
            new Tabs("Tabelle", "Spielergebnisse", "Бомбардиры") { Accent = Accent.Daily, Chosen = 1 });
        group.Grow = 1;
        return group;
    }

    private static Column ModesAndWords()
    {
        // Ten accents in five columns make two rows. Below, two buttons are held to 300, which
        // forces their long words to adapt, while the third takes the rest of the row.
        var group = Group("Modes",
            new Grid { Columns = 5, Spacing = new(Space.M), CellHeight = 57, Children = [.. Accents().Select(a => Chip(a.Name, a.Accent))] },
            new Label("Long words: condensed, smaller, in two lines, and only then cut") { Style = Lettering.Label, Color = Palette.TextFaint },
            new Row
            {
                Spacing = Space.L,
                Children =
                [
                    new ActionButton("Mannschaftsaufstellung", ButtonKind.Secondary) { Width = 300 },
                    new ActionButton("Продолжить карьеру", icon: Icon.Play) { Width = 300, Key = Key.None },
                    new ActionButton("Торжественная церемония награждения", ButtonKind.Secondary) { Grow = 1 },
                ],
            });
        group.Width = Wide;
        return group;
    }

    /// <summary>
    /// Written out by hand, so a new accent shows up here only when it is added to this list.
    /// </summary>
    private static (string Name, Accent Accent)[] Accents() =>
    [
        ("Career basics", Accent.Basics), ("Daily challenges", Accent.Daily), ("Copa", Accent.Copa), ("Euro", Accent.Euro), ("Qatar", Accent.Qatar),
        ("LoC", Accent.Loc), ("Tournament", Accent.Tournament), ("Season", Accent.Season),
        ("Quick match", Accent.QuickMatch), ("Real career", Accent.RealCareer),
    ];

    /// <summary>
    /// Puts the accent's On colour on its Base colour, so a pair that is hard to read stands out at
    /// once.
    /// </summary>
    private static TintedPanel Chip(string name, Accent accent) => new(accent.Base, name)
    {
        Corner = Radius.Control,
        Padding = new(Space.S, 0),
        Children = [new Label(name) { Style = Lettering.Strong.At(21), Color = accent.On, Align = TextAlign.Center, Grow = 1 }],
    };

    private static Column Messages()
    {
        // The empty element at the end only keeps 27 of free height below the bubble.
        var group = Group("Messages",
            new SpeechBubble("Coach", "Hold the button for a longer pass. Let go when the bar is green.", Palette.Primary),
            new RectTransform { Height = 27 });
        group.Grow = 1;
        return group;
    }

    private static Column Heraldry()
    {
        // The texts are parsed inside the paint callbacks, so a mistake in one shows when its
        // picture is painted. Shirts get the numbers 2 to 11 from their index, which tries both
        // one and two digits. Trophies come from the names in TrophyShape, so a new shape appears
        // by itself.
        var group = Group("Teams: badges and shirts are short data",
            new Grid
            {
                Columns = 10,
                Spacing = new(Space.S),
                CellHeight = 90,
                Children = [.. s_teams.Select(team => Picture((canvas, box) => canvas.Badge(Badge.Parse(team.Badge), box)))],
            },
            new Grid
            {
                Columns = 10,
                Spacing = new(Space.S),
                CellHeight = 105,
                Children = [.. s_teams.Select((team, i) => Picture((canvas, box) => canvas.Shirt(Kit.Parse(team.Kit), box, $"{i + 2}")))],
            },
            new Grid
            {
                Columns = 8,
                Spacing = new(Space.S),
                CellHeight = 132,
                Children = [.. Enum.GetNames<TrophyShape>()
                    .Select(shape => Picture((canvas, box) => canvas.Trophy(TrophyLook.Parse($"{shape} #FFB22A star"), box)))],
            });
        group.Width = Wide;
        return group;
    }

    /// <summary>
    /// The sprite is declared as 90 by 90, while the grids give cells 90, 105 or 132 high; the
    /// painter has to go by the box it is handed.
    /// </summary>
    private static Image Picture(Action<SKCanvas, SKRect> paint) => new(new Sprite(90, 90, paint));

    private static Column Flags()
    {
        // Taken from the shipped catalogue, so the number of rows follows the number of nations.
        // Each image carries the nation's name, by which it can be told apart in the tree.
        var group = Group("Flags of all nations, also at 24 pixels",
            new Grid
            {
                Columns = 13,
                Spacing = new(9),
                CellHeight = 42,
                Children = [.. Catalogues.Shipped.Nationalities.Nationalities.Select(nation => new Image(nation.Flag, nation.Name))],
            });
        group.Grow = 1;
        return group;
    }

    private static Column Icons()
    {
        // Finds the icons by reflection, so a new public field of type Icon is shown without a
        // change here. GetValue(null) works only for static fields, and properties are not found.
        var icons = typeof(Icon).GetFields().Where(field => field.FieldType == typeof(Icon)).Select(field => (Icon)field.GetValue(null)!);
        var group = Group("Icons",
            new Grid
            {
                Columns = 15,
                Spacing = new(Space.L),
                CellHeight = 45,
                Children = [.. icons.Select(icon => new IconImage(icon, 45) { Color = Palette.TextSoft })],
            });
        group.Width = Wide;
        return group;
    }

    private static Column OverTheMatch()
    {
        // Painted directly, without a running match. Places are measured from the edges and the
        // middle of the box, as its width depends on what the left column leaves over.
        var group = Group("Over a match", new Art((canvas, box) =>
        {
            canvas.Fill(box, Radius.Card, new SKColor(0xFF3FA34B), new SKColor(0xFF2C8A41));
            canvas.Stick(box.Left + 150, box.MidY, 108, -0.62f, 0.9f);
            canvas.PowerBar(Area.Box(box.MidX - 150, box.Bottom - 75, 330, 36), 0.66f, 0.58f, 0.8f);
            // Same size and same last two values as the bar above, so what differs comes from the
            // lower first value and from isHurried.
            canvas.PowerBar(Area.Box(box.MidX - 150, box.MidY - 6, 330, 36), 0.58f, 0.58f, 0.8f, isHurried: true);
            canvas.RoundAction(box.Right - 111, box.MidY, 75, Icon.Target, "Shoot", Palette.Primary, isMain: true, stamina: 0.66f);
        })
        { Height = 270, Reach = 0 });
        group.Grow = 1;
        return group;
    }
}
