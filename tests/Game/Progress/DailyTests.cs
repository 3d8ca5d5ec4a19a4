/*
 * Runs the daily challenges and quests on a saved game whose clock and time zone the tests set.
 * Begun starts the game and loads what a result touches, including career and achievements; a
 * second call goes on from the files of the first. Challenge tests feed results in and end the
 * cycle, then look at ladder, rewards and quests. Quest tests create sets of quests over and over,
 * because they are drawn at random, or update a single quest directly.
 */
using System.Text.Json;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

/// <summary>Daily challenges and quests.</summary>
public sealed class DailyTests : IDisposable
{
    /// <summary>
    /// The reward for a run with three stars; the tests use a third of it for a weaker win.
    /// </summary>
    private const int AllStars = BaseChallengeDefinition.Rank2BaseReward;

    private readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Looked up at each use, so after a restart it gives the progress of the new host.
    /// </summary>
    private static DailyChallengeProgress Daily => ProgressManager.Instance.Get<DailyChallengeProgress>();
    private static DailyQuestsProgress Quests => ProgressManager.Instance.Get<DailyQuestsProgress>();

    private Host Begun()
    {
        var host = _game.Start();
        ProgressManager.Instance.Get<CareerProgress>().LoadOrCreate();
        ProgressManager.Instance.Get<AchievementProgress>().LoadOrCreate();
        // A saved name means that a ladder exists already; beginning again would throw away what
        // the first start left.
        if (!Daily.HasName) Daily.Begin("Mara");
        return host;
    }

    [Fact]
    public void A_leader_who_has_won_all_challenges_is_promoted_with_a_trophy_and_opens_special_rules()
    {
        using (Begun())
        {
            Assert.Equal([2, 3, 13, 9, 15], Daily.Save!.Cycle!.Items.Select(item => item.LevelId));
            Assert.False(Daily.AddResult(3, AllStars, won: true));      // not open yet
            // A lost run is not recorded as a success, so it opens nothing.
            Assert.False(Daily.AddResult(2, 0, won: false));
            // The order matters: a win opens the next challenge, and one that is still closed is
            // refused.
            foreach (var item in Daily.Save.Cycle.Items) Assert.True(Daily.AddResult(item.LevelId, AllStars, won: true));
            Assert.True(Daily.IsFullPointCycle);
            // The rivals play along: after his five results they have played five rounds as well.
            foreach (var rival in Daily.Save.Ladder!.Items.Where(rival => !rival.IsPc)) Assert.Equal(5, rival.RoundNum);
            // Gives the rivals as many points as the player has, so he must lead on equal points
            // too.
            foreach (var rival in Daily.Save.Ladder.Items.Where(rival => !rival.IsPc)) rival.Points = 5 * AllStars;
            Daily.Save.Ladder.Sort();
            // The special challenge depends on his place, so the ladder has to be sorted first.
            Daily.UpdateSpecialNode();
            Assert.True(Daily.Save.Cycle.SpecialMode!.Open);
            Daily.SaveProgress();
        }
        using (Begun())
        {
            // Read before the cycle ends, because EndCycle puts a new cycle in its place.
            var rules = Database.DailyChallenges.GetSpecialModeById(Daily.Save!.Cycle!.SpecialMode!.LevelId)!.ModeType;
            Assert.True(Daily.EndCycle(doubleRewards: true, out var turn));
            Assert.Equal((0, 1, true), (turn.From, turn.To, turn.Trophy > 0));
            Assert.True(ProgressManager.Instance.Get<CareerProgress>().IsSpecialModeOpen(rules));
            // The doubled rewards belong to the new cycle, not to the one that ended.
            Assert.Equal((2, true), (Daily.Save.CycleNum, Daily.Save.DoubleRewards));
            var ladder = Daily.Save.Ladder!;
            // The new division has eleven names, the player among them with no points yet.
            Assert.Equal((11, 0), (ladder.NumItems, ladder.GetPcPlayer()!.Points));
            Assert.Equal(11, ladder.Items.Select(item => item.PlayerName).Distinct().Count());
            // The best run counts, not the latest.
            Daily.AddResult(4, AllStars / 3, won: true);
            Daily.AddResult(4, AllStars, won: true);
            // Twice the reward, because the cycle is doubled. The weaker run before it is
            // replaced, not added.
            Assert.Equal(2 * AllStars, ladder.GetPcPlayer()!.Points);
            Daily.AddResult(4, AllStars / 3, won: true);
            Assert.Equal(2 * AllStars, ladder.GetPcPlayer()!.Points);
        }
    }

