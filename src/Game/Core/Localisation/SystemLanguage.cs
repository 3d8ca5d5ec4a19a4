namespace Vantrel.Kickvale;

/// <summary>The languages that a machine can be set to, as far as the game speaks them.</summary>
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
