namespace Vantrel.Kickvale;

/// <summary>The saved record of something the player owns.</summary>
public sealed record Cosmetic(int Id, CosmeticProductType Type);
