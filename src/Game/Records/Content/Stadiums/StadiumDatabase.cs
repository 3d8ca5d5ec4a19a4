/*
 * Stores the stadiums, with all its behaviour inherited from BaseLevelDatabase.
 */
namespace Vantrel.Kickvale;

public sealed class StadiumDatabase : BaseLevelDatabase<StadiumDefinition>;
