namespace Vantrel.Kickvale;

/// <summary>An objective of an earlier season, which does not come again soon.</summary>
public sealed record RealCareerSeasonObjectiveSimple(int Id, RealCareerSeasonObjectiveType Type);
