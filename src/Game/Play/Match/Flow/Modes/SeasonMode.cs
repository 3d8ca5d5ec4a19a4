/*
 * Enters a league match in the season's schedule and adds the figures of its footballers. Only
 * after that are the streaks continued or broken and the title checked, because the schedule must
 * know this result before it can tell whether the season has ended.
 */
namespace Vantrel.Kickvale;

/// <summary>A league with one match a week. Matches may end in a draw.</summary>
internal sealed class SeasonMode(GameInfo info) : MatchMode(info)
{
    private const int LastRound = 9, FirstRounds = 2;

    public override bool IsFinal => Info.Round == LastRound;

    public override MatchOutcome Report(FinalScore result, Game match)
    {
        var schedule = ProgressManager.Instance.Get<SeasonSchedule>();
        int club = GameData.GetInt(Core.SelectedSeasonTeamIDKey);
        // With no club chosen, or if the schedule refuses the result, neither figures nor
        // achievements change.
        if (club <= 0 || !schedule.ContinueProgress(Info.Round, club, result.MyScore, result.TheirScore, keepSides: false)) return default;
        AddFigures<SeasonProgress>(result, match);
        var tally = match.Tally!;
        if (result.IsWon)
        {
            if (result.TheirScore == 0) tally.Achieve(Core.AchievementSeasonConsecutiveCleanSheetWinsId);
            tally.Achieve(Core.AchievementSeasonWinningStreakId);
            if (Info.Round > FirstRounds) OfferSecondPopup();
        }
        else
        {
            // A draw breaks both streaks too, since it isn't won.
            tally.Break(Core.AchievementSeasonConsecutiveCleanSheetWinsId);
            tally.Break(Core.AchievementSeasonWinningStreakId);
        }
        bool hasTitle = schedule.SeasonEnded && ProgressManager.Instance.Get<SeasonProgress>().SeasonWon(club);
        if (hasTitle) tally.Achieve(Core.AchievementSeasonWinId);
        return new(result.IsWon, hasTitle);
    }
}
