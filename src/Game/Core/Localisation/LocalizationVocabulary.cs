using System.Text.Json;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>All texts of one language by key.</summary>
public sealed class LocalizationVocabulary
{
    private static readonly JsonDocumentOptions s_manner = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };
    private readonly Dictionary<string, string> _texts = new(StringComparer.Ordinal);

    /// <summary>If a key occurs twice, the first text counts.</summary>
    public LocalizationVocabulary(string langKey, IEnumerable<KeyValuePair<string, string>> terms)
    {
        LangKey = langKey;
        foreach (var (key, text) in terms) _texts.TryAdd(key, text);
    }

    public string LangKey { get; }
    public string? this[string key] => _texts.GetValueOrDefault(key);

    /// <summary>Each language is a folder with one file for each part of the game, so every file of another language has to be in this one too.</summary>
    public static LocalizationVocabulary Read(string name)
    {
        var files = LocalizationManager.GetManager().Localizations.SelectMany(language => Content.Files(FolderOf(language.VocabularyName), "*.json"))
            .Select(Path.GetFileName).Distinct();
        return new(name, files.SelectMany(file => Content.Read(Path.Combine(FolderOf(name), file!), Terms)));
    }

    private static string FolderOf(string name) => string.Format(Core.LocalizationVocabularyFormat, name);

    private static IEnumerable<KeyValuePair<string, string>> Terms(string text)
    {
        using var document = JsonDocument.Parse(text, s_manner);
        return [.. document.RootElement.EnumerateObject().Select(term => KeyValuePair.Create(term.Name, term.Value.GetString() ?? ""))];
    }
}
