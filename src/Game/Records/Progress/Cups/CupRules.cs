namespace Vantrel.Kickvale;

/// <summary>What makes a cup different from the others.</summary>
public sealed record CupRules
{
    public required GameType Game { get; init; }

    // ---- Where it is kept ------------------------------------------------------------------------------------------

    public required string SaveFileName { get; init; }
    public required string ProgressIndexKey { get; init; }
    /// <summary>A higher number begins a new edition for every player.</summary>
    public required int Version { get; init; }
    public required string TeamKey { get; init; }
    /// <summary>Tells whether there was a match that the player did not win.</summary>
    public required string MatchLostKey { get; init; }

    // ---- The way to the tournament ---------------------------------------------------------------------------------

    public required Func<IEnumerable<CupDefinition>> Levels { get; init; }
    public required int[] QualifyingLevels { get; init; }
    public required int StarsToQualify { get; init; }
    /// <summary>What the menu learns when the player has qualified, and when he has won the cup.</summary>
    public required ResultType Qualified { get; init; }
    public required ResultType Won { get; init; }

    // ---- The tournament --------------------------------------------------------------------------------------------

    public required Func<DefaultTeamGroups> Groups { get; init; }
    /// <summary>None where the others' groups only tell who takes part in the knock-out.</summary>
    public int[] GroupLevels { get; init; } = [];
    public required int[] PlayoffLevels { get; init; }
    public required int TrophyLevel { get; init; }
    /// <summary>How often two teams meet, in a group and in a tie. A final is always one match.</summary>
    public int Legs { get; init; } = 1;
    /// <summary>Who meets whom is drawn anew after each round.</summary>
    public bool IsDrawnEachRound { get; init; }
}
