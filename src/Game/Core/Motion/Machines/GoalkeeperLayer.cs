/*
 * Builds the animator layer for saves, rushes, punts and throws, and the ready stance that
 * PlayerMachines gives the base layer as its defending motion. Make lists the states and then the
 * transitions between them, joined by name, so a state renamed in one list must be renamed in the
 * other. Save and Jump are a pair: one makes the state, the other the way into it from None.
 */
using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.Moves;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>What only a goalkeeper does. His saves go to the right, mirrored to the left.</summary>
internal static class GoalkeeperLayer
{
    /// <summary>Waits low on his feet; on the move he sidesteps.</summary>
    public static Motion Ready => new BlendLine("ready", Pace, (0, BodyClips.Get("gk_ready")), (0.25f, BaseLayer.Jockeying));

    /// <summary>
    /// A save starts from None, so a second one can't cut into the first; ForceStop can. The middle
    /// dive ends in stand_with_ball, which goes back to None. Of the two rushes the one with a
    /// number must come first: RushOutNumber 1 gives vybeh_catch, and any other number falls
    /// through to vybeh_fail.
    /// </summary>
    public static AnimatorLayer Make() => new("goalkeeper actions")
    {
        Blend = 0.1f,
        States =
        [
            new("None"),
            Save("master_catch", "gk_dive_high"),
            Save("dive_catch", "gk_dive_low"),
            Save("catch_easy_jump", "gk_jump"),
            Save("medium_jump_catch", "gk_dive_middle"),
            Save("jumptoside_fail_backup", "gk_miss"),
            Save("easycatch", "gk_catch"),
            Save("zdvihnutie_lopty", "gk_pickup"),
            Save("goalkeeper_obzretie", "gk_look_back"),
            Act("stand_with_ball", "gk_hold"),
            Act("vybeh_catch", "gk_rush"),
            Act("vybeh_standup", "gk_rush_up"),
            Act("vybeh_fail", "gk_rush_miss"),
            Act("vykop_z_ruk", "gk_punt"),
            Act("rozohravka_rukou", "gk_throw"),
        ],
        Transitions =
        [
            .. Stopped(),
            Jump("master_catch", KeeperSave.FullDive),
            Jump("dive_catch", KeeperSave.LowDive),
            Jump("catch_easy_jump", KeeperSave.HighCatch),
            Jump("medium_jump_catch", KeeperSave.MiddleDive),
            Jump("jumptoside_fail_backup", KeeperSave.Beaten),
            Jump("easycatch", KeeperSave.Catch),
            Jump("zdvihnutie_lopty", KeeperSave.PickUp),
            new("medium_jump_catch -> stand_with_ball") { Blend = 0.2f },
            .. Back(0.2f, 0.2f, "stand_with_ball"),
            .. Back(0.95f, 0.2f, "master_catch", "dive_catch", "catch_easy_jump", "jumptoside_fail_backup", "easycatch", "zdvihnutie_lopty"),

            new("None -> vybeh_catch", RushOut, RushOutNumber.Is(1)),
            new("None -> vybeh_fail", RushOut),
            new("vybeh_catch -> vybeh_standup") { Blend = 0 },
            .. Back(0.95f, 0.2f, "vybeh_standup", "vybeh_fail"),

            new("None -> vykop_z_ruk", Punt),
            new("None -> rozohravka_rukou", HandThrow),
            new("None -> goalkeeper_obzretie", LookBack),
            .. Back(0.85f, 0.25f, "vykop_z_ruk", "rozohravka_rukou", "goalkeeper_obzretie"),
        ],
    };

    /// <summary>
    /// The side is read from a parameter, so one state serves both. Unlike the states of Act, these
    /// have no MomentumBehaviour.
    /// </summary>
    private static AnimatorState Save(string name, string clip) => new(name, BodyClips.Get(clip))
    {
        SpeedBy = AnimationSpeed,
        MirroredBy = Mirrored,
        Behaviours = [() => new AnimatorDispatcher()],
    };

    /// <summary>
    /// The trigger needs its class name here, because the method Save hides the imported parameter.
    /// </summary>
    private static AnimatorTransition Jump(string state, KeeperSave save) => new($"None -> {state}", PlayerParameters.Save, SaveNumber.Is((int)save));
}
