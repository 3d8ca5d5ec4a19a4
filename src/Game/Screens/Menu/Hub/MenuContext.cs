namespace Vantrel.Kickvale.UI;

/// <summary>The pages of the menu. Home is no page.</summary>
public enum MenuContext
{
    None,
    QuickMatch,
    Pratcise,
    Trophies,
    UserProfile,
    Settings,
    Help,
    Events,
    GameMode,
    Shop,
    Achievements,
    Customization,
    DailyQuests,
}
