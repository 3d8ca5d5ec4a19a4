using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Shows a short text. Any key or click dismisses it.</summary>
public sealed class HintView : Canvas
{
    private const float Wide = 780;
    private readonly Shade _mask;

    private HintView(Text text, Frame place, float dim) : base("hint")
    {
        (Frame, SortingOrder) = (Frame.Fill(), 90);
        _mask = new(dim) { Frame = Frame.Fill(), Key = Key.Enter };
        Children =
        [
            _mask,
            new SpeechBubble("", text, Palette.Primary)
            {
                Frame = place, Tail = BubbleTail.None, TakesInput = false, Words = { Style = Lettering.Lead, Align = TextAlign.Center },
            },
        ];
    }

    /// <summary>Whether the click that dismisses it does nothing else.</summary>
    public bool HoldsClicks { set => _mask.CatchesPointer = value; }

    /// <summary>In front of a screen that is dimmed meanwhile.</summary>
    public static HintView Saying(Text text)
    {
        var prompt = new TapPrompt(Loc.Get("label_continue"));
        prompt.Canvas.SortingOrder = 91;
        var hint = new HintView(text, Frame.Center(Wide), 0.8f);
        hint.Add(prompt);
        Tree.Place(prompt.Canvas, hint);
        return hint;
    }

    /// <summary>On the screen it refers to, at the bottom unless that would cover something.</summary>
    public static HintView Beside(Text text, Frame? place = null) => new(text, place ?? Frame.BottomCenter(Space.Margin, Wide), 0);

    private sealed class Shade(float dim) : Button("mask")
    {
        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            if (dim > 0) canvas.Dim(box, dim);
        }
    }
}
