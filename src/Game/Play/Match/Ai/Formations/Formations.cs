using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>
/// The formations teams play in, in the order of the line-up; the last player kicks off. Each slot has three spots: for the ball near the
/// own goal, in the middle and near the opponents' goal. They are given for a team playing to the right: x is ahead, z to its left.
/// </summary>
/// <remarks>
/// Wherever the ball is, defenders have to stand where the other team's forwards are. A slot's attacking x is therefore the negative of the
/// defending x of the player who marks it, and the middle spots mirror each other in the same way.
/// </remarks>
public static class Formations
{
    private const float GoalkeeperX = -95;

    /// <summary>Wide forwards count as attackers, so they receive passes; with wide midfielders the ball stays in the middle.</summary>
    public static AITeamFormation FourThreeThree { get; } = new(
        Slot(TeamPositionType.Goalkeeper, TeamPositionSide.Center, new(GoalkeeperX, 0), new(GoalkeeperX, 0), new(GoalkeeperX, 0)),
        Slot(TeamPositionType.Defender, TeamPositionSide.Left, new(-79, 30), new(-35, 38), new(25, 46)),
        Slot(TeamPositionType.Defender, TeamPositionSide.Center, new(-82, 10), new(-38, 13), new(0, 15)),
        Slot(TeamPositionType.Defender, TeamPositionSide.Center, new(-82, -10), new(-38, -13), new(0, -15)),
        Slot(TeamPositionType.Defender, TeamPositionSide.Right, new(-79, -30), new(-35, -38), new(25, -46)),
        Slot(TeamPositionType.Midfielder, TeamPositionSide.Left, new(-60, 24), new(-10, 31), new(25, 32)),
        Slot(TeamPositionType.Midfielder, TeamPositionSide.Center, new(-66, 0), new(-16, 0), new(19, 0)),
        Slot(TeamPositionType.Midfielder, TeamPositionSide.Right, new(-60, -24), new(-10, -31), new(25, -32)),
        Slot(TeamPositionType.Attacker, TeamPositionSide.Left, new(-40, 36), new(10, 44), new(64, 36)),
        Slot(TeamPositionType.Attacker, TeamPositionSide.Right, new(-40, -36), new(10, -44), new(64, -36)),
        Slot(TeamPositionType.Attacker, TeamPositionSide.Center, new(-18, 0), new(32, 0), new(76, 0)));

    public static AITeamFormation FourFourTwo { get; } = new(
        Slot(TeamPositionType.Goalkeeper, TeamPositionSide.Center, new(GoalkeeperX, 0), new(GoalkeeperX, 0), new(GoalkeeperX, 0)),
        Slot(TeamPositionType.Defender, TeamPositionSide.Left, new(-79, 30), new(-35, 38), new(25, 48)),
        Slot(TeamPositionType.Defender, TeamPositionSide.Center, new(-82, 10), new(-38, 13), new(0, 15)),
        Slot(TeamPositionType.Defender, TeamPositionSide.Center, new(-82, -10), new(-38, -13), new(0, -15)),
        Slot(TeamPositionType.Defender, TeamPositionSide.Right, new(-79, -30), new(-35, -38), new(25, -48)),
        Slot(TeamPositionType.Midfielder, TeamPositionSide.Left, new(-58, 36), new(0, 44), new(40, 50)),
        Slot(TeamPositionType.Midfielder, TeamPositionSide.Center, new(-60, 12), new(-10, 14), new(25, 16)),
        Slot(TeamPositionType.Midfielder, TeamPositionSide.Center, new(-60, -12), new(-10, -14), new(25, -16)),
        Slot(TeamPositionType.Midfielder, TeamPositionSide.Right, new(-58, -36), new(0, -44), new(40, -50)),
        Slot(TeamPositionType.Attacker, TeamPositionSide.Center, new(-20, 12), new(30, 13), new(72, 14)),
        Slot(TeamPositionType.Attacker, TeamPositionSide.Center, new(-16, -10), new(34, -12), new(76, -14)));

    /// <summary>The same line-up for a first-generation team, whose players stay in their own areas.</summary>
    public static FormationSO FirstFourThreeThree { get; } = new()
    {
        Positions =
        [
            FirstSlot(PlayerRolePosition.Goalkeeper, PlayerRoleSide.Center, new(GoalkeeperX, 0), new(GoalkeeperX, 0)),
            FirstSlot(PlayerRolePosition.Defender, PlayerRoleSide.Left, new(-79, 34), new(25, 52)),
            FirstSlot(PlayerRolePosition.Defender, PlayerRoleSide.Center, new(-82, 10), new(0, 15)),
            FirstSlot(PlayerRolePosition.Defender, PlayerRoleSide.Center, new(-82, -10), new(0, -15)),
            FirstSlot(PlayerRolePosition.Defender, PlayerRoleSide.Right, new(-79, -34), new(25, -52)),
            FirstSlot(PlayerRolePosition.Midfielder, PlayerRoleSide.Left, new(-60, 26), new(40, 38)),
            FirstSlot(PlayerRolePosition.Midfielder, PlayerRoleSide.Center, new(-66, 0), new(30, 0)),
            FirstSlot(PlayerRolePosition.Midfielder, PlayerRoleSide.Right, new(-60, -26), new(40, -38)),
            FirstSlot(PlayerRolePosition.Attacker, PlayerRoleSide.Left, new(-26, 46), new(72, 36)),
            FirstSlot(PlayerRolePosition.Attacker, PlayerRoleSide.Right, new(-26, -46), new(72, -36)),
            FirstSlot(PlayerRolePosition.Attacker, PlayerRoleSide.Center, new(-18, 0), new(80, 0)),
        ],
    };

    private static FormationPosition FirstSlot(PlayerRolePosition position, PlayerRoleSide side, Vector2 defending, Vector2 attacking)
    {
        const int around = 4;
        var grid = RegionFactory.OfMatch();
        var (home, away) = (CellOf(defending), CellOf(attacking));
        int middle = (home.Y + away.Y) / 2, first = Math.Max(0, middle - around), last = Math.Min(grid.NumRegionsY - 1, middle + around);
        // A player who may not go as far as the goal line can't shoot.
        int farthest = position == PlayerRolePosition.Attacker ? grid.NumRegionsX - 1 : away.X + 1;
        return new(Index(away), Index(home), grid.PosToIndex(home.X, first), grid.PosToIndex(farthest, last), new(position, side));

        int Index((int X, int Y) cell) => grid.PosToIndex(cell.X, cell.Y);
        (int X, int Y) CellOf(Vector2 spot) =>
            ((int)((spot.X + grid.FieldWidth / 2) / grid.RegionWidth), (int)((spot.Y + grid.FieldHeight / 2) / grid.RegionHeight));
    }

    private static TeamFormationPosition Slot(TeamPositionType type, TeamPositionSide side, Vector2 defending, Vector2 home, Vector2 attacking) =>
        new(type, side, OnPitch(defending), OnPitch(attacking), OnPitch(home));

    /// <summary>Teams store their spots as if they were playing to the left.</summary>
    private static Vector3 OnPitch(Vector2 spot) => new(-spot.X, 0, -spot.Y);
}
