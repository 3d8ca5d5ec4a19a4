/*
 * Builds the team groups of each cup from the list and those of the career from the clubs'
 * leagues, and tells which cups a team plays in. Names in the list become IDs through one lookup.
 */
using Vantrel.Kickvale;

namespace Vantrel.ContentMaker;

/// <summary>Creates the groups of all competitions.</summary>
internal sealed class Groups
{
    private readonly List<(TeamTypeFlag Cup, DefaultTeamGroups Groups)> _cups = [];

    public Groups(WordLists lists, Nation[] nations, Club[] clubs)
    {
        // Nations and clubs share the lookup, so a name used twice throws here.
        var ids = nations.Select(nation => (nation.Name, nation.Id)).Concat(clubs.Select(club => (club.Name, club.Id))).ToDictionary();
        foreach (var (heading, rows) in lists.Parts("groups"))
        {
            // A heading holds the file name, then the cup's flag.
            string[] words = heading.Split(' ');
            var groups = Of(rows.Select(row => row[0].Split(',', StringSplitOptions.TrimEntries).Select(name => ids[name])));
            _cups.Add((Enum.Parse<TeamTypeFlag>(words[1]), groups));
            All.Add((words[0], groups));
        }

        // Lowest league first.
        All.Add(("realCareerTeams",
            Of(clubs.GroupBy(club => club.League).OrderByDescending(league => league.Key).Select(league => league.Select(club => club.Id)))));
    }

    /// <summary>By file name.</summary>
    public List<(string Name, DefaultTeamGroups Groups)> All { get; } = [];

    /// <summary>
    /// The career groups aren't in _cups and so add no flag.
    /// </summary>
    public TeamTypeFlag CupsOf(int teamId) =>
        _cups.Where(cup => cup.Groups.GetGroupForTeam(teamId) != null).Aggregate(TeamTypeFlag.None, (flags, cup) => flags | cup.Cup);

    private static DefaultTeamGroups Of(IEnumerable<IEnumerable<int>> groups) =>
        new() { All = [.. groups.Select((ids, i) => new DefaultTeamGroup { GroupNum = i + 1, TeamIds = [.. ids] })] };
}
