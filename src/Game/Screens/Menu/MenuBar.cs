using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// The bar above every page except the home panel: back buttons on the left, the page's title, and coins and energy on the right.
/// </summary>
public sealed class MenuBar : Canvas
{
    private const float EnergyWidth = 318, CoinsWidth = 246;

    private readonly RectTransform _gap = new() { Width = 0 };

    private readonly NewsMark _homeMark = new() { Active = false };

    public MenuBar() : base("bar")
    {
        (Frame, Enabled, IsBar) = (Frame.Top(Sizes.TopBar), false, true);
        _homeMark.SetParent(Home, keepWorld: false);
        Children = [MenuArea.Corners(new Row
        {
            Frame = Frame.Fill(), Across = Across.Center, Spacing = Space.M,
            Children = [Back, Home, _gap, Title, new RectTransform { Width = 0 }, Energy, Coins, Settings, Leave],
        })];
        Add(new Slide(() => IsShown, way =>
        {
            Enabled = way > 0;
            AnchoredPosition = new(0, (1 - way) * Sizes.TopBar);
        }));
    }

    public IconButton Back { get; } = new(Icon.Back, name: "back") { Key = Key.Escape };
    public IconButton Home { get; } = new(Icon.Home, name: "home");
    public IconButton Settings { get; } = new(Icon.Sliders, name: "settings") { Active = false };
    /// <summary>Quits the game, on the screen that has nothing to go back to.</summary>
    public IconButton Leave { get; } = new(Icon.Leave, name: "leave") { Key = Key.Escape, Active = false };
    public ScreenTitle Title { get; } = new("", Accent.Basics) { Grow = 1 };
    public Purse Energy { get; } = new(new EnergyImage(), Palette.Energy, "energy") { Cap = 30 };
    public Purse Coins { get; } = new(new CoinImage(51), Palette.Coins, "coins");

    /// <summary>The button to the shop or the settings that has the focus.</summary>
    public Control? Focused => Array.Find((Control[])[Energy, Coins, Settings], static button => button.IsFocused);

    /// <summary>There is news on the home panel.</summary>
    public bool HasNews { get => _homeMark.Active; set => _homeMark.Active = value; }

    /// <summary>Slides the bar in or out. If called halfway, it reverses from its current position.</summary>
    public bool IsShown
    {
        get;
        set
        {
            field = value;
            // On its way out, it must not cover the page behind it.
            TakesPointer = value;
        }
    } = true;

    /// <summary>Amounts are never cut off. In narrow windows, coins and energy leave the title all the room that they don't need.</summary>
    protected override void Arrange()
    {
        bool isNarrow = MenuArea.IsNarrow(Size);
        Energy.Width = Math.Max(isNarrow ? 0 : EnergyWidth, Energy.PreferredWidth);
        Coins.Width = Math.Max(isNarrow ? 0 : CoinsWidth, Coins.PreferredWidth);
        base.Arrange();
    }

    /// <summary>Sets the page's title and which back buttons it has.</summary>
    public void Show(Text title, Accent accent, bool home = true, bool back = true, bool settings = false)
    {
        (Title.Text, Title.Accent) = (title, accent);
        (Home.Active, Back.Active, Settings.Active, Leave.Active) = (home, back, settings, !back);
        _gap.Active = home || back;
        IsShown = true;
    }
}
