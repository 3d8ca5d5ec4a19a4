namespace Vantrel.Kickvale.UI;

/// <summary>A page as the menu knows it before the player first goes there.</summary>
public sealed record MenuPlace(MenuContext Context, Func<MenuPage> Build)
{
    /// <summary>What is new there: a number, or an exclamation mark; empty for nothing. Asked often, so it answers from the saved records.</summary>
    public Func<string> News { get; init; } = static () => "";
}
