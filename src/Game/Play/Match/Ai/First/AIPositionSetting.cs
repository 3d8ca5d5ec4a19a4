/*
 * Pairs a position and side with the settings that apply to them, if any.
 */
namespace Vantrel.Kickvale.AI.v1;

public sealed record AIPositionSetting(PlayerRolePosition Position, PlayerRoleSide Side, AISettings? Settings);
