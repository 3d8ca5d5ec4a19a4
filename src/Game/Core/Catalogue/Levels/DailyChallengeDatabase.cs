/*
 * Gives the daily challenges a level database of their own, adding nothing to the generic one.
 */
namespace Vantrel.Kickvale;

public sealed class DailyChallengeDatabase : BaseLevelDatabase<DailyChallengeDefinition>;
