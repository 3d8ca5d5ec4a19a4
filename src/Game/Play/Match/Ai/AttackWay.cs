using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>
/// A way to attack: each player's spot when the ball is near the opponents' goal, given for a team playing to the right. It leans towards
/// the wing where z is positive; "far" are the players on the other side.
/// </summary>
internal sealed record AttackWay(Vector2 Back, Vector2 FarBack, Vector2 Midfielder, Vector2 Holder,
    Vector2 FarMidfielder, Vector2 Winger, Vector2 FarWinger, Vector2 Forward)
{
    /// <summary>Whether players on a wing try to score themselves instead of looking for a team-mate in front of the goal.</summary>
    public bool CutsInside { get; private init; }

    public static AttackWay[] All { get; } =
    [
        // The whole team shifts to one wing. The winger goes to the goal line and plays the ball across, or back to the edge of the area.
        new(new(35, 50), new(40, -48), new(60, 26), new(36, 8), new(66, 2), new(84, 44), new(78, -16), new(74, -2)),
        // The winger cuts inside, and the full-back overlaps.
        new(new(70, 50), new(15, -42), new(44, 36), new(36, -4), new(62, -18), new(70, 18), new(76, -14), new(64, -2)) { CutsInside = true },
        // The forward drops back, and the midfielders run past him.
        new(new(35, 48), new(25, -46), new(74, 12), new(38, 0), new(70, -14), new(62, 48), new(62, -48), new(56, 0)) { CutsInside = true },
        // The forward moves out to the wing, and the wingers take his place.
        new(new(35, 46), new(30, -48), new(62, 6), new(36, -4), new(44, -36), new(76, 10), new(72, -14), new(82, 42)),
    ];

    public Vector2 SpotOf(TeamPositionType line, bool isNear, bool isCenter) => line switch
    {
        TeamPositionType.Defender => isNear ? Back : FarBack,
        TeamPositionType.Midfielder => isCenter ? Holder : isNear ? Midfielder : FarMidfielder,
        _ => isCenter ? Forward : isNear ? Winger : FarWinger,
    };
}
