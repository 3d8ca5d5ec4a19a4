/*
 * Lays out the home screen and exposes its tiles, cards and buttons as properties; no click
 * handler is attached here. The property initializers run before the constructor body, so the
 * constructor only arranges controls that already exist. A control added as a property stays off
 * the screen until it is also placed in one of the rows or given a parent.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The home panel: the real career on the left, the other modes next to it, and the player's own pages in a row below.</summary>
internal sealed class HomeView : MenuView
{
    private const float CareerWidth = 606;

    public HomeView() : base("home")
    {
        ComesFrom = -1;
        // Hung on the button instead of listed among the children, so its anchors and offset count
        // from Promotion and it moves along with it.
        PromotionMark.SetParent(Promotion, keepWorld: false);
        // The empty RectTransform takes up the free width and so pushes Promotion, Settings and
        // Leave to the far end of the bar.
        var start = new Row
        {
            Frame = Frame.Top(Sizes.TopBar),
            Across = Across.Center,
            Spacing = Space.M,
            Children = [new WordmarkImage(0.6f), new RectTransform { Grow = 1 }, Promotion, Settings, Leave],
        };
        // The Grow shares of the three rows add up to 1 (0.38 + 0.33 + 0.29), so a change to one
        // shifts the balance of all. Columns matches the number of tiles in its row.
        var ways = new Column
        {
            Grow = 1,
            Spacing = Space.Gap,
            Children =
            [
                new Grid { Grow = 0.38f, Children = [Events] },
                new Grid { Grow = 0.33f, Columns = 2, Spacing = new(Space.Gap), Children = [QuickMatch, Career] },
                new Grid { Grow = 0.29f, Columns = 5, Spacing = new(Space.Gap), Children = [Quests, Achievements, Trophies, Editor, Shop] },
            ],
        };
        Children =
        [
            MenuArea.Corners(start),
            MenuArea.Content(new Columns(upper: 0.4f) { Frame = Frame.Fill(), Spacing = Space.Columns, Children = [RealCareer, ways] }),
        ];
    }

    public CareerCard RealCareer { get; } = new(Loc.Get("label_career")) { Width = CareerWidth };

    public ModeTile Events { get; } = new(Accent.Daily, Loc.Get("label_events"), HomePictures.Cups);
    public ModeTile QuickMatch { get; } = new(Accent.QuickMatch, Loc.Get("menu_quickmatch"), HomePictures.TwoShirts);
    /// <summary>
    /// Labelled and coloured as the basics; the card for the real career is RealCareer.
    /// </summary>
    public ModeTile Career { get; } = new(Accent.Basics, Loc.Get("gamemode_basics"), HomePictures.Cones);

    public PlaceTile Quests { get; } = new(Loc.Get("menu_dailyquests"), HomePictures.Quests);
    public PlaceTile Achievements { get; } = new(Loc.Get("menu_achievements"), HomePictures.Medal);
    public PlaceTile Trophies { get; } = new(Loc.Get("menu_trophyroom"), HomePictures.Trophies);
    public PlaceTile Editor { get; } = new(Loc.Get("menu_userprofile"), HomePictures.Editor);
    public PlaceTile Shop { get; } = new(Loc.Get("menu_shop"), HomePictures.Coins);

    public LinkButton Promotion { get; } = new(Icon.News, Loc.Get("menu_promotion")) { Width = 174 };
    /// <summary>The publisher's other games have not been looked at since the menu opened.</summary>
    public NewsMark PromotionMark { get; } = new() { AnchorMin = new(0.5f, 1), AnchorMax = new(0.5f, 1), AnchoredPosition = new(33, -15) };
    public IconButton Settings { get; } = new(Icon.Sliders, name: "settings");

    public IconButton Leave { get; } = new(Icon.Leave, name: "leave") { Key = Engine.Key.Escape };

    /// <summary>From time to time one of them gleams.</summary>
    public IReadOnlyList<Shine> Shines =>
    [
        Events.Shine, QuickMatch.Shine, Career.Shine, Quests.Shine, Achievements.Shine, Trophies.Shine, Editor.Shine, Shop.Shine,
    ];
}
