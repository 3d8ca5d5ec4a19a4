/*
 * Holds the LoC nodes; lookup takes the stored Id, although their text keys use Id - 1.
 */
namespace Vantrel.Kickvale;

public sealed class LoCDatabase : BaseLevelDatabase<LoCDefinition>;
