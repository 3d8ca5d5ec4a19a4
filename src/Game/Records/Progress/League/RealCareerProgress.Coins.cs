namespace Vantrel.Kickvale;

/// <summary>The real career's pay. It rises with the league.</summary>
public sealed partial class RealCareerProgress
{
    /// <summary>Pays the player, and adds it to what the season has earned.</summary>
    public void Pay(int coins)
    {
        using var together = ProgressManager.Instance.Together();
        Currency.Instance.UpdateByValue(coins);
        if (Save == null) return;
        Save.EarnedCoins += coins;
        SaveProgress();
    }

    /// <summary>0 in the lowest league, increasing by one per league.</summary>
    public int LeagueRewardsMultiplier(int leagueId) => Save is { LeaguesLength: > 0 and var count } ? Math.Clamp(count - leagueId, 0, count - 1) : 0;

    public static int GoalsScoredCoins(int multiplier) => 4 + multiplier;
    public static int CleanSheetCoins(int multiplier) => 3 + multiplier;
    public static int HomeStadiumBonusCoins(int multiplier) => 20 + 2 * multiplier;
    public static int MatchWinCoins(int multiplier) => 10 + 2 * multiplier;
    public static int MatchDrawCoins(int multiplier) => 4 + 2 * multiplier;
    public static int MatchLossCoins(int multiplier) => 2 + 2 * multiplier;
    /// <summary>For the player of the match.</summary>
    public static int MotmCoins(int multiplier) => 10 + 2 * multiplier;
    /// <summary>Minimum pay for a video after the match.</summary>
    public static int MinimumAdCoins(int multiplier) => 20 + 10 * multiplier;
    /// <summary>For each season objective reached.</summary>
    public static int SeasonObjectivesCoins(int multiplier) => 200 + 50 * multiplier;
}
