using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>What can go wrong in an attempt, in a few words.</summary>
internal static class Failure
{
    public static Text Over => Loc.Get("miss_over");
    public static Text Wide => Loc.Get("miss_wide");
    public static Text Post => Loc.Get("miss_post");
    public static Text Bar => Loc.Get("miss_bar");
    public static Text Out => Loc.Get("miss_out");
    public static Text Short => Loc.Get("miss_short");
    public static Text Far => Loc.Get("miss_far");
    /// <summary>A pass that went nowhere near the receiver.</summary>
    public static Text Aside => Loc.Get("miss_aside");
    public static Text Saved => Loc.Get("miss_saved");
    public static Text Blocked => Loc.Get("miss_blocked");
    /// <summary>A pass that went past the gate it should have gone through.</summary>
    public static Text Gate => Loc.Get("miss_gate");
    /// <summary>In the goal, but not in the part that counts.</summary>
    public static Text Target => Loc.Get("miss_target");
    /// <summary>Some targets have been hit, but the attempt needed all of them.</summary>
    public static Text Some => Loc.Get("miss_some");
    public static Text Scored => Loc.Get("miss_scored");
    public static Text Lost => Loc.Get("miss_lost");
    public static Text Early => Loc.Get("miss_early");
    public static Text Late => Loc.Get("miss_late");
    public static Text High => Loc.Get("miss_high");
    public static Text Low => Loc.Get("miss_low");
    public static Text Time => Loc.Get("miss_time");
    /// <summary>He has touched something red.</summary>
    public static Text Red => Loc.Get("miss_red");
    public static Text Lava => Loc.Get("miss_lava");
    public static Text Caught => Loc.Get("miss_caught");
    public static Text Border => Loc.Get("miss_border");
    public static Text Beaten => Loc.Get("miss_beaten");
    public static Text Few => Loc.Get("miss_few");
    public static Text Touches => Loc.Get("miss_touches");
    public static Text Outside => Loc.Get("miss_outside");

    /// <summary>A numbered zone has been left out.</summary>
    public static Text Zone(int number) => Loc.Fill(Loc.Get("miss_zone"), number);
    /// <summary>Said while the player can still turn back for it.</summary>
    public static Text ZoneBehind(int number) => Loc.Fill(Loc.Get("miss_back"), number);
}
