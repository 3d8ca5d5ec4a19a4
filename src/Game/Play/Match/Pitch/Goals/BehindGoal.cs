using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The space behind a goal line.</summary>
public sealed class BehindGoal : Component
{
    public required Branka Branka { get; init; }
}
