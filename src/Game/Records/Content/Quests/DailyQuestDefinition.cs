using System.Text.Json.Serialization;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A task for a day.</summary>
public sealed class DailyQuestDefinition
{
    private Sprite? _icon;

    public string Name { get; init; } = "";
    public int Id { get; init; }
    /// <summary>Above 0: drawn only for this difficulty, counted from 1, with its first value.</summary>
    public int ForcedDifficulty { get; init; }
    /// <summary>How much is asked for, by difficulty.</summary>
    public int[] Values { get; init; } = [];
    [JsonPropertyName("active")] public bool IsActive { get; init; } = true;
    [JsonPropertyName("icon")] public string IconEmblem { get; init; } = "star";

    [JsonIgnore] public Sprite Icon => _icon ??= Medals.Sprite(AchievementCategoryType.General, IconEmblem);
    [JsonIgnore] public Text Title => Loc.Get($"quest_{Id}_title", "");
    [JsonIgnore] public Text LocalizedDescription => Loc.Get($"quest_{Id}_desc", Capitals.Of(Name));
}
