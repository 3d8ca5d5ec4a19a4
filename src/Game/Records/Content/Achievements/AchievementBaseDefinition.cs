using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

public abstract class AchievementBaseDefinition
{
    public string Name { get; set; } = "";
    public int Id { get; set; }
    public AchievementCategoryType CategoryType { get; set; }
    [JsonPropertyName("active")] public bool IsActive { get; set; }
}
