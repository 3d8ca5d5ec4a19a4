namespace Vantrel.Kickvale.AI.v1;

/// <summary>The settings of one role.</summary>
public sealed record AIPositionSetting(PlayerRolePosition Position, PlayerRoleSide Side, AISettings? Settings);
