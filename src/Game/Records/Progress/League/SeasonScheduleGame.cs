/*
 * Carries a fixture from the scheduler, which fills in round and teams, to the table rows, which
 * read the score. Both scores are 0 until SetScore, so only WasPlayed tells a goalless draw from a
 * match still to come.
 */
namespace Vantrel.Kickvale;

/// <summary>A fixture of a league or a group, and its result.</summary>
public sealed class SeasonScheduleGame : IScheduledGame
{
    public SeasonScheduleGame() { }
    public SeasonScheduleGame(int round, int homeTeam, int awayTeam) => (Round, HomeTeamId, AwayTeamId) = (round, homeTeam, awayTeam);

    /// <summary>Counted from 1.</summary>
    public int Round { get; set; }
    public int HomeTeamId { get; set; }
    public int AwayTeamId { get; set; }
    public int HomeScore { get; set; }
    public int AwayScore { get; set; }
    public bool WasPlayed { get; set; }

    public bool Has(int team) => team == HomeTeamId || team == AwayTeamId;

    public void SetScore(int home, int away) => (HomeScore, AwayScore, WasPlayed) = (home, away, true);
}
