namespace Vantrel.Kickvale;

/// <summary>What the player does at a node of a cup map.</summary>
public enum CupNodeType
{
    Unknown,
    /// <summary>A level that earns stars.</summary>
    NormalMode,
    /// <summary>Where the player chooses a team.</summary>
    Interactive,
    /// <summary>Completed automatically once the player has enough stars.</summary>
    QualifyFinal,
    GroupMatch,
    PlayoffMatch,
    Trophy,
}
