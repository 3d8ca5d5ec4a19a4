using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>Entering the menu: retries failed saves, shows rewards, and returns the player to where he left the menu. Then it watches the saves.</summary>
public sealed partial class MainMenu
{
    private const float SaveRetry = 0.5f;
    private const string RealCareerShown = "realCareerShown";

    private bool _isAsking;

    /// <summary>Rewards that can be shown before everything else, in this order: a new level, a trophy, the end of a cup.</summary>
    public IReadOnlyList<MenuArrival> Arrivals { get; init; } = [];

    private IEnumerator<Wait> Live()
    {
        yield return Wait.For(Begin());
        while (true)
        {
            yield return Wait.Until(() => !BlockButtons && !ConfirmWindow.IsUp && (SaveQueue.Current.HasFailed || SaveNotices.Current.Any));
            yield return Wait.For(TellAboutSaves());
        }
    }

    private IEnumerator<Wait> Begin()
    {
        if (Settings.Music) BgMusic.FadeIn();
        if (Database.Teams.GetTeamById(GameData.GetInt(Core.SelectedCareerTeamIDKey)) == null)
        {
            GameData.SetInt(Core.SelectedCareerTeamIDKey, Core.RealCareerDefaultTeamID);
        }
        MainButtonsWindow.Setup(this);
        DailyQuestsUI.StartDay();
        yield return Wait.For(TellAboutSaves());
        if (RateWindow.IsDue) yield return Wait.For(RateWindow.Ask());

        var info = GameInfo.Instance;
        // Cleared at once; the next challenge sets it again.
        bool wasDebug = info.IsLevelsDebug;
        info.IsLevelsDebug = false;
        var arrival = Arrivals.FirstOrDefault(arrival => arrival.IsDue());
        if (arrival != null)
        {
            yield return Wait.For(arrival.Show(this));
            if (CurrentContext == MenuContext.None) GoHome(audio: false);
            yield break;
        }
        // A note that can no longer be shown would affect every later start.
        PlayResults.Finished = PlayResults.Reward = ResultType.None;
        if (info.GoToShop && Has(MenuContext.Shop))
        {
            GameToShop();
        }
        else if (ModesToReturnTo(info, wasDebug).Select(FindMode).FirstOrDefault(mode => mode is { CanLoad: true }) is { } mode)
        {
            yield return Wait.For(LoadGameMode(mode));
        }
        else
        {
            GoHome(audio: false);
        }
        if (CurrentContext == MenuContext.None && !BlockButtons) PointAtRealCareer();
    }

    /// <summary>Where the player was before, most specific first.</summary>
    private IEnumerable<GameModeType> ModesToReturnTo(GameInfo info, bool wasDebug)
    {
        if (info.TrainingId > 0) yield return GameModeType.Training;
        if (wasDebug) yield return GameModeType.Debug;
        if (IsBeginner) yield break;
        bool isInTutorial = info.GameType == GameType.Unknown && RealCareerTutorialManager.TutorialCurrentId > 0;
        yield return isInTutorial ? GameModeType.RealCareer : ModeOf(info.GameType);
    }

    /// <summary>Retries failed saves until they succeed, and tells the player about them and about damaged files.</summary>
    private IEnumerator<Wait> TellAboutSaves()
    {
        while (!ProgressManager.Instance.SaveDirty() && SaveQueue.Current.HasFailed)
        {
            yield return Wait.For(Ask(ConfirmWindowContext.SaveGameFail));
            GameModeLoadingAnim.Active = true;
            yield return Wait.RealSeconds(SaveRetry);
            GameModeLoadingAnim.Active = false;
        }
        while (SaveNotices.Current.Any) yield return Wait.For(Ask(ConfirmWindowContext.SaveNotice));
    }

    private IEnumerator<Wait> Ask(ConfirmWindowContext context)
    {
        _isAsking = true;
        ConfirmWindow.Setup(this, context);
        yield return Wait.Until(() => !_isAsking);
    }

    /// <summary>After the basics, points the player to the real career, once.</summary>
    private void PointAtRealCareer()
    {
        bool isDue = CurrentContext == MenuContext.None && FindMode(GameModeType.RealCareer) is { CanLoad: true }
            && ProgressManager.Instance.Get<CareerProgress>().LastTrophyIsClaimed
            && !RealCareerTutorialManager.IsTutorialFinished && RealCareerTutorialManager.TutorialCurrentId == 0 && GameData.GetInt(RealCareerShown) == 0;
        if (!isDue) return;
        GameData.SetInt(RealCareerShown, 1);
        Tutorial.SetButton(MainButtonsWindow.RealCareerButton, Loc.Get("menu_realcareer_hint"));
    }
}
