namespace Vantrel.Engine.Interface;

/// <summary>Capitals as the game's languages write them, whatever the machine speaks.</summary>
public static class Capitals
{
    public static string Of(string words) => words.Replace("ß", "ss", StringComparison.Ordinal).Replace('ı', 'I').ToUpperInvariant();
}
