using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A short text about the open page, in the bar between its title and the coins. The page stays usable.</summary>
internal sealed class HintView : Canvas
{
    private const float Gap = 60, Edge = 69;

    private readonly SpeechBubble _bubble;
    private (float Start, float Width) _shape;

    public HintView(Text text, ScreenTitle title) : base("hint")
    {
        (Frame, SortingOrder, TakesPointer, TakesKeys) = (Frame.Fill(), 90, false, false);
        _bubble = new("", text, Palette.Primary)
        {
            Frame = Frame.MiddleLeft(0),
            Tail = BubbleTail.Left,
            TailAt = 0.5f,
            Words = { Style = Lettering.Lead.At(26), Align = TextAlign.Center },
        };
        Children = [_bubble];
        Add(new NextTo(title, this));
        Add(new AchievementPause());
    }

    private void Follow(ScreenTitle title)
    {
        float left = title.ToElement(new(-title.Size.X * title.Pivot.X, 0), this).X + Size.X / 2,
            start = left + title.PreferredSize(float.PositiveInfinity).X + Gap;
        float free = left + title.Size.X - start - Space.M, line = _bubble.Words.PreferredWidth + Edge;
        // One line, or two of about equal length.
        float width = line <= free ? line : Math.Min(free, line * 0.56f + Edge);
        if ((start, width) == _shape) return;
        _shape = (start, width);
        _bubble.Width = width;
        float middle = title.ToElement(Vector2.Zero, this).Y, highest = (Size.Y - _bubble.PreferredSize(width).Y) / 2 - Space.Xs;
        _bubble.AnchoredPosition = new(start, Math.Min(middle, highest));
    }

    private sealed class NextTo(ScreenTitle title, HintView hint) : Component
    {
        protected override void OnLateFrame() => hint.Follow(title);
    }
}
