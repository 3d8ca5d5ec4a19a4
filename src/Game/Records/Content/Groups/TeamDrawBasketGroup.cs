namespace Vantrel.Kickvale;

/// <summary>A pot of teams; a draw takes one for each group.</summary>
internal sealed record TeamDrawBasketGroup(int[] Teams);
