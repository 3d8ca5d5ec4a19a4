namespace Vantrel.Kickvale;

public enum PlayerRolePosition { None, Defender, Midfielder, Attacker, Goalkeeper }

public enum PlayerRoleSide { None, Left, Center, Right }

/// <summary>A player's line and wing in a first-generation formation.</summary>
public readonly record struct PlayerRole(PlayerRolePosition Position, PlayerRoleSide Side);
