using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>The formations that teams play in. The order is that of the line-up; the last man kicks off.</summary>
public static class Formations
{
    /// <summary>Four at the back, four in the middle, two in front: defending, attacking and at home, as the team on the right stands.</summary>
    public static AITeamFormation FourFourTwo { get; } = new(
        Slot(TeamPositionType.Goalkeeper, TeamPositionSide.Center, new(95, 0), new(95, 0), new(95, 0)),
        Slot(TeamPositionType.Defender, TeamPositionSide.Left, new(72, -30), new(12, -44), new(60, -38)),
        Slot(TeamPositionType.Defender, TeamPositionSide.Center, new(76, -10), new(24, -14), new(64, -12)),
        Slot(TeamPositionType.Defender, TeamPositionSide.Center, new(76, 10), new(24, 14), new(64, 12)),
        Slot(TeamPositionType.Defender, TeamPositionSide.Right, new(72, 30), new(12, 44), new(60, 38)),
        Slot(TeamPositionType.Midfielder, TeamPositionSide.Left, new(48, -38), new(-34, -46), new(34, -36)),
        Slot(TeamPositionType.Midfielder, TeamPositionSide.Center, new(50, -12), new(-18, -14), new(34, -12)),
        Slot(TeamPositionType.Midfielder, TeamPositionSide.Center, new(50, 12), new(-18, 14), new(34, 12)),
        Slot(TeamPositionType.Midfielder, TeamPositionSide.Right, new(48, 38), new(-34, 46), new(34, 36)),
        Slot(TeamPositionType.Attacker, TeamPositionSide.Center, new(20, -12), new(-66, -14), new(12, -12)),
        Slot(TeamPositionType.Attacker, TeamPositionSide.Center, new(16, 10), new(-70, 12), new(8, 8)));

    private static TeamFormationPosition Slot(TeamPositionType type, TeamPositionSide side, Vector2 defending, Vector2 attacking, Vector2 home) =>
        new(type, side, OnPitch(defending), OnPitch(attacking), OnPitch(home));

    private static Vector3 OnPitch(Vector2 spot) => new(spot.X, 0, spot.Y);
}