    [Fact]
    public void A_better_run_in_a_finished_cycle_counts_for_the_quest_too()
    {
        using var host = Begun();
        Quests.LoadOrCreate();
        var quest = new DailyQuestProgressItem { Id = Core.QuestDailyChallengesCycle, MaxProgress = 5 };
        // Puts a known quest in place of a drawn one; the test keeps the object and reads its
        // progress directly.
        Quests.Save!.Progress[0] = quest;
        // Five weak wins finish the cycle, which counts once and not five times.
        foreach (var item in Daily.Save!.Cycle!.Items) Daily.AddResult(item.LevelId, AllStars / 3, won: true);
        Assert.Equal(1, quest.CurrentProgress);
        // The cycle is finished, so a better run counts one more; the same score again, below,
        // does not.
        Daily.AddResult(Daily.Save.Cycle.Items[2].LevelId, AllStars, won: true);
        Assert.Equal(2, quest.CurrentProgress);
        Daily.AddResult(Daily.Save.Cycle.Items[2].LevelId, AllStars, won: true);
        Assert.Equal(2, quest.CurrentProgress);
        // Two replays, of which one was better.
        var achievements = ProgressManager.Instance.Get<AchievementProgress>();
        Assert.Equal((2, 1), (achievements.ItemOf(Core.AchievementDailyChallengeReplayLevelId).CurrentProgress,
            achievements.ItemOf(Core.AchievementGeneralDailyChallengeReplayId).CurrentProgress));
    }

    [Fact]
    public void Quests_only_ask_for_goals_in_a_cup_with_a_match_to_play()
    {
        using var host = Begun();
        Assert.Empty(AskedFor());
        var euro = ProgressManager.Instance.Get<EuroProgress>();
        euro.Create();
        // A cup that exists is not enough: its first match is neither open nor has an opponent.
        Assert.Empty(AskedFor());
        (euro.Save!.MatchNodes[0].Open, euro.Save.MatchNodes[0].EnemyTeamId) = (true, 101);
        Assert.Equal([Quests.GetNodePoolIndex(GameType.Euro)], AskedFor());

        static int[] AskedFor()
        {
            var cups = new HashSet<int>();
            // Gathers the cups asked for in 100 random sets, so an empty result means that none
            // was drawn in any of them.
            for (int day = 0; day < 100; day++)
            {
                Quests.CreateQuests();
                cups.UnionWith(Quests.Save!.AvailableQuests.Where(quest => quest.Id == Core.QuestSingleMatchGoals).Select(quest => quest.VariableTwo));
            }
            return [.. cups];
        }
    }

    [Fact]
    public void A_cycle_lasts_a_day_at_most_whatever_the_clock_says()
    {
        using (Begun()) Assert.True(Daily.CycleTimeout.ValidTimeSpan(out _));
        // With the clock set back, a deadline one day ahead would seem 3.5 days away. The answer
        // is false, and the time left is cut to half a day.
        _game.Now -= TimeSpan.FromDays(2.5);
        using (Begun())
        {
            Assert.False(Daily.CycleTimeout.ValidTimeSpan(out var left));
            Assert.Equal(0.5, left.TotalDays, 3);
        }
        _game.Now += TimeSpan.FromDays(30);
        using (Begun())
        {
            // True with a negative time: the deadline makes sense but has passed. Callers must
            // look at both.
            Assert.True(Daily.CycleTimeout.ValidTimeSpan(out var left));
            Assert.True(left < TimeSpan.Zero);
        }
    }

    [Theory]
    [InlineData(1.5, 1)]
    [InlineData(2.5, 0)]
    public void Days_in_a_row_are_counted_until_one_is_missed(double days, int kept)
    {
        using var host = Begun();
        Daily.AddResult(Daily.Save!.Cycle!.Items[0].LevelId, AllStars, won: true);
        // The cycle lasts a day. After 1.5 days he is within the next one and the row holds; after
        // 2.5 a whole day went by without a result.
        _game.Now += TimeSpan.FromDays(days);
        Daily.EndCycle(doubleRewards: false, out _);
        Assert.Equal(kept, ProgressManager.Instance.Get<AchievementProgress>().ItemOf(Core.AchievementGeneralDailyChallengeConsecutiveId).CurrentProgress);
    }

    [Fact]
    public void Quests_change_every_midnight_and_never_stay()
    {
        // Half a minute before midnight, so the time left can be checked to the second.
        _game.Now = new(2030, 5, 4, 23, 59, 30, TimeSpan.Zero);
        using var host = _game.Start();
        Quests.Create();
        Assert.Equal(30, Quests.Timeout.Left.TotalSeconds);
        for (int day = 0; day < 50; day++)
        {
            // Copied into an array before new quests are made; a lazy query would read the new
            // ones.
            int[] before = [.. Quests.Save!.AvailableQuests.Select(quest => quest.Id)];
            Quests.CreateQuests();
            int[] now = [.. Quests.Save.AvailableQuests.Select(quest => quest.Id)];
            // It would cost more than it pays.
            Assert.DoesNotContain(Core.QuestEditPlayers, now);
            Assert.Equal(3, now.Distinct().Count());
            Assert.Empty(now.Intersect(before));
        }
    }

