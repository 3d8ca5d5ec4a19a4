namespace Vantrel.Kickvale;

/// <summary>
/// The fixtures of one league of the real career. All fixtures of a season stand in one line, and it remembers how far its league has
/// come along it.
/// </summary>
public sealed class RealCareerScheduler : SeasonScheduler
{
    public RealCareerScheduler() { }
    public RealCareerScheduler(int leagueId, int numTeams, int numMutualMatches) : base(numTeams, numMutualMatches) => LeagueId = leagueId;

    public int LeagueId { get; set; }
    public int TotalGamesPlayed { get; set; }

    public void IncreaseTotalGamesPlayed() => TotalGamesPlayed++;

    /// <summary>The next fixtures, until the league has played as many as asked. Each counts as played once it is handed out.</summary>
    public IEnumerable<SeasonScheduleGame> GetUnplayedGames(int myTotalGamesPlayed)
    {
        foreach (var game in GetAllGamesUntil(NumRounds).Skip(TotalGamesPlayed))
        {
            if (TotalGamesPlayed >= myTotalGamesPlayed) yield break;
            TotalGamesPlayed++;
            yield return game;
        }
    }

    protected override bool IsAtHome(bool isFirst, int round) => round % 2 == 1;
}
