/*
 * Fields shared by achievements and their category tabs; IsActive stays false when the JSON has no
 * "active" key.
 */
using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

public abstract class AchievementBaseDefinition
{
    public string Name { get; init; } = "";
    public int Id { get; init; }
    public AchievementCategoryType CategoryType { get; init; }
    [JsonPropertyName("active")] public bool IsActive { get; init; }
}
