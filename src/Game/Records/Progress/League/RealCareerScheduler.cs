namespace Vantrel.Kickvale;

/// <summary>
/// The fixtures of one league of the real career. All fixtures of a season form one sequence, and the scheduler stores how far the league
/// has got.
/// </summary>
public sealed class RealCareerScheduler : SeasonScheduler
{
    public RealCareerScheduler() { }
    public RealCareerScheduler(int leagueId, int numTeams, int numMutualMatches) : base(numTeams, numMutualMatches) => LeagueId = leagueId;

    public int LeagueId { get; set; }
    public int TotalGamesPlayed { get; set; }

    public void IncreaseTotalGamesPlayed() => TotalGamesPlayed++;

    /// <summary>The next fixtures, until the league has played the requested number. A fixture counts as played once it is returned.</summary>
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
