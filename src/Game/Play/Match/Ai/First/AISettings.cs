namespace Vantrel.Kickvale.AI.v1;

/// <summary>What the players of a role take into account.</summary>
public sealed class AISettings
{
    /// <summary>Whether every cell he may go to gets some weight, and those ahead of him more.</summary>
    public bool UseMovementBoundaryRegions { get; init; }
    public bool UseGoalRegions { get; init; } = true;
}
