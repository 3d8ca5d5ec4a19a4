namespace Vantrel.Kickvale;

/// <param name="Side">The team for which it counts.</param>
/// <param name="Minute">As on the clock, for example 90+2.</param>
public readonly record struct ScoredGoal(TeamSide Side, TeamPlayerDefinition Scorer, string Minute, bool IsOwnGoal);
