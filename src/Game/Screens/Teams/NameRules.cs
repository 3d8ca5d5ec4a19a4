namespace Vantrel.Kickvale.UI;

/// <summary>What a name is made of: letters, and between them at most one blank, one hyphen and one apostrophe.</summary>
public static class NameRules
{
    private const string Marks = " -'";

    /// <summary>The letter to write at a place of a text, or 0 for none.</summary>
    public static char Validate(string text, int at, char letter)
    {
        if (letter == '’') letter = '\'';
        if (char.IsLetter(letter)) return letter;
        bool isMark = Marks.Contains(letter) && !text.Contains(letter) && at > 0 && !Marks.Contains(text[at - 1]) && (at >= text.Length || !Marks.Contains(text[at]));
        return isMark ? letter : '\0';
    }

    /// <summary>No name ends with a blank or a hyphen.</summary>
    public static string Trim(string name) => name.TrimEnd(' ', '-');
}
