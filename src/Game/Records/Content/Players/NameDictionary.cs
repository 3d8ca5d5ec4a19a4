namespace Vantrel.Kickvale;

public sealed class NameDictionary
{
    public NameDictionaryLanguage[] Languages { get; set; } = [];

    public NameDictionaryLanguage? GetDictionaryById(int id) => Array.Find(Languages, language => language.ID == id);
}
