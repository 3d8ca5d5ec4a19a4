using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>The lines of the pitch, in units. It is drawn at a smaller scale than the players, so that the ball is always close.</summary>
public static class PitchSize
{
    public const float Length = 200, Width = 130;
    public const float GoalLine = 99, TouchLine = 64;
    /// <summary>How far from the middle a team's last third begins.</summary>
    public const float LastThird = GoalLine / 3;
    public const float PerMetre = 1.9f;
    public const float GoalWidth = 22, GoalHeight = 8, GoalDepth = 6, PostRadius = 0.2f;
    public const float PenaltySpot = GoalLine - 20;
    public const float PenaltyAreaDepth = 31, PenaltyAreaWidth = 76;
    public const float GoalAreaDepth = 10.5f, GoalAreaWidth = 42;
    public const float CentreCircle = 17.4f;

    /// <summary>Whether a point is on the pitch, at least this far from its lines.</summary>
    public static bool Contains(Vector3 place, float inside = 0) => Inside(place, inside) == place;

    /// <summary>The nearest point on the pitch that is at least this far from its lines.</summary>
    public static Vector3 Inside(Vector3 place, float inside)
    {
        float length = GoalLine - inside, width = TouchLine - inside;
        return place with { X = Math.Clamp(place.X, -length, length), Z = Math.Clamp(place.Z, -width, width) };
    }
}
