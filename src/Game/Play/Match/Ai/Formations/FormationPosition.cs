namespace Vantrel.Kickvale;

/// <summary>A player's cells on the grid, as seen by the left team. The last two are corners of the area he may move in.</summary>
public sealed record FormationPosition(int AttackRegionIndex, int DefenseRegionIndex, int MoveStartIndex, int MoveEndIndex, PlayerRole Role);
