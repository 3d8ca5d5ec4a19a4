/*
 * Shows a product with its picture, its name and either a price button or a line of text about its
 * state. Say swaps the button for the text, at once for an exclusive kit and otherwise when
 * IsOwned is set, and nothing in this class swaps them back. The card sells nothing itself: its
 * user attaches the click to Price, passes in the player's coins through Purse and starts the
 * shine.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>An item for sale, or one that can only be earned, with its price below.</summary>
internal sealed class ShopCard : Column
{
    public const float Wide = 360;
    /// <summary>
    /// The height at the bottom that is kept for the words and the price. Paint puts the picture
    /// into what remains above.
    /// </summary>
    private const float Foot = 222;
    private readonly Label _state, _type;
    private readonly Ribbon _new = new(Loc.Get("label_new"), SKColors.White, Accent.Loc.Deep, 42) { IsFree = true, Frame = Frame.TopLeft(24, 24, 0, 42) };

    /// <param name="cost">In coins; the price of energy can differ from the catalogue.</param>
    public ShopCard(CosmeticDefinition product, int cost) : base(product.Name)
    {
        (Product, Cost) = (product, cost);
        Width = Wide;
        Shine.IsFree = true;
        Padding = new(Space.L, 0, Space.L, Space.L);
        Price = new(Loc.Number(cost)) { Height = Sizes.Button };
        _state = new("", "state")
        {
            Style = Lettering.Strong,
            Color = Palette.Success,
            Align = TextAlign.Center,
            Wraps = true,
            Height = Sizes.Button,
            Active = false,
        };
        // Without a text the label still takes up its 27 units, so names stay level across the
        // cards.
        _type = new(product.Kit == null ? "" : Loc.Get("alternative_kit"), "type") { Style = Lettering.Small, Color = Palette.TextSoft, Height = 27 };
        _new.Active = product.IsNew;
        Children =
        [
            new RectTransform { Grow = 1 },
            new Label(NameOf(product), "name") { Style = Lettering.Tile, Height = 45 },
            _type, new RectTransform { Height = 18 },
            Price, _state, _new, Shine,
        ];
        // Has to come after _state is created, because Say writes to it. It hides the price
        // button, so the kit can't be bought from this card.
        if (product.Type == CosmeticProductType.ExclusiveKit) Say(Loc.Fill(Loc.Get("earned_in"), Loc.Get("menu_dailyquests")), Palette.TextSoft);
    }

    public CosmeticDefinition Product { get; }
    public int Cost { get; }
    public PriceButton Price { get; }

    /// <summary>The player's coins.</summary>
    public int Purse { set => Price.IsInReach = Cost <= value; }

    public bool IsOwned
    {
        set
        {
            // False changes nothing, so a kit that isn't owned keeps its price or, if exclusive,
            // the text on how to earn it.
            if (!value) return;
            Say(Loc.Get("kit_where"), Palette.TextSoft);
            (_type.Text, _type.Color) = ($"✓  {Loc.Get("label_owned")}", Palette.Success);
        }
    }

    /// <summary>A gleam on a product that was just bought.</summary>
    public Shine Shine { get; } = new(Radius.Window);

    /// <summary>
    /// Energy is named by its amount: a pack of 10 gives "10" and the translated word. Other
    /// products use their own name.
    /// </summary>
    public static Text NameOf(CosmeticDefinition product) =>
        product.Type == CosmeticProductType.Energy ? (Text)$"{product.Amount} {Loc.Get("label_energy")}" : product.Name;

    protected override float Overflow => 60;

    private void Say(Text state, SKColor color)
    {
        (_state.Text, _state.Color, _state.Active, Price.Active, _new.Active) = (state, color, true, false, false);
        Repaint();
    }

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Panel(box, Radius.Window);
        var top = box.CutBottom(Foot);
        // Exclusive kits, like other types not listed, get the last colour.
        var color = Product.Type switch { CosmeticProductType.Energy => Accent.Season.Base, CosmeticProductType.Kit => Palette.Lifted, _ => Accent.Loc.Base };
        canvas.Within(box, Radius.Window, () =>
        {
            canvas.Fill(top, 0, Brush.Slope(top, color.Lighter(0.2f), color, color.Shade(0.42f)));
            canvas.Mown(top, 54, SKColors.White.Alpha(0.06f));
            canvas.Glow(top.MidX, top.MidY, top.Width * 0.66f, SKColors.White.Alpha(0.32f));
        });
        canvas.Edge(box, Radius.Window, 2.2f, 0.5f, 0.06f);
        // On a card 360 wide, the picture is about 310 on each side. Its centre lies 6 units below
        // the middle of the area.
        float size = top.Width * 0.86f;
        canvas.Product(Product, Area.Around(top.MidX, top.MidY + 6, size, size));
    }
}