    [Theory]
    [InlineData(2030, 10, 27, 25)]
    [InlineData(2030, 3, 31, 23)]
    [InlineData(2030, 5, 4, 24)]
    public void Quests_last_until_midnight_also_when_the_clocks_change(int year, int month, int day, int hours)
    {
        // Zone and clock are set before the start, so that the quests are created with them.
        _game.Zone = TimeZoneInfo.FindSystemTimeZoneById("Europe/Berlin");
        var midnight = new DateTime(year, month, day);
        // Uses the offset in force at midnight, before the clocks change: +2 in October, +1 in
        // March. The day then has 25 or 23 hours.
        _game.Now = new(midnight, _game.Zone.GetUtcOffset(midnight));
        using var host = _game.Start();
        Quests.Create();
        Assert.True(Quests.Timeout.ValidTimeSpan(out var left));
        Assert.Equal(hours, left.TotalHours);
    }

    [Fact]
    public void Coins_on_the_reward_track_grow_and_stay_the_same_after_a_kit()
    {
        using var host = _game.Start();
        int[] coins = [.. DailyQuestsProgress.GiftCoins()];
        Assert.Contains(0, coins);
        for (int i = 1; i < coins.Length; i++)
        {
            // Zero marks a step that gives a kit instead of coins.
            if (coins[i] == 0) continue;
            int before = coins[i - 1];
            // After a kit the amount is that of the step before the kit, for example 10, 20, 0,
            // 20, 30. It looks two steps back, so the track must not begin with a kit.
            Assert.True(before > 0 ? coins[i] > before : coins[i] == coins[i - 2], string.Join(' ', coins));
        }
    }

    /// <summary>
    /// The quest asks for 3 and for variant 1. Four goals in cup 1 count, two are too few, and four
    /// in cup 0 are in the wrong cup. Passes ignore both values.
    /// </summary>
    [Theory]
    [InlineData(Core.QuestSingleMatchGoals, 4, 1, true)]
    [InlineData(Core.QuestSingleMatchGoals, 2, 1, false)]
    [InlineData(Core.QuestSingleMatchGoals, 4, 0, false)]
    [InlineData(Core.QuestQuickMatchGame, 3, 1, true)]
    [InlineData(Core.QuestQuickMatchGame, 3, 2, false)]
    [InlineData(Core.QuestMaxNode, 2, 1, false)]
    [InlineData(Core.QuestPasses, 0, 0, true)]
    public void A_quest_counts_what_it_asks_for(int id, int var1, int var2, bool counts)
    {
        // Needs two, so that a single count shows up without completing it.
        var quest = new DailyQuestProgressItem { Id = id, MaxProgress = 2, VariableOne = 3, VariableTwo = 1 };
        Assert.Equal(counts, new DailyQuestWrapper(quest).UpdateQuest(var1, var2, 0));
        Assert.Equal(counts ? 1 : 0, quest.CurrentProgress);
    }

    [Fact]
    public void A_distance_is_only_saved_once_it_is_complete()
    {
        var quest = new DailyQuestProgressItem { Id = Core.QuestDistance, MaxProgress = 2 };
        var run = new DailyQuestWrapper(quest);
        // The distances add up to 0.4, 1.1 and 2.1. Passing 1 reports nothing; passing the goal of
        // 2 does, once, and the progress then stands at 2 rather than 2.1.
        Assert.Equal([false, false, true, false], new[] { 0.4f, 0.7f, 1, 1 }.Select(distance => run.UpdateQuest(0, 0, distance)));
        Assert.Equal((2, true), (quest.CurrentProgress, quest.Completed));
    }

    [Fact]
    public void Without_all_challenges_the_leader_stays_and_keeps_his_points()
    {
        using var host = Begun();
        // He leads, but has played only one of five.
        foreach (var rival in Daily.Save!.Ladder!.Items) rival.Points = 0;
        Daily.AddResult(2, AllStars, won: true);
        // Set to zero again, because the rivals may have gained points along with his result.
        foreach (var rival in Daily.Save.Ladder.Items.Where(rival => !rival.IsPc)) rival.Points = 0;
        Daily.Save.Ladder.Sort();
        Assert.True(Daily.EndCycle(doubleRewards: false, out var turn));
        // Unlike a promotion, which starts at zero, staying carries the points into the next
        // cycle.
        Assert.Equal((turn.From, AllStars), (turn.To, Daily.Save.Ladder!.GetPcPlayer()!.Points));
    }

    /// <summary>The pages look up texts and prices by them.</summary>
    [Fact]
    public void A_division_or_difficulty_that_does_not_exist_is_read_as_the_nearest_one()
    {
        var ladder = JsonSerializer.Deserialize<DailyChallengeProgressLadder>("""{"currentDivision":9}""", SaveJson.Options)!;
        var quest = JsonSerializer.Deserialize<DailyQuestProgressItem>("""{"difficulty":-1}""", SaveJson.Options)!;
        // Division 9 becomes the highest there is, and difficulty -1 becomes 0.
        Assert.Equal((DailyChallengeProgressLadder.MaxDivision, 0), (ladder.CurrentDivision, quest.Difficulty));
    }
}
