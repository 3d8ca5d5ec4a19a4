using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// A short text about the open page, in the bar between its title and the energy, or below the bar if there is no room. The page stays usable.
/// </summary>
internal sealed class HintView : Canvas
{
    private const float Gap = 60, Edge = 69, Least = 330;

    private readonly SpeechBubble _bubble;
    private readonly bool _atPurses;
    private (float Start, float Width, float Middle) _shape;

    /// <param name="atPurses">It points at the energy and coins instead of the title.</param>
    public HintView(Text text, ScreenTitle title, bool atPurses) : base("hint")
    {
        _atPurses = atPurses;
        (Frame, SortingOrder, TakesPointer, TakesKeys) = (Frame.Fill(), 90, false, false);
        _bubble = new("", text, Palette.Primary)
        {
            Frame = Frame.MiddleLeft(0),
            Words = { Style = Lettering.Lead.At(26), Align = TextAlign.Center },
        };
        Children = [_bubble];
        Add(new NextTo(title, this));
        Add(new AchievementPause());
    }

    private void Follow(ScreenTitle title)
    {
        float left = title.ToElement(new(-title.Size.X * title.Pivot.X, 0), this).X + Size.X / 2, right = left + title.Size.X,
            start = left + title.PreferredSize(float.PositiveInfinity).X + Gap;
        float free = right - start - Space.M, line = _bubble.Words.PreferredWidth + Edge;
        bool isBelow = free < Least;
        if (isBelow) (start, free) = (Space.Margin, Size.X - 2 * Space.Margin);
        // One line, or two of about equal length.
        float width = line <= free ? line : Math.Min(free, line * 0.56f + Edge);
        if (_atPurses) start = isBelow ? Math.Max(start, right - width / 2) : right - Gap / 2 - width;
        start = Math.Min(start, Size.X - Space.Margin - width);
        // The bar may still be sliding in.
        float middle = title.ToElement(Vector2.Zero, this).Y;
        if ((start, width, middle) == _shape) return;
        _shape = (start, width, middle);
        _bubble.Width = width;
        float high = _bubble.PreferredSize(width).Y;
        (_bubble.Tail, _bubble.TailAt) = isBelow ? (BubbleTail.Up, ((_atPurses ? right : left) + Gap - start) / width)
            : (_atPurses ? BubbleTail.Right : BubbleTail.Left, 0.5f);
        _bubble.AnchoredPosition = new(start, isBelow ? middle - (Sizes.TopBar + high) / 2 : Math.Min(middle, (Size.Y - high) / 2 - Space.Xs));
    }

    private sealed class NextTo(ScreenTitle title, HintView hint) : Component
    {
        protected override void OnLateFrame() => hint.Follow(title);
    }
}
