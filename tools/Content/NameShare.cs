using Vantrel.Kickvale;

namespace Vantrel.ContentMaker;

/// <summary>How many of a country's people have names from a language, and their appearance if it is not the usual one: "Dutch:dark 3".</summary>
internal sealed record NameShare(NameDictionaryLanguage Language, string? Look, int Weight)
{
    public static NameShare Read(string words, NameDictionary names)
    {
        int blank = words.LastIndexOf(' ');
        string[] name = words[..blank].Split(':');
        var language = Array.Find(names.Languages, language => language.Name == name[0]) ?? throw new FormatException($"There are no names for \"{name[0]}\".");
        return new(language, name.ElementAtOrDefault(1), int.Parse(words[(blank + 1)..]));
    }
}
