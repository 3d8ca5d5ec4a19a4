using System.Text.Json.Serialization;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A daily task.</summary>
public sealed class DailyQuestDefinition
{
    private Sprite? _icon;

    public string Name { get; init; } = "";
    public int Id { get; init; }
    /// <summary>If above 0, only drawn for this difficulty (counted from 1), with its first value.</summary>
    public int ForcedDifficulty { get; init; }
    /// <summary>The required amount for each difficulty.</summary>
    public int[] Values { get; init; } = [];
    [JsonPropertyName("active")] public bool IsActive { get; init; } = true;
    [JsonPropertyName("icon")] public string IconEmblem { get; init; } = "star";

    [JsonIgnore] public Sprite Icon => _icon ??= Medals.Sprite(AchievementCategoryType.General, IconEmblem);
    [JsonIgnore] public Text Title => Loc.Get($"quest_{Id}_title", "");
    [JsonIgnore] public Text LocalizedDescription => Loc.Get($"quest_{Id}_desc", Capitals.Of(Name));
}
