/*
 * Builds the layers from which PlayerMachines makes its two machines: gaits and whole-body moves
 * at the base, then actions with and without the ball, gestures and the first touch. Each layer
 * lists its states and the transitions between them, joined only by names in strings, so both must
 * be changed together. Parameters drive it all: LegBehaviour draws Pace towards Speed, the gaits
 * read Pace, and the conditions read the rest. Where several transitions from one state fit, the
 * first in the list wins, so narrow conditions stand above wide ones. Act, Aimed, Turn and Legs
 * make the states; Stopped and Back lead out of them.
 */
using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.BodyChannel;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>The layers that field players and goalkeepers share: going, actions with the ball, actions without it.</summary>
internal static class PlayerLayers
{
    /// <summary>
    /// The share of Speed above which he counts as moving. Leaving locomotion also needs Pace below
    /// twice this, 0.1: Pace trails behind Speed, so the legs get to run down before Idle takes
    /// over instead of being cut off in mid-stride.
    /// </summary>
    private const float Standing = 0.05f;

    /// <summary>
    /// Functions and not objects, so the states can share this array while each call still makes a
    /// new behaviour. Make uses it, and so does the state "prihravka", which is built by hand
    /// because its side comes from a parameter.
    /// </summary>
    private static readonly Func<StateBehaviour>[] s_acting = [() => new MomentumBehaviour(), () => new AnimatorDispatcher()];

    /// <summary>
    /// Values of the parameter Other, which also name the states. They have a gap, so a clip is
    /// found by position and not by id: 10 stands seventh and plays despair_squat. Both arrays must
    /// keep the same length and order.
    /// </summary>
    private static readonly int[] Specials = [0, 1, 2, 3, 4, 5, 10, 11];
    private static readonly string[] SpecialClips = ["stretch_thigh", "stretch_side", "stretch_hop", "despair_head", "despair_hips", "trophy", "despair_squat", "despair_knees"];
    /// <summary>
    /// Here the position is the id: CelebrationNumber 2 plays joy_slide. The first one is also
    /// where the others end up, so it must stay in front.
    /// </summary>
    private static readonly string[] CelebrationClips = ["joy", "joy_fists", "joy_slide", "joy_wings", "joy_leap"];
    /// <summary>
    /// The position is the SpecialId that calls for the gesture, so a new clip belongs at the end.
    /// </summary>
    private static readonly string[] GestureClips = ["gesture_call", "gesture_point", "gesture_clap", "gesture_protest", "gesture_thumb", "gesture_calm"];

    // ---- Gaits -----------------------------------------------------------------------------------------------------

    private static Motion Running => new GaitMotion("run", p => new(p[Pace] * Gait.Run, Lean: p[Direction]));

    /// <summary>Low and sideways on, the eyes on an opponent.</summary>
    public static Motion Jockeying => new GaitMotion("jockey", p => new(p[Pace] * Gait.Run, Heading(p[XDot], p[ZDot]), Crouch: 1));

    /// <summary>Sidesteps along the goal line.</summary>
    private static Motion Sidestepping => new GaitMotion("sidestep", p => new(MathF.Abs(p[ZDot]) * Gait.Run, 90 * MathF.Sign(p[ZDot]), Crouch: 1));

    /// <summary>
    /// Takes speed and heading from its own two parameters and leaves Pace out of it. With X 0.6
    /// and Z 0.8 he goes at 1.0 times Gait.Run, about 53 degrees to the right; with both 0 he
    /// stands, heading 0.
    /// </summary>
    private static Motion ForcedStrafe => new GaitMotion("forced strafe", p =>
        new(MathF.Sqrt(p[ForcedStrafeX] * p[ForcedStrafeX] + p[ForcedStrafeZ] * p[ForcedStrafeZ]) * Gait.Run, MathF.Atan2(p[ForcedStrafeZ], p[ForcedStrafeX]) * 180 / MathF.PI));

    /// <summary>
    /// Reads ForcedSpeed directly, so his legs follow it at once, without the damping that Pace
    /// gets.
    /// </summary>
    private static Motion ForcedRun => new GaitMotion("forced run", p => new(p[ForcedSpeed] * Gait.Run));

    /// <summary>Degrees to the right, from how far he goes sideways and whether he goes forwards or back.</summary>
    private static float Heading(float forwards, float sideways)
    {
        // Beyond 1 the root below would be taken of a negative number and the heading would be
        // NaN.
        sideways = Math.Clamp(sideways, -1, 1);
        // Only the sign of forwards counts; its size is worked out from sideways, as on a unit
        // circle. Sideways 0.5 gives 30 degrees going forwards and 150 going back.
        return MathF.Atan2(sideways, MathF.CopySign(MathF.Sqrt(1 - sideways * sideways), forwards)) * 180 / MathF.PI;
    }

