using System.Globalization;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Looks up all texts shown to the player, in the player's language.</summary>
public static class Loc
{
    public const string NotTranslated = "Not Translated";
    public const string Unknown = "Unknown";
    private const string LanguageKey = "app_language";

    private static readonly HostLocal<Choice> s_choice = new(Remember);

    private sealed class Choice
    {
        public Localization? Localization;
        public Signal Changed { get; } = new();
        public HashSet<string> Missed { get; } = [];
    }

    /// <summary>
    /// Raised after the language has changed and every visible <see cref="Text"/> has been refreshed. For anything that isn't text, such as
    /// flags and images.
    /// </summary>
    public static Signal LanguageChanged => s_choice.Value.Changed;
    public static Localization? CurrentLanguage => s_choice.Value.Localization;
    /// <summary>The language's rules for writing numbers and sorting names.</summary>
    public static CultureInfo Culture => CurrentLanguage?.Culture ?? CultureInfo.InvariantCulture;

    public static string CurrentLanguageLabel => CurrentLanguage?.LanguageLabel ?? "";

    /// <summary>A number with the thousands separators of the player's language.</summary>
    public static Text Number(int value) => new(() => value.ToString("N0", Culture));

    /// <summary>The text of a key, or the fallback if the text is missing or empty. On a screen, it follows the player's language.</summary>
    public static Text Get(string key, string def = NotTranslated) => new(() => Find(key, def));

    /// <summary>The text of the first key that has one.</summary>
    public static Text GetFirst(params string[] keys) => new(() => Find(Array.Find(keys, KeyFound) ?? keys[^1], NotTranslated));

    private static string Find(string key, string def)
    {
        if (CurrentLanguage is not { } language) return Unknown;
        if (language.Vocabulary[key] is { Length: > 0 } text) return text;
        if (def == NotTranslated && s_choice.Value.Missed.Add(key)) Log.Error($"There is no text \"{key}\" in {language.LanguageLabel}.");
        return def;
    }

    /// <summary>Fills the placeholders {0}, {1} and so on of a translation. If its placeholders are invalid, it is shown unchanged.</summary>
    public static Text Fill(Text text, params object?[] values) => new(() =>
    {
        try
        {
            return string.Format(Culture, text, values);
        }
        catch (FormatException)
        {
            return text;
        }
    });

    /// <summary>Fills the description of a task. "Win the cup (3×)" is just "Win the cup" for once.</summary>
    public static Text FillTask(Text text, params object?[] values) =>
        Fill(text, values).With(static words => words.Replace(" (1×)", "", StringComparison.Ordinal).Replace(" (×1)", "", StringComparison.Ordinal));

    /// <summary>An empty text counts as found.</summary>
    public static bool KeyFound(string key) => CurrentLanguage?.Vocabulary[key] != null;

    public static void ChangeLanguage(SystemLanguage lang, bool save)
    {
        var choice = s_choice.Value;
        choice.Localization = LocalizationManager.GetManager().GetLocalizationBySystemLanguage(lang);
        if (choice.Localization != null)
        {
            Host.Current.System<InterfaceSystem>().ReadTextsAgain();
            choice.Changed.Raise();
        }
        if (!save) return;
        var preferences = Host.Current.Storage.Preferences;
        preferences.SetString(LanguageKey, CurrentLanguageLabel);
        preferences.Flush();
    }

    /// <summary>The player's previous choice, unless the game no longer supports it.</summary>
    private static Choice Remember()
    {
        string label = Host.Current.Storage.Preferences.GetString(LanguageKey);
        return new() { Localization = LocalizationManager.GetManager().GetLocalizationByLabel(label) ?? LanguageOfTheMachine() };
    }

    private static Localization? LanguageOfTheMachine()
    {
        var manager = LocalizationManager.GetManager();
        string iso = CultureInfo.CurrentUICulture.TwoLetterISOLanguageName;
        return manager.Localizations.FirstOrDefault(l => l.IsoLabel.StartsWith(iso, StringComparison.Ordinal))
            ?? manager.GetLocalizationBySystemLanguage(manager.DefaultSystemLanguage);
    }
}
