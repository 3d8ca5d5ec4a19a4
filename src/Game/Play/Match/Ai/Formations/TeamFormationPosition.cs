using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>A player's line, wing and three spots, as the right team sees them from its own object.</summary>
public sealed record TeamFormationPosition(
    TeamPositionType Type, TeamPositionSide Side, Vector3 DefendingPosition, Vector3 AttackingPosition, Vector3 DefaultPosition);
