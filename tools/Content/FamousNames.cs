/*
 * Checks made-up names against two lists of famous ones, read once by the constructor. Both the
 * lists and the names asked about go through Plain, so they are compared in the same form.
 */
using System.Globalization;
using System.Text;

namespace Vantrel.ContentMaker;

/// <summary>Real footballers and clubs whose names must not appear in the game.</summary>
public sealed class FamousNames
{
    private readonly HashSet<string> _players, _clubWords;

    public FamousNames()
    {
        var lists = new WordLists();
        _players = [.. lists.Lines("famousPlayers").Select(Plain)];
        _clubWords = [.. lists.Lines("famousClubs").Select(Plain)];
    }

    /// <summary>
    /// A line with just a surname bars everyone who bears it; one with both names bars that pair.
    /// </summary>
    public bool HasPlayer(string firstName, string lastName) => _players.Contains(Plain(lastName)) || _players.Contains(Plain($"{firstName} {lastName}"));
    /// <summary>
    /// One listed word is enough, and list entries must be single words to match.
    /// </summary>
    public bool HasClub(string name) => Plain(name).Split(' ', '-').Any(_clubWords.Contains);

    /// <summary>Lower case without diacritics, so that "Ødegård" and "odegard" are equal.</summary>
    private static string Plain(string name)
    {
        var plain = new StringBuilder(name.Length);
        foreach (char letter in name.ToLowerInvariant().Normalize(NormalizationForm.FormD))
        {
            if (CharUnicodeInfo.GetUnicodeCategory(letter) == UnicodeCategory.NonSpacingMark) continue;
            // FormD doesn't split these letters into a base letter and a mark, so they are
            // replaced by hand.
            plain.Append(letter switch { 'ø' => 'o', 'ł' => 'l', 'đ' => 'd', 'ı' => 'i', 'æ' => 'a', _ => letter });
        }
        return plain.ToString();
    }
}
