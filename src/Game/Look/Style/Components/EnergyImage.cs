using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The energy icon in front of an amount.</summary>
public sealed class EnergyImage : Graphic
{
    private static readonly Sprite s_energy = new(60, 60, (canvas, box) => canvas.Energy(box.MidX, box.MidY, box.Width / 2));

    public EnergyImage(float size = 60) : base("energy") => Width = Height = size;

    protected override void Paint(SKCanvas canvas, SKRect box) => s_energy.Paint(canvas, box);
}
