namespace Vantrel.Kickvale;

public sealed class EuroDatabase : CupDatabase<EuroDefinition>;
