namespace Vantrel.Kickvale;

/// <summary>How a match stands or has ended.</summary>
/// <param name="Home">Goals of play. A shootout is none of them.</param>
/// <param name="ShootoutWinner">None where there was no shootout.</param>
public sealed record MatchResult(GameInfo Info, int Home, int Away, TeamSide? ShootoutWinner = null)
{
    public bool IsLevel => Home == Away;
    public bool WasShootout => ShootoutWinner != null;
    public TeamSide MySide => Info.HomeTeamIsPc ? TeamSide.Home : TeamSide.Away;
    public bool? WonShootout => ShootoutWinner is { } winner ? winner == MySide : null;

    // A won shootout is worth a goal, so that it can be told from the score.
    public int HomeScore => Home + (ShootoutWinner == TeamSide.Home ? 1 : 0);
    public int AwayScore => Away + (ShootoutWinner == TeamSide.Away ? 1 : 0);
    public int MyScore => MySide == TeamSide.Home ? HomeScore : AwayScore;
    public int TheirScore => MySide == TeamSide.Home ? AwayScore : HomeScore;
    public bool IsWon => WonShootout ?? MyScore > TheirScore;
}
