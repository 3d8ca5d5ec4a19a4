using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// How daring and how well a team plays. A match of two minutes needs goals as much as one of ten: the shorter it is, the more both teams
/// attack and the less they close each other down.
/// </summary>
public sealed class AiSkill
{
    // Real minutes of a long and of a short match.
    private const float Long = 10, Short = 2;

    // ---- With the ball ---------------------------------------------------------------------------------------------

    /// <summary>A pass comes down at most so far beside, along the pitch and across it.</summary>
    public float PassScatter { get; init; }
    /// <summary>A pass into a run comes down so far ahead of the runner.</summary>
    public float ThroughLead { get; init; }
    /// <summary>Seconds that each unit ahead of a team-mate is worth.</summary>
    public float AheadBonus { get; init; }
    /// <summary>What a team-mate out on a wing is worth more, or less to somebody on the other one.</summary>
    public int WideWeight { get; init; }
    /// <summary>The share of the usual way that somebody goes to be free.</summary>
    public float OfferShare { get; init; }

    // ---- Before the goal -------------------------------------------------------------------------------------------

    /// <summary>So many columns before the goal its cells begin to count.</summary>
    public int EnemyGoalDistance { get; init; }
    /// <summary>At most so much closer than he must somebody goes before he shoots.</summary>
    public float MostPatience { get; init; }
    /// <summary>A shot from the edge of the area goes at most so many cells beside, one from farther away more.</summary>
    public float ShotScatter { get; init; }
    /// <summary>The share of shots that go past the goalkeeper rather than anywhere at the goal.</summary>
    public float Finishing { get; init; }

    // ---- Without the ball ------------------------------------------------------------------------------------------

    /// <summary>Somebody marks an opponent who is so near, and lets him go when he is so far.</summary>
    public float EngageRange { get; init; }
    public float StopEngageRange { get; init; }
    /// <summary>He goes for a carrier who has had the ball for so long.</summary>
    public float ForcedMarkingTimeout { get; init; }
    /// <summary>Everybody moves over to the ball's side by this share of the way.</summary>
    public float ShiftToBall { get; init; }

    /// <param name="minutes">How long the match really lasts.</param>
    /// <param name="againstPerson">
    /// A person has one pair of hands for eleven men. His opponents are tuned so that somebody of average skill wins every second match that
    /// isn't drawn.
    /// </param>
    public static AiSkill For(float minutes, bool againstPerson)
    {
        float haste = Geometry.InverseLerp(Long, Short, minutes);
        return new()
        {
            PassScatter = againstPerson ? Mix(2.5f, 3) : 0.7f,
            ThroughLead = againstPerson ? 4 : Mix(12, 14),
            AheadBonus = Mix(0.004f, 0.02f),
            WideWeight = (int)Mix(40, 20),
            OfferShare = againstPerson ? 0.5f : 1,
            EnemyGoalDistance = againstPerson ? 8 : (int)Mix(8, 9),
            MostPatience = againstPerson ? Mix(14, 7) : Mix(12, 7),
            ShotScatter = againstPerson ? Mix(2, 1.5f) : Mix(2.4f, 1.2f),
            Finishing = againstPerson ? haste : Mix(0.4f, 0.8f),
            EngageRange = againstPerson ? Mix(12, 6) : Mix(16, 12),
            StopEngageRange = againstPerson ? Mix(19, 10.5f) : Mix(25, 18),
            ForcedMarkingTimeout = againstPerson ? Mix(1, 3.5f) : 1,
            ShiftToBall = Mix(0.15f, 0),
        };

        float Mix(float calm, float hasty) => Geometry.Lerp(calm, hasty, haste);
    }
}
