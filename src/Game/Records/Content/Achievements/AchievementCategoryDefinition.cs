namespace Vantrel.Kickvale;

/// <summary>A tab on the achievements page.</summary>
public sealed class AchievementCategoryDefinition : AchievementBaseDefinition;
