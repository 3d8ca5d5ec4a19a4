using System.Globalization;
using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>A language that the game speaks.</summary>
public sealed record Localization
{
    private LocalizationVocabulary? _vocabulary;

    public required SystemLanguage SystemLanguage { get; init; }
    /// <summary>What the player's choice is stored as.</summary>
    public required string LanguageLabel { get; init; }
    /// <summary>What the language calls itself.</summary>
    public required string NativeName { get; init; }
    /// <summary>What other services know the language by.</summary>
    public required string IsoLabel { get; init; }
    /// <summary>The name of the vocabulary's file.</summary>
    public required string VocabularyName { get; init; }
    /// <summary>The name of the flag that stands for it.</summary>
    public required string Icon { get; init; }

    /// <summary>How it writes numbers.</summary>
    [JsonIgnore] public CultureInfo Culture => CultureInfo.GetCultureInfo(IsoLabel);
    [JsonIgnore] public LocalizationVocabulary Vocabulary => _vocabulary ??= LocalizationVocabulary.Read(VocabularyName);
}
