/*
 * Counts what the user's team does in a match and settles the result once it is over. BeginTally
 * creates the tally only if there is a human team; without one, the counting methods below record
 * nothing. During play, StatUpdated, StatUpdatedF and CountGoal add to it. At the end, EndPeriod
 * runs Report, which passes the score to the mode, stores the Outcome and saves, and only then
 * does EndMatch read that Outcome for the celebration. Both _mode and Tally must therefore be set
 * before a match with a human team ends.
 */
namespace Vantrel.Kickvale;

// What the match counts towards: achievements and quests during play, its mode at the end.
public partial class Game
{
    private const float LeastDistance = 0.0001f;

    private MatchMode? _mode;
    /// <summary>The score when the shoot-out began.</summary>
    private (int Home, int Away)? _beforeShootout;

    public MatchStats MatchStats { get; } = new();
    /// <summary>Null if both teams are AI-controlled.</summary>
    public MatchTally? Tally { get; private set; }
    public MatchOutcome Outcome { get; private set; }

    /// <summary>The trophy for the winner of the competition. In the career, only the top league presents one on the pitch.</summary>
    private static TrophyDefinition? Trophy => GameInfo.Instance.GameType == GameType.RealCareer
        ? Database.Trophies.GetTrophyByCareerId(1, GameType.RealCareer)
        : Database.Trophies.GetTrophyByType(GameInfo.Instance.GameType);

    /// <summary>The result as it stands now.</summary>
    public FinalScore Result => _beforeShootout is not var (home, away)
        ? new(GameInfo.Instance, UIGameScore.HomeScore, UIGameScore.AwayScore)
        : new(GameInfo.Instance, home, away, UIGameScore.HomeScore > UIGameScore.AwayScore ? TeamSide.Home : TeamSide.Away);

    private void BeginTally()
    {
        if (HumanTeam != null) Tally = new();
    }

    /// <summary>
    /// Keeps what was counted in a match that is left before Report could save it.
    /// </summary>
    protected override void OnDisabled() => Tally?.Save();

    public override void StatUpdated(TeamSide side, GameStatType type, bool complete)
    {
        // Shots by either side count here, complete or not and even without a tally, so this comes
        // before the filter.
        if (type == GameStatType.Shot) AdjustOpponents();
        if (Tally is not { } tally || !complete || HumanTeam?.TeamSide != side) return;
        switch (type)
        {
            case GameStatType.Pass when State == GameState.Match:
                tally.Achieve(Core.AchievementGeneralPassesId);
                tally.Quest(Core.QuestPasses);
                break;
            case GameStatType.Tackle:
                tally.Achieve(Core.AchievementGeneralTacklesId);
                tally.Quest(Core.QuestTackles);
                break;
            case GameStatType.SlideTackle:
                tally.Achieve(Core.AchievementGeneralSlidesId);
                tally.Quest(Core.QuestSlides);
                break;
            case GameStatType.Trick:
                tally.Achieve(Core.AchievementGeneralTrickPlayersId);
                tally.Quest(Core.QuestTricks);
                break;
            case GameStatType.Aut:
                tally.Achieve(Core.AchievementGeneralThrowInsId);
                break;
            case GameStatType.Corner:
                tally.Achieve(Core.AchievementGeneralCornerKicksId);
                break;
        }
    }

    public override void StatUpdatedF(GameStatType type, float value)
    {
        float metres = value * Core.MetersToPixels;
        // Steps too short to matter are dropped one by one, not added up for later.
        if (Tally is not { } tally || type != GameStatType.Distance || metres <= LeastDistance || GameInfo.Instance.GameType == GameType.Pratcise) return;
        tally.Achieve(Core.AchievementGeneralDistanceId, metres);
        tally.Quest(Core.QuestDistance, value: metres);
    }

    /// <summary>
    /// Zero means that the mode has no goals achievement of its own, and CountGoal then skips it.
    /// </summary>
    private static int GoalsOfMode => GameInfo.Instance.GameType is not GameType.Tournament and var type
        ? CupProgress.Of(type)?.Rules.GoalsAchievement ?? 0
        : Core.AchievementTournamentGoalsId;

    private void CountGoal()
    {
        if (Tally is not { } tally) return;
        if (GameInfo.Instance.GameType == GameType.QuickMatch) tally.Quest(Core.QuestQuickMatchGoals);
        tally.Achieve(Core.AchievementGeneralGoalsId);
        if (GoalsOfMode is > 0 and var own) tally.Achieve(own);
    }

    /// <summary>Records the final result. Everything it changes is saved together.</summary>
    private void Report()
    {
        if (HumanTeam == null) return;
        // Stays open until the method returns, so the mode's changes and the tally's own save both
        // fall within it.
        using var together = ProgressManager.Instance.Together(soon: true);
        // After a shoot-out that began at 1–1, Result is still 1–1, with the winning side added,
        // so penalties don't count as goals below.
        var (info, result, tally) = (GameInfo.Instance, Result, Tally!);
        // Must come before the checks of Outcome.Won below, which would otherwise see the value
        // from before the report.
        Outcome = _mode!.Report(result, this);
        int cup = ProgressManager.Instance.Get<DailyQuestsProgress>().GetNodePoolIndex(info.GameType);
        // All goals of the match go in as one value, and a negative index leaves the quest out.
        if (result.MyGoals > 0 && cup >= 0) tally.Quest(Core.QuestSingleMatchGoals, result.MyGoals, cup);
        if (Outcome.Won && result.TheirGoals == 0) tally.Quest(Core.QuestCleanSheetMatches);
        if (info.GameType != GameType.Pratcise)
        {
            if (Outcome.Won) tally.Achieve(Core.AchievementGeneralMatchWinId);
            tally.Achieve(Core.AchievementGeneralMatchPlayId);
        }
        tally.Save();
        if (Outcome.Won) AudioManager.Instance?.PlayRandomSoundOfType(SoundType.GoalCheer);
        TrackEnd(result);
    }
}
