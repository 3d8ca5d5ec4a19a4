/*
 * Assigns achievements to tabs and selects the medal colour in Medals.
 */
namespace Vantrel.Kickvale;

public enum AchievementCategoryType
{
    General, Basics, DailyChallenges, Copa, Champions, Euro, QuickMatch, Tournament, Season, TeamManagement, RealCareer, Qatar,
}
