using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The visible frame and net of a goal. They can be hidden for a camera behind the goal, but still stop the ball.</summary>
internal sealed class GoalLook : Component
{
    public required GameObject Look { get; init; }

    public void Show(bool shown) => Look.Active = shown;
}
