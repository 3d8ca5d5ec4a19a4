namespace Vantrel.Kickvale;

public static partial class Core
{
    public const float BaseTimeScale = 1;
    public const float BaseGravityY = -9.81f;

    /// <summary>Seconds before an AI team takes its throw-in or penalty.</summary>
    public const float AIThrowinTimeout = 0.5f;
    public const float AIPenaltyTimeout = 2;
    public const float ShootingArrowMovementSpeed = 75;
    public const float TackleDist = 2;
    public const float TrickCooldown = 1;

    // Degrees.
    public const float CornerKickLeftAngle = -67.5f;
    public const float CornerKickRightAngle = -112.5f;

    /// <summary>Height of the ball's centre when it is on the ground.</summary>
    public const float BallZeroY = 0.25f;
    /// <summary>Converts a distance on the pitch in units to the metres that quests and achievements count.</summary>
    public const float MetersToPixels = 0.52734f;

    public const string RavaroTag = "Ravaro", PostTag = "Post", BarTag = "Bar";
}
