namespace Vantrel.Kickvale;

// What a player's template may set. Lengths are units, of which a man is five tall, times seconds.
public sealed partial class AiTestPlayer
{
    // ---- With the ball ---------------------------------------------------------------------------------------------

    /// <summary>180 divided by this is the number of cells among which he chooses.</summary>
    public int Decisions { get; init; } = 180;
    /// <summary>How much firmer he has the ball after each second. At 100 he sees everybody.</summary>
    public float Handling { get; init; } = 100;
    public float AttackSpeed { get; init; } = 0.5f;
    /// <summary>The share of a full run, so that he can be caught from behind.</summary>
    public float SpeedWithBall { get; init; } = 0.9f;

    // ---- His place -------------------------------------------------------------------------------------------------

    /// <summary>He sets off when his place is so far away, and is there when it is so near.</summary>
    public float SpringStartRange { get; init; } = 3;
    public float SpringStopRange { get; init; } = 1.5f;
    /// <summary>When the ball is so near he runs until his place is so near.</summary>
    public float HurriedRange { get; init; } = 15;
    public float HurriedWay { get; init; } = 14;
    /// <summary>When the ball is so far away he runs only while his place is so far.</summary>
    public float CalmRange { get; init; } = 45;
    public float CalmWay { get; init; } = 50;
    /// <summary>The share of a full run.</summary>
    public float WalkingPace { get; init; } = 0.25f;
    /// <summary>So far from his place he looks for room while a team-mate has the ball, about so often in seconds.</summary>
    public float OfferRangeAttacker { get; init; } = 14;
    public float OfferRangeMidfielder { get; init; } = 12;
    public float OfferRangeDefender { get; init; } = 10;
    public float OfferEvery { get; init; } = 0.8f;

    // ---- His opponent ----------------------------------------------------------------------------------------------

    public float TackleRange { get; init; } = 6;
    public float TackleEndRange { get; init; } = 8;
    public float EngageRange => _aiParentTeam.Skill.EngageRange;
    public float StopEngageRange => _aiParentTeam.Skill.StopEngageRange;
    public float FollowStartRange { get; init; } = 5;
    public float FollowStopRange { get; init; } = 2;
    public bool UseForcedMarking { get; init; } = true;
}
