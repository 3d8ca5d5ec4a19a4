namespace Vantrel.Kickvale.UI;

/// <summary>Valid characters in names: letters, with single spaces, hyphens or apostrophes between them.</summary>
internal static class NameRules
{
    private const string Marks = " -'";

    /// <summary>The character to insert at a position of a text, or 0 for none.</summary>
    public static char Validate(string text, int at, char letter)
    {
        if (letter == '’') letter = '\'';
        if (char.IsLetter(letter)) return IsPrintable(letter) ? letter : '\0';
        bool isMark = Marks.Contains(letter) && at > 0 && !Marks.Contains(text[at - 1])
            && (at >= text.Length || !Marks.Contains(text[at]));
        return isMark ? letter : '\0';
    }

    /// <summary>Whether it is a Latin, Greek or Cyrillic letter, which the font can write on shirts and labels.</summary>
    private static bool IsPrintable(char letter) => letter is < '\u0530' or >= '\u1E00' and < '\u1F00';

    /// <summary>Names do not end with a space or hyphen.</summary>
    public static string Trim(string name) => name.TrimEnd(' ', '-');
}
