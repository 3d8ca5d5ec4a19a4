using System.Text.Json.Serialization;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>An objective the board may set the player's club for a season.</summary>
public sealed class RealCareerSeasonObjectiveDefinition
{
    private Sprite? _icon;

    public string Name { get; set; } = "";
    /// <summary>Counted within its type.</summary>
    public int Id { get; set; }
    public RealCareerSeasonObjectiveType Type { get; set; }
    [JsonPropertyName("localizedDescription")] public string DescriptionKey { get; set; } = "";
    public int Value { get; set; }
    /// <summary>Counts as reached unless it is missed before the season ends.</summary>
    [JsonPropertyName("reverse")] public bool IsReverse { get; set; }
    [JsonPropertyName("active")] public bool IsActive { get; set; } = true;
    [JsonPropertyName("icon")] public string IconEmblem { get; set; } = "star";

    [JsonIgnore] public Sprite Icon => _icon ??= Medals.Sprite(AchievementCategoryType.RealCareer, IconEmblem);
    [JsonIgnore] public Text LocalizedDescription => Loc.Get(DescriptionKey, "");
}
