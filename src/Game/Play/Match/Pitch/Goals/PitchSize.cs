namespace Vantrel.Kickvale;

/// <summary>The lines of the pitch, in units. It is drawn at a smaller scale than the players, so that the ball is always close.</summary>
public static class PitchSize
{
    public const float Length = 200, Width = 130;
    public const float GoalLine = 99, TouchLine = 64;
    public const float PerMetre = 1.9f;
    public const float GoalWidth = 22, GoalHeight = 8, GoalDepth = 6, PostRadius = 0.2f;
    public const float PenaltySpot = GoalLine - 20;
    public const float PenaltyAreaDepth = 31, PenaltyAreaWidth = 76;
    public const float GoalAreaDepth = 10.5f, GoalAreaWidth = 42;
    public const float CentreCircle = 17.4f;
}
