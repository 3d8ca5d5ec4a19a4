/*
 * Holds plain running totals that GameStats raises as play goes on.
 */
namespace Vantrel.Kickvale;

/// <summary>Statistics of one side in the current match.</summary>
public sealed class GameTeamStats
{
    /// <summary>
    /// In seconds of real time, but RandomStats stores a share out of ten.
    /// </summary>
    public float GetPossessionTotal { get; internal set; }
    public int GetShotsTotal { get; internal set; }
    public int ShotsOffTarget { get; internal set; }
    /// <summary>
    /// Misses must raise both counters: 5 shots, 2 of them off target, give 3.
    /// </summary>
    public int GetShotsOnTargetTotal => GetShotsTotal - ShotsOffTarget;
    public int PassesTotal { get; internal set; }
    public int GetPassesCompleted { get; internal set; }
    public int GetGkSavesTotal { get; internal set; }
    public int GetCornersTotal { get; internal set; }
    public int GetThrowInsTotal { get; internal set; }
}
