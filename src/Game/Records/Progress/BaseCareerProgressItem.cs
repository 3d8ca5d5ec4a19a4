namespace Vantrel.Kickvale;

/// <summary>What the player has reached at one node of a map.</summary>
public class BaseCareerProgressItem
{
    /// <summary>0 where the node is already known by its place.</summary>
    public int LevelId { get; set; }
    public bool Open { get; set; }
    public bool Completed { get; set; }
    /// <summary>The player has been shown its newest state.</summary>
    public bool Seen { get; set; }
    public bool WasPlayed { get; set; }
}
