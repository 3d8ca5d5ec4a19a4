/*
 * Builds the animator layer that plays a kick, header, trick or throw-in and then returns to None.
 * Orders arrive as triggers; an angle, a number or BallAtHead picks the state, and the first
 * transition that fits is taken, so the order of the list is part of the logic. Kicks and Headers
 * generate the transitions for a given starting state, once for None and once for each trick. The
 * lists of names, the states and the transition strings have to agree.
 */
using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.Moves;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>Passes, shots, tricks and throw-ins.</summary>
internal static class BallActionLayer
{
    // Faster than written, so that the ball is kicked soon after the order, and a trick doesn't hold him up.
    private const float Passing = 1.4f, Shooting = 1.25f, Tricking = 1.3f;

    /// <summary>
    /// These names serve the way back to None: from 0.62 if Recovers is set, otherwise through Back
    /// at 0.74. A new pass needs an entry here as well as a state and a line in Kicks.
    /// </summary>
    private static readonly string[] s_passes =
    [
        "prihravka_180_left", "prihravka_180_right", "prihravka_90_left", "prihravka_90_right", "prihravka_RF_R", "prihravka",
    ];
    private static readonly string[] s_shots = ["KickLeftFoot", "KickRightFoot", "kop_90", "kop_90_R", "kop_180_R"];
    /// <summary>
    /// Headers builds the same names from a prefix and a suffix, so a name changed here has to
    /// change there too.
    /// </summary>
    private static readonly string[] s_headers =
    [
        "header", "header_left", "header_right", "header_back", "header_shot", "header_shot_left", "header_shot_right", "header_shot_back",
    ];
    /// <summary>
    /// A pass or shot can break off each of these. Positions aren't trick numbers: number 1 covers
    /// both finta_L and finta_R, chosen by the sign of Direction (0 goes right), so prekop_180 is
    /// fourth here but number 2.
    /// </summary>
    private static readonly string[] s_tricks = ["skok", "finta_L", "finta_R", "prekop_180", "prehadzovacka", "vrtulovka"];

    /// <summary>
    /// From None, kicks are listed ahead of tricks, so a pass wins if both are ordered. A throw-in
    /// takes two ThrowIn triggers: one puts him into out_wait without a blend, the next starts the
    /// throw.
    /// </summary>
    public static AnimatorLayer Make() => new("ball actions")
    {
        Blend = 0.1f,
        States =
        [
            new("None"),
            Aimed("prihravka_90_left", "pass_across", PassAngle, speed: Passing, startAt: KickStart),
            Aimed("prihravka_90_right", "pass_across", PassAngle, mirrored: true, Passing, KickStart),
            Act("prihravka_180_right", "pass_heel", startAt: KickStart, speed: Passing),
            Act("prihravka_180_left", "pass_heel", mirrored: true, KickStart, Passing),
            // For a pass straight ahead, he uses whichever foot comes through next.
            new("prihravka", BodyClips.Get("pass")) { Speed = Passing, StartAt = KickStart, MirroredBy = StandsOnLeft, SpeedBy = AnimationSpeed, Behaviours = Acting },
            Aimed("prihravka_RF_R", "pass_outside", PassAngle, speed: Passing, startAt: KickStart),

            Aimed("KickRightFoot", "shot", KickAngle, speed: Shooting, startAt: KickStart),
            Aimed("KickLeftFoot", "shot", KickAngle, mirrored: true, Shooting, KickStart),
            Aimed("kop_90_R", "shot_across", KickAngle, speed: Shooting, startAt: KickStart),
            Aimed("kop_90", "shot_across", KickAngle, mirrored: true, Shooting, KickStart),
            Aimed("kop_180_R", "shot_turn", KickAngle, speed: Shooting, startAt: KickStart),

            Aimed("header", "header", PassAngle),
            Aimed("header_left", "header_side", PassAngle),
            Aimed("header_right", "header_side", PassAngle, mirrored: true),
            Act("header_back", "header_back"),
            Aimed("header_shot", "header_shot", KickAngle),
            Aimed("header_shot_left", "header_shot_side", KickAngle),
            Aimed("header_shot_right", "header_shot_side", KickAngle, mirrored: true),
            Act("header_shot_back", "header_shot_back"),

            Act("skok", "hop", speed: Tricking),
            Act("finta_R", "stepover", speed: Tricking),
            Act("finta_L", "stepover", mirrored: true, speed: Tricking),
            Act("prekop_180", "drag_turn", speed: Tricking),
            Act("prehadzovacka", "rainbow", speed: Tricking),
            Act("vrtulovka", "roulette", speed: Tricking),

            Act("out_wait", "throw_wait"),
            Act("out_vhod", "throw"),
        ],
        Transitions =
        [
            .. Stopped(),
            .. Kicks("None"),
            // A pass or a shot right after a trick doesn't wait for him to run on.
            .. s_tricks.SelectMany(Kicks),
            // The user's player runs on early, since a blocked ball may come back to him.
            .. s_passes.Concat(s_shots).Concat(s_headers).Select(kick => new AnimatorTransition($"{kick} -> None", Recovers) { After = 0.62f, Blend = 0.15f }),
            .. Back(0.74f, 0.22f, s_passes),
            .. Back(0.78f, 0.22f, s_shots),
            .. Back(0.74f, 0.22f, s_headers),

            new("None -> skok", Trick, TrickNumber.Is(0)),
            new("None -> finta_L", Trick, TrickNumber.Is(1), Direction < 0),
            new("None -> finta_R", Trick, TrickNumber.Is(1)),
            new("None -> prekop_180", Trick, TrickNumber.Is(2)),
            new("None -> prehadzovacka", Trick, TrickNumber.Is(3)),
            new("None -> vrtulovka", Trick, TrickNumber.Is(4)),
            // He runs on while the trick still carries him, but after a rainbow flick, the ball has to land first.
            .. Back(0.82f, 0.14f, [.. s_tricks.Where(static trick => trick != "prehadzovacka")]),
            .. Back(0.92f, 0.14f, "prehadzovacka"),

            new("None -> out_wait", ThrowIn) { Blend = 0 },
            new("out_wait -> out_vhod", ThrowIn),
            .. Back(0.8f, 0.25f, "out_vhod"),
        ],
    };

