namespace Vantrel.Kickvale;

/// <summary>What there is to do at a node on the map of a cup.</summary>
public enum CupNodeType
{
    Unknown,
    /// <summary>A level that earns stars.</summary>
    NormalMode,
    /// <summary>Where the player chooses his team.</summary>
    Interactive,
    /// <summary>Completes itself as soon as there are enough stars.</summary>
    QualifyFinal,
    GroupMatch,
    PlayoffMatch,
    Trophy,
}
