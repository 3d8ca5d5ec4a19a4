/*
 * Builds the shop screen: a card with the daily gift on the left, and tabs above a grid of six
 * items on the right. The base class sets the language and then calls Parts, which puts the tree
 * together from Gift and from one Card for each entry of s_items. Two nested columns, ItemCard and
 * GiftCard, paint their own backgrounds, and the children made by Gift and Card are laid out in
 * them. The pictures are delegates that draw when the card paints, so no image files are named
 * here.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Interface;

public class ShopSample : SampleScreen
{
    /// <summary>
    /// Name, Text and Ribbon are kept in English and go through Say only when the card is built;
    /// Price is shown as it stands. IsDear turns the price button off, and an empty Ribbon means
    /// none.
    /// </summary>
    private sealed record Item(string Name, string Text, string Price, SKColor Color, Action<SKCanvas, SKRect> Picture, string Ribbon = "", bool IsDear = false);

    /// <summary>
    /// The order here is the order in the grid, so with three columns the first three items form
    /// the first row. The delegates are static and can't capture anything; they draw from the
    /// canvas and rectangle alone.
    /// </summary>
    private static readonly Item[] s_items =
    [
        new("Full energy", "Ten matches at once", "120", Accent.Euro.Base, static (canvas, r) =>
        {
            canvas.Glow(r.MidX, r.MidY, r.Width * 0.6f, Palette.Energy.Alpha(0.8f));
            canvas.Energy(r.MidX, r.MidY, r.Width * 0.40f);
        }),
        new("Aurora ball", "For all your matches", "600", Accent.Loc.Base, static (canvas, r) => canvas.Ball(r.MidX, r.MidY, r.Width * 0.42f, Accent.Loc.Base.Shade(0.2f), 0.9f, 0.3f), "New"),
        new("Classic kit", "Hoops of the founders", "950", Accent.Tournament.Base, static (canvas, r) => canvas.Shirt(Kit.Parse("hoops #E23B3B #FFF3E2 #26224A"), r, "7")),
        new("Double coins", "The next three wins", "300", Accent.Daily.Base, static (canvas, r) =>
        {
            canvas.Coin(r.MidX - 27, r.MidY - 18, r.Width * 0.27f);
            canvas.Coin(r.MidX + 27, r.MidY + 18, r.Width * 0.30f);
        }, "2×"),
        new("Champion badge", "Crown on your shield", "1,400", Accent.Basics.Base, static (canvas, r) => canvas.Badge(Badge.Parse("kite #0B5C4A #FFD65A plain crown"), r.Inset(6))),
        new("Lantern cup", "A replica for your room", "9,000", Accent.Qatar.Base, static (canvas, r) => canvas.Trophy(TrophyLook.Parse("lantern #FFB27A"), r.Inset(-6)), IsDear: true),
    ];

    public override string Name => "sample-shop";

    /// <summary>
    /// Texts have to be made in here and not in field initialisers, because Build chooses the
    /// language just before it calls Parts.
    /// </summary>
    protected override IEnumerable<RectTransform> Parts() =>
    [
        StillGround.Evening(calm: 0.35f),
        MenuArea.Corners(Bar("Shop", Accent.Shop)),
        MenuArea.Content(new Row
        {
            Frame = Frame.Fill(),
            Spacing = Space.Columns,
            Children =
            [
                Gift(),
                new Column
                {
                    Grow = 1, Spacing = Space.Gap,
                    Children =
                    [
                        new Tabs(Say("Featured"), Say("Energy"), Say("Boosts"), Say("Kits"), Say("Balls")) { Accent = Accent.Shop, Height = 78 },
                        new Grid { Grow = 1, Columns = 3, Spacing = new(Space.Gap), Children = [.. s_items.Select(Card)] },
                    ],
                },
            ],
        }),
    ];

    /// <summary>
    /// The coin stacks grow to take the height that the fixed rows leave. The amount passed to
    /// CutTop is whatever exceeds 330: a box 400 high gives 70, and one of 300 gives 0 because
    /// Math.Max stops it from going negative.
    /// </summary>
    private Column Gift() => new GiftCard
    {
        Width = 516,
        Padding = Space.Columns,
        Spacing = Space.S,
        Children =
        [
            new Row { Height = 45, Children = [new Ribbon(Say("Free today"), Palette.Ink, Palette.Coins, 45)] },
            new RectTransform { Height = 9 },
            new Label(Say("Daily coins")) { Style = Lettering.Title.At(57), Color = Palette.Ink },
            new Label(Say("Day 5 of 7. Day 7 pays triple.")) { Style = Lettering.Body with { Weight = FontWeight.SemiBold }, Color = Palette.Ink.Alpha(0.85f) },
            new Art((canvas, box) => canvas.Stacks(box.CutTop(Math.Max(0, box.Height - 330)), 5, 11, 15, 8, 4)) { Grow = 1 },
            new Art(Days) { Height = 105 },
            new ActionButton(Say("Take 250"), icon: Icon.Gift) { Height = Sizes.Play },
        ],
    };

    private static void Days(SKCanvas canvas, SKRect box)
    {
        // Counts from zero, so 4 is the fifth day and has to agree with the text "Day 5 of 7" in
        // Gift.
        const int today = 4;
        for (int i = 0; i < 7; i++)
        {
            // Seven marks have six gaps between them, with 36 kept free at both ends so that the
            // discs of radius 25.5 stay inside. In a box 372 wide the step is 300 / 6 = 50, and
            // the centres lie at 36, 86 and so on up to 336.
            float x = box.Left + 36 + i * (box.Width - 72) / 6;
            canvas.Disc(x, box.MidY, 25.5f, i < today ? Palette.Ink : i == today ? SKColors.White : Palette.Ink.Alpha(0.18f));
            // Days 1 to 4 carry a check mark; today and the days to come show their number, i + 1.
            if (i < today) canvas.Icon(Icon.Check, x, box.MidY, 25.5f, Palette.Coins);
            else canvas.Text($"{i + 1}", x, box.MidY, Lettering.Strong, Palette.Ink);
        }
    }

    /// <summary>
    /// The empty growing child pushes the texts and the button to the bottom, below the painted
    /// picture. The ribbon has a Frame of its own to sit in the top left corner, and the cast gives
    /// both branches of the spread an array type.
    /// </summary>
    private RectTransform Card(Item item) => new ItemCard(item.Color, item.Picture)
    {
        Padding = new(21, 0, 21, 18),
        Children =
        [
            new RectTransform { Grow = 1 },
            new Label(Say(item.Name)) { Style = Lettering.Strong.At(26), Height = 36 },
            new Label(Say(item.Text)) { Style = Lettering.Small, Color = Palette.TextSoft, Height = 30 },
            new RectTransform { Height = 9 },
            new PriceButton(item.Price) { Interactable = !item.IsDear },
            .. item.Ribbon.Length > 0 ? (RectTransform[])[new Ribbon(Say(item.Ribbon), SKColors.White, item.Color.Shade(0.45f), 39) { IsFree = true, Frame = Frame.TopLeft(18, 18, 0, 39) }] : [],
        ],
    };

    private sealed class ItemCard(SKColor color, Action<SKCanvas, SKRect> picture) : Column
    {
        protected override float Overflow => 75;

        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            // Goes from back to front: panel, coloured top, edge, picture. The colour layers are
            // drawn inside Within, which is given the card's corner radius, while the edge and the
            // picture come after it and lie on top.
            canvas.Panel(box);
            var top = box.CutBottom(177);
            canvas.Within(box, Radius.Card, () =>
            {
                canvas.Fill(top, 0, Brush.Slope(top, color.Lighter(0.22f), color, color.Shade(0.4f)));
                canvas.Mown(top, 45, SKColors.White.Alpha(0.06f));
                canvas.Glow(top.MidX, top.MidY, top.Height * 0.8f, SKColors.White.Alpha(0.35f));
            });
            canvas.Edge(box, Radius.Card, 2.2f, 0.55f, 0.06f);
            // The picture gets a square whose side is 84 % of the height of the coloured part, so
            // 200 gives 168, set 3 below its middle.
            picture(canvas, Area.Around(top.MidX, top.MidY + 3, top.Height * 0.84f, top.Height * 0.84f));
        }
    }

    /// <summary>Rays of light behind the coins.</summary>
    private sealed class GiftCard : Column
    {
        protected override float Overflow => 60;

        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            // Half is half the width of a ray in radians. Fourteen rays stand about 0.45 apart and
            // are 0.2 wide each, which leaves gaps of about 0.25 between them.
            const float reach = 900, half = 0.10f;
            canvas.Tinted(box, Palette.Coins, Radius.Window);
            // The centre is measured from the bottom edge, so the rays keep their distance to the
            // rows at the bottom when the card gets taller.
            float x = box.MidX, y = box.Bottom - 387;
            using var rays = new SKPathBuilder();
            for (int i = 0; i < 14; i++)
            {
                float angle = i * MathF.Tau / 14;
                rays.AddPoly([new(x, y), new(x + reach * MathF.Cos(angle - half), y + reach * MathF.Sin(angle - half)), new(x + reach * MathF.Cos(angle + half), y + reach * MathF.Sin(angle + half))], true);
            }
            using var light = rays.Detach();
            // The light fades to clear at 495, well within the reach of 900, so the straight outer
            // ends of the rays don't show.
            canvas.Within(box, Radius.Window, () => canvas.Fill(light, Brush.Radial(x, y, 495, [SKColors.White.Alpha(0.5f), SKColors.White.Alpha(0)])));
        }
    }
}
