namespace Vantrel.Kickvale;

/// <summary>A match in a club's season.</summary>
/// <param name="TeamId">The opponent.</param>
/// <param name="HomeScore">Goals of the home team, whichever side the club was on.</param>
public sealed record RealCareerProgressTeamMatch(bool WasHome, int TeamId, int HomeScore, int AwayScore)
{
    /// <summary>From the club's point of view: 0 for a draw, 1 for a win, 2 for a defeat.</summary>
    public int MatchResult => HomeScore == AwayScore ? 0 : HomeScore > AwayScore == WasHome ? 1 : 2;
}
