/*
 * Checks which reminders are planned for a given state of progress, and when. Planner replaces the
 * scheduling step with a dictionary, so nothing reaches the device and a test can read delay and
 * text by id. Plan hands the current records to a new Planner and returns what it collected, so a
 * test first arranges progress and clock and then calls it.
 */
namespace Vantrel.Kickvale.Tests;

public sealed class NotificationsTests : MenuTest
{
    public NotificationsTests() => _host = _game.Start();

    private sealed class Planner : Notifications
    {
        public Dictionary<int, (int Seconds, string Title, string Message)> Planned { get; } = [];

        /// <summary>
        /// Add throws on an id that is already present, so planning the same reminder twice in one
        /// run fails the test.
        /// </summary>
        public override void Schedule(int id, int seconds, string title, string message, bool repeated, int repeatInterval, bool debug) =>
            Planned.Add(id, (seconds, title, message));
    }

    private static T Record<T>() where T : class, IGameModeProgressNoKit, new() => ProgressManager.Instance.Get<T>();

    private static Dictionary<int, (int Seconds, string Title, string Message)> Plan()
    {
        var planner = new Planner();
        // Setup has to come before SetNotifications, which plans nothing without the records.
        planner.Setup(Record<CareerProgress>(), Record<DailyChallengeProgress>(), Record<CopaProgress>(),
            Record<LoCProgress>(), Record<EuroProgress>(), Record<DailyQuestsProgress>(), Energy.Instance);
        planner.SetNotifications();
        return planner.Planned;
    }

    [Fact]
    public void Without_set_up_no_reminder_is_planned()
    {
        var planner = new Planner();
        planner.SetNotifications();
        Assert.Empty(planner.Planned);
        // For the shared instance, the call only has to return without an exception.
        Notifications.Instance.SetNotifications();
        Assert.Same(Notifications.Instance, Notifications.Instance);
    }

    [Fact]
    public void A_beginner_is_reminded_of_his_trophy_and_of_full_energy()
    {
        Record<CareerProgress>().Create();
        Energy.Instance.UpdateByValue(-2);
        var planned = Plan();
        Assert.Equal([Notifications.InactivityID, Notifications.EnergyID], planned.Keys.Order());
        Assert.Equal(Loc.Get(Notifications.InactivityBasicsMsgKey).Read(), planned[Notifications.InactivityID].Message);
        // Two units are missing, so energy is full after two refill cycles.
        Assert.Equal(2 * Energy.Instance.EnergyRefillCycle, planned[Notifications.EnergyID].Seconds);
    }

    [Theory]
    // The quests end at midnight, so half of the remaining time is the waking hour of 21, or the night.
    [InlineData(18, true)]
    [InlineData(21, false)]
    public void Later_he_is_reminded_of_quests_challenges_and_cups(int hour, bool remindsOfQuests)
    {
        // The clock is set before the quests are created, since their remaining time is measured
        // from it.
        _game.Now = new(2030, 5, 4, hour, 0, 0, TimeSpan.Zero);
        SavedGame.FinishBasics();
        Record<DailyQuestsProgress>().Create();
        var challenges = Record<DailyChallengeProgress>();
        challenges.Begin("Mara");
        var cup = Record<EuroProgress>();
        cup.Create();
        cup.GetProgressById(1, out var level);
        level!.Completed = true;
        var planned = Plan();
        // At 18 there are 6 hours left, and half of them leads to 21:00; at 21 half of 3 hours
        // leads to 22:30, which is too late for a reminder.
        Assert.Equal(remindsOfQuests, planned.ContainsKey(Notifications.DailyQuestsCompleteID));
        Assert.Equal((24 - hour) * 3600, planned[Notifications.DailyQuestsNewID].Seconds);
        Assert.Equal(Loc.Get(Notifications.InactivityEuroMsgKey).Read(), planned[Notifications.InactivityID].Message);
        Assert.Equal(Loc.Get(Notifications.NewCycleMsgKey).Read(), planned[Notifications.NewCycleID].Message);
        Assert.Contains(Notifications.UnfinishedCycleID, planned.Keys);

        var ladder = challenges.Save!.Ladder!;
        var player = ladder.GetPcPlayer()!;
        (player.RoundNum, player.Points) = (DailyChallengeProgress.MaxRound, 1_000_000);
        // Points were written directly into the player's entry, so the ladder must be sorted
        // before his new place counts. The reminder keeps its id and changes only its text to the
        // promotion.
        ladder.Sort();
        Assert.Equal(Loc.Get(Notifications.PromotionMsgKey).Read(), Plan()[Notifications.NewCycleID].Message);
    }
}
