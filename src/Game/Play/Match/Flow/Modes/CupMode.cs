/*
 * Ties a match to a node of a cup's map: it decides whether the score may stay level and records
 * the result in the given CupProgress. The rules of the cup and the node's type choose between
 * group match, single knockout match and tie over two legs. For a second leg, FirstLeg reads the
 * saved first one, and NeedsWinner adds it to the current score. Report must store the score
 * before it judges the trophy.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A match on a cup's map. Group matches may end in a draw; later ones need a winner, over both legs if there are two.</summary>
internal sealed class CupMode(GameInfo info, CupProgress cup, CupDefinition? level) : MatchMode(info)
{
    private const int Goals = 5, ShortestMatch = 1;

    private bool IsEuro => cup.Rules.Game == GameType.Euro;
    private int LastLevel => cup.Rules.PlayoffLevels[^1];
    /// <summary>
    /// Odd stages are second legs, and the first leg is the node just before: stage 3 looks back to
    /// node 2.
    /// </summary>
    private bool IsSecondLeg => HasLegs && Info.Stage % 2 == 1;

    public override bool IsFinal => level?.Id == LastLevel;
    public override bool HasLegs => cup.Rules.Legs > 1 && !IsFinal;

    public override (int Home, int Away)? FirstLeg
    {
        get
        {
            if (!IsSecondLeg || cup.Save?.MatchNodes.ElementAtOrDefault(Info.Stage - 1) is not { WasPlayed: true } first) return null;
            return Info.HomeTeamIsPc ? (first.MyScore, first.TheirScore) : (first.TheirScore, first.MyScore);
        }
    }

    public override bool NeedsWinner(FinalScore now)
    {
        if (level is null or { NodeType: CupNodeType.GroupMatch }) return false;
        if (!HasLegs) return now.IsLevel;
        // Without a played first leg the pattern fails, so a first leg may end level. With 2:1
        // carried over, 0:1 now makes 2:2 and needs a winner.
        return FirstLeg is var (home, away) && now.Home + home == now.Away + away;
    }

    public override MatchOutcome Report(FinalScore result, Game match)
    {
        // Read before RecordMatch stores this result, so that replaying a completed node doesn't
        // count for the achievements again.
        bool wasDone = level != null && cup.Save?.MatchNodes.Find(node => node.LevelId == level.Id) is { Completed: true };
        if (level == null || !cup.RecordMatch(level.Id, result.MyScore, result.TheirScore, result.WonShootout, out bool isFirst)) return default;
        if (IsEuro && !wasDone) CountEuro(result, match.Tally!);
        return new(result.IsWon, HasTrophy: result.IsWon && IsFinal && cup.PlayoffStageIsDone, isFirst);
    }

    protected override Text Advise(FinalScore result) =>
        Info.IsMatchLost ? Loc.Get(cup.Rules.Legs > 1 ? "loc_msg_lost" : "copa_msg_lost") : "";

    private void CountEuro(FinalScore result, MatchTally tally)
    {
        if (result.IsWon)
        {
            if (result.TheirGoals == 0) tally.Achieve(Core.AchievementEuroCleanSheetMatchesId);
            if (result.WasShootout) tally.Achieve(Core.AchievementEuroPenaltyWinId);
            if (Info.MatchLength != ShortestMatch) tally.Achieve(Core.AchievementEuroGameLenghtWinId);
            tally.Achieve(Core.AchievementEuroConsecutiveWinsId);
        }
        else
        {
            tally.Break(Core.AchievementEuroConsecutiveWinsId);
        }
        if (result.MyGoals >= Goals) tally.Achieve(Core.AchievementEuroFiveGoalsId);
    }
}
