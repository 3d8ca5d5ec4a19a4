/*
 * Identifies a stage by its achievement and index and looks up the rest on each access, so a claim
 * made while the popup is queued shows at once.
 */
namespace Vantrel.Kickvale;

/// <summary>A finished achievement stage waiting to be shown.</summary>
public sealed record AchievementPopupInfo(AchievementDefinition Achievement, int Stage)
{
    /// <summary>What the stage required.</summary>
    public int StageValue => Achievement.Shown(Achievement.GetValue(Stage, false));
    public int Reward => Achievement.GetRewardValue(Stage);
    /// <summary>
    /// False as well if no progress is found.
    /// </summary>
    public bool IsClaimed => ProgressManager.Instance.Get<AchievementProgress>().GetProgressById(Achievement.Id, out var item)
        && item!.ClaimedProgress >= Achievement.GetValue(Stage, total: true);
    public string Description => Loc.FillTask(Achievement.LocalizedDescription, StageValue);
}
