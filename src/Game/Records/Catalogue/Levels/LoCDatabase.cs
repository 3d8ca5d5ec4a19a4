namespace Vantrel.Kickvale;

public sealed class LoCDatabase : CupDatabase<LoCDefinition>;
