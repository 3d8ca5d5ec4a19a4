/*
 * Builds a coin button whose label and coin follow the button's state. The constructors are
 * chained so that the base class and this class hold the same two objects, which Dress then
 * recolours.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The price stands on the button, so that the player presses what he pays.</summary>
public sealed class PriceButton : FaceButton
{
    private readonly CoinImage _coin;

    public PriceButton(string price) : this(new Label(price, "label") { Align = TextAlign.Center, Style = Lettering.Action }) { }

    private PriceButton(Label label) : this(label, new CoinImage(33)) { }

    private PriceButton(Label label, CoinImage coin) : base(label.Text, ButtonKind.Coins, coin, label)
    {
        (Label, _coin) = (label, coin);
        Height = Sizes.Touch;
        Dress();
    }

    public Label Label { get; }

    protected override void Dress()
    {
        // The base class goes first, as Ink is read right after it.
        base.Dress();
        Label.Color = Ink;
        _coin.IsLocked = State == ControlState.Disabled;
    }
}
