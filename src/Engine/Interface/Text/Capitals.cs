namespace Vantrel.Engine.Interface;

/// <summary>Capital letters by the rules of the game's languages, regardless of the system language.</summary>
public static class Capitals
{
    public static string Of(string words) => words.Replace("ß", "ss", StringComparison.Ordinal).Replace('ı', 'I').ToUpperInvariant();
}
