/*
 * Runs the shop page: it makes the cards from the catalogue, keeps the tabs and the scroll
 * position in step and carries out purchases. A click on a price leads to BuyCosmeticProduct,
 * which checks the balance and opens a PurchasePopup, and its confirm button leads on to Pay,
 * which charges, delivers and reports. Tabs move the scroll position and scrolling moves the tabs,
 * so both handlers check _glidesUntil to keep one from setting off the other.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Sells energy and kits for coins. A payment and its item are saved together.</summary>
internal sealed class ShopUI : MenuPage
{
    private const float Glide = 0.25f;

    private readonly ShopView _view;
    private readonly RewardedAdCycle _ladder;
    private float _glidesUntil;
    /// <summary>
    /// Starts at a value no balance should have, so the first visible frame passes the coins to the
    /// cards even if there are none.
    /// </summary>
    private int _coins = -1;

    public ShopUI() : this(new()) { }

    /// <summary>
    /// The view contains the ladder's view, so the ladder has to exist first. Energy prices can be
    /// replaced by remote values, while kits keep the catalogue price.
    /// </summary>
    private ShopUI(RewardedAdCycle ladder) : this(ladder, new(ladder.View,
        [.. Database.Shop.Energy.Select(pack => new ShopCard(pack, RemoteConfig.Instance.GetInt($"energy_{pack.ID}", pack.Price)))],
        [.. Database.Shop.Cosmetics.Concat(Database.Shop.Exclusives).Select(kit => new ShopCard(kit, kit.Price))]))
    { }

    private ShopUI(RewardedAdCycle ladder, ShopView view) : base(view)
    {
        (_ladder, _view) = (ladder, view);
        foreach (var card in view.Energy.Concat(view.Kits)) card.Price.Clicked = () => BuyCosmeticProduct(card);
        view.Tabs.Changed.Add(tab =>
        {
            // A change that comes from scrolling must not click or scroll again.
            if (Time.UnscaledNow < _glidesUntil) return;
            MainMenu.Click();
            GoTo(tab, Glide);
        });
        view.Scroll.Scrolled.Add(_ => HighlightCurrentTab());
    }

    public override MenuContext Context => MenuContext.Shop;
    public override Text Title => Loc.Get("menu_shop");
    public override Accent Accent => Accent.Shop;
    public override (string, string)? Hint => ("info_shop", Core.MainMenuTutorialShop);

    public override void Show()
    {
        base.Show();
        _ladder.Show();
        // Read on each visit, because a kit may have been earned since the last one.
        foreach (var card in _view.Kits) card.IsOwned = ProgressManager.Instance.Get<CosmeticsProgress>().IsPurchased(card.Product.ID);
    }

    public override void OpenAt(int place) => GoTo(place, 0);

    /// <summary>Otherwise the focus would return to what the player couldn't afford.</summary>
    public void FocusCoins()
    {
        // The watch button can't take the focus usefully while it is hidden or disabled, so the
        // chosen tab is the fallback.
        if (_ladder.View.Watch is { Active: true, Interactable: true } watch) watch.Focus();
        else _view.Tabs.FocusChosen();
    }

    public override void BackClicked() => MainMenu.Instance?.ShopBackClicked();

    /// <summary>Scrolls to the first card of a tab. Meanwhile the tab must not follow the scroll position.</summary>
    private void GoTo(int tab, float seconds)
    {
        // Set before the scrolling starts, so that its first events are ignored too. A glide of
        // 0.25 s begun at 10 s blocks until 10.35 s.
        _glidesUntil = Time.UnscaledNow + seconds + 0.1f;
        _view.Open(tab, seconds);
    }

    /// <summary>While the player scrolls, the selected tab follows.</summary>
    private void HighlightCurrentTab()
    {
        if (IsHidden || Time.UnscaledNow < _glidesUntil) return;
        // Infinity makes the tab handler ignore the change in the next line. Zero afterwards lets
        // the player's own changes through again.
        _glidesUntil = float.PositiveInfinity;
        _view.Tabs.Chosen = _view.TabInView;
        _glidesUntil = 0;
    }

    protected override void OnFrame()
    {
        // A hidden page skips this and catches up in its first visible frame, since _coins still
        // holds the old balance.
        if (IsHidden || _coins == MainMenu.GetCoins()) return;
        _coins = MainMenu.GetCoins();
        foreach (var card in _view.Energy.Concat(_view.Kits)) card.Purse = _coins;
    }

    /// <summary>Asks for confirmation before anything is paid.</summary>
    private void BuyCosmeticProduct(ShopCard card)
    {
        // With checkOnly, the balance is tested but not charged. A cost below 1 never gets as far
        // as the popup.
        if (card.Cost < 1 || !MainMenu.IsFree(out var menu) || !menu.UseCoins(card.Cost, checkOnly: true)) return;
        MainMenu.Click();
        var popup = new PurchasePopup(card.Product, card.Cost);
        // Payment is the callback of Close, so it follows the closing of the popup instead of
        // running directly in the click.
        popup.Buy.Clicked = () => popup.Close(() => Pay(menu, card));
        popup.OpenOnce(popup.Buy);
    }

    /// <summary>
    /// Checks ownership and balance again, because either may have changed while the popup was
    /// open.
    /// </summary>
    private void Pay(MainMenu menu, ShopCard card)
    {
        var product = card.Product;
        var owned = ProgressManager.Instance.Get<CosmeticsProgress>();
        // Don't charge for an item that cannot be delivered.
        if (product.Type == CosmeticProductType.Energy ? !RemoteConfig.Instance.IsFetched : owned.IsPurchased(product.ID)) return;
        using (ProgressManager.Instance.Together())
        {
            // If the payment is refused, nothing is delivered, and leaving the method still ends
            // the group.
            if (!menu.UseCoins(card.Cost)) return;
            if (product.Type == CosmeticProductType.Energy) menu.RefillEnergy(product.Amount);
            else owned.SetCosmetic(product);
        }
        AudioManager.Instance?.PlayRandomSoundOfType(SoundType.AchievementClaim);
        card.Shine.Pass();
        var analytics = Host.Current.Services.Analytics;
        // Energy can be bought again and again, so its card keeps the price and isn't marked as
        // owned.
        if (product.Type == CosmeticProductType.Energy)
        {
            analytics.Send("energy_purchased", ("id", product.ID), ("current_energy", MainMenu.GetCurrentEnergy()), ("balance", MainMenu.GetCoins()));
            return;
        }
        // Replaces the price at once, without waiting for the next Show.
        card.IsOwned = true;
        analytics.Send("kit_purchased", ("id", product.ID), ("total_cosmetics", owned.GetCount()), ("balance", MainMenu.GetCoins()));
        // If the player came from a mode, the kit is put on there.
        var previous = menu.PreviousSelectedContext;
        if (previous.MenuContext == MenuContext.GameMode)
        {
            // Does nothing if the mode isn't found or has no kit record; the kit is owned all the
            // same.
            menu.FindMode(previous.GameModeType)?.Mode?.KitRecord?.SetCurrentKit(KitType.Alternative, product.ID, doSave: true);
        }
    }
}
