using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>One half of the pitch, with the spots of the team that defends it.</summary>
public sealed class StadiumSide
{
    public required Branka Branka { get; init; }
    /// <summary>Where the team waits before it walks out.</summary>
    public required GameObject StadiumEntryPosition { get; init; }
    /// <summary>The bend in the tunnel on the way from there to the pitch.</summary>
    public required GameObject TunnelPosition { get; init; }
    public required GameObject FieldEntryPosition { get; init; }
    public required GameObject CelebrationSpot { get; init; }
    public required GameObject BallPenaltyPoint { get; init; }
    public required GameObject PlayerPenaltyPoint { get; init; }
    /// <summary>The yaw of the team's players at the start.</summary>
    public required float StartRotation { get; init; }
    public required GameObject GoalShootPoint { get; init; }
    /// <summary>Where the penalty area begins along the pitch.</summary>
    public required float PenaltyZ { get; init; }
    /// <summary>How far along the pitch an attack has to be to delay the final whistle.</summary>
    public required float MatchfinishZ { get; init; }
    public required GameObject KickinPositionBall { get; init; }
    public required GameObject KickinPositionGoalie { get; init; }
    public required StadiumCorner BottomCorner { get; init; }
    public required StadiumCorner TopCorner { get; init; }
}
