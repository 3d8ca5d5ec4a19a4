namespace Vantrel.Kickvale;

/// <summary>The differences between the cups.</summary>
public sealed record CupRules
{
    public required GameType Game { get; init; }
    /// <summary>The cup in the keys of texts and in analytics events.</summary>
    public string Key => Game.ToString().ToLowerInvariant();

    // ---- Storage ---------------------------------------------------------------------------------------------------

    public required string SaveFileName { get; init; }
    public required string ProgressIndexKey { get; init; }
    /// <summary>A higher number begins a new edition for every player.</summary>
    public required int Version { get; init; }
    public required string TeamKey { get; init; }
    /// <summary>The preference that records whether the player failed to win a match.</summary>
    public required string MatchLostKey { get; init; }
    public required int QualifiedAchievement { get; init; }
    /// <summary>The achievement for goals in its matches; 0 for none, like all that follow.</summary>
    public int GoalsAchievement { get; init; }
    /// <summary>The achievement for winning levels again.</summary>
    public int ReplayAchievement { get; init; }
    /// <summary>The achievement for earning every star.</summary>
    public int AllStarsAchievement { get; init; }
    /// <summary>The achievement for winning the cup without failing to win a match.</summary>
    public int NoLossAchievement { get; init; }
    /// <summary>The achievement for a winning streak, which a new tournament resets.</summary>
    public int StreakAchievement { get; init; }

    // ---- Qualification ---------------------------------------------------------------------------------------------

    public required Func<IEnumerable<CupDefinition>> Levels { get; init; }
    public required int[] QualifyingLevels { get; init; }
    public required int StarsToQualify { get; init; }
    /// <summary>What the menu is told when the player qualifies and when he wins the cup.</summary>
    public required ResultType Qualified { get; init; }
    public required ResultType Won { get; init; }

    // ---- The tournament --------------------------------------------------------------------------------------------

    public required Func<DefaultTeamGroups> Groups { get; init; }
    /// <summary>The player's group matches; empty if the groups are only simulated.</summary>
    public int[] GroupLevels { get; init; } = [];
    public required int[] PlayoffLevels { get; init; }
    public required int TrophyLevel { get; init; }
    /// <summary>The host cities, which stand for the first stadiums; the others keep their own names.</summary>
    public string[] Cities { get; init; } = [];
    /// <summary>Number of matches between two teams, in a group and in a tie. A final is always one match.</summary>
    public int Legs { get; init; } = 1;
    /// <summary>Opponents are redrawn after each round.</summary>
    public bool IsDrawnEachRound { get; init; }

    public CupDefinition? LevelOf(int id) => Levels().FirstOrDefault(level => level.Id == id);
}
