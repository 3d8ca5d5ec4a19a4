/*
 * Pure helpers that return new rectangles and leave the given one as it is. Take keeps a strip of
 * the given size at one side, and Cut removes such a strip and keeps the rest, so the two with
 * equal arguments split a rectangle without a gap. Nothing is clamped.
 */
using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>Splits and moves rectangles, so that painting code reads like a layout and not like arithmetic.</summary>
public static class Area
{
    public static SKRect Box(float x, float y, float width, float height) => new(x, y, x + width, y + height);
    /// <summary>
    /// Here x and y are the centre, not the top left: Around(50, 50, 20, 10) spans 40 to 60 and 45
    /// to 55.
    /// </summary>
    public static SKRect Around(float x, float y, float width, float height) => Box(x - width / 2, y - height / 2, width, height);
    /// <summary>
    /// Each amount is taken off both sides, so the width shrinks by 2 * x; negative amounts enlarge
    /// the rectangle.
    /// </summary>
    public static SKRect Inset(this SKRect r, float x, float y) => new(r.Left + x, r.Top + y, r.Right - x, r.Bottom - y);
    public static SKRect Inset(this SKRect r, float all) => r.Inset(all, all);
    public static SKRect Move(this SKRect r, float x, float y) => new(r.Left + x, r.Top + y, r.Right + x, r.Bottom + y);
    public static SKRect TakeLeft(this SKRect r, float width) => new(r.Left, r.Top, r.Left + width, r.Bottom);
    public static SKRect TakeRight(this SKRect r, float width) => new(r.Right - width, r.Top, r.Right, r.Bottom);
    public static SKRect TakeTop(this SKRect r, float height) => new(r.Left, r.Top, r.Right, r.Top + height);
    public static SKRect TakeBottom(this SKRect r, float height) => new(r.Left, r.Bottom - height, r.Right, r.Bottom);
    public static SKRect CutLeft(this SKRect r, float width) => new(r.Left + width, r.Top, r.Right, r.Bottom);
    public static SKRect CutRight(this SKRect r, float width) => new(r.Left, r.Top, r.Right - width, r.Bottom);
    public static SKRect CutTop(this SKRect r, float height) => new(r.Left, r.Top + height, r.Right, r.Bottom);
    public static SKRect CutBottom(this SKRect r, float height) => new(r.Left, r.Top, r.Right, r.Bottom - height);

    /// <summary>One of several equal columns with a gap between them.</summary>
    public static SKRect Column(this SKRect r, int index, int count, float gap = 0)
    {
        // Gaps lie only between columns, hence count - 1. With a width of 320, 3 columns and a gap
        // of 10, each is 100 wide and index 1 starts at 110. Count must be at least 1.
        float width = (r.Width - gap * (count - 1)) / count;
        return Box(r.Left + index * (width + gap), r.Top, width, r.Height);
    }

    public static SKRect Row(this SKRect r, int index, int count, float gap = 0)
    {
        float height = (r.Height - gap * (count - 1)) / count;
        return Box(r.Left, r.Top + index * (height + gap), r.Width, height);
    }
}
