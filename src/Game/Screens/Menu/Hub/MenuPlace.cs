namespace Vantrel.Kickvale.UI;

/// <summary>A page as the menu knows it before the first visit.</summary>
public sealed record MenuPlace(MenuContext Context, Func<MenuPage> Build)
{
    /// <summary>The badge for news there: a number or an exclamation mark; empty for none. Called often, so it reads from the saved records.</summary>
    public Func<string> News { get; init; } = static () => "";
}
