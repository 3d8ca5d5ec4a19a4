namespace Vantrel.Kickvale;

/// <summary>The saved record of the basics career.</summary>
public sealed class CareerProgressSave
{
    public Dictionary<int, CareerProgressNode> Progress { get; set; } = [];
    public KitType KitType { get; set; }
    public int AlternativeKitId { get; set; }
    public int Version { get; set; }
}
