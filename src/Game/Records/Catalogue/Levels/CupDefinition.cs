namespace Vantrel.Kickvale;

/// <summary>What the nodes on the maps of all four cups have in common.</summary>
public abstract class CupDefinition : BaseChallengeDefinition
{
    public CupNodeType NodeType { get; init; }
    /// <summary>The match played here, from the catalogue of practices; less than 1 for none.</summary>
    public int MatchId { get; init; }
    public int PreviousNode { get; init; }
    /// <summary>After it, the menu may offer its shop once more.</summary>
    public bool OffersShop { get; init; }
    public LevelSourceType SourceType { get; init; }
}
