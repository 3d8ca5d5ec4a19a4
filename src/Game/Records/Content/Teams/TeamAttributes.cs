namespace Vantrel.Kickvale;

/// <summary>A team's ratings, up to 100.</summary>
public sealed record TeamAttributes
{
    public int Attack { get; set; } = 75;
    public int Midfield { get; set; } = 75;
    public int Defense { get; set; } = 75;

    public int Overall => (Attack + Midfield + Defense) / 3;
}
