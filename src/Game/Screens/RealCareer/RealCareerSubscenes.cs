namespace Vantrel.Kickvale.UI;

/// <summary>The pages of the real career; the main one is the hub.</summary>
internal enum RealCareerSubscenes { Main = 1, TeamManagement, Statistics, SeasonObjectives }
