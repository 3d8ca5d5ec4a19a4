namespace Vantrel.Kickvale;

// Settings for a player's template. Lengths are in units, with players five units tall; times are in seconds.
public sealed partial class AiTestPlayer
{
    // ---- With the ball ---------------------------------------------------------------------------------------------

    /// <summary>180 divided by this is the number of cells he chooses from.</summary>
    public int Decisions { get; init; } = 180;
    /// <summary>How much his control of the ball improves each second. At 100 he sees all his team-mates.</summary>
    public float Handling { get; init; } = 100;
    public float AttackSpeed { get; init; } = 1;
    /// <summary>Fraction of his full speed, so that he can be caught from behind.</summary>
    public float SpeedWithBall { get; init; } = 1;

    // ---- Position --------------------------------------------------------------------------------------------------

    /// <summary>Distances from his position at which he starts and stops moving.</summary>
    public float SpringStartRange { get; init; } = 3;
    public float SpringStopRange { get; init; } = 1.5f;
    /// <summary>With the ball this close, he runs at full speed if his position is at least this far away.</summary>
    public float HurriedRange { get; init; } = 15;
    public float HurriedWay { get; init; } = 14;
    /// <summary>With the ball this far away, he only runs at full speed if his position is at least this far away.</summary>
    public float CalmRange { get; init; } = 45;
    public float CalmWay { get; init; } = 50;
    /// <summary>The same next to an opponent in front of the goal.</summary>
    public float GuardedWay { get; init; } = 4;
    /// <summary>Fraction of his full speed.</summary>
    public float WalkingPace { get; init; } = 0.25f;
    /// <summary>How far from his position he looks for space while a team-mate has the ball, and roughly how often, in seconds.</summary>
    public float OfferRangeAttacker { get; init; } = 14;
    public float OfferRangeMidfielder { get; init; } = 12;
    public float OfferRangeDefender { get; init; } = 10;
    public float OfferEvery { get; init; } = 0.8f;

    // ---- Opponent --------------------------------------------------------------------------------------------------

    public float TackleRange { get; init; } = 6;
    public float TackleEndRange { get; init; } = 8;
    public float EngageRange => Math.Min(_aiParentTeam.Skill.EngageRange, PositionType == TeamPositionType.Defender ? DefenderRange : float.PositiveInfinity);
    public float StopEngageRange => Math.Min(_aiParentTeam.Skill.StopEngageRange, PositionType == TeamPositionType.Defender ? DefenderEndRange : float.PositiveInfinity);
    /// <summary>The same for defenders, at most. If they left their line to press, a long ball would find a forward alone behind it.</summary>
    private const float DefenderRange = 16, DefenderEndRange = 25;
    public float FollowStartRange { get; init; } = 5;
    public float FollowStopRange { get; init; } = 2;
    public bool UseForcedMarking { get; init; } = true;
}
