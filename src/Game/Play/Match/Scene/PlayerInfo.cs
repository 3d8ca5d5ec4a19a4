namespace Vantrel.Kickvale;

/// <summary>What is known about a pair of players.</summary>
public sealed class PlayerInfo
{
    public float Distance { get; set; }
}
