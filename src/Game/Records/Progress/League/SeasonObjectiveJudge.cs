namespace Vantrel.Kickvale;

/// <summary>Decides whether the player's club has reached an objective. Null while that is still open.</summary>
internal static class SeasonObjectiveJudge
{
    public static bool? Judge(RealCareerProgress career, RealCareerSeasonObjectiveProgressItem objective, int club, bool ended)
    {
        if (Database.SeasonObjectives.GetSeasonObjectiveDefinition(objective.Type, objective.Id, activeOnly: true) is not { } asked) return null;
        var (id, x) = (objective.Id, asked.Value);
        bool? atEnd = ended ? asked.IsReverse : null;
        if (objective.Type == RealCareerSeasonObjectiveType.Standing)
        {
            int place = career.GetPosition(club);
            return !ended ? null : id switch
            {
                Core.SeasonObjectiveWinLeague or Core.SeasonObjectiveFinishTopX => place <= x,
                Core.SeasonObjectiveNoWorseThanX or Core.SeasonObjectiveBetterThanX => place < x,
                _ => atEnd,
            };
        }
        if (objective.Type == RealCareerSeasonObjectiveType.PlayerStats)
        {
            bool? reached = id switch
            {
                Core.SeasonObjectiveScoreXHattricks => Reached(Best(player => player.Hattricks), x),
                Core.SeasonObjectiveScoreXTimes => Reached(Best(player => player.Goals), x),
                Core.SeasonObjectiveAssistXTimes => Reached(Best(player => player.Assists), x),
                Core.SeasonObjectiveBestAssister when ended => career.GetBestPlayer(player => player.Assists, out _)?.TeamId == club,
                Core.SeasonObjectiveBestStriker when ended => career.GetBestPlayer(player => player.Goals, out _)?.TeamId == club,
                _ => null,
            };
            return reached ?? (ended ? false : null);
        }
        if (career.GetTeamById(club) is not RealCareerProgressTeam team) return atEnd;
        return (objective.Type, id) switch
        {
            (RealCareerSeasonObjectiveType.Match, Core.SeasonObjectiveDontLoseMoreThanXGames) => Kept(team.NumLoses <= x),
            (RealCareerSeasonObjectiveType.Match, Core.SeasonObjectiveUndefeatedTeam) => Kept(team.NumLoses == 0),
            (RealCareerSeasonObjectiveType.Match, Core.SeasonObjectiveDontLoseXGamesInARow) => Reached(LongestRun(team, match => match.MatchResult != 2), x) ?? atEnd,
            (RealCareerSeasonObjectiveType.Match, Core.SeasonObjectiveWinXTimesInARow) => Reached(LongestRun(team, match => match.MatchResult == 1), x) ?? atEnd,
            (RealCareerSeasonObjectiveType.Match, Core.SeasonObjectiveWinXMatches) => Reached(team.NumWins, x) ?? atEnd,
            (RealCareerSeasonObjectiveType.General, Core.SeasonObjectiveDontGetMoreThanXGoals) => team.GoalsAgainst > x ? false : team.GoalsAgainst < x && ended ? true : atEnd,
            (RealCareerSeasonObjectiveType.General, Core.SeasonObjectiveReachXPoints) => Reached(team.NumPoints, x) ?? atEnd,
            (RealCareerSeasonObjectiveType.General, Core.SeasonObjectiveScoreXGoals) => Reached(team.GoalsForward, x) ?? atEnd,
            _ => atEnd,
        };

        int Best(Func<PlayerStats, int> figure)
        {
            career.GetBestPlayer(figure, out int score, onlyTeam: club);
            return score;
        }

        static bool? Reached(int count, int asked) => count >= asked ? true : null;
        bool? Kept(bool stands) => !stands ? false : ended ? true : null;
    }

    private static int LongestRun(RealCareerProgressTeam team, Func<RealCareerProgressTeamMatch, bool> goesOn)
    {
        int run = 0, longest = 0;
        foreach (var (_, match) in team.Matches.OrderBy(match => match.Key))
        {
            run = goesOn(match) ? run + 1 : 0;
            longest = Math.Max(longest, run);
        }
        return longest;
    }
}
