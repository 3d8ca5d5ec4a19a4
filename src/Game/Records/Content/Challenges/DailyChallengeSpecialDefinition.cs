using System.Text.Json.Serialization;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A match with a rule of its own, which whoever leads the ladder may play.</summary>
public sealed class DailyChallengeSpecialDefinition : BaseCareerDefinition
{
    public const string SpecialChallengeTitleLocFormat = "specialchallenge_{0}_title";
    public const string SpecialChallengeLongDescLocFormat = "specialchallenge_{0}_long";

    private Sprite? _icon;

    /// <summary>The node of the career's progress that is open once the rule is the player's.</summary>
    [JsonPropertyName("uniqueID")] public int UniqueID { get; init; }
    public int MatchId { get; init; }
    /// <summary>The division of the ladder that offers it.</summary>
    public int Division { get; init; }
    public SpecialMode ModeType { get; init; }
    [JsonPropertyName("icon")] public string IconEmblem { get; init; } = "bolt";

    [JsonIgnore] public Sprite Icon => _icon ??= Medals.Sprite(AchievementCategoryType.DailyChallenges, IconEmblem);

    public override Text LocalizedTitle => Text(Title, SpecialChallengeTitleLocFormat, Id);
    public override Text LocalizedLongDescription => LongText(SpecialChallengeLongDescLocFormat, Id);
}
