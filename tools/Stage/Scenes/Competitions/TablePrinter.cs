/*
 * Writes league and group tables to the console for the competitions and looks up team names for
 * them.
 */
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Competitions;

/// <summary>Prints tables as a newspaper would.</summary>
internal static class TablePrinter
{
    public static string NameOf(int team) => Database.Teams.GetTeamById(team)!.Name;

    /// <summary>Includes each club's rating, to show whether the favourites win.</summary>
    public static void Print(string title, IEnumerable<SeasonProgressTeam> rows, int own)
    {
        // The title's 31 characters match the mark, place, space and name of a row (1 + 2 + 1 +
        // 27), so change both together.
        Console.WriteLine($"\n{title,-31}  P  W  D  L  GF  GA  Pts  strength");
        int place = 0;
        // Places are simply counted, so the rows must arrive in table order.
        foreach (var row in rows)
        {
            var team = Database.Teams.GetTeamById(row.ClubId)!;
            Console.WriteLine($"{(row.ClubId == own ? '>' : ' ')}{++place,2} {team.Name,-27} "
                + $"{row.NumMatches,2} {row.NumWins,2} {row.NumDraws,2} {row.NumLoses,2} "
                + $"{row.GoalsForward,3} {row.GoalsAgainst,3} {row.NumPoints,4}  {team.Stats.Overall}");
        }
    }
}
