namespace Vantrel.Kickvale;

/// <summary>A tab of the achievements.</summary>
public sealed class AchievementCategoryDefinition : AchievementBaseDefinition;
