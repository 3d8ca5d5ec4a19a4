namespace Vantrel.Kickvale;

/// <summary>What has come of a match in its mode.</summary>
/// <param name="Won">It counts as won.</param>
/// <param name="HasTrophy">With it the player has won the competition.</param>
/// <param name="IsFirst">It has completed its node for the first time.</param>
/// <param name="ManOfTheMatch">The id of the best player; 0 where nobody is chosen.</param>
public readonly record struct MatchOutcome(bool Won, bool HasTrophy = false, bool IsFirst = false, int ManOfTheMatch = 0);
