/*
 * Holds the Euro nodes; it offers lookup by Id but none by practice.
 */
namespace Vantrel.Kickvale;

public sealed class EuroDatabase : BaseLevelDatabase<EuroDefinition>;
