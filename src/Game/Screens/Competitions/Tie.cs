namespace Vantrel.Kickvale;

/// <summary>Two teams of which one goes on. Goals are counted from the view of the first; a final has one leg.</summary>
/// <param name="Legs">What was played so far.</param>
/// <param name="Winner">1 or 2, 0 while it is open.</param>
public sealed record Tie(TeamDefinition? First, TeamDefinition? Second, (int First, int Second)[] Legs, int Winner = 0)
{
    /// <summary>Who won the penalties after the last leg: 1 or 2, 0 where there were none.</summary>
    public int PenaltyWinner { get; init; }

    public int Total(int side) => Legs.Sum(leg => side == 1 ? leg.First : leg.Second);
}
