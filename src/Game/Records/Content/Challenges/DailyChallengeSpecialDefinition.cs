using System.Text.Json.Serialization;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A match with a special rule, open to the leader of the ladder.</summary>
public sealed class DailyChallengeSpecialDefinition : BaseCareerDefinition
{
    public const string SpecialChallengeTitleLocFormat = "specialchallenge_{0}_title";
    public const string SpecialChallengeLongDescLocFormat = "specialchallenge_{0}_long";

    private Sprite? _icon;

    /// <summary>The node in the career record that is completed once the player has earned the rule.</summary>
    [JsonPropertyName("uniqueID")] public int UniqueID { get; init; }
    public int MatchId { get; init; }
    /// <summary>The match begins at a late minute, and this many are left.</summary>
    [JsonIgnore] public int MinutesPlayed => PratciseMatchDefinition.FullTime - (Database.Pratcises.GetPratciseMatchById(MatchId)?.StartTime ?? 0);
    /// <summary>The ladder division that offers it.</summary>
    public int Division { get; init; }
    public SpecialMode ModeType { get; init; }
    [JsonPropertyName("icon")] public string IconEmblem { get; init; } = "bolt";

    [JsonIgnore] public Sprite Icon => _icon ??= Medals.Sprite(AchievementCategoryType.DailyChallenges, IconEmblem);

    public override Text LocalizedTitle => Text(Title, SpecialChallengeTitleLocFormat, Id);
    public override Text LocalizedLongDescription => LongText(SpecialChallengeLongDescLocFormat, Id);
}
