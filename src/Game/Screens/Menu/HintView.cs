using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Tells something in words. They go wherever the player presses.</summary>
public sealed class HintView : Canvas
{
    private const float Wide = 780;

    private HintView(Text text, Frame place, float dim) : base("hint")
    {
        (Frame, SortingOrder) = (Frame.Fill(), 90);
        Children =
        [
            new Shade(dim) { Frame = Frame.Fill(), Key = Key.Enter },
            new SpeechBubble("", text, Palette.Primary) { Frame = place, Tail = BubbleTail.None, TakesInput = false, Words = { Style = Lettering.Lead, Align = TextAlign.Center } },
        ];
    }

    /// <summary>Before a screen that steps back meanwhile.</summary>
    public static HintView Saying(Text text) => new(text, Frame.Center(Wide), 0.8f);

    /// <summary>At the foot of the screen that it speaks of.</summary>
    public static HintView Beside(Text text) => new(text, Frame.BottomCenter(Space.Margin, Wide), 0);

    private sealed class Shade(float dim) : Button("mask")
    {
        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            if (dim > 0) canvas.Dim(box, dim);
        }
    }
}
