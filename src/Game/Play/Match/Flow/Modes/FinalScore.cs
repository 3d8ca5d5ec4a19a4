namespace Vantrel.Kickvale;

/// <summary>The current or final score of a match.</summary>
/// <param name="Home">Goals from play, not counting a shoot-out.</param>
/// <param name="ShootoutWinner">Null if there was no shoot-out.</param>
public sealed record FinalScore(GameInfo Info, int Home, int Away, TeamSide? ShootoutWinner = null)
{
    public bool IsLevel => Home == Away;
    public bool WasShootout => ShootoutWinner != null;
    public TeamSide MySide => Info.HomeTeamIsPc ? TeamSide.Home : TeamSide.Away;
    public bool? WonShootout => ShootoutWinner is { } winner ? winner == MySide : null;

    // Winning a shoot-out counts as one goal, so that the score shows the winner.
    public int HomeScore => Home + (ShootoutWinner == TeamSide.Home ? 1 : 0);
    public int AwayScore => Away + (ShootoutWinner == TeamSide.Away ? 1 : 0);
    public int MyScore => MySide == TeamSide.Home ? HomeScore : AwayScore;
    public int TheirScore => MySide == TeamSide.Home ? AwayScore : HomeScore;
    public int MyGoals => MySide == TeamSide.Home ? Home : Away;
    public int TheirGoals => MySide == TeamSide.Home ? Away : Home;
    public bool IsWon => WonShootout ?? MyScore > TheirScore;
}
