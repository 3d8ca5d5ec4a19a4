using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The background of a screen. It has its own canvas, since it is expensive to paint and never changes.</summary>
public sealed class StillGround : Canvas
{
    /// <summary>How subdued the evening is behind menus.</summary>
    public const float Calm = 0.35f;

    public StillGround(Action<SKCanvas, SKRect> paint) : base("ground")
    {
        Frame = Frame.Fill();
        TakesPointer = false;
        Children = [new Art(paint) { Frame = Frame.Fill(), Reach = 0 }];
    }

    /// <summary>The evening scene shared by all menus.</summary>
    public static StillGround Evening(float calm = 0) => new((canvas, box) => canvas.Evening(box, calm));
}
