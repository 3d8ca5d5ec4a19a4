namespace Vantrel.Kickvale.AI.v1;

/// <summary>What the players of a role reckon with.</summary>
public sealed class AISettings
{
    /// <summary>Every cell that he may go to is worth something, those ahead of him more.</summary>
    public bool UseMovementBoundaryRegions { get; init; }
    public bool UseGoalRegions { get; init; } = true;
}
