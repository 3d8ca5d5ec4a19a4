using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.Moves;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>Tackles, and their effect on the tackled player.</summary>
internal static class NoBallActionLayer
{
    public static AnimatorLayer Make() => new("no-ball actions")
    {
        Blend = 0.1f,
        States =
        [
            new("None"),
            Act("tackle_R_move_L", "tackle"),
            Act("tackle_L_move_R", "tackle", mirrored: true),
            Act("slide", "slide"),
            Act("skid", "skid"),
            Act("stagger", "stagger"),
            Act("fall", "fall"),
            Act("standup", "standup", speed: 1.5f),
        ],
        Transitions =
        [
            .. Stopped(),
            new("AnyState -> fall", Fall),
            new("AnyState -> stagger", Stagger),
            new("None -> slide", Slide),
            new("None -> tackle_L_move_R", Tackle, Direction > 0),
            new("None -> tackle_R_move_L", Tackle),
            // The user's player runs on as soon as the ball is past him. If opponents did, a missed tackle would cost them nothing.
            new("tackle_R_move_L -> None", Recovers) { After = 0.5f, Blend = 0.1f },
            new("tackle_L_move_R -> None", Recovers) { After = 0.5f, Blend = 0.1f },
            // He doesn't stand and look after the ball that he has just lost.
            new("stagger -> None", Recovers) { After = 0.4f, Blend = 0.15f },
            // If he has won the ball, he gets up at once and goes after it. Otherwise, the dribbler gets away.
            new("slide -> skid", !Recovers) { After = 0.34f, Blend = 0.1f },
            .. Back(0.9f, 0.2f, "skid"),
            .. Back(0.75f, 0.2f, "tackle_R_move_L", "tackle_L_move_R", "stagger", "slide", "standup"),
            // He gets up as soon as he has rolled onto his side.
            new("fall -> standup") { After = 0.85f, Blend = 0.1f },
        ],
    };
}
