namespace Vantrel.Kickvale.UI;

/// <summary>The coins earned in a career match.</summary>
/// <param name="LeastBonus">Minimum amount paid for watching a video.</param>
public sealed record CareerPay(IReadOnlyList<(string What, int Coins)> Items, int LeastBonus)
{
    public static CareerPay None { get; } = new([], 0);

    public int Total { get; } = Items.Sum(item => item.Coins);
    /// <summary>The total once more, or at least the minimum.</summary>
    public int Bonus => Math.Max(Total, LeastBonus);

    /// <param name="isOwnMan">Whether the man of the match plays for the user's club.</param>
    public static CareerPay Of(int myScore, int theirScore, bool isOwnMan, bool homeStadium)
    {
        // Higher leagues pay more.
        var career = ProgressManager.Instance.Get<RealCareerProgress>();
        int multiplier = career.Save is { } save ? career.LeagueRewardsMultiplier(save.MyLeagueId) : 0;
        int perGoal = RealCareerProgress.GoalsScoredCoins(multiplier);
        return new(
        [
            myScore > theirScore ? (Loc.Get("match_win"), RealCareerProgress.MatchWinCoins(multiplier))
                : myScore == theirScore ? (Loc.Get("match_draw"), RealCareerProgress.MatchDrawCoins(multiplier))
                : (Loc.Get("match_loss"), RealCareerProgress.MatchLossCoins(multiplier)),
            ($"{Loc.Get("goals_scored")} ({myScore}x{perGoal})", myScore * perGoal),
            (Loc.Get("match_clean_sheet"), theirScore == 0 ? RealCareerProgress.CleanSheetCoins(multiplier) : 0),
            (Loc.Get("match_motm"), isOwnMan ? RealCareerProgress.MotmCoins(multiplier) : 0),
            (Loc.Get("match_home_stadium"), homeStadium ? RealCareerProgress.HomeStadiumBonusCoins(multiplier) : 0),
        ], RealCareerProgress.MinimumAdCoins(multiplier));
    }
}
