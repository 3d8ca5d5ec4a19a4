/*
 * Builds the shop page as one horizontal scroll in which energy cards, the coin ladder and the
 * kits stand in that order, with tabs 0, 1 and 2 for the three sections. Open goes from a tab to a
 * scroll position, and TabInView derives the tab back from the current position. Both index the
 * first energy card or kit directly, so neither list may be empty.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>One long shelf: energy, the ladder of free coins, kits by price, and kits that are earned. The tabs are bookmarks.</summary>
internal sealed class ShopView : MenuView
{
    private const float Above = 240, Below = 48, Ends = 80, Gap = 24;

    public ShopView(CoinLadder ladder, ShopCard[] energy, ShopCard[] kits) : base("shop")
    {
        (Ladder, Energy, Kits) = (ladder, energy, kits);
        var shelf = new Shelf("shelf") { Padding = new(Ends, 24), Spacing = Gap, Children = [.. energy, ladder, .. kits] };
        Scroll = new("scroll") { Frame = Frame.Fill(), Horizontal = true, Vertical = false, Children = [shelf] };
        Children = [Tabs, MenuArea.Strip(Above - 24, Below - 24, free: null, Scroll, new ScrollThumb(Scroll) { Frame = Frame.Bottom(24, 0, Ends) })];
        // Yields nothing where there is nothing to use: the ladder's watch button must be active
        // and interactable, and kits without an active price are passed over.
        Tabs.Below = tab => tab switch
        {
            0 => energy[0].Price,
            1 => ladder.Watch is { Active: true, Interactable: true } watch ? watch : null,
            _ => kits.FirstOrDefault(static kit => kit.Price.Active)?.Price,
        };
    }

    public Tabs Tabs { get; } = new(Loc.Get("label_energypacks"), Loc.Get("label_free_coins"), Loc.Get("label_kits"))
    {
        Accent = Accent.Shop,
        Frame = Frame.TopCenter(Sizes.TopBar + Space.S, 900, Sizes.Row),
    };
    public ScrollView Scroll { get; }
    public CoinLadder Ladder { get; }
    public IReadOnlyList<ShopCard> Energy { get; }
    public IReadOnlyList<ShopCard> Kits { get; }

    /// <summary>The tab of the leftmost visible cards.</summary>
    public int TabInView
    {
        get
        {
            const float line = Ends + ShopCard.Wide / 2;
            float Left(RectTransform card) => card.ToElement(new(-card.Size.X * card.Pivot.X, 0), Scroll).X + Scroll.Size.X * Scroll.Pivot.X;
            // Tested from right to left, since once the kits have reached the line the ladder's
            // left edge has passed it too and would match first.
            return Left(Kits[0]) <= line ? 2 : Left(Ladder) <= line ? 1 : 0;
        }
    }

    /// <summary>Scrolls to a tab's first card.</summary>
    public void Open(int tab, float seconds = 0.25f)
    {
        Tabs.Chosen = tab;
        RectTransform first = tab switch { 0 => Energy[0], 1 => Ladder, _ => Kits[0] };
        // Measured in the scrolled content, not on screen, so the target is the same wherever the
        // shelf stands now.
        var place = first.ToElement(new(-first.Size.X * first.Pivot.X, 0), Scroll.ScrolledContent!);
        Scroll.HeadFor(new(Ends - place.X - Scroll.ScrolledContent!.Size.X * Scroll.ScrolledContent.Pivot.X, 0), seconds);
    }
}
