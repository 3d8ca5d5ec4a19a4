namespace Vantrel.Kickvale;

/// <summary>A basket of teams from which a draw takes one for each group.</summary>
public sealed record TeamDrawBasketGroup(int[] Teams);
