namespace Vantrel.Kickvale;

public sealed class NameDictionary
{
    public NameDictionaryLanguage[] Languages { get; init; } = [];

    public NameDictionaryLanguage? GetDictionaryById(int id) => Array.Find(Languages, language => language.ID == id);
}
