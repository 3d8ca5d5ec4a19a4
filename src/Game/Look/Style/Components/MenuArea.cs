using System.Numerics;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// The areas of a screen. Wide windows show more background at the sides,
/// never wider cards; tall ones give the content some of the extra height.
/// </summary>
public sealed class MenuArea : RectTransform
{
    private const float WidestBar = 2573, MaxGrowth = 225, Below = 150;

    private readonly bool _isBar;

    private MenuArea(bool isBar, string name) : base(name) => _isBar = isBar;

    /// <summary>The corners, for the top bar and match controls.</summary>
    public static MenuArea Corners(params RectTransform[] children) => new(true, "corners") { Children = children };

    /// <summary>The content of a menu below the top bar: 1824 units wide, at least 882 high.</summary>
    public static MenuArea Content(params RectTransform[] children) => new(false, "content") { Children = children };

    protected override Frame? FrameIn(Vector2 room)
    {
        if (_isBar)
        {
            float side = Math.Max(Space.Margin, (room.X - WidestBar) / 2);
            return Frame.Fill(side, 0, side, 0);
        }
        float spare = Math.Max(0, room.Y - Canvas.Reference.Y), grow = Math.Min(MaxGrowth, spare);
        float width = Canvas.Reference.X - Space.Margin * 2, height = Canvas.Reference.Y - Below - Space.Margin + grow;
        return Frame.TopCenter(Below + (spare - grow) / 2, width, height);
    }
}
