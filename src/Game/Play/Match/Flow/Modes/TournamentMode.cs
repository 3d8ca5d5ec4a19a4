/*
 * Plays a knockout tie: FirstLeg finds the open tie of the user's team, and NeedsWinner adds its
 * goals to the current score to see whether the tie is level. Report moves the tournament on, then
 * adds the footballers' figures whatever the result, and goes on to trophy and achievements only
 * after a win.
 */
namespace Vantrel.Kickvale;

/// <summary>A knockout tournament of sixteen nations, with two legs in each round before the final.</summary>
internal sealed class TournamentMode(GameInfo info) : MatchMode(info)
{
    private static TournamentProgress Tournament => ProgressManager.Instance.Get<TournamentProgress>();

    public override bool IsFinal => Info.Round == TournamentProgress.Final;
    public override bool HasLegs => !IsFinal;

    public override (int Home, int Away)? FirstLeg
    {
        get
        {
            if (IsFinal || Tournament.GetMatch(Info.Round, MyTeam, open: true) is not { FirstGame: { } game } tie) return null;
            // The teams may have swapped sides since: a first leg of 2:1 reads as 1:2 if its first
            // team is now away.
            return tie.FirstTeamId == Info.HomeTeamId ? (game.HomeGoals, game.AwayGoals) : (game.AwayGoals, game.HomeGoals);
        }
    }

    private int MyTeam => Info.HomeTeamIsPc ? Info.HomeTeamId : Info.AwayTeamId;

    /// <summary>
    /// In a first leg FirstLeg is null, so the pattern fails and a draw may stand.
    /// </summary>
    public override bool NeedsWinner(FinalScore now) => IsFinal ? now.IsLevel : FirstLeg is var (home, away) && now.Home + home == now.Away + away;

    public override MatchOutcome Report(FinalScore result, Game match)
    {
        int team = Tournament.TeamId;
        if (team < 1 || !Tournament.ContinueProgress(Info.Round, team, result.MyScore, result.TheirScore, result.WonShootout)) return default;
        AddFigures<TournamentProgress>(result, match);
        if (!result.IsWon) return default;
        var tally = match.Tally!;
        bool hasCup = Tournament.PlayoffEnded && Tournament.GetStage(team, open: true) == -1 && IsFinal;
        if (hasCup) tally.Achieve(Core.AchievementTournamentWinFinalsId);
        tally.Achieve(Info.HomeTeamIsPc ? Core.AchievementTournamentWinHomeId : Core.AchievementTournamentWinAwayId);
        // Goals from play decide here, so a 0:0 won in a shoot-out is a clean sheet too.
        if (result.TheirGoals == 0) tally.Achieve(Core.AchievementTournamentCleanSheetId);
        if (Info.Round > 0 || Info.AwayTeamIsPc) OfferSecondPopup();
        return new(Won: true, HasTrophy: hasCup);
    }
}
