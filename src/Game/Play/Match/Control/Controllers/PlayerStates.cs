/*
 * Groups the names of animator states, and of transitions written as "from -> to", into one set
 * for each kind of movement. Leg movements centre on Idle and locomotion, while actions start from
 * and return to None. The compiler can't check these strings against the animator, so a renamed
 * state has to be changed in its set and in each transition that mentions it.
 */
namespace Vantrel.Kickvale;

/// <summary>The states of a player's animator that his controller refers to by name.</summary>
internal static class PlayerStates
{
    /// <summary>
    /// The arrays must stay above the sets built from them: static fields are initialised in
    /// textual order, so a set placed earlier would be given null.
    /// </summary>
    private static readonly string[] s_passes =
    [
        "prihravka_180_left", "prihravka_90_left", "prihravka", "prihravka_RF_R", "prihravka_90_right", "prihravka_180_right",
        "header", "header_left", "header_right", "header_back",
    ];
    private static readonly string[] s_shots =
    [
        "KickLeftFoot", "KickRightFoot", "kop_90", "kop_90_R", "kop_180_R", "header_shot", "header_shot_left", "header_shot_right", "header_shot_back",
    ];
    private static readonly string[] s_tricks = ["skok", "finta_R", "finta_L", "prekop_180", "prehadzovacka", "vrtulovka"];

    // Legs.
    public static readonly AnimatorNames Idle = new("Idle");
    public static readonly AnimatorNames Locomotion = new("locomotion");
    public static readonly AnimatorNames Defending = new("defending");
    public static readonly AnimatorNames Pivots = new("TurnLeft", "TurnRight", "IdleTurnLeft", "IdleTurnRight");
    /// <summary>
    /// A turn from a run starts in locomotion and one on the spot in Idle, but both kinds can end
    /// in either.
    /// </summary>
    public static readonly AnimatorNames PivotChanges = new(
        "locomotion -> TurnLeft", "locomotion -> TurnRight", "TurnLeft -> locomotion", "TurnRight -> locomotion", "TurnLeft -> Idle", "TurnRight -> Idle",
        "Idle -> IdleTurnLeft", "Idle -> IdleTurnRight", "IdleTurnLeft -> locomotion",
        "IdleTurnRight -> locomotion", "IdleTurnLeft -> Idle", "IdleTurnRight -> Idle");
    public static readonly AnimatorNames Stopping = new("Stopping");
    public static readonly AnimatorNames StoppingChanges = new("locomotion -> Stopping", "Stopping -> Idle");
    public static readonly AnimatorNames RunUps = new("roh_L", "roh_R");
    public static readonly AnimatorNames RunUpStarts = new("AnyState -> roh_L", "AnyState -> roh_R");

    // Actions.
    public static readonly AnimatorNames None = new("None");
    public static readonly AnimatorNames Passes = new(s_passes);
    public static readonly AnimatorNames Shots = new(s_shots);
    public static readonly AnimatorNames Tricks = new(s_tricks);
    /// <summary>
    /// Built from the same array as Tricks, so a trick added there reaches both sets.
    /// </summary>
    public static readonly AnimatorNames TrickChanges = AnimatorNames.ToAndFrom("None", s_tricks);
    public static readonly AnimatorNames ThrowIns = new("out_wait", "out_vhod");
    public static readonly AnimatorNames Tackles = new("tackle_L_move_R", "tackle_R_move_L", "slide", "skid");
    /// <summary>
    /// Both names are also in Tackles, so a slide counts as a tackle too.
    /// </summary>
    public static readonly AnimatorNames Slides = new("slide", "skid");
    public static readonly AnimatorNames SlideStart = new("None -> slide");
    public static readonly AnimatorNames Falls = new("stagger", "fall", "standup");
    /// <summary>
    /// A stagger leads straight back to None, whereas a fall passes through standup first.
    /// </summary>
    public static readonly AnimatorNames FallChanges = new("AnyState -> stagger", "stagger -> None", "AnyState -> fall", "fall -> standup", "standup -> None");
}
