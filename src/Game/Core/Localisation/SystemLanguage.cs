namespace Vantrel.Kickvale;

/// <summary>The system languages that the game supports.</summary>
public enum SystemLanguage
{
    English,
    German,
    Spanish,
    French,
    Italian,
    Portuguese,
    Russian,
    Unknown = 42,
}
