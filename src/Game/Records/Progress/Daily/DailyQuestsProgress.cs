using System.Globalization;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Three quests a day, one of each difficulty, and the reward track they advance.</summary>
public sealed class DailyQuestsProgress()
    : SavedProgress<DailyQuestsProgressSave>(Core.DailyQuestsSaveFileName, Core.DailyQuestsProgressIndexKey)
{
    public const int Slots = 3;

    /// <summary>Quests refer to a cup by its index here. New quests don't use the last one.</summary>
    private static readonly GameType[] s_cups = [GameType.Copa, GameType.Euro, GameType.LoC, GameType.Qatar];

    /// <summary>When new quests are drawn: midnight, local time.</summary>
    public DayEnd Timeout { get; } = new(Core.DailyQuestTimeoutKey);
    public IReadOnlyList<GameType> NodeGameModePool => s_cups;
    /// <summary>The kit that yesterday's quests won when the new day began, until the player has seen it.</summary>
    public CosmeticDefinition? KitOfYesterday { get; set; }
    public bool AllQuestsClaimed => Save?.AvailableQuests.All(quest => quest.Claimed) ?? true;

    private static DateTimeOffset NewCycleTimeout()
    {
        // Not a fixed number of hours away: the clocks may change before.
        var midnight = Time.Local.Date.AddDays(1);
        return new DateTimeOffset(midnight, Host.Current.Calendar.LocalTimeZone.GetUtcOffset(midnight)).ToUniversalTime();
    }

    /// <summary>-1 for a kind of game that no quest asks for.</summary>
    public int GetNodePoolIndex(GameType type) => Array.IndexOf(s_cups, type);

    /// <summary>Starts over, including the reward track.</summary>
    public override void Create()
    {
        base.Create();
        Save!.CreateRewards();
        CreateQuests();
    }

    protected override void OnSaving() => Timeout.Save();

    protected override void OnSaveFileLoadSuccess()
    {
        bool changed = Save!.CreateRewards() | ReplaceRetired();
        if (!Timeout.Load())
        {
            Timeout.At = NewCycleTimeout();
            changed = true;
        }
        if (changed) SaveProgress();
    }

    // ---- Drawing ---------------------------------------------------------------------------------------------------

    /// <summary>Draws three quests for a new day, avoiding the previous ones where possible.</summary>
    public void CreateQuests()
    {
        if (Save == null) base.Create();
        using var together = ProgressManager.Instance.Together();
        foreach (var (slot, quest) in Save!.Progress)
        {
            Host.Current.Services.Analytics.Send("quest", ("id", quest.Id), ("difficulty", slot + 1), ("isCompleted", quest.Completed));
        }
        // Finished quests that the player did not claim are paid now.
        foreach (var quest in Save.AvailableQuests)
        {
            if (Claim(quest) is { Type: DailyQuestRewardType.Kit } gift) KitOfYesterday = Database.Shop.GetKitById(gift.KitId);
        }
        var avoid = Save.AvailableQuests.Select(quest => quest.Id).ToHashSet();
        Save.Progress.Clear();
        for (int slot = 0; slot < Slots; slot++) Draw(slot, avoid);
        Timeout.At = NewCycleTimeout();
        ProgressManager.Instance.Get<AchievementProgress>().UpdateAchievementProgress(Core.AchievementGeneralDailyLoginId);
        SaveProgress();
    }

    /// <summary>Replaces open quests that the game no longer has. Returns whether there were any.</summary>
    private bool ReplaceRetired()
    {
        int[] slots = [.. from entry in Save!.Progress
            where !entry.Value.Completed && Database.DailyQuests.GetQuestDefinition(entry.Value.Id, activeOnly: true) == null
            select entry.Key];
        foreach (int slot in slots) Draw(slot, [.. Save.AvailableQuests.Select(quest => quest.Id)]);
        return slots.Length > 0;
    }

    /// <summary>Leaves the quest unchanged if there is nothing to draw.</summary>
    private void Draw(int difficulty, HashSet<int> avoid)
    {
        // Editing a team for the first time costs more than any quest pays.
        if (!SavedTeamSet.Of(SavedTeamSet.Unlocked).Any()) avoid.Add(Core.QuestEditPlayers);
        if (CupsInPlay.Length == 0) avoid.Add(Core.QuestSingleMatchGoals);
        if (Database.DailyQuests.GetRandomQuest(difficulty, avoid) is not { } quest) return;
        Save!.Progress[difficulty] = NewProgressItem(quest, difficulty);
        avoid.Add(quest.Id);
    }

    /// <summary>The cups in which the player has a match to play.</summary>
    private static int[] CupsInPlay => [.. Enumerable.Range(0, s_cups.Length - 1).Where(static cup => CupProgress.Of(s_cups[cup])!.HasMatchToPlay)];

    private static DailyQuestProgressItem NewProgressItem(DailyQuestDefinition quest, int difficulty)
    {
        int target = quest.Values.ElementAtOrDefault(quest.ForcedDifficulty > 0 ? 0 : difficulty);
        var (max, one, two) = quest.Id switch
        {
            Core.QuestMaxNode => (target, Chance.Range(0, s_cups.Length - 1), 0),
            Core.QuestQuickMatchGame => (target, Chance.Range(1, 4), Chance.Range(1, 3)),
            Core.QuestEditPlayers => (Chance.Range(2, 6), Chance.Pick(SavedTeamSet.Of(SavedTeamSet.Unlocked).ToArray()), 0),
            Core.QuestSingleMatchGoals => (1, target, CupsInPlay is { Length: > 0 } cups ? Chance.Pick(cups) : 0),
            _ => (target, 0, 0),
        };
        return new() { Id = quest.Id, MaxProgress = max, Difficulty = difficulty, VariableOne = one, VariableTwo = two };
    }

    // ---- Counting --------------------------------------------------------------------------------------------------

    /// <summary>The index of the quest; returns false if it is not one of today's.</summary>
    public bool GetIndexById(int questId, out int index)
    {
        index = Save?.Progress.FirstOrDefault(entry => entry.Value.Id == questId, new(-1, null!)).Key ?? -1;
        return index >= 0;
    }

    /// <summary>Reports an event to the quest with that id and saves.</summary>
    /// <param name="var1">The distance, for the distance quest.</param>
    public bool UpdateQuestProgress(int questId, float var1, int var2) => GetIndexById(questId, out int index) &&
        (questId == Core.QuestDistance ? UpdateProgressByValueF(index, var1) : UpdateProgressByValue(index, (int)var1, var2));

    /// <param name="force">Count the event whatever the quest asks for.</param>
    public bool UpdateProgressByValue(int index, int var1, int var2, bool force = false, bool skipSave = false) =>
        Save != null && Save.GetItem(index, out var item) && item!.Count(var1, var2, force) && Counted(item, skipSave);

    public bool UpdateProgressByValueF(int index, float value, bool skipSave = false) =>
        Save != null && Save.GetItem(index, out var item) && item!.CountDistance(value) && Counted(item, skipSave);

    private bool Counted(DailyQuestProgressItem item, bool skipSave)
    {
        if (item.Completed || !skipSave) SaveSoon();
        return true;
    }

    // ---- Claiming --------------------------------------------------------------------------------------------------

    /// <summary>The coins for a quest. Remote configuration can override them.</summary>
    public static int PriceOf(DailyQuestProgressItem item)
    {
        int[] prices = [.. RemoteConfig.Instance.GetString("quest_daily_rewards", "").Split('-')
            .Select(price => int.TryParse(price, CultureInfo.InvariantCulture, out int coins) ? coins : 0)];
        return prices.Length >= Slots ? prices[item.Difficulty] : Core.DailyQuestPrices[item.Difficulty];
    }

    /// <summary>The coins at each stop of the reward track, 0 at a kit. They grow along the track; a kit resets them by one step.</summary>
    public static IEnumerable<int> GiftCoins()
    {
        int least = RemoteConfig.Instance.GetInt("quest_reward_base", 100), more = RemoteConfig.Instance.GetInt("quest_reward_mult", 50), step = 0;
        foreach (var reward in Database.DailyQuests.AllRewards)
        {
            yield return reward.Type == DailyQuestRewardType.Coins ? least + more * step++ : 0;
            if (reward.Type != DailyQuestRewardType.Coins) step--;
        }
    }

    /// <summary>Pays for a finished quest and advances the reward track.</summary>
    /// <param name="times">2 for watching a clip.</param>
    /// <returns>The stop on the track that this completed and paid; null for none.</returns>
    public DailyQuestRewardProgressItem? Claim(DailyQuestProgressItem item, int times = 1)
    {
        if (Save == null || !item.Completed || item.Claimed) return null;
        using var together = ProgressManager.Instance.Together();
        Currency.Instance.UpdateByValue(PriceOf(item) * times);
        item.Claimed = true;
        var given = Save.GetActiveRewardItem(out var reward) && UpdateRewardProgress(reward!.Id) && reward.Completed ? reward : null;
        if (given != null) Pay(given);
        SaveProgress();
        Host.Current.Services.Analytics.Send("quest_claim", ("isDouble", times > 1));
        return given;
    }

    private void Pay(DailyQuestRewardProgressItem reward)
    {
        reward.Claimed = true;
        Currency.Instance.UpdateByValue(GiftCoins().ElementAtOrDefault(Save!.AllRewards.ToList().IndexOf(reward)));
        if (reward.Type == DailyQuestRewardType.Kit && Database.Shop.GetKitById(reward.KitId) is { } kit)
        {
            ProgressManager.Instance.Get<CosmeticsProgress>().SetCosmetic(kit);
        }
        Host.Current.Services.Analytics.Send("quest_reward", ("id", reward.Id));
    }

    /// <summary>Advances the reward track by one claimed quest.</summary>
    public bool UpdateRewardProgress(int rewardId)
    {
        if (Save == null || !Save.GetRewardItem(rewardId, out var item) || item!.Completed) return false;
        item.CurrentProgress++;
        item.Completed = item.CurrentProgress >= item.MaxProgress;
        SaveProgress();
        return true;
    }
}
