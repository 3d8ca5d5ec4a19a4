using SkiaSharp;

namespace Vantrel.Kickvale.UI;

/// <summary>What the menu knows of a cup besides its rules.</summary>
/// <param name="Teams">Who may take part.</param>
/// <param name="SetGame">Says in the order of a match what is played: the level, the round of the group and the stage of the knock-out.</param>
internal sealed record Cup(GameModeType Mode, string Name, Accent Accent, Func<CupProgress> GetProgress, TeamType Team, TeamTypeFlag Teams, ConfirmWindowContext Restart, Action<GameInfo, int, int, int> SetGame)
{
    /// <summary>Counted when a team is chosen; 0 for none.</summary>
    public int EnterAchievement { get; init; }
    /// <summary>Counted when every level has all its stars; 0 for none.</summary>
    public int StarsAchievement { get; init; }
    /// <summary>A bar of stars instead of a dial.</summary>
    public bool HasBar { get; init; }

    public required float Width { get; init; }
    public required Action<Landscape> Country { get; init; }
    public required (int Id, float X, float Y)[] Places { get; init; }
    /// <summary>Where the names of qualification, group and knock-out stand; without a group only the first.</summary>
    public required SKPoint[] Regions { get; init; }
    public MapTie[] Ties { get; init; } = [];

    public CupProgress Progress => GetProgress();
    public CupRules Rules => Progress.Rules;
    public CupDefinition LevelOf(int id) => Rules.Levels().First(level => level.Id == id);

    public MapPlan Plan() => new(Accent, Width, Country, [.. Places.Select(at => new MapPlace(at.Id, KindOf(at.Id), at.X, at.Y, Before(at.Id)))]) { Regions = Regions, Ties = Ties };

    private MapPlaceKind KindOf(int id) => LevelOf(id).NodeType switch
    {
        CupNodeType.Interactive => MapPlaceKind.Team,
        CupNodeType.QualifyFinal => HasBar ? MapPlaceKind.Bar : MapPlaceKind.Gate,
        CupNodeType.GroupMatch or CupNodeType.PlayoffMatch => MapPlaceKind.Match,
        CupNodeType.Trophy => MapPlaceKind.Trophy,
        _ => MapPlaceKind.Level,
    };

    /// <summary>The knock-out follows the group, though no match of that opens it alone.</summary>
    private int[] Before(int id)
    {
        var (level, rules) = (LevelOf(id), Rules);
        return level.PreviousNode > 0 ? [level.PreviousNode] : id == rules.PlayoffLevels[0] && rules.GroupLevels.Length > 0 ? [rules.GroupLevels[^1]] : [];
    }
}
