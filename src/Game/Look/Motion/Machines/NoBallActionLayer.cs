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
            // He runs on as soon as the ball is past him, and doesn't stand and look after one that he has just lost.
            .. Back(0.5f, 0.1f, "tackle_R_move_L", "tackle_L_move_R"),
            .. Back(0.4f, 0.15f, "stagger"),
            .. Back(0.9f, 0.2f, "slide", "standup"),
            // He stays down for a moment.
            new("fall -> standup") { After = 1.5f, Blend = 0 },
        ],
    };
}
