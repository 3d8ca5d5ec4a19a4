using Vantrel.Engine;

namespace Vantrel.Kickvale.AI.v1;

/// <summary>The mind of one first-generation player.</summary>
public class AIController : Component
{
    public SoccerPlayer? Parent { get; private set; }

    public virtual void Setup(SoccerPlayer parent) => Parent = parent;
}
