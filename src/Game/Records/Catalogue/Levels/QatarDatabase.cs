/*
 * Holds the Qatar nodes, with gaps allowed, so a lookup by Id may give null.
 */
namespace Vantrel.Kickvale;

public sealed class QatarDatabase : BaseLevelDatabase<QatarDefinition>;
