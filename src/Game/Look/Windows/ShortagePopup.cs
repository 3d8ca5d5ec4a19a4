/*
 * Builds a window that names what is missing, shows a picture of it and puts a back button beside
 * one that leads to more. The public constructor makes both buttons and hands them to the private
 * one, which places them in the content and keeps them as properties. Only then can the shop
 * button be wired, so that it closes the window and passes on the caller's action.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Tells the player that coins or energy are missing, and offers a way to get more.</summary>
public sealed class ShortagePopup : Popup
{
    /// <param name="toShop">Called if the player wants more.</param>
    /// <param name="minutes">Until there are free coins again; 0 if there are some.</param>
    public ShortagePopup(bool coins, Action toShop, int minutes = 0)
        : this(coins, minutes, new(Loc.Get(coins ? "label_free_coins" : "menu_shop"), icon: coins ? null : Icon.Cart) { Grow = 1 },
            new(Loc.Get("label_back"), ButtonKind.Secondary) { Grow = 1, Key = Engine.Key.Escape }) =>
        Shop.Clicked = () => Close(toShop);

    /// <summary>
    /// The buttons come in as parameters because arguments to the base constructor cannot read Shop
    /// and Back yet. With minutes at 5 the text gives the wait and the shop button is inactive;
    /// with 0 it is active.
    /// </summary>
    private ShortagePopup(bool coins, int minutes, ActionButton shop, ActionButton back) : base("shortage", new(
        Loc.Fill(Loc.Get("not_enough"), Loc.Get(coins ? "label_coins" : "label_energy")), Accent.Shop,
        new Art((canvas, box) => Picture(canvas, box, coins)) { Height = 210 },
        new Label(minutes > 0 ? Loc.Fill(Loc.Get("not_enough_coins_later"), minutes) : Loc.Get(coins ? "not_enough_coins_desc" : "not_enough_energy_desc"))
        {
            Style = Lettering.Body,
            Color = Palette.TextSoft,
            Wraps = true,
            Align = TextAlign.Center,
            Height = 84,
        },
        new Row { Height = 102, Spacing = Space.Gap, Children = [back, shop] })
    { Frame = Frame.Center(900, WindowFrame.Band + 540) })
    {
        (Shop, Back, shop.Active) = (shop, back, minutes == 0);
        back.Clicked = () => Close();
    }

    public ActionButton Shop { get; }
    public ActionButton Back { get; }

    private static void Picture(SKCanvas canvas, SKRect box, bool coins)
    {
        canvas.Glow(box.MidX, box.MidY, 195, (coins ? Palette.Coins : Palette.Energy).Alpha(0.35f));
        if (coins) canvas.Stacks(Area.Around(box.MidX, box.MidY, 300, box.Height), 1, 2, 1);
        else canvas.Energy(box.MidX, box.MidY, 84);
    }
}
