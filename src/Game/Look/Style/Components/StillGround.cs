using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>What lies behind a screen. It has a canvas of its own, since it is dear to paint and never changes.</summary>
public sealed class StillGround : Canvas
{
    public StillGround(Action<SKCanvas, SKRect> paint) : base("ground")
    {
        Frame = Frame.Fill();
        TakesPointer = false;
        Children = [new Art(paint) { Frame = Frame.Fill(), Reach = 0 }];
    }

    /// <summary>The evening that all menus share.</summary>
    public static StillGround Evening(float calm = 0) => new((canvas, box) => canvas.Evening(box, calm));
}
