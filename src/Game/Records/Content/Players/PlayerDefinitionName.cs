/*
 * Carries a footballer's names and nationality id, which PlayerDefinition passes on.
 */
namespace Vantrel.Kickvale;

public sealed record PlayerDefinitionName(string FirstName, string LastName, int Nationality);
