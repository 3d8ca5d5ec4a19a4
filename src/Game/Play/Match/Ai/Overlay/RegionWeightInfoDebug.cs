/*
 * Shows one row per weight type except the first.
 */
namespace Vantrel.Kickvale.UI;

/// <summary>What a cell's weight consists of.</summary>
public sealed class RegionWeightInfoDebug() : RegionInfoDebug("weights of a region", 478, Enum.GetNames<RegionWeightType>().Skip(1))
{
    public void SetInfo(Region region)
    {
        // Skip(1) dropped the first name, so row 0 belongs to entry 1.
        for (int i = 0; i < Rows.Length; i++) Rows[i].SetValue(region.WeightTypeInfo[i + 1]);
    }
}
