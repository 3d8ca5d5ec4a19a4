/*
 * Works out which reminders are due, and when, from the records handed over in Setup.
 * SetNotifications runs three planners that do not depend on each other; each returns without
 * planning if a record it needs is missing. They all end in Plan, which turns text keys and a time
 * span into what Schedule takes. Schedule does nothing here, so reminders appear only where a
 * subclass overrides it.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// Chooses the reminders to be shown while the game is closed. Nothing sets it up on a desktop, so none is planned there. A platform that
/// shows reminders overrides <see cref="Schedule"/> and the ways to cancel.
/// </summary>
internal class Notifications : Component
{
    public const string ChannelID = "KV", ChannelName = "Kickvale";
    /// <summary>
    /// These numbers are all that tells the kinds of reminder apart in Schedule and
    /// CancelNotification, so they must stay distinct.
    /// </summary>
    public const int InactivityID = 0, NewCycleID = 1, UnfinishedCycleID = 2, EnergyID = 3, DailyQuestsNewID = 4, DailyQuestsCompleteID = 5;

    public const string BasicsTitle = "gamemode_basics", DailyChallengeTitle = "gamemode_challenges", CopaTitle = "gamemode_copa",
        LoCTitle = "gamemode_loc", EuroTitle = "gamemode_euro", DailyQuestsTitle = "menu_dailyquests";
    public const string NewCycleMsgKey = "notification_challenges_ready", PromotionMsgKey = "notification_challenges_promotion",
        UnfinishedCycleMsgKey = "notification_challenges_back",
        InactivityBasicsMsgKey = "notification_basics_back", InactivityDailyChallengeMsgKey = "notification_inactivity_challenges",
        InactivityCopaMsgKey = "notification_inactivity_copa",
        InactivityLoCMsgKey = "notification_inactivity_loc", InactivityEuroMsgKey = "notification_inactivity_euro",
        EnergyMsgKey = "notification_energy_title", EnergyDescMsgKey = "notification_energy_desc",
        DailyQuestsNewKey = "notification_quests_new", DailyQuestsCompleteKey = "notification_quests_complete";

    /// <summary>
    /// Both hours are inclusive and compared without minutes: 21:59 still passes, 10:59 does not.
    /// </summary>
    private const int FirstCupLevel = 1, FirstWakingHour = 11, LastWakingHour = 21;
    private static readonly TimeSpan s_inactivity = TimeSpan.FromDays(2);
    private static readonly Slot<Notifications> s_instance = new();

    private CareerProgress? _careerProgress;
    private DailyChallengeProgress? _dailyChallengeProgress;
    private CopaProgress? _copaProgress;
    private LoCProgress? _locProgress;
    private EuroProgress? _euroProgress;
    private DailyQuestsProgress? _dailyQuestsProgress;
    private Energy? _energy;

    /// <summary>
    /// Creates a plain instance on first use if none has registered itself by then.
    /// </summary>
    public static Notifications Instance =>
        s_instance.Value ?? Tree.Place(new GameObject("__Notifications") { SurvivesScenes = true, Components = [new Notifications()] }).Need<Notifications>();

    /// <summary>Plans reminders at any hour.</summary>
    public bool IsDebug { get; init; }

    protected override void OnCreated()
    {
        // The first one created stays. A platform's subclass therefore has to be placed before
        // Instance is first read, or the plain one, which shows nothing, takes the slot.
        if (s_instance.Value == null) s_instance.Value = this;
    }

    /// <summary>The records that the reminders are about.</summary>
    public void Setup(CareerProgress career, DailyChallengeProgress dailyChallenge, CopaProgress copa,
        LoCProgress loc, EuroProgress euro, DailyQuestsProgress dailyQuests, Energy energy) =>
        (_careerProgress, _dailyChallengeProgress, _copaProgress, _locProgress, _euroProgress, _dailyQuestsProgress, _energy) =
            (career, dailyChallenge, copa, loc, euro, dailyQuests, energy);

    public void SetNotifications()
    {
        SetCycleNotification();
        SetInactivityNotification();
        SetDailyQuestsNotification();
    }

    /// <summary>The daily challenges: new ones, a division to move up to, or a round that is about to run out.</summary>
    public void SetCycleNotification()
    {
        if (_dailyChallengeProgress is not { HasName: true, Save.Ladder: { } ladder } challenges
            || !IsAhead(challenges.CycleTimeout, challenges.SaveProgress, out var left))
        {
            return;
        }
        // The promotion text needs a division below the highest and, as item 0 of the ladder, an
        // entry marked IsPc that has reached the last round. Otherwise the text for new challenges
        // is used.
        bool goesUp = ladder.CurrentDivision < DailyChallengeProgressLadder.MaxDivision
            && ladder.GetItem(0) is { IsPc: true, RoundNum: DailyChallengeProgress.MaxRound };
        Plan(NewCycleID, left, DailyChallengeTitle, goesUp ? PromotionMsgKey : NewCycleMsgKey);
        // Falls halfway to the deadline: with 10 hours left, it comes after 5.
        if (!challenges.CycleIsComplete) Plan(UnfinishedCycleID, left / 2, DailyChallengeTitle, UnfinishedCycleMsgKey);
    }

    /// <summary>Full energy, and the trophy that the player is working on.</summary>
    public void SetInactivityNotification()
    {
        // All six records are required, even for the energy reminder alone.
        if (_careerProgress is not { } career || _locProgress is not { } loc || _dailyChallengeProgress is not { } challenges
            || _copaProgress is not { } copa || _euroProgress is not { } euro || _energy is not { } energy)
        {
            return;
        }
        energy.IsRefilling(out _, out _);
        if (!energy.IsCapped) Plan(EnergyID, TimeSpan.FromSeconds(energy.TimeUntilFull()), EnergyMsgKey, EnergyDescMsgKey);

        // The first case that fits wins, so a player with several cups under way is reminded of
        // one only: LoC before Euro before Copa. The basics follow while their last trophy is
        // unclaimed, and the daily challenges are what remains.
        var (title, message) = IsUnderWay(loc) ? (LoCTitle, InactivityLoCMsgKey)
            : IsUnderWay(euro) ? (EuroTitle, InactivityEuroMsgKey)
            : IsUnderWay(copa) ? (CopaTitle, InactivityCopaMsgKey)
            : !career.LastTrophyIsClaimed ? (BasicsTitle, InactivityBasicsMsgKey)
            : (DailyChallengeTitle, InactivityDailyChallengeMsgKey);
        // The daily challenges are not suggested to a player who has no save for them.
        if (title != DailyChallengeTitle || challenges.Save != null) Plan(InactivityID, s_inactivity, title, message);
    }

    /// <summary>New quests, and before that, during the day, those that are not done yet.</summary>
    public void SetDailyQuestsNotification()
    {
        // Quests bring no reminders until the last trophy of the career is claimed.
        if (_careerProgress is not { LastTrophyIsClaimed: true } || _dailyQuestsProgress is not { } quests
            || !IsAhead(quests.Timeout, quests.SaveProgress, out var left))
        {
            return;
        }
        Plan(DailyQuestsNewID, left, DailyQuestsTitle, DailyQuestsNewKey);
        // The hour tested is the one at which the reminder would appear, not the present one. At
        // 20:00 with 2 hours left it would come at 21:00 and is planned; with 4 hours left it
        // would come at 22:00 and is dropped.
        if (!quests.AllQuestsClaimed && (IsDebug || (Time.Local + left / 2).Hour is >= FirstWakingHour and <= LastWakingHour))
        {
            Plan(DailyQuestsCompleteID, left / 2, DailyQuestsTitle, DailyQuestsCompleteKey);
        }
    }

    /// <summary>
    /// A cup counts from the completion of its first level until its trophy is claimed; merely
    /// having opened it is not enough.
    /// </summary>
    private static bool IsUnderWay(CupProgress cup) => cup.GetProgressById(FirstCupLevel, out var first) && first.Completed && !cup.TrophyIsClaimed;

    /// <summary>
    /// Tells whether a deadline still lies in the future. The record is saved when ValidTimeSpan
    /// returns false, but that alone does not rule out a reminder: only the time left decides, and
    /// zero or less means none.
    /// </summary>
    private static bool IsAhead(DayEnd end, Func<bool> save, out TimeSpan left)
    {
        if (!end.ValidTimeSpan(out left)) save();
        return left > TimeSpan.Zero;
    }

    /// <summary>
    /// Fractions of a second are cut off, and Schedule receives finished texts instead of keys, in
    /// the language set at the time of planning.
    /// </summary>
    private void Plan(int id, TimeSpan after, string title, string message) =>
        Schedule(id, (int)after.TotalSeconds, Loc.Get(title), Loc.Get(message), repeated: false, repeatInterval: 0, IsDebug);

    // ---- For platforms that show reminders ------------------------------------------------------------------------------

    public virtual void Schedule(int id, int seconds, string title, string message, bool repeated, int repeatInterval, bool debug) { }
    /// <summary>
    /// The planners here do not cancel before they plan, so an override of Schedule may get an id
    /// again while its earlier reminder is still pending.
    /// </summary>
    public virtual void CancelNotification(int id) { }
    public virtual void CancelAllNotifications() { }
    /// <summary>The player has opened the game through a reminder.</summary>
    public virtual void HandleNotificationCallback() { }
}
