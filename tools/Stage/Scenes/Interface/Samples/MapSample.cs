/*
 * Builds the level map: a painted valley with a winding way, level nodes along it, a pin at the
 * current level and a details card on the right. The points in s_way are shared: the ground paints
 * the way through them, and Levels sets nodes on the same points. Both have to agree on where the
 * 1920 by 1080 layout lies in the window, which Place does for the painting and a centred frame
 * does for the nodes. Reached splits the levels into those behind, at and after the current one.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Interface;

public sealed class MapSample : SampleScreen
{
    /// <summary>
    /// An index into s_way, not the number on the node: node 9 is labelled 14, the level named in
    /// the details card. It has to stay below 13, since at 13 the arm for Reached + 1 would already
    /// take 14 and the switch in Levels would no longer compile.
    /// </summary>
    private const int Reached = 9;
    /// <summary>
    /// Holds the stars of the completed nodes, with node 1 at index 0. It needs at least Reached -
    /// 1 entries, now 8, or Levels runs past its end.
    /// </summary>
    private static readonly int[] s_stars = [3, 3, 2, 3, 1, 3, 2, 3];

    /// <summary>From the left edge of a 16:9 window and its top; the way goes on beyond both sides.</summary>
    private static readonly SKPoint[] s_way =
    [
        new(-960, 750), new(117, 900), new(309, 849), new(402, 678), new(258, 543), new(123, 393), new(288, 258), new(507, 294), new(648, 450), new(693, 705),
        new(882, 849), new(1143, 843), new(1248, 660), new(1110, 495), new(1194, 279), new(1500, 225), new(3000, 90),
    ];

    public override string Name => "sample-map";

    protected override IEnumerable<RectTransform> Parts() =>
    [
        new StillGround((canvas, box) =>
        {
            // Placed anew at each drawing, because the shift depends on the box. The outer points
            // at -960 and 3000 keep both ends of the way out of sight up to a width of 3840.
            var way = Array.ConvertAll(s_way, p => Place(p, box));
            canvas.Meadows(box, way, Place(new(483, 495), box), 5);
            canvas.Way(way, Reached, Accent.Basics.Base);
        }),
        new RectTransform("levels") { Frame = Frame.Center(1920, 1080), Children = [.. Levels()] },
        MenuArea.Corners(Bar("The green valley", Accent.Basics)),
        MenuArea.Content(Details()),
    ];

    /// <summary>
    /// Shifts without scaling, so the layout stays centred: in a box 2400 by 1080 a point moves 240
    /// to the right, and in one 1600 wide it moves 160 to the left.
    /// </summary>
    private static SKPoint Place(SKPoint point, SKRect box) => new(point.X + (box.Width - 1920) / 2, point.Y + (box.Height - 1080) / 2);

    private static IEnumerable<RectTransform> Levels()
    {
        // Runs over points 1 to 14 only. Point 0 and the last two just carry the painted way
        // onward and get no node.
        for (int i = 1; i < 15; i++)
        {
            // With Reached at 9, nodes 1 to 8 are completed, 9 is current, 10 is open, 14 holds
            // the trophy, and 11 to 13 fall through to locked.
            var kind = i switch { < Reached => MapNodeKind.Completed, Reached => MapNodeKind.Current, Reached + 1 => MapNodeKind.Open, 14 => MapNodeKind.Trophy, _ => MapNodeKind.Locked };
            yield return new MapNode(kind, $"{i + 5}", Accent.Basics, i < Reached ? s_stars[i - 1] : 0)
            {
                AnchorMin = new(0, 1),
                AnchorMax = new(0, 1),
                AnchoredPosition = new(s_way[i].X, -s_way[i].Y),
            };
        }
        // The pin is yielded after the nodes so that it lies on top of them. Anchored positions
        // count upwards from the top left corner, hence the negated Y; adding 54 lifts the pin
        // above its node.
        var current = s_way[Reached];
        yield return new Art((canvas, box) => canvas.MapPin(new(0, 0), (c, r) => c.Badge(SampleTeam.Vale.Badge, r)))
        {
            AnchorMin = new(0, 1),
            AnchorMax = new(0, 1),
            AnchoredPosition = new(current.X, -current.Y + 54),
            Reach = 130,
        };
    }

    private RectTransform Details() => new DetailsCard
    {
        Frame = Frame.Right(516),
        Padding = new(Space.Columns, 0, Space.Columns, Space.Columns),
        Spacing = 9,
        Children =
        [
            new Column
            {
                // Has the height of the painted head, and the card's top padding is 0, so these
                // dark texts fall exactly on the coloured field.
                Height = DetailsCard.Head, Padding = new(6, Space.Columns, 6, Space.L),
                Children =
                [
                    new Label(Say("Level 14")) { Style = Lettering.Heading, Color = Palette.Ink },
                    new Label(Say("Away match · 2 × 3 min")) { Style = Lettering.Small with { Weight = FontWeight.SemiBold }, Color = Palette.Ink.Alpha(0.8f) },
                    new Row
                    {
                        Grow = 1, Spread = Spread.Between, Across = Across.Center, Padding = new(Space.M, 0),
                        Children = [BadgeOf(SampleTeam.Vale, 117), new Label("vs") { Style = Lettering.Heading.At(45), Color = Palette.Ink }, BadgeOf(SampleTeam.Harbour, 117)],
                    },
                ],
            },
            new RectTransform { Height = Space.S },
            new Label(Say("Goals for three stars")) { Style = Lettering.Label, Color = Palette.TextFaint },
            Goal("Win the match", true), Goal("Score from outside the box", false), Goal("Concede no goal", false),
            new Row
            {
                Height = 81, Spacing = Space.S, Across = Across.Center,
                Children = [new Label(Say("Reward")) { Style = Lettering.Strong, Color = Palette.TextSoft, Grow = 1 }, new CoinImage(42), new Label("+250") { Style = Lettering.Heading.At(36) with { Slant = 0, Even = true }, Color = Palette.Coins }],
            },
            new RectTransform { Grow = 1 },
            new ActionButton(Say("Play"), icon: Icon.Play) { Height = Sizes.Play, Children = [new EnergyCost(1)] },
        ],
    };

    /// <summary>
    /// Only colours depend on done: a reached goal gets a coin-coloured star and full text colour,
    /// an open one a dull star and softer text.
    /// </summary>
    private Inlay Goal(string text, bool done) => new(text)
    {
        Height = Sizes.Row,
        Children = [new IconImage(Icon.Star) { Color = done ? Palette.Coins : Palette.Lifted.Lighter(0.12f) }, new Label(Say(text)) { Style = Lettering.Body, Color = done ? Palette.Text : Palette.TextSoft, Grow = 1 }],
    };

    private sealed class DetailsCard : Column
    {
        /// <summary>
        /// Shared by the first child in Details and by Paint; a different height in either place
        /// would pull the texts off their coloured ground.
        /// </summary>
        public const float Head = 276;

        public DetailsCard() => CatchesPointer = true;

        protected override float Overflow => 75;

        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            canvas.Panel(box, Radius.Window, 0.96f);
            var head = box.TakeTop(Head);
            // The head is a plain rectangle, so it is painted within the card's rounded shape;
            // otherwise its upper corners would stick out. The edge follows last, over both panel
            // and head.
            canvas.Within(box, Radius.Window, () =>
            {
                canvas.Fill(head, 0, Brush.Slope(head, Accent.Basics.Light, Accent.Basics.Base, Accent.Basics.Deep));
                canvas.Mown(head, 60, SKColors.White.Alpha(0.07f), 0.6f);
            });
            canvas.Edge(box, Radius.Window, 2.2f, 0.6f, 0.08f);
        }
    }
}
