/*
 * Finds nationalities by id; the first match wins, and an unknown id gives null.
 */
namespace Vantrel.Kickvale;

public sealed class NationalityDatabase
{
    public NationalityDefinition[] Nationalities { get; init; } = [];

    public NationalityDefinition? GetNationalityById(int id) => Array.Find(Nationalities, nationality => nationality.ID == id);
}
