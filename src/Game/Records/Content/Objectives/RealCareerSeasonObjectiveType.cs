/*
 * Selects the objective list to search; the value 3 is unassigned.
 */
namespace Vantrel.Kickvale;

public enum RealCareerSeasonObjectiveType { Standing, PlayerStats, Match, General = 4 }