    /// <summary>
    /// On each side the wider angle is tested first: -100 isn't below -135 but is below -55 and
    /// gives prihravka_90_left, 20 gives prihravka_RF_R, and -20 or 0 falls through to prihravka.
    /// Headers have to stay on top, since the lines below don't look at BallAtHead. A pass has a
    /// fallback, but a shot on the ground with a KickNumber outside 0 to 4 fits no line.
    /// </summary>
    private static AnimatorTransition[] Kicks(string from) =>
    [
        // The first one that fits: with his head, straight back, to the side, or ahead with the closer foot.
        .. Headers(from, "header", Pass, PassAngle),
        .. Headers(from, "header_shot", Strike, KickAngle),
        new($"{from} -> prihravka_180_left", Pass, PassAngle < -135),
        new($"{from} -> prihravka_180_right", Pass, PassAngle > 135),
        new($"{from} -> prihravka_90_left", Pass, PassAngle < -55),
        new($"{from} -> prihravka_90_right", Pass, PassAngle > 55),
        new($"{from} -> prihravka_RF_R", Pass, PassAngle > 0),
        new($"{from} -> prihravka", Pass),
        new($"{from} -> KickLeftFoot", Strike, KickNumber.Is(0)),
        new($"{from} -> KickRightFoot", Strike, KickNumber.Is(1)),
        new($"{from} -> kop_90", Strike, KickNumber.Is(2)),
        new($"{from} -> kop_90_R", Strike, KickNumber.Is(3)),
        new($"{from} -> kop_180_R", Strike, KickNumber.Is(4)),
    ];

    /// <summary>
    /// A headed shot is chosen by its angle, whatever KickNumber says. Going back takes two lines
    /// because the conditions of one transition must all hold. With KickAngle at -60, both tests
    /// for the back fail and the one for -35 gives header_shot_left; exactly 35 still goes straight
    /// ahead.
    /// </summary>
    private static AnimatorTransition[] Headers(string from, string header, TriggerParameter order, FloatParameter angle) =>
    [
        new($"{from} -> {header}_back", order, BallAtHead, angle < -125),
        new($"{from} -> {header}_back", order, BallAtHead, angle > 125),
        new($"{from} -> {header}_left", order, BallAtHead, angle < -35),
        new($"{from} -> {header}_right", order, BallAtHead, angle > 35),
        new($"{from} -> {header}", order, BallAtHead),
    ];
}
