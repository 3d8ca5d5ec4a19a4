using System.Text.Json.Serialization;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>An objective the board may set the player's club for a season.</summary>
public sealed class RealCareerSeasonObjectiveDefinition
{
    private Sprite? _icon;

    public string Name { get; init; } = "";
    /// <summary>Counted within its type.</summary>
    public int Id { get; init; }
    public RealCareerSeasonObjectiveType Type { get; init; }
    [JsonPropertyName("localizedDescription")] public string DescriptionKey { get; init; } = "";
    public int Value { get; init; }
    /// <summary>Counts as reached unless it is missed before the season ends.</summary>
    [JsonPropertyName("reverse")] public bool IsReverse { get; init; }
    [JsonPropertyName("active")] public bool IsActive { get; init; } = true;
    [JsonPropertyName("icon")] public string IconEmblem { get; init; } = "star";

    [JsonIgnore] public Sprite Icon => _icon ??= Medals.Sprite(AchievementCategoryType.RealCareer, IconEmblem);
    [JsonIgnore] public Text LocalizedDescription => Loc.Get(DescriptionKey, "");
}
