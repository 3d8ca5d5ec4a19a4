namespace Vantrel.Kickvale;

/// <summary>What a match means for its mode.</summary>
/// <param name="Won">Whether it counts as won.</param>
/// <param name="HasTrophy">Whether it won the user the competition.</param>
/// <param name="IsFirst">Whether it completed its node for the first time.</param>
/// <param name="ManOfTheMatch">ID of the best player; 0 if none is chosen.</param>
public readonly record struct MatchOutcome(bool Won, bool HasTrophy = false, bool IsFirst = false, int ManOfTheMatch = 0);
