/*
 * Builds the layer that carries the player's movement, with the idle and defending motions
 * supplied by the caller. The gaits read the parameters anew whenever they are sampled, so speed
 * and direction change within a state, while transitions only switch between kinds of movement.
 * Interruptions from AnyState are listed before the ordinary changes. From Idle and locomotion, a
 * turn is tested before strafing, and strafing before defending, so the earlier one wins if
 * several are set. Strafing leads to running by way of Idle.
 */
using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.Moves;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>Standing, moving, turning and stopping, run-ups, and actions that involve the whole body.</summary>
internal static class BaseLayer
{
    /// <summary>Seconds from one state to the next.</summary>
    public const float Blend = 0.16f;
    /// <summary>
    /// He sets off when Speed exceeds this, but returns from locomotion to Idle only when Pace has
    /// also dropped below twice as much. Pace follows Speed with a delay, so his legs slow down
    /// before he stands.
    /// </summary>
    private const float Standing = 0.02f;
    // Faster than written, so that turning round doesn't take long.
    private const float TurningRound = 2.1f, TurningOnTheSpot = 1.8f;
    /// <summary>The fraction of his speed that a runner loses in a sharp bend.</summary>
    private const float Braking = 0.3f;

    /// <summary>
    /// The Id is the value of Other and also part of the state's name, so gaps are allowed but
    /// duplicates aren't. The state is held while Other keeps that value; -1 matches none of them.
    /// </summary>
    private static readonly (int Id, string Clip)[] s_specials =
    [
        (0, "stretch_thigh"), (1, "stretch_side"), (2, "stretch_hop"), (3, "despair_head"), (4, "despair_hips"),
        (5, "trophy"), (10, "despair_squat"), (11, "despair_knees"),
    ];
    /// <summary>
    /// The position is the CelebrationNumber, so reordering changes what each number plays. The
    /// first one is also what the others pass into.
    /// </summary>
    private static readonly string[] s_celebrations = ["joy", "joy_fists", "joy_slide", "joy_wings", "joy_leap"];

    // ---- Gaits -----------------------------------------------------------------------------------------------------

    private static Motion Running => new GaitMotion("run", p => new(Gait.SpeedAt(p[Pace]) * (1 - Braking * MathF.Abs(p[Direction])), Lean: p[Direction]));

    /// <summary>Low and sideways on, with his eyes on an opponent or the ball.</summary>
    public static Motion Jockeying => new GaitMotion("jockey", p => Towards(p[PaceAhead], p[PaceAside], crouch: 1));

    /// <summary>
    /// X is the part ahead and Z the part to the right.
    /// </summary>
    private static Motion ForcedStrafe => new GaitMotion("forced strafe", p => Towards(p[ForcedStrafeX], p[ForcedStrafeZ], crouch: 0));

    /// <summary>
    /// Straight ahead and upright, without the braking and lean that Direction causes in Running.
    /// </summary>
    private static Motion ForcedRun => new GaitMotion("forced run", p => new(Gait.SpeedAt(p[ForcedSpeed])));

    /// <summary>
    /// The length of the two parts sets the speed and their angle the heading, 0 ahead and positive
    /// to the right. For example, 0.3 ahead and -0.4 aside give 0.5 and about -53 degrees. If both
    /// are zero, Atan2 returns 0, so standing still needs no special case.
    /// </summary>
    private static GaitStep Towards(float ahead, float aside, float crouch) =>
        new(Gait.SpeedAt(MathF.Sqrt(ahead * ahead + aside * aside)), MathF.Atan2(aside, ahead) * 180 / MathF.PI, crouch);

    // ---- States ----------------------------------------------------------------------------------------------------

