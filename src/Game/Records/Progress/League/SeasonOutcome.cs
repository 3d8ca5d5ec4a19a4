namespace Vantrel.Kickvale;

/// <summary>The outcome of a season for the player's club.</summary>
/// <param name="From">The league just left; 1 is the top league.</param>
/// <param name="Place">The club's final position in it.</param>
/// <param name="Coins">Paid for the season objectives.</param>
public readonly record struct SeasonOutcome(int From, int To, int Place, int Coins);
