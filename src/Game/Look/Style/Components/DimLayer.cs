using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A layer between a window and the screen behind it, which dims the screen and blocks every touch.</summary>
public sealed class DimLayer : Canvas
{
    public DimLayer(float strength = 0.64f) : base("dim")
    {
        Strength = strength;
        Frame = Frame.Fill();
        CatchesPointer = true;
    }

    public float Strength { get; }

    protected override void Paint(SKCanvas canvas, SKRect box) => canvas.Dim(box, Strength);
}
