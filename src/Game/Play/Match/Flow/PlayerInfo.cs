namespace Vantrel.Kickvale;

/// <summary>How two players stand to each other.</summary>
public sealed class PlayerInfo
{
    public float Distance { get; set; }
}
