namespace Vantrel.Kickvale;

/// <summary>What the real career pays. The higher the league, the more.</summary>
public sealed partial class RealCareerProgress
{
    /// <summary>0 in the lowest league, one more for each above it.</summary>
    public int LeagueRewardsMultiplier(int leagueId) => Save is { LeaguesLength: > 0 and var count } ? Math.Clamp(count - leagueId, 0, count - 1) : 0;

    public static int GoalsScoredCoins(int multiplier) => 4 + multiplier;
    public static int CleanSheetCoins(int multiplier) => 3 + multiplier;
    public static int HomeStadiumBonusCoins(int multiplier) => 20 + 2 * multiplier;
    public static int MatchWinCoins(int multiplier) => 10 + 2 * multiplier;
    public static int MatchDrawCoins(int multiplier) => 4 + 2 * multiplier;
    public static int MatchLossCoins(int multiplier) => 2 + 2 * multiplier;
    /// <summary>For the man of the match.</summary>
    public static int MotmCoins(int multiplier) => 10 + 2 * multiplier;
    /// <summary>The least that a video after the match pays.</summary>
    public static int MinimumAdCoins(int multiplier) => 20 + 10 * multiplier;
    /// <summary>For each objective of the season that was reached.</summary>
    public static int SeasonObjectivesCoins(int multiplier) => 200 + 50 * multiplier;
}
