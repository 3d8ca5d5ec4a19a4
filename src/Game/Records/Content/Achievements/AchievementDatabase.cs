/*
 * Filters the achievement catalogue: tabs and lists show active entries, while lookups by id can
 * also reach disabled ones.
 */
using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

public sealed class AchievementDatabase
{
    public AchievementCategoryDefinition[] Categories { get; init; } = [];
    public AchievementDefinition[] Achievements { get; init; } = [];

    [JsonIgnore] public IEnumerable<AchievementCategoryDefinition> AllCategories => Categories.Where(category => category.IsActive);

    public IEnumerable<AchievementDefinition> AllAchievements(bool activeOnly) => Achievements.Where(achievement => achievement.IsActive || !activeOnly);

    /// <summary>
    /// Id 0 is left out because GetAchievementDefinition rejects ids below 1, so such an entry
    /// could not be looked up again.
    /// </summary>
    public IEnumerable<AchievementDefinition> GetAchievementsByCategory(AchievementCategoryType category) =>
        Achievements.Where(achievement => achievement.IsActive && achievement.Id != 0 && achievement.CategoryType == category);

    /// <summary>
    /// The first entry with the id decides: if it is inactive and allowDisabled is false, the
    /// result is null even if a later duplicate is active.
    /// </summary>
    public AchievementDefinition? GetAchievementDefinition(int achievementId, bool allowDisabled) =>
        achievementId > 0 && Array.Find(Achievements, achievement => achievement.Id == achievementId) is { } found && (found.IsActive || allowDisabled)
            ? found
            : null;
}
