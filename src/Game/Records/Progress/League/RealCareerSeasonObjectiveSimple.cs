namespace Vantrel.Kickvale;

/// <summary>An objective of an earlier season, kept so that it is not repeated too soon.</summary>
public sealed record RealCareerSeasonObjectiveSimple(int Id, RealCareerSeasonObjectiveType Type);
