using Vantrel.Kickvale;

namespace Vantrel.ContentMaker;

/// <summary>How many of a nation's people have names of a language, and how they look where that is not the usual: "Dutch:dark 3".</summary>
internal sealed record NameShare(NameDictionaryLanguage Language, string? Look, int Weight)
{
    public static NameShare Read(string words, NameDictionary names)
    {
        int blank = words.LastIndexOf(' ');
        string[] name = words[..blank].Split(':');
        var language = Array.Find(names.Languages, language => language.Name == name[0]) ?? throw new FormatException($"Nobody is called in \"{name[0]}\".");
        return new(language, name.ElementAtOrDefault(1), int.Parse(words[(blank + 1)..]));
    }
}
