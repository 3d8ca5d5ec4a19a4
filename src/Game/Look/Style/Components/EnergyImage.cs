/*
 * Paints the energy icon at a fixed size through one static sprite, which the instances share
 * instead of each holding its own drawing.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The energy icon in front of an amount.</summary>
public sealed class EnergyImage : Graphic
{
    private const float Side = 60;
    private static readonly Sprite s_energy = new(Side, Side, (canvas, box) => canvas.Energy(box.MidX, box.MidY, box.Width / 2));

    public EnergyImage() : base("energy") => Width = Height = Side;

    protected override void Paint(SKCanvas canvas, SKRect box) => s_energy.Paint(canvas, box);
}
