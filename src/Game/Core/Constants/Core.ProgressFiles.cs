/*
 * Pairs the base name of each progress file with the key of the number that tells which of its
 * slots is newer. Both belong together: saving one kind of progress under the key of another would
 * make the wrong slot look newer. The strings are what existing saves are found by, so they have
 * to stay as they are even where a constant is renamed.
 */
namespace Vantrel.Kickvale;

/// <summary>File names of each mode's saved progress, and the names of the values that store which of its two files is newer.</summary>
public static partial class Core
{
    /// <summary>
    /// With the file name first and the slot second, "seasonProgress" and slot 1 become
    /// "seasonProgress-1".
    /// </summary>
    public const string ProgressSaveBackupFormat = "{0}-{1}";
    /// <summary>The highest slot: there are slots 0 and 1.</summary>
    public const int ProgressSaveMaxBackupCount = 1;

    public const string SeasonSaveFileName = "seasonProgress";
    public const string SeasonProgressIndexKey = "seasonProgressIndex";
    /// <summary>
    /// The schedule is a file apart from the progress, with an index of its own, so the newer slot
    /// of one may differ from that of the other.
    /// </summary>
    public const string SeasonScheduleSaveFileName = "seasonSchedule";
    public const string SeasonScheduleProgressIndexKey = "seasonScheduleProgressIndex";
    public const string RealCareerSaveFileName = "realCareerProgress";
    public const string RealCareerProgressIndexKey = "realCareerProgressIndex";
    public const string RealCareerScheduleSaveFileName = "realCareerSchedule";
    public const string RealCareerScheduleProgressIndexKey = "realCareerScheduleProgressIndex";
    public const string TournamentSaveFileName = "tournamentProgress";
    public const string TournamentProgressIndexKey = "tournamentProgressIndex";
    public const string CareerSaveFileName = "careerProgress";
    public const string CareerProgressIndexKey = "careerProgressIndex";
    public const string DailyChallengeSaveFileName = "dailyChallengeProgress";
    public const string DailyChallengeProgressIndexKey = "dailyChallengeProgressIndex";
    public const string CopaSaveFileName = "copaProgress";
    public const string CopaProgressIndexKey = "copaProgressIndex";
    public const string LocSaveFileName = "locProgress";
    public const string LocProgressIndexKey = "locProgressIndex";
    public const string EuroSaveFileName = "euroProgress";
    public const string EuroProgressIndexKey = "euroProgressIndex";
    public const string QatarSaveFileName = "qatarProgress";
    /// <summary>
    /// Only the constant is spelled "Quatar"; the stored string follows the pattern of the others,
    /// the file name with "Index" behind it.
    /// </summary>
    public const string QuatarProgressIndexKey = "qatarProgressIndex";
    public const string AchievementSaveFileName = "achievementProgress";
    public const string AchievementProgressIndexKey = "achievementProgressIndex";
    public const string TeamCustomizationSaveFileName = "teamCustomizationProgress";
    public const string TeamCustomizationProgressIndexKey = "teamCustomizationProgressIndex";
    public const string DailyQuestsSaveFileName = "dailyQuestsProgress";
    public const string DailyQuestsProgressIndexKey = "dailyQuestsProgressIndex";
    public const string CosmeticsSaveFileName = "cosmeticsProgress";
    public const string CosmeticsProgressIndexKey = "cosmeticsProgressIndex";
}
