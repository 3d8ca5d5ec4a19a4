/*
 * Reads the club list into records and derives each club's strength from its place there. ReadAll
 * needs the nations first, since a row names its home country. Stats is worked out anew at each
 * call.
 */
using Vantrel.Kickvale;

namespace Vantrel.ContentMaker;

/// <summary>A row in the list of clubs.</summary>
/// <param name="Rank">Its position within its league.</param>
internal sealed record Club(int Id, string Name, string ShortName, string Letters, Nation Nation, string Badge, Kit Home, Kit Away, int League, int Rank)
{
    private static readonly (int Attack, int Midfield)[] s_leanings = [(2, 1), (-2, 0), (0, 2), (3, -1), (-1, -1)];

    private const float Best = 91, League1To2 = 3.2f, RankToRank = 0.28f;

    /// <summary>
    /// The second word of a heading is the league number, and ranks start at 0 below each heading.
    /// </summary>
    public static Club[] ReadAll(WordLists lists, Nation[] nations) =>
    [
        .. lists.Parts("clubs").SelectMany(part => part.Rows.Select((row, rank) => new Club(
            int.Parse(row[0]), row[1], row[2], row[3],
            Array.Find(nations, nation => nation.Name == row[4]) ?? throw new FormatException($"{row[1]} is at home in an unknown country, \"{row[4]}\"."),
            lists.Colored(row[5]), Kit.Parse(lists.Colored(row[6])), Kit.Parse(lists.Colored(row[7])),
            int.Parse(part.Heading.Split(' ')[1]), rank))),
    ];

    /// <summary>Decreases with league and rank. Each club has its own strengths.</summary>
    public TeamAttributes Stats
    {
        get
        {
            // League 3 and rank 5 give 91 - 6.4 - 1.4 = 83.2, so 83.
            int overall = (int)MathF.Round(Best - League1To2 * (League - 1) - RankToRank * Rank);
            // ID 3 gives 21 % 5 = 1, the leaning (-2, 0). Defence takes back what the others gain,
            // so an overall of 83 becomes 81, 83 and 85, and the sum stays three times the
            // overall.
            var (attack, midfield) = s_leanings[Id * 7 % s_leanings.Length];
            return new() { Attack = overall + attack, Midfield = overall + midfield, Defense = overall - attack - midfield };
        }
    }

    /// <summary>Null outside Europe.</summary>
    public ClubAssociation Association => Nation.Name switch
    {
        "Türkiye" => ClubAssociation.Turkey,
        "Czechia" => ClubAssociation.CzechRepublic,
        var name => Enum.TryParse(name, out ClubAssociation association) ? association : ClubAssociation.Unknown,
    };
}
