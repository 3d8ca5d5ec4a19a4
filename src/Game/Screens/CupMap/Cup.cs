using SkiaSharp;

namespace Vantrel.Kickvale.UI;

/// <summary>Menu data of a cup, in addition to its rules.</summary>
/// <param name="Teams">The teams that can take part.</param>
/// <param name="SetGame">Sets up the match order: the level, the group round and the knockout stage.</param>
internal sealed record Cup(GameModeType Mode, string Name, Accent Accent, Func<CupProgress> GetProgress,
    TeamType Team, TeamTypeFlag Teams, ConfirmWindowContext Restart, Action<GameInfo, int, int, int> SetGame)
{
    /// <summary>The achievement for choosing a team; 0 for none.</summary>
    public int EnterAchievement { get; init; }
    /// <summary>The achievement for winning the cup with a different team; 0 for none.</summary>
    public int NewTeamAchievement { get; init; }
    /// <summary>The gate shows a bar of stars instead of a dial.</summary>
    public bool HasBar { get; init; }

    public required float Width { get; init; }
    public required Action<Landscape> Country { get; init; }
    public required (int Id, float X, float Y)[] Places { get; init; }
    /// <summary>Positions of the headings for qualification, group and knockout; only the first if there is no group.</summary>
    public required SKPoint[] Regions { get; init; }
    public MapTie[] Ties { get; init; } = [];

    public CupProgress Progress => GetProgress();
    public CupRules Rules => Progress.Rules;
    public CupDefinition LevelOf(int id) => Rules.LevelOf(id)!;

    public MapPlan Plan() =>
        new(Accent, Width, Country, [.. Places.Select(at => new MapPlace(at.Id, KindOf(at.Id), at.X, at.Y, Before(at.Id)))]) { Regions = Regions, Ties = Ties };

    private MapPlaceKind KindOf(int id) => LevelOf(id).NodeType switch
    {
        CupNodeType.Interactive => MapPlaceKind.Team,
        CupNodeType.QualifyFinal => HasBar ? MapPlaceKind.Bar : MapPlaceKind.Gate,
        CupNodeType.GroupMatch or CupNodeType.PlayoffMatch => MapPlaceKind.Match,
        CupNodeType.Trophy => MapPlaceKind.Trophy,
        _ => MapPlaceKind.Level,
    };

    /// <summary>The knockout follows the group, although no single group match opens it.</summary>
    private int[] Before(int id)
    {
        var (level, rules) = (LevelOf(id), Rules);
        return level.PreviousNode > 0 ? [level.PreviousNode] : id == rules.PlayoffLevels[0] && rules.GroupLevels.Length > 0 ? [rules.GroupLevels[^1]] : [];
    }
}
