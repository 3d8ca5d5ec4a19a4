namespace Vantrel.Kickvale;

/// <summary>A match that is already under way when the player joins.</summary>
public sealed record PratciseMatchDefinition
{
    /// <summary>Career situations from this number on are shoot-outs.</summary>
    public const int Shootout = 120;

    public int Id { get; init; }
    /// <summary>In minutes.</summary>
    public int StartTime { get; init; }
    /// <summary>Match length, 1 to 5; 0 or less leaves it to the player.</summary>
    public int GameTimeMult { get; init; }
    public int HomeScore { get; init; }
    public int AwayScore { get; init; }
    public int HomeTeam { get; init; }
    public int AwayTeam { get; init; }
    /// <summary>The opponent if the player's own team is the away team.</summary>
    public int AwayTeamAlt { get; init; }
    /// <summary>Weak opponents, for players who have only just learned to run, pass and shoot.</summary>
    public bool IsFirst { get; init; }
    /// <summary>1 for sunshine, 2 for rain, 3 for snow; 0 for a random one.</summary>
    public int WeatherID { get; init; }
    /// <summary>Which generation of AI and movement both teams use.</summary>
    public TeamGeneration Generation { get; init; } = TeamGeneration.Second;
}
