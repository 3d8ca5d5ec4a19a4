/*
 * Builds the home screen from a still evening ground, a top bar and a content row with the career
 * card on the left and the game modes on the right. Modes stacks three grids made by Tiles, and
 * each tile carries a delegate that draws its own picture into the box it is handed. Career
 * returns a CareerCard, which paints its scene in code and leaves texts and button to its
 * children. All values on show, such as levels, progress and news, are fixed in the code.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Interface;

public sealed class HomeSample : SampleScreen
{
    /// <summary>
    /// Only the card has a fixed width; the Modes column grows into what is left of the row.
    /// </summary>
    private const float CareerWidth = 606;

    public override string Name => "sample-home";

    protected override IEnumerable<RectTransform> Parts() =>
    [
        StillGround.Evening(),
        MenuArea.Corners(Fill(new TopBar([new LevelShield(14), Who()], Link(Icon.Shirt, "My club"), Link(Icon.Cup, "Trophies", 1), Link(Icon.Cart, "Shop"), new RectTransform { Width = Space.S }))),
        MenuArea.Content(new Row { Frame = Frame.Fill(), Spacing = Space.Columns, Children = [Career(), Modes()] }),
    ];

    private static Column Who() => new()
    {
        Width = 360,
        Spacing = 9,
        Children =
        [
            new Label("Mara Lindqvist") { Style = Lettering.Lead with { Weight = FontWeight.Bold } },
            new Row { Spacing = Space.S, Across = Across.Center, Children = [new ProgressBar(0.62f) { Grow = 1 }, new Label("62%") { Style = Lettering.Label.At(18), Color = Palette.TextFaint }] },
        ],
    };

    /// <summary>
    /// The count in news goes to the button unchanged; callers with nothing to report leave it at
    /// 0, and only Trophies passes 1.
    /// </summary>
    private LinkButton Link(Icon icon, string word, int news = 0) => new(icon, Say(word)) { News = news };

    /// <summary>
    /// Each Tiles call makes one row, because Tiles sets the column count to the number of tiles it
    /// gets: here 3, 4 and 2. Adding a tile therefore narrows its neighbours and does not start a
    /// new row. The shares 0.32, 0.35 and 0.28 decide how tall the rows are against one another.
    /// </summary>
    private Column Modes() => new()
    {
        Grow = 1,
        Spacing = Space.Gap,
        Children =
        [
            Tiles(0.32f,
                new ModeTile(Accent.Daily, Say("Daily challenge"), Say("Score from a corner"), (canvas, box) => canvas.Ball(box.MidX + 27, box.MidY - 6, box.Width * 0.33f, Palette.Ink, 1.1f, 0.2f)) { Flag = Say("3 left") },
                new ModeTile(Accent.QuickMatch, Say("Quick match"), Say("Any team, any ground"), (canvas, box) =>
                {
                    canvas.Shirt(SampleTeam.Harbour.Home, box.Inset(box.Width * 0.16f).Move(-33, -24));
                    // Drawn second, so this shirt lies over the first where the two overlap.
                    canvas.Shirt(SampleTeam.Pines.Home, box.Inset(box.Width * 0.16f).Move(42, -9));
                }),
                new ModeTile(Accent.Season, Say("Season"), Say("Round 12 · 3rd place"), (canvas, box) => canvas.Trophy(TrophyLook.Parse("plate #D9E4FF star"), box.Inset(box.Width * 0.1f).Move(0, 3)))),
            Tiles(0.35f,
                Cup(Accent.Copa, "Copa", "Semi-final", "bowl #FFB22A star"), Cup(Accent.Euro, "Euro", "Group B", "urn #D9E4FF"),
                Cup(Accent.Qatar, "Qatar", "Final won", "lantern #FFB27A"), Cup(Accent.Loc, "LoC", "From level 20", "wings #FFB22A")),
            Tiles(0.28f,
                new ModeTile(Accent.Tournament, Say("Tournament"), Say("16 teams, your rules"), Bracket),
                new ModeTile(Accent.RealCareer, Say("Real career"), Say("Sign your first contract"), (canvas, box) => canvas.Badge(SampleTeam.Vale.Badge, box.Inset(18).Move(0, 3))) { Flag = Say("New") }),
        ],
    };

    /// <param name="share">Of the height of all tiles.</param>
    private static Grid Tiles(float share, params ModeTile[] tiles) => new() { Grow = share, Columns = tiles.Length, Spacing = new(Space.Gap), Children = tiles };

    /// <summary>
    /// The look text is parsed inside the delegate, so it is read when the tile is drawn and not
    /// when it is built. The news passes through Say, the name goes in as it is.
    /// </summary>
    private ModeTile Cup(Accent accent, string name, string news, string look) =>
        new(accent, name, Say(news), (canvas, box) => canvas.Trophy(TrophyLook.Parse(look), box));

    /// <summary>Four teams on their way to one cup.</summary>
    private static void Bracket(SKCanvas canvas, SKRect box)
    {
        // The order counts: entries 0 and 1 form the upper pair, 2 and 3 the lower one, listed
        // from top to bottom.
        SampleTeam[] teams = [SampleTeam.Pines, SampleTeam.Quarry, SampleTeam.Thunder, SampleTeam.Castle];
        // Badge centres lie one step apart. With a box 410 high, step is 100 and the centres fall
        // 62, 162, 262 and 362 below its top, which leaves 48 under the last.
        float left = box.Left + 9, step = box.Height / 4.1f, top = box.Top + step * 0.62f;
        using var builder = new SKPathBuilder();
        for (int pair = 0; pair < 2; pair++)
        {
            // With the same numbers, pair 0 spans 62 to 162 and pair 1 spans 262 to 362. Their
            // midpoints, 112 and 312, both run on to 212, which is top plus one and a half steps.
            float first = top + pair * 2 * step, second = first + step;
            // The last argument, false, leaves the line open; a closed one would gain an upright
            // stroke through the badges.
            builder.AddPoly([new(left, first), new(left + 39, first), new(left + 39, second), new(left, second)], false);
            builder.AddPoly([new(left + 39, (first + second) / 2), new(left + 63, (first + second) / 2), new(left + 63, top + step * 1.5f)], false);
        }
        // The stretch both pairs share is added once, after the loop; inside it, the
        // half-transparent stroke would get the same piece twice.
        builder.AddPoly([new(left + 63, top + step * 1.5f), new(left + 90, top + step * 1.5f)], false);
        // Detach hands over what the builder has gathered so far, so it has to follow the last
        // AddPoly.
        using var lines = builder.Detach();
        canvas.Stroke(lines, SKColors.White.Alpha(0.85f), 4.5f);
        // Badges come after the stroke to cover the line ends, which start at the badge centres.
        for (int i = 0; i < teams.Length; i++) canvas.Badge(teams[i].Badge, Area.Around(left, top + i * step, 45, 45));
        canvas.Trophy(TrophyLook.Parse("bowl #FFB22A star"), Area.Around(box.Right - 54, top + step * 1.5f, 126, 126));
    }

    /// <summary>The main way into the game: a window into the evening with the next match in it.</summary>
    private RectTransform Career() => new CareerCard
    {
        Width = CareerWidth,
        Children =
        [
            new Ribbon(Say("Level 14"), Accent.Basics.Base, Palette.Ink, 42) { Frame = Frame.TopLeft(36, 36, 0, 42) },
            new Column
            {
                Frame = Frame.Bottom(432, 36), Spacing = Space.S, Spread = Spread.End,
                Children =
                [
                    new Label(Say("Career")) { Style = Lettering.Giant.At(99), Height = 84 },
                    new Label(Say("basics")) { Style = Lettering.Giant.At(99), Color = Accent.Basics.Light, Height = 84 },
                    new Label(Say("Next: Saltmere Harbour, away")) { Style = Lettering.Lead.At(25), Color = Palette.TextSoft },
                    new Row
                    {
                        Spacing = Space.S, Across = Across.Center, Height = 45,
                        Children = [new ProgressBar(0.46f, Palette.Coins) { Grow = 1 }, new IconImage(Icon.Star, 27) { Color = Palette.Coins }, new Label("28/60") { Style = Lettering.Figures.At(23) }],
                    },
                    new ActionButton(Say("Play"), icon: Icon.Play) { Height = Sizes.Play },
                ],
            },
        ],
    };

    /// <summary>
    /// Paints the evening scene behind the card's children. The children hold the words and the
    /// button, so the painting only has to keep the lower part dark enough for them.
    /// </summary>
    private sealed class CareerCard : RectTransform
    {
        /// <summary>
        /// Matches the shadow in Paint, whose 54 and 21 add up to 75. Raise it together with them,
        /// or the shadow may be cut off.
        /// </summary>
        protected override float Overflow => 75;

        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            canvas.Shadow(box, Radius.Window, 54, 21, 0.6f);
            // Scene, glow and fade are held within the rounded corners. Shadow and edge stay
            // outside this call: the shadow has to lie beyond the box, and the edge has to come
            // last so that the scene doesn't cover it.
            canvas.Within(box, Radius.Window, () =>
            {
                canvas.Evening(box, horizon: 0.5f, lights: true);
                // The ball sits right of the middle and 65 % down the height left after taking off
                // 429. A card 829 high puts it 260 below the top. At the width of 606 it ends 585
                // from the left, still inside, while the glow runs past the edge and is cut there.
                float x = box.MidX + 99, y = box.Top + (box.Height - 429) * 0.65f;
                canvas.Glow(x, y, 375, Palette.Copper.Alpha(0.62f));
                canvas.Ball(x, y, 183, Palette.Panel, 0.5f, 0.42f);
                // The fade starts clear 570 above the bottom, reaches 0.72 after 45 % of the way,
                // about 257 lower, and ends at 0.92. Colours and positions pair up one to one, so
                // change both lists together.
                canvas.Fill(box.TakeBottom(570), 0, Brush.Linear(new(0, box.Bottom - 570), new(0, box.Bottom), [Palette.Night.Alpha(0), Palette.Night.Alpha(0.72f), Palette.Night.Alpha(0.92f)], [0, 0.45f, 1]));
            });
            canvas.Edge(box, Radius.Window, 2.2f, 0.5f, 0.12f);
        }
    }
}
