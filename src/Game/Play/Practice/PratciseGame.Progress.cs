/*
 * Writes the outcome of a run into the progress of the mode being played and triggers the
 * achievements, quest steps and popups that follow from it. CompleteProgress picks the career,
 * training, daily or cup branch by GameType and returns whether this was a first win; SkipRoutine
 * goes through it too and closes the result window only on true. The daily and cup branches leave
 * the stars held before the run in _oldStars, for the result window. A cup receives this object as
 * its callback client and reports back through the IProgressCallbackClient methods.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// How a finished run changes the user's progress.
public partial class PratciseGame : IProgressCallbackClient
{
    private const string AdPopupThirdKey = "adPopupThird";
    private const int ThirdAdPopup = 2;

    private static ProgressManager Records => ProgressManager.Instance;
    private static CareerProgress Career => Records.Get<CareerProgress>();
    private static DailyChallengeProgress Daily => Records.Get<DailyChallengeProgress>();

    /// <summary>Progress in the current cup; null outside cups.</summary>
    private CupProgress? Cup => CupProgress.Of(GameType);

    /// <summary>Stores the kit of the current mode.</summary>
    private IGameModeProgress? KitOwner => GameType is GameType.Pratcise or GameType.DailyChallenge ? Career : Cup;

    /// <returns>Whether the level was won for the first time.</returns>
    private bool CompleteProgress(bool win)
    {
        // The scope ends only after the switch has been evaluated, so the changes of the chosen
        // branch fall inside it. Daily and cup runs are passed on even when lost, while a lost
        // career run stops at win.
        using var together = Records.Together(soon: true);
        return GameType switch
        {
            GameType.Pratcise => win && (CareerDef is TrainingDefinition ? CompleteTraining() : CompleteCareer()),
            GameType.DailyChallenge => CompleteDaily(win),
            _ => Cup is { } cup && CareerDef is CupDefinition level && cup.CompleteProgress(level, win, _points, this, out _oldStars),
        };
    }

    private bool CompleteCareer()
    {
        // CanSkip holds only while the level is open and not completed, so a replay ends here with
        // false. It has to be read before CompleteLevel changes that state.
        if (CareerDef is not CareerDefinition level || !CanSkip) return false;
        Career.CompleteLevel(level.Id);
        if (AchievementOf(level.PratciseType) is { } achievement && Career.IsTrained(level.PratciseType)) Achieve(achievement);
        return true;
    }

    /// <summary>
    /// The value assigned is also the one returned, so CareerAnim becomes false when Finish returns
    /// false.
    /// </summary>
    private bool CompleteTraining() => GameInfo.Instance.CareerAnim = TrainingProgress.Finish(Def!.Id);

    private static int? AchievementOf(BasicsPracticeType skill) => skill switch
    {
        BasicsPracticeType.Movement => Core.AchievementBasicsAllMovementId,
        BasicsPracticeType.Pass => Core.AchievementBasicsAllPassId,
        BasicsPracticeType.Shoot => Core.AchievementBasicsAllShootId,
        BasicsPracticeType.Kick => Core.AchievementBasicsAllKickId,
        BasicsPracticeType.Defend => Core.AchievementBasicsAllDefendId,
        BasicsPracticeType.Trick => Core.AchievementBasicsAllTrickId,
        BasicsPracticeType.Special => Core.AchievementBasicsAllSpecialId,
        _ => null,
    };

    private static void Achieve(int achievement) => Records.Get<AchievementProgress>().UpdateAchievementProgress(achievement);

    private bool CompleteDaily(bool win)
    {
        if (CareerDef is not DailyChallengeDefinition level || !Daily.GetProgressById(level.Id, out var item)) return false;
        bool isDoubled = Daily.Save is { DoubleRewards: true };
        // Taken before AddResult, which can change the stored item. With doubled rewards the best
        // score is halved for ranking, so 300 ranks as 150; a level not yet completed counts as 0
        // stars.
        _oldStars = item!.Completed ? BaseChallengeDefinition.GetRankByScore(level, isDoubled ? item.MaxScore / 2 : item.MaxScore) : 0;
        bool isFirst = Daily.AddResult(level.Id, _points, win);
        if (isFirst) GameInfo.Instance.CareerAnim = true;
        return isFirst;
    }

    /// <summary>Whether the current level has been won before.</summary>
    public bool IsLevelCompleted() => GameType switch
    {
        GameType.Pratcise => Career.GetProgressById(LevelId, out var node) && node.Completed,
        GameType.DailyChallenge => Daily.GetProgressById(LevelId, out var item) && item!.Completed,
        _ => Cup is { } cup && cup.GetProgressById(LevelId, out var level) && level.Completed,
    };

    /// <summary>Earning all the stars of a cup level counts towards a daily quest.</summary>
    private void CountBestNode()
    {
        var quests = Records.Get<DailyQuestsProgress>();
        // A negative index means that this mode has no quest pool, and nothing is counted.
        if (quests.GetNodePoolIndex(GameType) is >= 0 and var cup) quests.UpdateQuestProgress(Core.QuestMaxNode, cup, 0);
    }

    private void HandleRateDialog()
    {
        if (GameType != GameType.Pratcise || CareerDef is CareerDefinition { AsksForRating: true }) Utils.HandleRateDialog();
    }

    // ---- Called by a cup before it is saved ------------------------------------------------------------------------

    void IProgressCallbackClient.AfterCompleteProgress(BaseCareerDefinition level, GameType type)
    {
        // The preference stays 0 until the popup has been requested once; the 1 stored below makes
        // later calls return here.
        if (level is not CupDefinition { OffersShop: true } || Host.Current.Storage.Preferences.GetInt(AdPopupThirdKey) != 0) return;
        Host.Current.Storage.Preferences.SetInt(AdPopupThirdKey, 1);
        GameData.SetInt(Core.AdPopupKey, ThirdAdPopup);
    }

    void IProgressCallbackClient.AfterContinueProgress(GameType type)
    {
        // Cup is null outside cup modes, so this may run only while GameType belongs to a cup.
        PlayResults.Finished = Cup!.Rules.Qualified;
        Achieve(Cup.Rules.QualifiedAchievement);
    }

    void IProgressCallbackClient.AfterOpenAlreadyComplete(GameType type)
    {
        if (Cup!.Rules.ReplayAchievement is > 0 and var again) Achieve(again);
    }
}
