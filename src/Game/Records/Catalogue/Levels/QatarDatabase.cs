namespace Vantrel.Kickvale;

public sealed class QatarDatabase : CupDatabase<QatarDefinition>;
