namespace Vantrel.Kickvale.UI;

/// <summary>The pages of the menu. The home screen is not one of them.</summary>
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
