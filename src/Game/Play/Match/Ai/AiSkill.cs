using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// How boldly and how well a team plays. So that few short matches end level, both teams move up in them with more players and come back with
/// fewer, which makes room for counter-attacks.
/// </summary>
public sealed class AiSkill
{
    // Real minutes of a long and a short match.
    private const float Long = 10, Short = 2;

    // ---- With the ball ---------------------------------------------------------------------------------------------

    /// <summary>Maximum error of a pass of 30 units, along and across the pitch. It grows with the length.</summary>
    public float PassScatter { get; init; }
    /// <summary>How far ahead of a running receiver a pass lands.</summary>
    public float ThroughLead { get; init; }
    /// <summary>Value in seconds of each unit ahead of a team-mate.</summary>
    public float AheadBonus { get; init; }
    /// <summary>Bonus for a team-mate on a wing, or a penalty if it is negative. It doesn't apply to passes from the opposite wing.</summary>
    public int WideWeight { get; init; }
    /// <summary>
    /// The maximum number of seconds before an opponent that counts when a team-mate gets a pass. The higher it is, the more often the ball goes to a player who can't
    /// be pressed at once.
    /// </summary>
    public float MostFreedom { get; init; }
    /// <summary>
    /// How many seconds before an opponent a team-mate has to get the ball for the penalty to disappear. It shrinks gradually until then, so
    /// that one who is hardly free only gets the ball if there is nothing better.
    /// </summary>
    public float SafePass { get; init; }
    /// <summary>How close an opponent has to be for an attacker to pass. Others pass sooner.</summary>
    public float PressedWithin { get; init; }
    /// <summary>The same in the opponents' half. In a short match, it is worth trying to get past a defender there.</summary>
    public float TakesOnWithin { get; init; }
    /// <summary>How much of the pitch a player sees as soon as he gets the ball, in percent. He sees all of it within a second.</summary>
    public float Overview { get; init; }
    /// <summary>The share of attacks that begin with passing the ball around.</summary>
    public float CalmShare { get; init; }
    /// <summary>Maximum number of seconds for which a team passes the ball around before it attacks.</summary>
    public float MostCalm { get; init; }

    /// <summary>How much farther than usual the others move up while a team-mate brings the ball forward, as a fraction of their range.</summary>
    public float RunsAhead { get; init; }

    // ---- In front of goal ------------------------------------------------------------------------------------------

    /// <summary>Number of columns before the goal from which its cells are considered.</summary>
    public int EnemyGoalDistance { get; init; }
    /// <summary>Maximum extra distance a player advances before shooting.</summary>
    public float MostPatience { get; init; }
    /// <summary>Maximum extra distance from which a player shoots if nobody is in his way.</summary>
    public float LongShots { get; init; }
    /// <summary>Maximum error, in cells, of a shot from the edge of the area; longer shots are less accurate.</summary>
    public float ShotScatter { get; init; }
    /// <summary>Fraction of shots aimed away from the goalkeeper instead of anywhere at the goal.</summary>
    public float Finishing { get; init; }

    // ---- Without the ball ------------------------------------------------------------------------------------------

    /// <summary>Distances at which a player starts and stops marking an opponent.</summary>
    public float EngageRange { get; init; }
    public float StopEngageRange { get; init; }
    /// <summary>How long an opponent may have the ball before he is challenged.</summary>
    public float ForcedMarkingTimeout { get; init; }
    /// <summary>Distance from the goal at which a dribbler is always met by a defender, and covered by a second one.</summary>
    public float StepInRange { get; init; }
    /// <summary>How far all players shift towards the ball's side, as a fraction of the distance.</summary>
    public float ShiftToBall { get; init; }
    /// <summary>How much of the way back midfielders and attackers save while their team defends in its own half.</summary>
    public float StaysUp { get; init; }
    /// <summary>
    /// Whether midfielders get behind the ball instead, all but the attackers run back as soon as it has got past them, and defenders step into shots.
    /// </summary>
    public bool DefendsTogether { get; init; }

    /// <summary>Whether both full-backs drop back to the centre backs while a forward waits in front of their goal, and not only one of them.</summary>
    public bool FullBacksStay { get; init; }

    /// <summary>
    /// How fast the goalkeeper dives. It hardly makes a difference from close range, where he has no time, and a slow one gets to soft shots like any other.
    /// </summary>
    public float Saves { get; init; }

    /// <param name="minutes">Real duration of the match.</param>
    /// <param name="againstPerson">
    /// People press harder than computer teams do, so their opponents pass sooner and more accurately. They also attack with more players and
    /// waste fewer chances, because they get fewer.
    /// </param>
    /// <param name="ofPerson">The goalkeeper of a person's team saves less than others: it has more of the ball and of the shots.</param>
    public static AiSkill For(float minutes, bool againstPerson, bool ofPerson)
    {
        float haste = Geometry.InverseLerp(Long, Short, minutes);
        // Only the shortest matches need much more open play, and more goals.
        float openness = haste * haste;
        return new()
        {
            PassScatter = againstPerson ? 0.1f : 6.6f,
            ThroughLead = againstPerson ? 12 : Geometry.Lerp(12, 16, openness),
            AheadBonus = againstPerson ? Mix(0.02f, 0.04f) : Mix(0.004f, 0.02f),
            WideWeight = againstPerson ? 0 : (int)Mix(120, 60),
            MostFreedom = againstPerson ? 1.5f : 0.8f,
            SafePass = againstPerson ? 0.2f : 0.7f,
            PressedWithin = againstPerson ? 10 : 3,
            TakesOnWithin = againstPerson ? 11 : 3,
            Overview = againstPerson ? 100 : 0,
            CalmShare = againstPerson ? 0.4f : 0.55f,
            MostCalm = againstPerson ? 0 : Mix(30, 6),
            EnemyGoalDistance = againstPerson ? 9 : 7,
            MostPatience = againstPerson ? 0 : 6,
            LongShots = againstPerson ? 16 : 0,
            ShotScatter = againstPerson ? 0.1f : 0.5f,
            Finishing = againstPerson ? 1 : 0.9f,
            EngageRange = againstPerson ? 30 : ofPerson ? 4 : Mix(16, 12),
            StopEngageRange = againstPerson ? 40 : ofPerson ? 8 : Mix(25, 18),
            ForcedMarkingTimeout = againstPerson ? 0 : 1,
            StepInRange = againstPerson ? 120 : ofPerson ? 0 : 50,
            ShiftToBall = ofPerson ? 0 : Mix(0.15f, 0),
            RunsAhead = againstPerson ? 1.1f : 0.3f * openness,
            Saves = againstPerson ? Geometry.Lerp(1.4f, 0.8f, openness)
                : ofPerson ? 0.35f
                : 0.9f,
            // If both of the user's did so as well, his opponents would hardly get a chance.
            FullBacksStay = againstPerson,
            StaysUp = againstPerson ? 1 : openness,
            // People have the ball most of the time. With four defenders and a single midfielder in their way, they would shoot all the time, too.
            DefendsTogether = againstPerson,
        };

        float Mix(float calm, float hasty) => Geometry.Lerp(calm, hasty, haste);
    }
}
