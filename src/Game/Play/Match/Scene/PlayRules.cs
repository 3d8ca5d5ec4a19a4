using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// Differences between scenes that affect players, goalkeepers and input. Each scene has one set of rules; a level may have its own.
/// </summary>
public sealed record PlayRules
{
    public static PlayRules Free { get; } = new();
    public static PlayRules Match { get; } = new()
    {
        ControlFollowsBall = true,
        TricksTire = true,
        TeamsRunIn = true,
        KeysAimBy = 100,
        SticksAimBy = 45,
        WeakestPass = 1,
        WeakestShot = 0.6f,
        SprintCosts = true,
        TimesShots = true,
        VolleysStray = true,
        ShotsBounceOff = true,
        LimitsHolding = true,
        OpponentTricks = 0.5f,
        OpponentsKeepBall = 2,
        OpponentsPressBy = 30,
    };
    public static PlayRules Level { get; } = new() { TeamsThink = false, AreaCountsAtPenalties = true, SwipedPenalty = 0.8f };
    /// <summary>A level with shots on the run: with keys, a diagonal means the corner of the goal on that side.</summary>
    public static PlayRules LevelOnTheRun { get; } = Level with { KeysAimBy = 40 };
    /// <summary>A level that is played like a match: shots get its aim assist, and a tapped pass arrives.</summary>
    public static PlayRules LevelInPlay { get; } =
        Level with { KeysAimBy = Match.KeysAimBy, SticksAimBy = Match.SticksAimBy, WeakestPass = Match.WeakestPass, WeakestShot = Match.WeakestShot };

    /// <summary>With this ease, negated, opponents are as fast and well organised as they can be, and they err no more.</summary>
    private const float Hardest = 2, Faultless = 2.2f;

    /// <summary>
    /// A match against weaker opponents, or better ones if the ease is negative. Almost everyone should win one with an ease of 1. With -1, only good players win more
    /// often than they lose.
    /// </summary>
    public static PlayRules Eased(float ease)
    {
        float errors = MathF.Sqrt(Geometry.InverseLerp(-Faultless, 1, ease));
        if (ease >= 0)
        {
            return Match with
            {
                OpponentErrors = errors,
                OpponentPace = Geometry.Lerp(1, 0.5f, ease),
                OpponentTricks = Geometry.Lerp(Match.OpponentTricks, 0, ease),
                OpponentsKeepBall = Match.OpponentsKeepBall * (1 - ease),
                OpponentsPressBy = Geometry.Lerp(Match.OpponentsPressBy, 0, ease),
                TackledAfter = Geometry.Lerp(0, 4, ease),
                OpponentSaves = Geometry.Lerp(1, 0.35f, ease),
            };
        }
        float hard = Math.Min(-ease, Hardest);
        return Match with
        {
            OpponentErrors = errors,
            OpponentPace = 1 + 0.04f * hard,
            OpponentTricks = Match.OpponentTricks + 0.2f * hard,
            TeamMatePace = 1 - 0.04f * hard,
            OpponentSaves = 1 + 1.5f * hard,
            OpponentsPressBy = Match.OpponentsPressBy + 15 * hard,
        };
    }

    /// <summary>After a long kick, control switches to the player nearest to the landing point.</summary>
    public bool ControlFollowsBall { get; init; }
    /// <summary>After a trick, a player has to wait before the next one.</summary>
    public bool TricksTire { get; init; }
    /// <summary>New players start where the teams enter the pitch, not at their positions.</summary>
    public bool TeamsRunIn { get; init; }
    /// <summary>The team AI controls its players. Otherwise the scene does.</summary>
    public bool TeamsThink { get; init; } = true;
    /// <summary>A goalkeeper comes out for a ball in his area even at a penalty.</summary>
    public bool AreaCountsAtPenalties { get; init; }
    /// <summary>Fraction of a swipe's power that a penalty gets.</summary>
    public float SwipedPenalty { get; init; } = 1;
    /// <summary>No penalty straight at the goalkeeper goes in.</summary>
    public bool TeachesAiming { get; init; }
    /// <summary>
    /// Sprinting with the ball is slower than without it, the ball runs farther ahead, and shots are less accurate.
    /// </summary>
    public bool SprintCosts { get; init; }
    /// <summary>
    /// The green part of the power bar is always in the same place, so that users learn when to let go, and the power of a shot depends on it. Otherwise, it
    /// shows with which powers the kick would succeed.
    /// </summary>
    public bool TimesShots { get; init; }
    /// <summary>First-time shots are less accurate than prepared ones.</summary>
    public bool VolleysStray { get; init; }
    /// <summary>
    /// An opponent in the way of a hard shot blocks it instead of having the ball at his feet, and legs next to the line of a kick reach for it.
    /// </summary>
    public bool ShotsBounceOff { get; init; }
    /// <summary>How fast the user's opponents run, as a fraction of their full speed. With the ball, slower ones run as fast as anyone.</summary>
    public float OpponentPace { get; init; } = 1;
    /// <summary>How many of the tackles that they would otherwise lose the ball to they step past, as a fraction. One at the right moment still wins it.</summary>
    public float OpponentTricks { get; init; }
    /// <summary>
    /// How inaccurately they pass while the user's player is close, and how slowly they turn after he has got past them, from 0 to 1. This is what good players win by.
    /// </summary>
    public float OpponentErrors { get; init; }
    /// <summary>For how many seconds after getting the ball one of the user's opponents may keep it away from his player, who has no sure chance to win it then.</summary>
    public float OpponentsKeepBall { get; init; }
    /// <summary>How fast the user's team runs, apart from the player he controls.</summary>
    public float TeamMatePace { get; init; } = 1;
    /// <summary>How much farther up the pitch than usual the opponents defend, unless they are ahead.</summary>
    public float OpponentsPressBy { get; init; }
    /// <summary>How long each of the user's players has the ball before an opponent may tackle him, in seconds. Opponents who are behind don't wait.</summary>
    public float TackledAfter { get; init; }
    /// <summary>How often the opponents' goalkeeper reacts correctly, compared with other matches.</summary>
    public float OpponentSaves { get; init; } = 1;
    /// <summary>
    /// The user's goalkeeper plays on automatically after a few seconds (<c>NewBrankarController.InHandsTimeout</c>). The computer's always
    /// does so sooner (<c>Game.GoalKeeperTimeoutAI</c>).
    /// </summary>
    public bool LimitsHolding { get; init; }
    /// <summary>Power of a tapped pass.</summary>
    public float TappedPass { get; init; } = 1;
    /// <summary>
    /// Minimum power of a pass. In a match, how long the key is held only selects how far away the receiver is.
    /// </summary>
    public float WeakestPass { get; init; }
    /// <summary>Power of a shot for which the key is only tapped. Levels teach how long to hold it.</summary>
    public float WeakestShot { get; init; }
    /// <summary>Power of the slowest swipe.</summary>
    public float WeakestSwipe { get; init; } = 0.5f;
    /// <summary>
    /// Keys only allow eight directions. Near the goal, shots are turned towards it (or towards the corner on that side) by at most this
    /// many degrees. Levels teach aiming, so they use little or no aim assist.
    /// </summary>
    public float KeysAimBy { get; init; }
    /// <summary>The same for a gamepad's stick and the one on the screen, which only need help with small errors.</summary>
    public float SticksAimBy { get; init; }
}
