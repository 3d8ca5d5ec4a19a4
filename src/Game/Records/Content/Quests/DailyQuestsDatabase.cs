/*
 * Holds the daily quests and their reward track, draws a random quest for a difficulty and finds
 * quests by id. Inactive quests are never drawn, but a lookup can still return them if asked to.
 */
using System.Text.Json.Serialization;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

public sealed class DailyQuestsDatabase
{
    public DailyQuestRewardDefinition[] Rewards { get; init; } = [];
    public DailyQuestDefinition[] Quests { get; init; } = [];

    [JsonIgnore] public IEnumerable<DailyQuestRewardDefinition> AllRewards => Rewards;
    [JsonIgnore] public IEnumerable<DailyQuestDefinition> AllQuests => Quests.Where(quest => quest.IsActive);

    /// <summary>Null if there is nothing to draw for the difficulty.</summary>
    /// <param name="avoid">Only drawn if there is nothing else.</param>
    public DailyQuestDefinition? GetRandomQuest(int difficulty, IReadOnlySet<int> avoid)
    {
        // The parameter counts from 0 and ForcedDifficulty from 1, so difficulty 0 admits quests
        // forced to 1 and those not forced at all.
        var all = AllQuests.Where(quest => quest.ForcedDifficulty <= 0 || quest.ForcedDifficulty == difficulty + 1).ToArray();
        var fresh = Array.FindAll(all, quest => !avoid.Contains(quest.Id));
        return all.Length == 0 ? null : Chance.Pick(fresh.Length > 0 ? fresh : all);
    }

    public DailyQuestDefinition? GetQuestDefinition(int questId, bool activeOnly) =>
        questId < 1 ? null : Array.Find(Quests, quest => quest.Id == questId && (quest.IsActive || !activeOnly));
}
