namespace Vantrel.Kickvale;

/// <summary>How a footballer runs and turns.</summary>
public sealed record MovementSettings
{
    // How quickly the faced direction follows player input, and how quickly he turns.
    public float TurnSpeed { get; init; } = 8;
    public float RotSpeed { get; init; } = 4;
    // Seconds that speed and lean take to reach their targets.
    public float Acceleration { get; init; } = 0.15f;
    public float AccelerationWBall { get; init; } = 0.25f;
    public float AccelerationPenaltyMode { get; init; } = 0.15f;
    public float Decceleration { get; init; } = 0.25f;
    public float LocomotionDirectionSpeed { get; init; } = 0.1f;
    public float LocomotionDirectionSpeedWBall { get; init; } = 0.25f;
    // Speed factors.
    public float WalkingMaxSpeed { get; init; } = 0.15f;
    public float MovementPenaltyWithBall { get; init; } = 1;
    public float DefenderMovementMult { get; init; } = 1.1f;
    public float SprintMovementMult { get; init; } = 2;
}
