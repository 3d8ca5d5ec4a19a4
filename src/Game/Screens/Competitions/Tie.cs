namespace Vantrel.Kickvale;

/// <summary>A tie between two teams. Goals are stored from the first team's point of view; a final has one leg.</summary>
/// <param name="Legs">The legs played so far.</param>
/// <param name="Winner">1 or 2, 0 while undecided.</param>
internal sealed record Tie(TeamDefinition? First, TeamDefinition? Second, (int First, int Second)[] Legs, int Winner = 0)
{
    /// <summary>The winner of the shoot-out after the last leg: 1 or 2, 0 if there was none.</summary>
    public int PenaltyWinner { get; init; }

    /// <summary>The team that plays in the next round; null while undecided.</summary>
    public TeamDefinition? Through => Winner switch { 1 => First, 2 => Second, _ => null };

    public int Total(int side) => Legs.Sum(leg => side == 1 ? leg.First : leg.Second);
}