    public static AnimatorLayer Make(Motion idle, Motion defending) => new("base")
    {
        Blend = Blend,
        States =
        [
            Legs("Idle", idle, IdleStart),
            Legs("locomotion", Running),
            Legs("defending", defending),
            Legs("strafing", Jockeying),
            Legs("forcedStrafing", ForcedStrafe),
            Legs("forcedLocomotion", ForcedRun),
            Act("Stopping", "stop"),
            Aimed("IdleTurnRight", "turn_standing", Angle, speed: TurningOnTheSpot),
            Aimed("IdleTurnLeft", "turn_standing", Angle, mirrored: true, TurningOnTheSpot),
            Aimed("TurnRight", "turn_running", Angle, speed: TurningRound),
            Aimed("TurnLeft", "turn_running", Angle, mirrored: true, TurningRound),
            Act("roh_R", "run_up", startAt: RunUpStart),
            Act("roh_L", "run_up", mirrored: true, startAt: RunUpStart),
            .. s_specials.Select(special => Act($"other_{special.Id}", special.Clip, startAt: AnimationOffset)),
            .. s_celebrations.Select((clip, id) => Act($"celebration_{id}", clip, startAt: AnimationOffset)),
        ],
        Transitions =
        [
            new("AnyState -> Idle", ForceStop) { Blend = 0.12f },
            new("Idle -> Idle", ForceStop),
            new("AnyState -> roh_R", RunUpRight),
            new("AnyState -> roh_L", RunUpLeft),
            new("roh_R -> Idle") { After = 0.86f, Blend = 0.25f },
            new("roh_L -> Idle") { After = 0.86f, Blend = 0.25f },

            .. s_specials.Select(special => new AnimatorTransition($"AnyState -> other_{special.Id}", Other.Is(special.Id)) { Blend = 0.45f }),
            .. s_specials.Select(special => new AnimatorTransition($"other_{special.Id} -> Idle", Other.IsNot(special.Id)) { Blend = 0.4f }),
            .. s_celebrations.SelectMany((_, id) => Celebrating(id)),

            new("AnyState -> forcedStrafing", ForcedStrafing),
            new("forcedStrafing -> Idle", !ForcedStrafing),
            new("AnyState -> forcedLocomotion", ForceLocomotion),
            new("forcedLocomotion -> Idle", !ForceLocomotion),

            new("Idle -> IdleTurnLeft", WaitForTurn, Angle < 0) { Blend = 0.06f },
            new("Idle -> IdleTurnRight", WaitForTurn, Angle > 0) { Blend = 0.06f },
            new("Idle -> strafing", Strafing),
            new("Idle -> defending", Defending),
            new("Idle -> locomotion", Speed > Standing) { Blend = 0.08f },

            new("locomotion -> TurnLeft", WaitForTurn, Angle < 0) { Blend = 0.06f },
            new("locomotion -> TurnRight", WaitForTurn, Angle > 0) { Blend = 0.06f },
            new("locomotion -> Stopping", Stop) { Blend = 0.1f },
            new("locomotion -> strafing", Strafing),
            new("locomotion -> defending", Defending),
            new("locomotion -> Idle", Speed < Standing, Pace < 2 * Standing) { Blend = 0.22f },

            new("Stopping -> Idle") { Blend = 0.2f },
            new("Stopping -> Idle", Speed > Standing) { After = 0.35f },

            .. new[] { "IdleTurnLeft", "IdleTurnRight", "TurnLeft", "TurnRight" }.SelectMany(turn => new AnimatorTransition[]
            {
                new($"{turn} -> locomotion", Speed > Standing) { After = 0.87f, Blend = 0.08f },
                new($"{turn} -> Idle"),
            }),

            new("defending -> strafing", Strafing),
            new("defending -> locomotion", !Defending, Speed > Standing),
            new("defending -> Idle", !Defending) { Blend = 0.25f },
            new("strafing -> defending", !Strafing, Defending),
            new("strafing -> Idle", !Strafing),
        ],
    };

    /// <summary>
    /// A change of CelebrationNumber has no effect during a celebration, because none of these
    /// transitions leads from one to another by number.
    /// </summary>
    private static IEnumerable<AnimatorTransition> Celebrating(int id)
    {
        // Turns, run-ups and specials aren't in the list, so they have to end first. Without the
        // test of BlockGoalAnimations, he would go back and forth between Idle and the celebration
        // while both flags are set.
        foreach (string from in new[] { "Idle", "locomotion", "defending", "strafing", "Stopping" })
            yield return new($"{from} -> celebration_{id}", Celebration, CelebrationNumber.Is(id), !BlockGoalAnimations);
        yield return new($"celebration_{id} -> Idle", !Celebration) { Blend = 0.35f };
        // Separate from the line above because either condition is enough to end it, whereas
        // conditions within one transition must all hold.
        yield return new($"celebration_{id} -> Idle", BlockGoalAnimations) { Blend = 0.35f };
        // Number 0 is left out, as it would lead into itself; it goes on until one of the two
        // exits above applies. This one has no condition, so it comes after them.
        if (id > 0) yield return new($"celebration_{id} -> celebration_0") { Blend = 0.35f };
    }
}
