namespace Vantrel.Engine.Interface;

/// <summary>The letters a player without a keyboard turns through, one position in the text at a time.</summary>
internal static class LetterWheel
{
    private const string Marks = "0123456789'- ";

    /// <summary>The next letter that the field accepts at a position, as a capital at the start of a word.</summary>
    /// <param name="alphabet">Capital letters in order.</param>
    /// <param name="rest">The text without the letter that is being turned.</param>
    /// <param name="letter">The letter that is there now, or 0 for none.</param>
    /// <returns>The same letter if there is no other.</returns>
    public static char Turn(string alphabet, string rest, int at, char letter, int step, Func<string, int, char, char>? filter)
    {
        string wheel = alphabet + Marks;
        // An empty place starts with A in either direction.
        int from = letter == 0 ? -step : wheel.IndexOf(char.ToUpperInvariant(letter), StringComparison.Ordinal);
        bool isCapital = at == 0 || !char.IsLetter(rest[at - 1]);
        for (int i = 1; i <= wheel.Length; i++)
        {
            char next = wheel[((from + i * step) % wheel.Length + wheel.Length) % wheel.Length];
            if (!isCapital) next = char.ToLowerInvariant(next);
            if (filter != null) next = filter(rest, at, next);
            if (next != 0) return next;
        }
        return letter;
    }
}
