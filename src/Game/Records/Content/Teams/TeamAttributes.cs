namespace Vantrel.Kickvale;

/// <summary>How strong a team is, up to 100.</summary>
public sealed record TeamAttributes
{
    public int Attack { get; init; } = 75;
    public int Midfield { get; init; } = 75;
    public int Defense { get; init; } = 75;

    public int Overall => (Attack + Midfield + Defense) / 3;
}
