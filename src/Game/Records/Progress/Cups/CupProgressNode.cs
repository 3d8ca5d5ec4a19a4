namespace Vantrel.Kickvale;

/// <summary>What the player has reached at a level of a cup.</summary>
public class CupProgressNode : BaseCareerProgressItem
{
    /// <summary>0 to 3, the best run so far.</summary>
    public int Stars { get; set; }
}
