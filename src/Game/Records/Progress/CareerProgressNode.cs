namespace Vantrel.Kickvale;

public sealed class CareerProgressNode : BaseCareerProgressItem
{
    /// <summary>The club with which the level was won, or 0 if that was not recorded.</summary>
    public int TeamId { get; set; }
}
