namespace Vantrel.Kickvale;

/// <summary>The player's progress at one node of a map.</summary>
public class BaseCareerProgressItem
{
    /// <summary>0 if the node is identified by its position.</summary>
    public int LevelId { get; set; }
    public bool Open { get; set; }
    public bool Completed { get; set; }
    /// <summary>The player has seen its latest state.</summary>
    public bool Seen { get; set; }
    public bool WasPlayed { get; set; }
}
