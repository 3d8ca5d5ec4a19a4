namespace Vantrel.Kickvale;

/// <summary>The player's progress at a level of a cup.</summary>
public class CupProgressNode : BaseCareerProgressItem
{
    /// <summary>0 to 3, from the best run so far.</summary>
    public int Stars { get; set; }
}
