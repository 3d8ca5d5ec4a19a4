/*
 * Turns a club's table row, match log and footballers' figures into a verdict on an objective.
 * Judge reads the asked value from the database, gets the current figure from FigureOf and
 * compares the two. Reaching a target or exceeding a limit decides at once, while whatever later
 * matches could still change waits until the season has ended. FigureOf also supplies the progress
 * that RealCareerProgress reports.
 */
namespace Vantrel.Kickvale;

/// <summary>Decides whether the player's club has reached an objective. Null while that is still open.</summary>
internal static class SeasonObjectiveJudge
{
    public static bool? Judge(RealCareerProgress career, RealCareerSeasonObjectiveProgressItem objective, int club, bool ended)
    {
        // Without an active definition the objective stays open, even at the end of the season.
        if (Database.SeasonObjectives.GetSeasonObjectiveDefinition(objective.Type, objective.Id, activeOnly: true) is not { } asked) return null;
        int x = asked.Value, figure = FigureOf(career, objective, club, out var player);
        // With a limit of 3 defeats, the fourth fails the objective at once, while 3 leave it open
        // until the end and then count as reached.
        bool? verdict = (objective.Type, objective.Id) switch
        {
            (RealCareerSeasonObjectiveType.Standing, Core.SeasonObjectiveWinLeague or Core.SeasonObjectiveFinishTopX
                or Core.SeasonObjectiveNoWorseThanX) => AtEnd(figure <= x),
            (RealCareerSeasonObjectiveType.Standing, Core.SeasonObjectiveBetterThanX) => AtEnd(figure < x),
            (RealCareerSeasonObjectiveType.PlayerStats, Core.SeasonObjectiveBestAssister or Core.SeasonObjectiveBestStriker) => AtEnd(player?.TeamId == club),
            (RealCareerSeasonObjectiveType.Match, Core.SeasonObjectiveUndefeatedTeam) => figure > 0 ? false : AtEnd(true),
            (RealCareerSeasonObjectiveType.Match, Core.SeasonObjectiveDontLoseMoreThanXGames)
                or (RealCareerSeasonObjectiveType.General, Core.SeasonObjectiveDontGetMoreThanXGoals) => figure > x ? false : AtEnd(true),
            _ => figure >= x ? true : null,
        };
        // At the end, only a target missed in the last case is still undecided here, such as 18
        // goals of 20; IsReverse then settles it.
        return verdict ?? AtEnd(asked.IsReverse);

        bool? AtEnd(bool isReached) => ended ? isReached : null;
    }

    /// <summary>
    /// The figure that decides: a position, a number of goals, defeats and so on. For a streak, it is the current one until the best is long
    /// enough.
    /// </summary>
    /// <param name="player">The footballer with the best figure, if the objective is about a single one.</param>
    public static int FigureOf(RealCareerProgress career, RealCareerSeasonObjectiveProgressItem objective, int club, out TeamPlayerDefinition? player)
    {
        player = null;
        int id = objective.Id, figure = 0;
        // A smaller position is better, so Judge requires it to be at most or below the asked
        // value.
        if (objective.Type == RealCareerSeasonObjectiveType.Standing) return career.GetPosition(club);
        if (objective.Type == RealCareerSeasonObjectiveType.PlayerStats)
        {
            // The two ranking objectives search the whole league, and Judge then checks the
            // leader's club. The others look only at the club's own footballers.
            player = career.GetBestPlayer(id switch
            {
                Core.SeasonObjectiveScoreXHattricks => static stats => stats.Hattricks,
                Core.SeasonObjectiveAssistXTimes or Core.SeasonObjectiveBestAssister => static stats => stats.Assists,
                _ => static stats => stats.Goals,
            }, out figure, onlyTeam: id is Core.SeasonObjectiveBestAssister or Core.SeasonObjectiveBestStriker ? 0 : club);
            return figure;
        }
        if (career.GetTeamById(club) is not RealCareerProgressTeam team) return 0;
        return (objective.Type, id) switch
        {
            (RealCareerSeasonObjectiveType.Match, Core.SeasonObjectiveDontLoseXGamesInARow) => Run(static match => match.MatchResult != 2),
            (RealCareerSeasonObjectiveType.Match, Core.SeasonObjectiveWinXTimesInARow) => Run(static match => match.MatchResult == 1),
            (RealCareerSeasonObjectiveType.Match, Core.SeasonObjectiveWinXMatches) => team.NumWins,
            (RealCareerSeasonObjectiveType.Match, _) => team.NumLoses,
            (_, Core.SeasonObjectiveDontGetMoreThanXGoals) => team.GoalsAgainst,
            (_, Core.SeasonObjectiveReachXPoints) => team.NumPoints,
            _ => team.GoalsForward,
        };

        int Run(Func<RealCareerProgressTeamMatch, bool> goesOn)
        {
            int asked = Database.SeasonObjectives.GetSeasonObjectiveDefinition(objective.Type, id, activeOnly: false)?.Value ?? 0, run = 0, longest = 0;
            // A streak depends on the order of play, so the matches are sorted by their number.
            foreach (var (_, match) in team.Matches.OrderBy(match => match.Key))
            {
                run = goesOn(match) ? run + 1 : 0;
                longest = Math.Max(longest, run);
            }
            // A streak that was long enough still counts after it breaks. Three wins, a defeat and
            // a win give 3 if 3 are asked, but 1 if 4 are.
            return longest >= asked ? longest : run;
        }
    }
}
