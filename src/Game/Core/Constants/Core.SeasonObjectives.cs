namespace Vantrel.Kickvale;

/// <summary>Ids of the objectives that a club sets for its season. Each group counts from 1.</summary>
public static partial class Core
{
    // League position
    public const int SeasonObjectiveWinLeague = 1;
    public const int SeasonObjectiveNoWorseThanX = 2;
    public const int SeasonObjectiveBetterThanX = 3;
    public const int SeasonObjectiveFinishTopX = 4;

    // Player
    public const int SeasonObjectiveScoreXHattricks = 1;
    public const int SeasonObjectiveScoreXTimes = 2;
    public const int SeasonObjectiveAssistXTimes = 3;
    public const int SeasonObjectiveBestAssister = 4;
    public const int SeasonObjectiveBestStriker = 5;

    // Results
    public const int SeasonObjectiveDontLoseMoreThanXGames = 1;
    public const int SeasonObjectiveUndefeatedTeam = 2;
    public const int SeasonObjectiveDontLoseXGamesInARow = 3;
    public const int SeasonObjectiveWinXTimesInARow = 4;
    public const int SeasonObjectiveWinXMatches = 5;

    // Goals and points
    public const int SeasonObjectiveDontGetMoreThanXGoals = 1;
    public const int SeasonObjectiveReachXPoints = 2;
    public const int SeasonObjectiveScoreXGoals = 3;
}
