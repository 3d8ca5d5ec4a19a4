/*
 * Compares the vocabulary files of the languages with each other and with the source code. The
 * files are read once into static fields, and the source is searched as plain text with the
 * patterns at the end. Keys are therefore recognised only when written in a form that those
 * patterns match. Faulty entries are collected first, so a failing test lists them together.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

/// <summary>All languages have the same texts, and every text the code asks for exists.</summary>
public partial class VocabularyTests
{
    /// <summary>
    /// Must stay above s_texts: static fields are initialised in the order they are written, and
    /// that one is built from this.
    /// </summary>
    private static readonly string[] s_languages = LocalizationManager.GetManager().Localizations.Select(l => l.VocabularyName).ToArray();

    /// <summary>
    /// Pairs in an array instead of a dictionary, so that a key written twice in a file stays
    /// visible to the tests.
    /// </summary>
    private static readonly Dictionary<string, (string Key, string Text)[]> s_texts = s_languages.ToDictionary(name => name, name =>
        Content.Files($"Localization/{name}", "*.json").SelectMany(file =>
        {
            using var document = JsonDocument.Parse(Content.ReadBytes(file));
            // ToArray copies the texts out before the document is disposed; a lazy query would
            // read it too late.
            return document.RootElement.EnumerateObject().Select(term => (term.Name, term.Value.GetString()!)).ToArray();
        }).ToArray());

    [Fact]
    public void Every_language_has_every_text_once()
    {
        Assert.Equal(7, s_languages.Length);
        // Keys from all languages together, so one that exists only in a translation is reported
        // too.
        var all = s_texts.Values.SelectMany(texts => texts.Select(t => t.Key)).ToHashSet();
        var wrong = from language in s_languages
                    from key in all
                    let count = s_texts[language].Count(t => t.Key == key)
                    where count != 1
                    select $"{language}.json has {key} {count} times";
        Assert.Empty(wrong);
    }

    [Fact]
    public void A_text_has_the_same_places_and_marks_in_every_language_and_is_empty_in_all_or_none()
    {
        var english = s_texts["en"].ToDictionary();
        // Keys that English lacks are skipped here, as the test above reports them.
        var wrong = from language in s_languages
                    from text in s_texts[language]
                    where english.ContainsKey(text.Key) && Shape(text.Text) != Shape(english[text.Key])
                    select $"{language}.json, {text.Key}: \"{text.Text}\" against \"{english[text.Key]}\"";
        Assert.Empty(wrong);

        // The marks are sorted because word order differs between languages: "{0} of {1}" and
        // "{1}: {0}" both give "{0} {1}". Empty texts get a word of their own, so they differ from
        // texts without marks.
        static string Shape(string text) =>
            (text.Length == 0 ? "empty" : "") + string.Join(' ', Marks().Matches(text).Select(m => m.Value).Order(StringComparer.Ordinal));
    }

    [Fact]
    public void Every_text_that_the_code_asks_for_exists()
    {
        // An empty text is shown as missing.
        var known = s_texts["en"].Where(t => t.Text.Length > 0).Select(t => t.Key).ToHashSet();
        // Needs the source folder beside the content folder. Only keys written out in full in the
        // call are checked, not composed ones.
        var missing = from file in Directory.GetFiles(Path.Combine(Content.Folder, "..", "src", "Game"), "*.cs", SearchOption.AllDirectories)
                      from Match question in Questions().Matches(File.ReadAllText(file))
                      let key = question.Groups[1].Value
                      where !known.Contains(key)
                      select $"{Path.GetFileName(file)} asks for {key}";
        Assert.Empty(missing);
    }

    [Fact]
    public void Every_text_is_used_by_the_code_or_a_catalogue()
    {
        string root = Path.Combine(Content.Folder, "..");
        var askers = Directory.GetFiles(Path.Combine(root, "src"), "*.cs", SearchOption.AllDirectories)
            .Concat(Directory.GetFiles(Path.Combine(Content.Folder, "Databases"), "*.json")).Select(File.ReadAllText).ToArray();
        // A quoted word anywhere in the code or the databases counts as use, even outside a call
        // to Loc.
        var named = askers.SelectMany(text => WholeKeys().Matches(text)).Select(m => m.Value).ToHashSet();
        // Each hole becomes a pattern for one part without underscores, optionally followed by
        // _swipe. So "career_{0}_title" covers career_12_title and career_12_swipe_title.
        var composed = askers.SelectMany(text => ComposedKeys().Matches(text)).Select(m => Holes().Replace(m.Value, "[^_]+(_swipe)?")).Distinct();
        // Anchored at both ends, so a key that merely contains a composed one still counts as
        // unused.
        var pattern = new Regex($"^({string.Join('|', composed)})$");
        var unused = s_texts["en"].Select(t => t.Key).Where(key => !named.Contains(key) && !pattern.IsMatch(key)).ToArray();
        Assert.True(unused.Length == 0, $"Nothing shows {string.Join(", ", unused)}");
    }

    /// <summary>
    /// Finds places such as {0} and tags such as &lt;b&gt; or &lt;/b&gt;.
    /// </summary>
    [GeneratedRegex(@"\{\w+[^}]*\}|</?[a-z]+[^>]*>")]
    private static partial Regex Marks();

    /// <summary>
    /// The brace is excluded so that a key with a hole is not taken for a whole one.
    /// </summary>
    [GeneratedRegex(@"\bLoc\.(?:Get|KeyFound)\(\s*""([^""{]+)""")]
    private static partial Regex Questions();

    /// <summary>
    /// The quotes are only looked at and not matched, so the value is the bare key.
    /// </summary>
    [GeneratedRegex(@"(?<="")\w+(?="")")]
    private static partial Regex WholeKeys();

    /// <summary>Keys with a part to fill in, such as "career_{0}_title" or $"weather_{kind}".</summary>
    [GeneratedRegex(@"(?<="")[A-Za-z]+_\w*(?:\{[^{}""]+\}\w*)+(?="")")]
    private static partial Regex ComposedKeys();

    [GeneratedRegex(@"\{[^{}]+\}")]
    private static partial Regex Holes();
}
