using System.Text.Json.Serialization;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A daily task.</summary>
public sealed class DailyQuestDefinition
{
    private Sprite? _icon;

    public string Name { get; set; } = "";
    public int Id { get; set; }
    /// <summary>If above 0, only drawn for this difficulty (counted from 1), with its first value.</summary>
    public int ForcedDifficulty { get; set; }
    /// <summary>The required amount for each difficulty.</summary>
    public int[] Values { get; set; } = [];
    [JsonPropertyName("active")] public bool IsActive { get; set; } = true;
    [JsonPropertyName("icon")] public string IconEmblem { get; set; } = "star";

    [JsonIgnore] public Sprite Icon => _icon ??= Medals.Sprite(AchievementCategoryType.General, IconEmblem);
    [JsonIgnore] public Text Title => Loc.Get($"quest_{Id}_title", "");
    [JsonIgnore] public Text LocalizedDescription => Loc.Get($"quest_{Id}_desc", Capitals.Of(Name));
}
