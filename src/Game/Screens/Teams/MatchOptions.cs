namespace Vantrel.Kickvale.UI;

/// <summary>What the player can choose for a match besides the teams and the length, which stays the same in all modes.</summary>
/// <param name="Stadium">Counted from 1.</param>
/// <param name="Weather">0 picks one at random.</param>
/// <param name="Rules">Id of the special rules; 0 for the classic ones.</param>
internal readonly record struct MatchOptions(int Stadium, int Weather, int Rules)
{
    public static MatchOptions Usual => new(2, 0, 0);
}
