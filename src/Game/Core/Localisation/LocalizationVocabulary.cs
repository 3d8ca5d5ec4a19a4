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
    public int TermsCount => _texts.Count;
    public string? this[string key] => _texts.GetValueOrDefault(key);

    /// <summary>Each language is a folder with one file for each part of the game.</summary>
    public static LocalizationVocabulary Read(string name) =>
        new(name, Content.Files(string.Format(Core.LocalizationVocabularyFormat, name), "*.json").SelectMany(Terms));

    private static IEnumerable<KeyValuePair<string, string>> Terms(string file)
    {
        using var document = JsonDocument.Parse(Content.ReadBytes(file), s_manner);
        return [.. document.RootElement.EnumerateObject().Select(term => KeyValuePair.Create(term.Name, term.Value.GetString() ?? ""))];
    }
}
