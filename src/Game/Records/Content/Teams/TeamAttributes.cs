namespace Vantrel.Kickvale;

/// <summary>A team's ratings, up to 100.</summary>
public sealed record TeamAttributes
{
    public int Attack { get; init; } = 75;
    public int Midfield { get; init; } = 75;
    public int Defense { get; init; } = 75;

    public int Overall => (Attack + Midfield + Defense) / 3;
}
