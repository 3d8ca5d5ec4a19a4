using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Stands at the top of every menu: what the screen is called or who plays, and always right what the player owns.</summary>
public sealed class TopBar : Row
{

    /// <param name="start">What stands at the left.</param>
    /// <param name="links">Ways to other places, before the purses.</param>
    public TopBar(RectTransform[] start, params RectTransform[] links) : base("top bar")
    {
        Energy = new(new EnergyImage(), Palette.Energy, "energy") { Width = 261 };
        Coins = new(new CoinImage(51), Palette.Coins, "coins") { Width = 228 };
        Settings = new(Icon.Sliders, name: "settings");
        Frame = Frame.Top(Sizes.TopBar);
        Across = Across.Center;
        Spacing = Space.M;
        Children = [.. start, new RectTransform("gap") { Grow = 1 }, .. links, Energy, Coins, Settings];
    }

    /// <summary>A bar with a way back and the title of the screen.</summary>
    public static TopBar Titled(Text title, Accent accent, Action back) =>
        new([new IconButton(Icon.Back, name: "back") { Clicked = back, Key = Key.Escape }, new RectTransform { Width = 0 }, new ScreenTitle(title, accent)]);

    public Purse Energy { get; }
    public Purse Coins { get; }
    public IconButton Settings { get; }
}
