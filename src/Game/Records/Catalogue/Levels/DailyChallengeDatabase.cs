/*
 * Keeps two separate lists: the ordinary daily levels, inherited with their lookup by id, and the
 * special modes, searched here by id, type or division. Each single lookup scans in file order, so
 * the first match wins and null means none.
 */
namespace Vantrel.Kickvale;

public sealed class DailyChallengeDatabase : BaseLevelDatabase<DailyChallengeDefinition>
{
    public DailyChallengeSpecialDefinition[] SpecialModes { get; init; } = [];

    public IEnumerable<DailyChallengeSpecialDefinition> AllSpecialModes => SpecialModes;

    /// <summary>
    /// Unlike Levels, this array must not contain null entries, since the searches read each mode
    /// directly.
    /// </summary>
    public DailyChallengeSpecialDefinition? GetSpecialModeById(int id) => Array.Find(SpecialModes, mode => mode.Id == id);
    public DailyChallengeSpecialDefinition? GetSpecialModeByType(SpecialMode type) => Array.Find(SpecialModes, mode => mode.ModeType == type);

    /// <param name="division">-1 for any.</param>
    public IEnumerable<DailyChallengeSpecialDefinition> SpecialModesByDivision(int division) =>
        SpecialModes.Where(mode => division == -1 || mode.Division == division);
    /// <summary>
    /// With -1 this is simply the first special mode in the file.
    /// </summary>
    public DailyChallengeSpecialDefinition? SpecialModeByDivision(int division) => SpecialModesByDivision(division).FirstOrDefault();
}
