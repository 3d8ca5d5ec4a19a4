using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>A player's line, side and three spots, as seen by the right team and relative to its object.</summary>
public sealed record TeamFormationPosition(
    TeamPositionType Type, TeamPositionSide Side, Vector3 DefendingPosition, Vector3 AttackingPosition, Vector3 DefaultPosition);
