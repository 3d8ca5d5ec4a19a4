namespace Vantrel.Kickvale;

/// <summary>The result of one leg from the tie's point of view: home is its first team, wherever the match was played.</summary>
/// <param name="Winner">1 or 2 if that team won a shoot-out; the score then includes one extra goal for it.</param>
public sealed record TournamentProgressMatchResult(int HomeGoals, int AwayGoals, int Winner);
