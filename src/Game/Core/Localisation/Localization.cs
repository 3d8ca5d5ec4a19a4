using System.Globalization;
using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>A language supported by the game.</summary>
public sealed record Localization
{
    private LocalizationVocabulary? _vocabulary;

    public required SystemLanguage SystemLanguage { get; init; }
    /// <summary>The value under which the player's choice is stored.</summary>
    public required string LanguageLabel { get; init; }
    /// <summary>The name of the language in the language itself.</summary>
    public required string NativeName { get; init; }
    /// <summary>The code that other services use for the language.</summary>
    public required string IsoLabel { get; init; }
    /// <summary>The folder that contains its texts.</summary>
    public required string VocabularyName { get; init; }
    /// <summary>The country whose flag represents it, as named in the catalogue of nationalities.</summary>
    public required string FlagOf { get; init; }

    /// <summary>Its rules for writing numbers.</summary>
    [JsonIgnore] public CultureInfo Culture => CultureInfo.GetCultureInfo(IsoLabel);
    [JsonIgnore] public LocalizationVocabulary Vocabulary => _vocabulary ??= LocalizationVocabulary.Read(VocabularyName);
}
