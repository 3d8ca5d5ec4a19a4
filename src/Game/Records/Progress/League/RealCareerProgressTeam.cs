/*
 * Extends a club's table row with its league and a log of its matches, from which the objectives'
 * streaks are read.
 */
namespace Vantrel.Kickvale;

/// <summary>A club's season in the real career.</summary>
public sealed class RealCareerProgressTeam : SeasonProgressTeam
{
    public RealCareerProgressTeam() { }
    public RealCareerProgressTeam(int clubId, int leagueId) : base(clubId) => LeagueId = leagueId;

    public int LeagueId { get; set; }
    /// <summary>By match number in the club's season, from 1.</summary>
    public Dictionary<int, RealCareerProgressTeamMatch> Matches { get; set; } = [];

    public override void ApplyGame(SeasonScheduleGame game)
    {
        if (!game.Has(ClubId)) return;
        base.ApplyGame(game);
        bool wasHome = game.HomeTeamId == ClubId;
        // Stored after the base call, so that NumMatches already counts this match. Scores keep
        // their home and away order: a 0:2 away win gives MatchResult 1.
        Matches[NumMatches] = new(wasHome, wasHome ? game.AwayTeamId : game.HomeTeamId, game.HomeScore, game.AwayScore);
    }

    public void ResetStats()
    {
        (NumWins, NumLoses, NumDraws, GoalsForward, GoalsAgainst) = (0, 0, 0, 0, 0);
        Matches.Clear();
    }
}
