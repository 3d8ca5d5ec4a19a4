using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Frame and net of a goal. A camera that stands behind can do without them; the ball never does.</summary>
public sealed class GoalLook : Component
{
    public required GameObject Look { get; init; }

    public void Show(bool shown) => Look.Active = shown;
}
