using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Tells something once, over a dimmed screen: either in words, or by lifting the one button that is to be pressed.</summary>
public sealed class HintView : Canvas
{
    private const float Wide = 780;

    private HintView(params RectTransform[] content) : base("hint")
    {
        (Frame, SortingOrder) = (Frame.Fill(), 90);
        Children = [Mask, .. content];
    }

    /// <summary>Dismisses the words, wherever it is pressed.</summary>
    public Button Mask { get; } = new Shade { Frame = Frame.Fill(), Key = Key.Enter };

    public static HintView Saying(Text text) => new(new SpeechBubble("", text, Palette.Primary) { Frame = Frame.Center(Wide), Tail = BubbleTail.None, Words = { Style = Lettering.Lead, Align = TextAlign.Center } });

    private sealed class Shade() : Button("mask")
    {
        protected override void Paint(SKCanvas canvas, SKRect box) => canvas.Dim(box, 0.8f);
    }
}
