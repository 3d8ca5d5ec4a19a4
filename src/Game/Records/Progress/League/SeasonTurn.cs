namespace Vantrel.Kickvale;

/// <summary>What the end of a season has brought the player's club.</summary>
/// <param name="From">The league that it leaves; 1 is the top league.</param>
/// <param name="Place">Where it ended there.</param>
/// <param name="Coins">Paid for what the board had asked for.</param>
public readonly record struct SeasonTurn(int From, int To, int Place, int Coins);
