using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.BodyChannel;
using static Vantrel.Kickvale.Moves;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>Layers that only control some limbs; the others follow the layers below.</summary>
internal static class LimbLayers
{
    private static readonly string[] s_gestures = ["gesture_call", "gesture_point", "gesture_clap", "gesture_protest", "gesture_thumb", "gesture_calm"];

    /// <summary>Arms, head and face; the legs follow the layers below.</summary>
    public static AnimatorLayer Gestures() => new("gestures")
    {
        Blend = 0.22f,
        Mask = Masked(channel => channel is >= ChestPitch and <= RightWrist or >= LeftFist and <= Brows),
        States = [new("None"), .. s_gestures.Select((clip, id) => new AnimatorState($"gesture_{id}", BodyClips.Get(clip)))],
        Transitions =
        [
            .. Stopped(),
            .. s_gestures.Select((_, id) => new AnimatorTransition($"None -> gesture_{id}", Special, SpecialId.Is(id))),
            .. Back(0.85f, 0.3f, [.. s_gestures.Select((_, id) => $"gesture_{id}")]),
        ],
    };

    /// <summary>One leg reaches for the ball while the rest of the body runs on, unless he plays it first time.</summary>
    public static AnimatorLayer FirstTouch() => new("first touch")
    {
        Blend = 0.12f,
        Mask = Masked(channel => channel is >= RightFootX and <= RightKnee),
        States = [new("None"), new("touch", BodyClips.Get("first_touch"))],
        Transitions =
        [
            .. Stopped(),
            // Not by the triggers themselves: taken here, they would be lost if he is still busy with his last kick.
            new("AnyState -> None", HasPlayed) { Blend = 0.08f },
            new("None -> touch", PlayerParameters.FirstTouch),
            .. Back(0.55f, 0.14f, "touch"),
        ],
    };

    /// <summary>Shoulder to shoulder with an opponent, he leans into him while he runs on.</summary>
    public static AnimatorLayer Shoves() => new("shoves")
    {
        Blend = 0.1f,
        Mask = Masked(channel => channel is HipRoll or (>= SpinePitch and <= RightWrist)),
        States = [new("None"), new("right", BodyClips.Get("shove")), new("left", BodyClips.Get("shove")) { Mirrored = true }],
        Transitions =
        [
            .. Stopped(),
            new("None -> right", Shoulder > 0),
            new("None -> left", Shoulder < 0),
            new("right -> None", Shoulder < 1) { Blend = 0.15f },
            new("left -> None", Shoulder > -1) { Blend = 0.15f },
        ],
    };

    /// <summary>
    /// His whole body goes up to a high ball, or down and to the side for one that passes him, while his legs carry him on. If he plays it at once, that is
    /// another movement.
    /// </summary>
    public static AnimatorLayer Jumps() => new("jumps")
    {
        Blend = 0.1f,
        Mask = Masked(channel => channel is >= HipX and <= RightKnee),
        States = [new("None"), new("up", BodyClips.Get("jump")), new("aside", BodyClips.Get("stretch_leg")) { MirroredBy = Mirrored }],
        Transitions =
        [
            .. Stopped(),
            new("up -> None", HasPlayed) { Blend = 0.08f },
            new("aside -> None", HasPlayed) { Blend = 0.08f },
            new("None -> up", Jump),
            new("None -> aside", StretchLeg) { Blend = 0.05f },
            .. Back(0.78f, 0.18f, "up"),
            .. Back(0.6f, 0.16f, "aside"),
        ],
    };

    /// <summary>Arms that protect the ball while he gets up, walks and looks around.</summary>
    public static AnimatorLayer Hands() => new("hands")
    {
        Mask = Masked(channel => channel is >= LeftArmSwing and <= RightWrist or LeftFist or RightFist),
        States = [new("None"), new("caught"), new("holding", BodyClips.Get("gk_hold"))],
        Transitions =
        [
            // A diving goalkeeper's arms stay stretched until he has landed.
            new("None -> caught", BallInHands),
            new("caught -> holding") { Blend = 0.35f },
            new("caught -> None", !BallInHands),
            new("holding -> None", !BallInHands) { Blend = 0.12f },
        ],
    };
}
