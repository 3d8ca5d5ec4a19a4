/*
 * Holds the Copa nodes, found by their Id and not by array position.
 */
namespace Vantrel.Kickvale;

public sealed class CopaDatabase : BaseLevelDatabase<CopaDefinition>;
