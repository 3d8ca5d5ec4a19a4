using System.Globalization;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Finds every text that the player reads, in his language.</summary>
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

    /// <summary>Comes after a switch, when every <see cref="Text"/> on a screen has been read anew. For those who show what is no text: flags, pictures.</summary>
    public static Signal LanguageChanged => s_choice.Value.Changed;
    public static Localization? CurrentLanguage => s_choice.Value.Localization;
    /// <summary>How the language writes numbers and sorts names.</summary>
    public static CultureInfo Culture => CurrentLanguage?.Culture ?? CultureInfo.InvariantCulture;

    /// <summary>An amount with its thousands set apart as the player's language does it.</summary>
    public static Text Number(int value) => new(() => value.ToString("N0", Culture));
    public static string CurrentLanguageLabel => CurrentLanguage?.LanguageLabel ?? "";

    /// <summary>The text of a key, or the fallback where the text is missing or empty. On a screen it follows the player's language.</summary>
    public static Text Get(string key, string def = NotTranslated) => new(() => Find(key, def));

    private static string Find(string key, string def)
    {
        if (CurrentLanguage is not { } language) return Unknown;
        if (language.Vocabulary[key] is { Length: > 0 } text) return text;
        if (def == NotTranslated && s_choice.Value.Missed.Add(key)) Log.Error($"There is no text \"{key}\" in {language.LanguageLabel}.");
        return def;
    }

    /// <summary>Puts values into the places {0}, {1} and so on of a translation. One whose places are wrong is shown as it stands.</summary>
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

    /// <summary>Speaks as the machine does.</summary>
    public static void ResetLanguage() => s_choice.Value.Localization = LanguageOfTheMachine();

    /// <summary>What the player chose before, unless the game no longer speaks it.</summary>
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
