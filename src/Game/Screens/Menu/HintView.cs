using System.Numerics;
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

    /// <param name="copy">Does what the real button does, and lies over it.</param>
    public static HintView Pointing(Button copy, Button real)
    {
        copy.Key = Key.Enter;
        var hint = new HintView(new Lifted
        {
            Components = [new Covering { Real = real }],
            Children = [copy, new HintHand { AnchorMin = new(0.5f, 0.4f), AnchorMax = new(0.5f, 0.4f) }],
        });
        hint.Mask.Interactable = false;
        return hint;
    }

    private sealed class Shade() : Button("mask")
    {
        protected override void Paint(SKCanvas canvas, SKRect box) => canvas.Dim(box, 0.8f);
    }

    private sealed class Covering : Component
    {
        public required Button Real { get; init; }

        protected override void OnLateFrame()
        {
            var lifted = (RectTransform)Object;
            (lifted.Width, lifted.Height) = (Real.Size.X, Real.Size.Y);
            lifted.AnchoredPosition = Real.ToElement(Real.Size * (new Vector2(0.5f) - Real.Pivot), lifted.Canvas!);
        }
    }

    private sealed class Lifted : RectTransform
    {
        protected override float Overflow => 120;

        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            canvas.Shadow(box, Radius.Card, 105, 0, 0.9f, Palette.Primary);
            canvas.FocusRing(box, Radius.Card);
        }
    }
}
