/*
 * Reads the nation list, with its strengths, kits and shares of names, into records that the
 * clubs, squads and teams build on.
 */
using Vantrel.Kickvale;

namespace Vantrel.ContentMaker;

/// <summary>A row in the list of nations.</summary>
internal sealed record Nation(int Id, string Name, string Letters, TeamTypeFlag Region,
    TeamAttributes Stats, NameShare[] Names, string Crest, Kit Home, Kit Away, string Flag)
{
    public static Nation[] ReadAll(WordLists lists, NameDictionary names) => [.. lists.Rows("nations").Select(row => new Nation(
        int.Parse(row[0]), row[1], row[2], Enum.Parse<TeamTypeFlag>(row[3]), ReadStats(row[4]),
        [.. row[5].Split(',', StringSplitOptions.TrimEntries).Select(words => NameShare.Read(words, names))],
        lists.Colored(row[6]), Kit.Parse(lists.Colored(row[7])), Kit.Parse(lists.Colored(row[8])), row[9]))];

    /// <summary>
    /// The first share of names decides the dictionary, so the order in that column matters.
    /// </summary>
    public NationalityDefinition ToNationality() => new() { ID = Id, Name = Name, NameDictionaryId = Names[0].Language.ID, FlagWords = Flag };

    private static TeamAttributes ReadStats(string words)
    {
        // The three numbers stand in the order attack, midfield, defence.
        int[] values = [.. words.Split(' ').Select(int.Parse)];
        return new() { Attack = values[0], Midfield = values[1], Defense = values[2] };
    }
}
