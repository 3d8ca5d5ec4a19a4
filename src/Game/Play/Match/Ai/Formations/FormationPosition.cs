namespace Vantrel.Kickvale;

/// <summary>A player's cells on the grid, as the left team sees them; the last two span the area he may move in.</summary>
public sealed record FormationPosition(int AttackRegionIndex, int DefenseRegionIndex, int MoveStartIndex, int MoveEndIndex, PlayerRole Role);
