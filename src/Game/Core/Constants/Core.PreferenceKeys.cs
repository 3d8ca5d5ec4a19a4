/*
 * Gives the string under which each small stored value is found again between sessions, apart from
 * the progress files, which have their own table. There is no logic here: code that reads and code
 * that writes a value meet through the same constant. A constant can be renamed freely, but once
 * its string changes, the value saved under the old string is no longer found. A new string must
 * differ from the others of the same store, or two values would overwrite each other.
 */
namespace Vantrel.Kickvale;

/// <summary>Names of stored values. Those in the first group are stored by <see cref="GameData"/>, with a digest.</summary>
public static partial class Core
{
    /// <summary>
    /// Each mode has a string of its own for the chosen team, so picking a team in one mode leaves
    /// the choice in the others alone.
    /// </summary>
    public const string SelectedSeasonTeamIDKey = "selectedSeasonTeamID";
    public const string SelectedTournamentTeamIDKey = "selectedTournamentTeamID";
    public const string SelectedCareerTeamIDKey = "selectedCareerTeamID";
    public const string SelectedCopaTeamIDKey = "selectedCopaTeamID";
    public const string SelectedLoCTeamIDKey = "selectedLoCTeamID";
    public const string SelectedEuroTeamIDKey = "selectedEuroTeamID";
    public const string SelectedRealCareerTeamIDKey = "selectedRealCareerTeamID";
    public const string SelectedQatarTeamIDKey = "selectedQatarTeamID";

    public const string TournamentVersionKey = "tournamentVersion";
    public const string SeasonVersionKey = "seasonVersion";
    public const string RealCareerVersionKey = "realCareerVersion";
    public const string AchievementsVersionKey = "achievementsVersion";
    public const string TeamCustomizationVersionKey = "teamCustomizationVersion";
    public const string CosmeticsVersionKey = "cosmeticsVersion";

    /// <summary>
    /// The string has its words in another order than the constant. Saved games depend on the
    /// string, so the two must not be brought into line there.
    /// </summary>
    public const string MaxFinishedPracticeIDKey = "maxPracticeFinishedID";
    /// <summary>Followed by the id of a practice.</summary>
    public const string FinishedPracticeKey = "practiceFinished";
    public const string LevelUpXPCurrent = "xpCurrent";
    public const string LevelUpXPClaimed = "xpClaimed";
    public const string DailyChallengeCycleTimeoutKey = "dailyChallengeCycleTimeout";
    public const string DailyQuestTimeoutKey = "dailyQuestTimeout";

    public const string RateDialogSubmittedKey = "rateDialogSubmitted";
    public const string ShowRateDialogKey = "showRateDialog";
    public const string SessionsStartedSinceRate = "sessionsStarted";

    public const string AdPopupKey = "adPopupStage";
    public const string LastAdTimeKey = "lastAdTime";
    public const string LastRewardedAdTimeKey = "lastRewardedAdTime";
    /// <summary>
    /// The spelling "pratcise" is part of the stored name; with another spelling the count would no
    /// longer be found.
    /// </summary>
    public const string PratciseCountSinceLastAdKey = "pratciseCountSinceLastAd";
    public const string MatchCountSinceLastAdKey = "matchCountSinceLastAd";
    public const string CrossPromoThisSession = "crossPromoThisSession";
    public const string CrossPromoClickCounter = "crossPromoClickCounter";

    public const string RealCareerTutorialCurrent = "realCareerTutorialCurrent";
    public const string RealCareerTutorialFinished = "realCareerTutorialFinished";
    public const string MainMenuTutorialEvents = "mainMenuTutorialEvents";
    public const string MainMenuTutorialQuickMatch = "mainMenuTutorialQuickMatch";
    public const string MainMenuTutorialAchievements = "mainMenuTutorialAchievements";
    public const string MainMenuTutorialDailyQuests = "mainMenuTutorialDailyQuests";
    public const string MainMenuTutorialShop = "mainMenuTutorialShop";
    public const string MainMenuTutorialTrophyroom = "mainMenuTutorialTrophyroom";
    public const string MainMenuTutorialEnergy = "mainMenuTutorialEnergy";
    public const string MainMenuTutorialLockedCoins = "mainMenuTutorialLockedCoins";

    // Plain values: settings, and messages that one scene leaves for the next.
    public const string TournamentMatchLostKey = "tournamentMatchLost";
    /// <summary>
    /// The strings of this group begin with "loc" in small letters, whereas the selected team above
    /// is stored with "LoC" inside its name.
    /// </summary>
    public const string CopaMatchLostKey = "copaMatchLost";
    public const string EuroMatchLostKey = "euroMatchLost";
    public const string LoCMatchLostKey = "locMatchLost";
    public const string QatarMatchLostKey = "qatarMatchLost";
    public const string TournamentPreviousTeamKey = "tournamentPreviousTeam";
    public const string CopaPreviousTeamKey = "copaPreviousTeam";
    public const string EuroPreviousTeamKey = "euroPreviousTeam";
    public const string LoCPreviousTeamKey = "locPreviousTeam";
    public const string MatchLengthKey = "matchLength";
    public const string SoundToggleKey = "app_sounds";
    /// <summary>
    /// A toggle by its constant and a volume by its string: look at the code that reads it before
    /// relying on the kind of value.
    /// </summary>
    public const string MusicToggleKey = "musicVolume";
    public const string SwipeToggleKey = "swipe";
    /// <summary>
    /// Core.SetGDPRConsent writes 1 or 0 here, and Core.HasGDPRConsent accepts 1 alone, so any
    /// other number counts as no consent.
    /// </summary>
    public const string GDPRConsentKey = "gdpr_consent";
    public const string CryptoPrefsSaveIndexKey = "px2020DataSaveIndex";
}
