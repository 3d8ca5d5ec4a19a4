/*
 * Paints a dark pill with the energy icon on the left and the amount, after a minus sign, centred
 * in the rest; setting Amount repaints it.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The price of a match in energy, attached to the corner of its play button.</summary>
public sealed class EnergyCost : Graphic
{
    private int _amount;

    public EnergyCost(int amount) : base("cost")
    {
        _amount = amount;
        Frame = Frame.TopRight(-12, -22, 93, 45);
    }

    public int Amount { get => _amount; set { _amount = value; Repaint(); } }

    protected override float Overflow => 15;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Shadow(box, box.Height / 2, 12, 4, 0.4f);
        canvas.Fill(box, box.Height / 2, Palette.Ink);
        canvas.Energy(box.Left + 26, box.MidY, 19.5f);
        // The icon's centre is at 26 and its half width 19.5, so it ends at 45.5 and text starting
        // at 48 clears it.
        canvas.Text($"−{_amount}", box.CutLeft(48).CutRight(12), Lettering.Strong, Palette.Text, TextAlign.Center);
    }
}
