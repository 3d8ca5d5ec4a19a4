using System.Numerics;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A part of a match window whose place depends on the window's shape.</summary>
internal sealed class Placed(Func<Vector2, Frame> frame) : RectTransform("placed")
{
    /// <summary>How far up the prompt to continue reaches. In tall windows, it is larger than everything else.</summary>
    public static float AbovePrompt(Vector2 room) =>
        TapPrompt.Top * Math.Clamp(room.Y / Canvas.Reference.Y, 1, Math.Max(1, room.X / Sizes.PlayWidth));

    protected override Frame? FrameIn(Vector2 room) => frame(room);
}
