namespace Vantrel.Kickvale;

/// <summary>A match that is already under way when the player joins.</summary>
public sealed record PratciseMatchDefinition
{
    /// <summary>Career situations from this number on are shoot-outs.</summary>
    public const int Shootout = 120;

    public int Id { get; set; }
    /// <summary>In minutes.</summary>
    public int StartTime { get; set; }
    /// <summary>Match length, 1 to 5; 0 or less leaves it to the player.</summary>
    public int GameTimeMult { get; set; }
    public int HomeScore { get; set; }
    public int AwayScore { get; set; }
    public int HomeTeam { get; set; }
    public int AwayTeam { get; set; }
    /// <summary>The opponent if the player's own team is the away team.</summary>
    public int AwayTeamAlt { get; set; }
    /// <summary>Which generation of AI and movement both teams use.</summary>
    public TeamGeneration Generation { get; set; } = TeamGeneration.Second;
}
