namespace Vantrel.Kickvale;

/// <summary>The result of one leg, seen from the tie: home is its first team, wherever the match took place.</summary>
/// <param name="Winner">1 or 2 where that team won a shoot-out, for which the score holds one goal more.</param>
public sealed record TournamentProgressMatchResult(int HomeGoals, int AwayGoals, int Winner);
