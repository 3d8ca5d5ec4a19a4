namespace Vantrel.Kickvale;

/// <summary>What the nodes on the maps of all four cups have in common.</summary>
public abstract class CupDefinition : BaseChallengeDefinition
{
    public CupNodeType NodeType { get; set; }
    /// <summary>The match played here, from the catalogue of practices; less than 1 for none.</summary>
    public int MatchId { get; set; }
    public int PreviousNode { get; set; }
    public LevelSourceType SourceType { get; set; }
}