    // ---- Base ------------------------------------------------------------------------------------------------------

    public static AnimatorLayer Base(Motion idle, Motion defending) => new("base")
    {
        Blend = 0.16f,
        States =
        [
            Legs("Idle", idle, IdleStart),
            Legs("locomotion", Running),
            Legs("defending", defending),
            Legs("strafing", Sidestepping),
            Legs("forcedStrafing", ForcedStrafe),
            Legs("forcedLocomotion", ForcedRun),
            Act("Stopping", "stop"),
            Turn("IdleTurnRight", "turn_standing"),
            Turn("IdleTurnLeft", "turn_standing", mirrored: true),
            Turn("TurnRight", "turn_running"),
            Turn("TurnLeft", "turn_running", mirrored: true),
            Act("roh_R", "run_up"),
            Act("roh_L", "run_up", mirrored: true),
            .. Specials.Select((id, i) => Act($"other_{id}", SpecialClips[i], startAt: AnimationOffset)),
            .. CelebrationClips.Select((clip, id) => Act($"celebration_{id}", clip, startAt: AnimationOffset)),
        ],
        Transitions =
        [
            new("AnyState -> Idle", ForceStop) { Blend = 0.12f },
            new("Idle -> Idle", ForceStop),
            new("AnyState -> roh_R", RunUpRight),
            new("AnyState -> roh_L", RunUpLeft),
            new("roh_R -> Idle") { After = 0.86f, Blend = 0.25f },
            new("roh_L -> Idle") { After = 0.86f, Blend = 0.25f },

            .. Specials.Select(id => new AnimatorTransition($"AnyState -> other_{id}", Other.Is(id)) { Blend = 0.45f }),
            .. Specials.Select(id => new AnimatorTransition($"other_{id} -> Idle", Other.IsNot(id)) { Blend = 0.4f }),
            .. CelebrationClips.SelectMany((_, id) => Celebrating(id)),

            new("AnyState -> forcedStrafing", ForcedStrafing),
            new("forcedStrafing -> Idle", !ForcedStrafing),
            new("AnyState -> forcedLocomotion", ForceLocomotion),
            new("forcedLocomotion -> Idle", !ForceLocomotion),

            new("Idle -> IdleTurnLeft", WaitForTurn, Angle < 0) { Blend = 0.1f },
            new("Idle -> IdleTurnRight", WaitForTurn, Angle > 0) { Blend = 0.1f },
            new("Idle -> strafing", Strafing),
            new("Idle -> defending", Defending),
            new("Idle -> locomotion", Speed > Standing),

            new("locomotion -> TurnLeft", WaitForTurn, Angle < 0) { Blend = 0.1f },
            new("locomotion -> TurnRight", WaitForTurn, Angle > 0) { Blend = 0.1f },
            new("locomotion -> Stopping", Stop) { Blend = 0.1f },
            new("locomotion -> strafing", Strafing),
            new("locomotion -> defending", Defending),
            new("locomotion -> Idle", Speed < Standing, Pace < 2 * Standing) { Blend = 0.22f },

            new("Stopping -> Idle") { Blend = 0.2f },
            new("Stopping -> Idle", Speed > Standing) { After = 0.35f },

            .. new[] { "IdleTurnLeft", "IdleTurnRight", "TurnLeft", "TurnRight" }.SelectMany(turn => new AnimatorTransition[]
            {
                new($"{turn} -> locomotion", Speed > Standing) { After = 0.92f, Blend = 0.12f },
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
    /// Gives one celebration its ways in and out. They start from the five states named here and
    /// not from AnyState, so a turn or a run-up has to end first. The number is only read on the
    /// way in; changing it later doesn't switch celebrations.
    /// </summary>
    private static IEnumerable<AnimatorTransition> Celebrating(int id)
    {
        foreach (string from in new[] { "Idle", "locomotion", "defending", "strafing", "Stopping" })
            yield return new($"{from} -> celebration_{id}", Celebration, CelebrationNumber.Is(id), !BlockGoalAnimations);
        yield return new($"celebration_{id} -> Idle", !Celebration) { Blend = 0.35f };
        // Conditions within one transition must hold together, so either reason to stop needs a
        // transition of its own.
        yield return new($"celebration_{id} -> Idle", BlockGoalAnimations) { Blend = 0.35f };
        // The others pass on to the first celebration, which has no such way out and lasts until
        // one of the two conditions above ends it. Without the check it would lead to itself.
        if (id > 0) yield return new($"celebration_{id} -> celebration_0") { Blend = 0.35f };
    }

    // ---- Actions ---------------------------------------------------------------------------------------------------

    public static AnimatorLayer BallActions() => new("ball actions")
    {
        Blend = 0.1f,
        States =
        [
            new("None"),
            Aimed("prihravka_90_left", "pass_across"),
            Aimed("prihravka_90_right", "pass_across", mirrored: true),
            Act("prihravka_180_right", "pass_heel"),
            Act("prihravka_180_left", "pass_heel", mirrored: true),
            // Straight ahead he passes with whichever foot comes through next.
            new("prihravka", BodyClips.Get("pass")) { MirroredBy = StandsOnLeft, SpeedBy = AnimationSpeed, Behaviours = s_acting },
            Aimed("prihravka_RF_R", "pass_outside"),

            Act("KickRightFoot", "shot"),
            Act("KickLeftFoot", "shot", mirrored: true),
            Act("kop_90_R", "shot_across"),
            Act("kop_90", "shot_across", mirrored: true),
            Act("kop_180_R", "shot_turn"),

            Act("skok", "hop"),
            Act("finta_R", "stepover"),
            Act("finta_L", "stepover", mirrored: true),
            Act("prekop_180", "drag_turn"),
            Act("prehadzovacka", "rainbow"),
            Act("vrtulovka", "roulette"),

            Act("out_wait", "throw_wait"),
            Act("out_vhod", "throw"),
        ],
        Transitions =
        [
            .. Stopped(),
            // The first that fits: straight back, to the side, or ahead with the foot that is nearer.
            new("None -> prihravka_180_left", Pass, PassAngle < -135),
            new("None -> prihravka_180_right", Pass, PassAngle > 135),
            new("None -> prihravka_90_left", Pass, PassAngle < -55),
            new("None -> prihravka_90_right", Pass, PassAngle > 55),
            new("None -> prihravka_RF_R", Pass, PassAngle > 0),
            new("None -> prihravka", Pass),
            .. Back(0.74f, 0.22f, "prihravka_180_left", "prihravka_180_right", "prihravka_90_left", "prihravka_90_right", "prihravka_RF_R", "prihravka"),

            new("None -> KickLeftFoot", Kick, KickNumber.Is(0)),
            new("None -> KickRightFoot", Kick, KickNumber.Is(1)),
            new("None -> kop_90", Kick, KickNumber.Is(2)),
            new("None -> kop_90_R", Kick, KickNumber.Is(3)),
            new("None -> kop_180_R", Kick, KickNumber.Is(4)),
            .. Back(0.78f, 0.22f, "KickLeftFoot", "KickRightFoot", "kop_90", "kop_90_R", "kop_180_R"),

            new("None -> skok", Trick, TrickNumber.Is(0)),
            new("None -> finta_L", Trick, TrickNumber.Is(1), Direction < 0),
            new("None -> finta_R", Trick, TrickNumber.Is(1)),
            new("None -> prekop_180", Trick, TrickNumber.Is(2)),
            new("None -> prehadzovacka", Trick, TrickNumber.Is(3)),
            new("None -> vrtulovka", Trick, TrickNumber.Is(4)),
            .. Back(0.97f, 0.14f, "skok", "finta_L", "finta_R", "prekop_180", "prehadzovacka", "vrtulovka"),

            new("None -> out_wait", ThrowIn) { Blend = 0 },
            new("out_wait -> out_vhod", ThrowIn),
            .. Back(0.8f, 0.25f, "out_vhod"),
        ],
    };

    /// <summary>
    /// Falling and staggering break into whatever this layer is doing, while slides and tackles
    /// have to wait for None. A Direction above 0 picks tackle_L_move_R; 0 and below fall through
    /// to the other. A fall has no way back of its own but ForceStop: it leads to standup, and that
    /// goes back to None.
    /// </summary>
    public static AnimatorLayer NoBallActions() => new("no-ball actions")
    {
        Blend = 0.1f,
        States =
        [
            new("None"),
            Act("tackle_R_move_L", "tackle"),
            Act("tackle_L_move_R", "tackle", mirrored: true),
            Act("slide", "slide"),
            Act("stagger", "stagger"),
            Act("fall", "fall"),
            Act("standup", "standup"),
        ],
        Transitions =
        [
            .. Stopped(),
            new("AnyState -> fall", Fall),
            new("AnyState -> stagger", Stagger),
            new("None -> slide", Slide),
            new("None -> tackle_L_move_R", Tackle, Direction > 0),
            new("None -> tackle_R_move_L", Tackle),
            .. Back(0.9f, 0.2f, "tackle_R_move_L", "tackle_L_move_R", "stagger", "slide", "standup"),
            // He stays down for a moment.
            new("fall -> standup") { After = 1.5f, Blend = 0 },
        ],
    };

    /// <summary>Arms, head and face; the legs go on below them.</summary>
    public static AnimatorLayer Gestures() => new("gestures")
    {
        Blend = 0.22f,
        Mask = Masked(channel => channel is >= ChestPitch and <= RightWrist or >= LeftFist and <= Brows),
        States = [new("None"), .. GestureClips.Select((clip, id) => new AnimatorState($"gesture_{id}", BodyClips.Get(clip)))],
        Transitions =
        [
            .. Stopped(),
            .. GestureClips.Select((_, id) => new AnimatorTransition($"None -> gesture_{id}", Special, SpecialId.Is(id))),
            .. Back(0.85f, 0.3f, [.. GestureClips.Select((_, id) => $"gesture_{id}")]),
        ],
    };

    /// <summary>One leg reaches for the ball while the rest of him runs on.</summary>
    public static AnimatorLayer FirstTouches() => new("first touch")
    {
        Blend = 0.07f,
        Mask = Masked(channel => channel is >= RightFootX and <= RightKnee),
        States = [new("None"), new("touch", BodyClips.Get("first_touch"))],
        Transitions = [.. Stopped(), new("None -> touch", FirstTouch), .. Back(0.6f, 0.12f, "touch")],
    };

    // ---- What all layers are made of -------------------------------------------------------------------------------

    public static float[] Masked(Func<BodyChannel, bool> takes) => [.. Enumerable.Range(0, BodyPose.Length).Select(i => takes((BodyChannel)i) ? 1f : 0)];

    /// <summary>
    /// The clip turns him just as far as it was written to; Aimed and Turn are for those that must
    /// fit an angle.
    /// </summary>
    public static AnimatorState Act(string name, string clip, bool mirrored = false, FloatParameter? startAt = null) => Make(name, BodyClips.Get(clip), mirrored, startAt);

    /// <summary>
    /// AimedMotion scales the clip's turn by the size of PassAngle. In a clip written for 90
    /// degrees, -60 gives two thirds of the turn, and 180 is held at one and a half times. The sign
    /// is lost there, so the transitions must choose the mirrored state for the right side.
    /// </summary>
    private static AnimatorState Aimed(string name, string clip, bool mirrored = false) => Make(name, new AimedMotion(BodyClips.Get(clip), PassAngle), mirrored);

    /// <summary>
    /// As Aimed, but by Angle, the way he wants to face. Its sign is used up in choosing between
    /// the left and right states.
    /// </summary>
    private static AnimatorState Turn(string name, string clip, bool mirrored = false) => Make(name, new AimedMotion(BodyClips.Get(clip), Angle), mirrored);

    /// <summary>
    /// Mirrored is fixed for each state here, which is why most moves appear twice, once for each
    /// side.
    /// </summary>
    private static AnimatorState Make(string name, Motion motion, bool mirrored, FloatParameter? startAt = null) => new(name, motion)
    {
        Mirrored = mirrored,
        SpeedBy = AnimationSpeed,
        StartAt = startAt,
        Behaviours = s_acting,
    };

    /// <summary>
    /// LegBehaviour moves Pace, without which the gaits would not follow Speed. It also sets
    /// StandsOnLeft from the stride: true above a Pace of 0.2 in the first 0.45 of each cycle, so
    /// at a time of 3.3 but not at 3.6. The ball layer reads that to choose the passing foot.
    /// </summary>
    private static AnimatorState Legs(string name, Motion motion, FloatParameter? startAt = null) => new(name, motion)
    {
        SpeedBy = AnimationSpeed,
        StartAt = startAt,
        Behaviours = [() => new LegBehaviour(), () => new AnimatorDispatcher()],
    };

    /// <summary>Whatever an action layer does, it can be made to drop it.</summary>
    public static IEnumerable<AnimatorTransition> Stopped() => [new("AnyState -> None", ForceStop) { Blend = 0.14f }, new("None -> None", ForceStop) { Blend = 0 }];

    /// <summary>
    /// Makes one transition for each name, with no condition but the time. A state left out of such
    /// a list stays until something else leads out of it.
    /// </summary>
    public static IEnumerable<AnimatorTransition> Back(float after, float blend, params string[] states) =>
        states.Select(state => new AnimatorTransition($"{state} -> None") { After = after, Blend = blend });
}
