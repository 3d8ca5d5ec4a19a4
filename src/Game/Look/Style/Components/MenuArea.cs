using System.Numerics;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// The areas of a screen. Very wide windows show more background at the sides; tall ones give the content some of the extra height.
/// </summary>
public sealed class MenuArea : RectTransform
{
    private const float WidestBar = 2573, MaxGrowth = 225, MaxGrowthWhenTall = 1000, Below = 150, Low = 882, LowFrom = 1100;

    /// <summary>The size of a menu in tall windows, where columns are placed in two lines.</summary>
    public static readonly Vector2 Tall = new(1200, 1400);

    private readonly Func<Vector2, Frame> _frame;

    private MenuArea(string name, Func<Vector2, Frame> frame) : base(name) => _frame = frame;

    /// <summary>The corners, for the top bar and match controls.</summary>
    public static MenuArea Corners(params RectTransform[] children) => new("corners", static room =>
    {
        float side = Side(room);
        return Frame.Fill(side, 0, side, 0);
    })
    { Children = children };

    /// <summary>The content of a menu below the top bar: at least 1824 units wide and 882 high, or in tall windows, 1104 and 1202.</summary>
    public static MenuArea Content(params RectTransform[] children) => new("content", static room =>
    {
        var (spare, grow) = Growth(room);
        return Frame.TopCenter(Below + (spare - grow) / 2, room.X - Side(room) * 2, Canvas.Reference.Y - Below - Space.Margin + grow);
    })
    { Children = children };

    /// <summary>A strip as wide as the window.</summary>
    /// <param name="above">Space above it, and more in tall windows.</param>
    /// <param name="free">It leaves the upper part of tall windows free, at least this much; null if it doesn't.</param>
    public static MenuArea Strip(float above, float below, float? free, params RectTransform[] children) => new("strip", room =>
    {
        var (spare, grow) = Growth(room);
        float outside = (spare - grow) / 2, height = room.Y - above - below - outside * 2, top = above + outside;
        return Frame.Fill(0, free is { } least && height > LowFrom ? Math.Max(top + height - Low, least) : top, 0, below + outside);
    })
    { Children = children };

    /// <summary>Whether a menu has the shape for tall windows.</summary>
    public static bool IsNarrow(Vector2 room) => room.X < Canvas.Reference.X - 1;

    private static float Side(Vector2 room) => Math.Max(Space.Margin, (room.X - WidestBar) / 2);

    private static (float Spare, float Grow) Growth(Vector2 room)
    {
        float spare = Math.Max(0, room.Y - Canvas.Reference.Y);
        return (spare, Math.Min(IsNarrow(room) ? MaxGrowthWhenTall : MaxGrowth, spare));
    }

    protected override Frame? FrameIn(Vector2 room) => _frame(room);
}
