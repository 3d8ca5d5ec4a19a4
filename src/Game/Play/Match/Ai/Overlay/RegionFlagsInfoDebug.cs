/*
 * Lists the flags of one cell as yes-or-no rows, in the order of s_flags.
 */
namespace Vantrel.Kickvale.UI;

/// <summary>What a team knows about a cell.</summary>
public sealed class RegionFlagsInfoDebug() : RegionInfoDebug("flags of a region", 24, s_flags.Select(static flag => $"{flag}"))
{
    /// <summary>
    /// None is left out because HasFlag is true of a zero flag for any value.
    /// </summary>
    private static readonly RegionFlags[] s_flags = [.. Enum.GetValues<RegionFlags>().Where(static flag => flag != RegionFlags.None)];

    public void SetInfo(RegionFlags value)
    {
        for (int i = 0; i < s_flags.Length; i++) Rows[i].SetValue(value.HasFlag(s_flags[i]));
    }
}
