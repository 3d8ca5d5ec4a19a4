namespace Vantrel.Kickvale;

public sealed class CopaDatabase : CupDatabase<CopaDefinition>;
