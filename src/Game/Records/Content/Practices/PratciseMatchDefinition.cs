namespace Vantrel.Kickvale;

/// <summary>A match that has already begun when the player comes in.</summary>
public sealed record PratciseMatchDefinition
{
    /// <summary>From here on a situation of the career is a shoot-out.</summary>
    public const int Shootout = 120;

    public int Id { get; init; }
    /// <summary>Minutes.</summary>
    public int StartTime { get; init; }
    /// <summary>The length of the match, 1 to 5; 0 or below leaves it to the player.</summary>
    public int GameTimeMult { get; init; }
    public int HomeScore { get; init; }
    public int AwayScore { get; init; }
    public int HomeTeam { get; init; }
    public int AwayTeam { get; init; }
    /// <summary>The opponent of players who chose the away team as their own.</summary>
    public int AwayTeamAlt { get; init; }
    /// <summary>Which minds and movements both teams play with.</summary>
    public TeamGeneration Generation { get; init; } = TeamGeneration.Second;
}
