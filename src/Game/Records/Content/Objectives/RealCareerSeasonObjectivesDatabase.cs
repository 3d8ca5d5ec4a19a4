/*
 * Keeps the season objectives in one list per type. Ids count within a type, so a lookup needs
 * both type and id.
 */
namespace Vantrel.Kickvale;

public sealed class RealCareerSeasonObjectivesDatabase
{
    public RealCareerSeasonObjectiveDefinition[] Standing { get; init; } = [];
    public RealCareerSeasonObjectiveDefinition[] PlayerStats { get; init; } = [];
    public RealCareerSeasonObjectiveDefinition[] Match { get; init; } = [];
    public RealCareerSeasonObjectiveDefinition[] General { get; init; } = [];

    /// <summary>
    /// Returns the whole list, inactive objectives included; null for a value without a list, such
    /// as 3, which the methods below treat as empty.
    /// </summary>
    public RealCareerSeasonObjectiveDefinition[]? GetObjectivesByType(RealCareerSeasonObjectiveType type) => type switch
    {
        RealCareerSeasonObjectiveType.Standing => Standing,
        RealCareerSeasonObjectiveType.PlayerStats => PlayerStats,
        RealCareerSeasonObjectiveType.Match => Match,
        RealCareerSeasonObjectiveType.General => General,
        _ => null,
    };

    public IEnumerable<RealCareerSeasonObjectiveDefinition> AllSeasonObjectivesOfType(RealCareerSeasonObjectiveType type) =>
        (GetObjectivesByType(type) ?? []).Where(objective => objective.IsActive);

    /// <summary>
    /// With activeOnly, an inactive entry is passed over and the search goes on to a later one with
    /// the same id.
    /// </summary>
    public RealCareerSeasonObjectiveDefinition? GetSeasonObjectiveDefinition(RealCareerSeasonObjectiveType type, int objectiveId, bool activeOnly) =>
        objectiveId < 1
            ? null
            : (GetObjectivesByType(type) ?? []).FirstOrDefault(objective => objective.Id == objectiveId && (objective.IsActive || !activeOnly));
}
