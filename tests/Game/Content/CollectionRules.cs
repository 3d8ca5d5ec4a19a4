/*
 * Checks the things a player collects or works towards, with one method for each catalogue. Check
 * calls them in turn, and they share nothing but the catalogues and the list of findings.
 * Achievements and quests are also compared with the constants in Core, which IdsOf reads by
 * reflection, so a new constant with the right prefix is checked without a change here.
 */
using System.Reflection;

namespace Vantrel.Kickvale.Tests;

/// <summary>Achievements, shop items, quests and objectives.</summary>
internal static class CollectionRules
{
    public static void Check(Catalogues all, Findings findings)
    {
        Achievements(all, findings);
        Shop(all, findings);
        Quests(all, findings);
        Objectives(all, findings);
    }

    private static void Achievements(Catalogues all, Findings findings)
    {
        const string file = "achievements";
        var achievements = all.Achievements;
        findings.Unique(file, achievements.Achievements, achievement => achievement.Id);
        // IdsOf yields the public int constants of Core whose names start with the given word, so
        // the prefix alone decides what is looked up.
        foreach (int id in IdsOf("Achievement"))
        {
            findings.Unless(achievements.GetAchievementDefinition(id, false) != null, file, id, "id", "the game counts it but it is missing");
        }
        foreach (var category in Enum.GetValues<AchievementCategoryType>())
        {
            // Both a missing tab and a doubled one are faults, for each value of the enum.
            findings.Unless(achievements.AllCategories.Count(entry => entry.CategoryType == category) == 1, file, category, "categoryType", "needs one tab");
        }
        foreach (var achievement in achievements.Achievements)
        {
            // All is true for an empty array, so the length has to be checked separately.
            findings.Unless(achievement.Values.Length > 0 && achievement.Values.All(value => value > 0),
                file, achievement.Id, "values", "each stage needs an amount");
            // Amounts and rewards are two arrays matched by their position: three stages need
            // three rewards.
            findings.Unless(achievement.RewardValues.Length == achievement.Values.Length, file, achievement.Id, "rewardValues", "each stage needs a reward");
        }
    }

    private static void Shop(Catalogues all, Findings findings)
    {
        const string file = "shopDatabase";
        var shop = all.Shop;
        // The three lists are joined first because an ID may not appear in two of them either.
        findings.Unique(file, shop.Energy.Concat(shop.AllCosmetics).Concat(shop.Exclusives), product => product.ID);
        findings.Unless(shop.Energy.Length > 0 && shop.Energy.All(pack => pack is { Type: CosmeticProductType.Energy, Amount: > 0, Price: > 0 }),
            file, "energy", "amount", "a pack is empty or free");
        foreach (var kit in shop.AllCosmetics.Concat(shop.Exclusives)) findings.Unless(kit.Kit != null, file, kit.ID, "kit", "is missing");
        // The order of the kits sets their prices: the first costs the base price and the third
        // costs two steps more. Moving or inserting a kit changes what the ones after it must
        // cost.
        int price = Core.cosmeticKitBasePrice;
        foreach (var kit in shop.Cosmetics)
        {
            findings.Unless(kit.Price == price, file, kit.ID, "price", $"must be {price}");
            // The expected price rises even after a mismatch, so one wrong price gives one finding
            // and not a whole row of them.
            price += Core.cosmeticKitPriceStep;
        }
    }

    private static void Quests(Catalogues all, Findings findings)
    {
        const string file = "dailyQuestsDatabase";
        var quests = all.DailyQuests;
        findings.Unique(file, quests.Quests, quest => quest.Id);
        findings.Unique(file, quests.Rewards, reward => reward.Id);
        foreach (int id in IdsOf("Quest"))
        {
            findings.Unless(quests.GetQuestDefinition(id, false) != null, file, id, "id", "the game counts it but it is missing");
        }
        // The lookup with true has to find nothing, so this quest must not be active.
        findings.Unless(quests.GetQuestDefinition(Core.QuestDailyChallengesCycle, true) == null,
            file, Core.QuestDailyChallengesCycle, "active", "nothing ever counts it");
        for (int difficulty = 0; difficulty < 3; difficulty++)
        {
            // ForcedDifficulty counts from 1 and the loop from 0, so a quest with 2 fits
            // difficulty 1 alone. Zero or less fits all three difficulties.
            int fitting = quests.AllQuests.Count(quest => quest.ForcedDifficulty <= 0 || quest.ForcedDifficulty == difficulty + 1);
            findings.Unless(fitting >= 6, file, difficulty, "forcedDifficulty", "days would repeat their quests");
        }
        // Only rewards of type Kit are looked up, and only among the exclusive kits. A kit that is
        // on sale doesn't count.
        foreach (var reward in quests.Rewards.Where(reward => reward.Type == DailyQuestRewardType.Kit))
            findings.Unless(all.Shop.GetExclusiveById(reward.KitId) != null, file, reward.Id, "kitId", $"there is no exclusive kit {reward.KitId}");
    }

    private static void Objectives(Catalogues all, Findings findings)
    {
        const string file = "seasonObjectivesDatabase";
        // Ids run from 1 to the given count within each type, so the same id appears under several
        // types. A further objective is checked once its count is raised here.
        foreach (var (type, count) in ((RealCareerSeasonObjectiveType, int)[])
        [
            (RealCareerSeasonObjectiveType.Standing, 4), (RealCareerSeasonObjectiveType.PlayerStats, 5),
            (RealCareerSeasonObjectiveType.Match, 5), (RealCareerSeasonObjectiveType.General, 3),
        ])
        {
            for (int id = 1; id <= count; id++)
            {
                // Comparing the type covers a missing objective too, since null is equal to no
                // type.
                findings.Unless(all.SeasonObjectives.GetSeasonObjectiveDefinition(type, id, true)?.Type == type, file, $"{type} {id}", "id", "is missing");
            }
        }
    }

    /// <summary>The ids named by the game's constants.</summary>
    private static IEnumerable<int> IdsOf(string kind) => typeof(Core).GetFields(BindingFlags.Public | BindingFlags.Static)
        .Where(field => field.Name.StartsWith(kind, StringComparison.Ordinal) && field.IsLiteral && field.FieldType == typeof(int))
        .Select(field => (int)field.GetRawConstantValue()!);
}
