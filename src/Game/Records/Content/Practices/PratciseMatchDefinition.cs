namespace Vantrel.Kickvale;

/// <summary>A match of the career, a challenge or a cup: who plays, and from which minute and score.</summary>
public sealed record PratciseMatchDefinition
{
    /// <summary>In a career match that starts at this minute, only the shoot-out is played.</summary>
    public const int Shootout = 120;
    public const int FullTime = 90;

    public int Id { get; init; }
    /// <summary>The minute at which the player joins; 0 for the whole match.</summary>
    public int StartTime { get; init; }
    /// <summary>Length of a career match, 1 to 5. Elsewhere, the player chooses it.</summary>
    public int GameTimeMult { get; init; }
    public int HomeScore { get; init; }
    public int AwayScore { get; init; }
    public int HomeTeam { get; init; }
    public int AwayTeam { get; init; }
    /// <summary>The opponent if the player's own team is the away team.</summary>
    public int AwayTeamAlt { get; init; }
    /// <summary>How weak the opponents are, from 0 to 1, for players who have only just learned to run, pass and shoot.</summary>
    public float Ease { get; init; }
    /// <summary>1 for sunshine, 2 for rain, 3 for snow; 0 for a random one.</summary>
    public int WeatherID { get; init; }
    /// <summary>Which generation of AI and movement both teams use.</summary>
    public TeamGeneration Generation { get; init; } = TeamGeneration.Second;
}
