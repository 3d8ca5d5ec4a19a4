namespace Vantrel.Kickvale;

/// <summary>A match in a club's season.</summary>
/// <param name="TeamId">The opponent.</param>
/// <param name="HomeScore">Of the side at home, whichever the club was.</param>
public sealed record RealCareerProgressTeamMatch(bool WasHome, int TeamId, int HomeScore, int AwayScore)
{
    /// <summary>As the club sees it: 0 for a draw, 1 for a win, 2 for a defeat.</summary>
    public int MatchResult => HomeScore == AwayScore ? 0 : HomeScore > AwayScore == WasHome ? 1 : 2;
}
