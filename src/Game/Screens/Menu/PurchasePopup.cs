/*
 * Builds the confirmation window for two kinds of purchase: a shop product or the editing of a
 * team. Each public constructor reduces its subject to a name, a description with its height, a
 * price and a drawing action, and the private ones turn these into buttons and a layout. Nothing
 * is paid here: the caller has to set the click action of Buy, while the back button just closes
 * the window.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Asks for confirmation before coins are spent. The price is on the confirm button.</summary>
internal sealed class PurchasePopup : Popup
{
    private const float Line = 36;

    public PurchasePopup(CosmeticDefinition product, int cost)
        : this(ShopCard.NameOf(product), product.Kit == null ? "" : Loc.Get("label_kit_desc"), Line, cost, (canvas, box) => canvas.Product(product, box))
    { }

    /// <summary>For editing a team.</summary>
    public PurchasePopup(TeamDefinition team, int cost)
        : this(GivenNames.Of(team), Loc.Get("customization_offer"), 3 * Line, cost, (canvas, box) => canvas.Sign(team.FlagWords, box.Inset(45)))
    { }

    /// <summary>
    /// The buttons are created in this extra step because the next constructor needs them twice: in
    /// the layout for the base class and in its own body.
    /// </summary>
    private PurchasePopup(Text name, Text about, float high, int cost, Action<SKCanvas, SKRect> paint) : this(name, about, high, paint,
        new PriceButton(Loc.Number(cost), Loc.Get("label_buy")) { Grow = 1, Height = Sizes.Button, Key = Engine.Key.Enter },
        new(Loc.Get("label_back"), ButtonKind.Secondary) { Grow = 1, Key = Engine.Key.Escape })
    { }

    /// <summary>
    /// The window grows with the description: besides the band it is 594 + 36 = 630 high for a
    /// product and 594 + 108 = 702 for a team.
    /// </summary>
    private PurchasePopup(Text name, Text about, float high, Action<SKCanvas, SKRect> paint, PriceButton buy, ActionButton back) : base("purchase", new(
        name, Accent.Shop,
        new Art((canvas, box) =>
        {
            canvas.Glow(box.MidX, box.MidY, 270, Palette.Dusk.Lighter(0.4f).Alpha(0.8f));
            paint(canvas, Area.Around(box.MidX, box.MidY, 330, 330));
        })
        { Height = 348, Reach = 90 },
        new Label(about)
        {
            Style = Lettering.Body,
            Color = Palette.TextSoft,
            Align = TextAlign.Center,
            Wraps = true,
            Height = high,
        },
        new Row { Height = 102, Spacing = Space.Gap, Children = [back, buy] })
    { Frame = Frame.Center(840, WindowFrame.Band + 594 + high) })
    {
        Buy = buy;
        back.Clicked = () => Close();
    }

    public PriceButton Buy { get; }
}
