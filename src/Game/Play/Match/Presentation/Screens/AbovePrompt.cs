using System.Numerics;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Leaves room for the prompt to continue, which is larger than everything else in tall windows.</summary>
/// <param name="gap">Space between it and the prompt.</param>
internal sealed class AbovePrompt(float gap, float width, float height) : RectTransform("above the prompt")
{
    protected override Frame? FrameIn(Vector2 room) =>
        Frame.BottomCenter(gap + TapPrompt.Top * Math.Clamp(room.Y / Canvas.Reference.Y, 1, Canvas.Reference.X / Sizes.PlayWidth), width, height);
}
