/*
 * Groups the name lists by language; without data, there are none.
 */
namespace Vantrel.Kickvale;

public sealed class NameDictionary
{
    public NameDictionaryLanguage[] Languages { get; init; } = [];
}
