using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Asks for confirmation before coins are spent. The price is on the confirm button.</summary>
internal sealed class PurchasePopup : Popup
{
    public PurchasePopup(CosmeticDefinition product, int cost) : this(product,
        new PriceButton(Loc.Number(cost)) { Grow = 1, Height = Sizes.Button, Key = Engine.Key.Enter },
        new(Loc.Get("label_back"), ButtonKind.Secondary) { Grow = 1, Key = Engine.Key.Escape })
    { }

    private PurchasePopup(CosmeticDefinition product, PriceButton buy, ActionButton back) : base("purchase", new(
        ShopCard.NameOf(product), Accent.Shop,
        new Art((canvas, box) =>
        {
            canvas.Glow(box.MidX, box.MidY, 270, Palette.Dusk.Lighter(0.4f).Alpha(0.8f));
            canvas.Product(product, Area.Around(box.MidX, box.MidY, 330, 330));
        })
        { Height = 348, Reach = 90 },
        new Label(product.Kit == null ? "" : Loc.Get("label_kit_desc"))
        {
            Style = Lettering.Body,
            Color = Palette.TextSoft,
            Align = TextAlign.Center,
            Height = 36,
        },
        new Row { Height = 102, Spacing = Space.Gap, Children = [back, buy] })
    { Frame = Frame.Center(840, WindowFrame.Band + 630) })
    {
        Buy = buy;
        back.Clicked = () => Close();
    }

    public PriceButton Buy { get; }
}
