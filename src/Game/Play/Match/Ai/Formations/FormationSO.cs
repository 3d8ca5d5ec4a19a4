namespace Vantrel.Kickvale;

/// <summary>The formation of a first-generation team, one slot per player.</summary>
public sealed class FormationSO
{
    public IReadOnlyList<FormationPosition> Positions { get; init; } = [];

    public FormationPosition? GetPositionByRole(PlayerRolePosition position, PlayerRoleSide side) =>
        Positions.FirstOrDefault(slot => slot.Role == new PlayerRole(position, side));
}
