namespace Vantrel.Kickvale;

/// <summary>The languages supported by the game, in the order in which the settings cycle through them.</summary>
public sealed record LocalizationManager
{
    private static readonly Lazy<LocalizationManager> s_shipped = new(() => ContentJson.Read<LocalizationManager>("Settings/languages.json"));

    /// <summary>Used if the game doesn't support the system language.</summary>
    public required SystemLanguage DefaultSystemLanguage { get; init; }
    public required string DefaultISOLabel { get; init; }
    public required IReadOnlyList<Localization> Localizations { get; init; }

    public static LocalizationManager GetManager() => s_shipped.Value;

    public Localization? GetLocalizationBySystemLanguage(SystemLanguage lang) => Localizations.FirstOrDefault(l => l.SystemLanguage == lang);
    public Localization? GetLocalizationByLabel(string label) => Localizations.FirstOrDefault(l => l.LanguageLabel == label);
}
