/*
 * Buys kits and energy, watches clips for coins and moves around the shop, on a real menu opened
 * at the shop. The constructor and any restart go through Start, which keeps the saved data of
 * _game and builds a new menu, so buttons found earlier must be looked up again. Time is moved
 * through _game.Now to make the clip ladder rest and restart. Tab 0 holds energy and tab 1 the
 * free coins.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

public sealed class ShopTests : MenuTest
{
    private MainMenu _menu = null!;

    public ShopTests() => _host = Start();

    /// <summary>
    /// Sets _host itself as well as returning it, because the calls below already need it. A caller
    /// that restarts the game disposes the old host first.
    /// </summary>
    private Host Start()
    {
        _host = _game.Start();
        _host.Screen.Resize(Canvas.Reference);
        HouseClip.Install();
        GameData.SetInt(Core.MainMenuTutorialShop, 1);
        _host.Scenes.Open("menu", () => MainMenuScene.Create([new(MenuContext.Shop, () => new ShopUI())], []));
        Frames(30);
        (_menu = MainMenu.Instance!).ShopClicked(2);
        Frames(40);
        return _host;
    }

    /// <summary>
    /// This method hides the engine's Find class inside the tests, hence the full name in its body.
    /// First throws if nothing matches, so a missing control fails the test at once.
    /// </summary>
    private T Find<T>(Func<T, bool> which) where T : class
    {
        var all = new List<T>();
        Vantrel.Engine.Find.All(all);
        return all.First(which);
    }

    [Fact]
    public void A_kit_is_paid_once_and_a_price_out_of_reach_leads_to_more_coins()
    {
        var card = Find<ShopCard>(card => card.Product.ID == 1);
        card.Price.Click();
        Frames(30);
        Assert.Equal(0, MainMenu.GetCoins());
        // Without coins the click leads to the shortage popup and nothing is bought. With 1200
        // coins it asks first, and Escape there must leave all 1200.
        Press(Key.Escape);
        _menu.GiveCoins(1200);
        card.Price.Click();
        Frames(30);
        Press(Key.Escape);
        Assert.Equal(1200, MainMenu.GetCoins());
        card.Price.Click();
        Frames(30);
        Press(Key.Enter);
        // A second Enter must not pay again: 1200 - 500 = 700. After that the card has no price
        // left to press.
        Press(Key.Enter);
        Assert.Equal((700, true), (MainMenu.GetCoins(), ProgressManager.Instance.Get<CosmeticsProgress>().IsPurchased(1)));
        Assert.False(card.Price.Active);
    }

    [Theory]
    [InlineData(0, "watch_ad")]
    [InlineData(5, "label_free_coins")]         // Until the ladder restarts, only its tab can have the focus.
    public void The_way_to_free_coins_takes_the_focus_along(int paid, string focused)
    {
        var ladder = Find<CoinLadder>(_ => true);
        ladder.Paid = paid;
        // Moves off the initial focus before the unaffordable kit is focused. The first Enter
        // presses its price, the second accepts the way to the free coins, and the focus must
        // follow to the new tab.
        Press(Key.Right);
        Find<ShopCard>(card => card.Product.ID == 1).Price.Focus();
        Press(Key.Enter);
        Press(Key.Enter);
        Frames(60);
        Assert.Equal(Loc.Get(focused).Read(), Find<Button>(button => button.IsFocused).Name);
        Assert.Equal(1, Find<ShopView>(_ => true).Tabs.Chosen);
    }

    [Fact]
    public void The_tab_of_the_free_coins_leads_down_to_the_clips()
    {
        var shop = Find<ShopView>(_ => true);
        _menu.ShopClicked(1);
        Frames(60);
        Assert.Equal(1, shop.TabInView);
        shop.Tabs.FocusChosen();
        Press(Key.Down);
        Assert.True(shop.Ladder.Watch.IsFocused);
    }

    /// <summary>
    /// Four clips watched leave one to see even while the timer runs. Five leave none until it
    /// expires, so 50 minutes ahead gives no way to the shop, while a timer one minute in the past
    /// does.
    /// </summary>
    [Theory]
    [InlineData(4, 50, true)]
    [InlineData(5, 50, false)]
    [InlineData(5, -1, true)]
    public void A_player_short_of_coins_is_only_sent_to_clips_that_exist(int watched, int minutes, bool isSent)
    {
        GameData.SetInt(RewardedAdCycle.StageKey, watched);
        GameData.SetString(RewardedAdCycle.TimerKey, $"{Time.Utc.AddMinutes(minutes).ToFileTime()}");
        Assert.False(_menu.UseCoins(1000));
        Frames(30);
        var popup = Vantrel.Engine.Find.Any<ShortagePopup>()!;
        Assert.Equal(isSent, popup.Shop.Active);
        // Enter closes the popup in all three cases, whether or not it offers the shop.
        Press(Key.Enter);
        Frames(30);
        Assert.True(popup.IsDestroyed);
    }

    [Fact]
    public void The_plus_next_to_the_energy_and_a_lack_of_it_lead_to_more_energy()
    {
        var tabs = Find<ShopView>(_ => true).Tabs;
        _menu.TopLeftMenu.Bar.Energy.Click();
        Frames(60);
        Assert.Equal(0, tabs.Chosen);
        _menu.TopLeftMenu.Bar.Coins.Click();
        Frames(60);
        Assert.Equal(1, tabs.Chosen);
        // A shortage of energy leads to tab 0, although the shop was last on tab 1.
        Assert.False(_menu.UseEnergy(1000));
        Frames(30);
        Press(Key.Enter);
        Frames(60);
        Assert.Equal(0, tabs.Chosen);
    }

    [Fact]
    public void Each_clip_pays_more_until_the_ladder_rests_for_an_hour_also_over_a_restart()
    {
        var watch = Find<CoinLadder>(_ => true).Watch;
        // Reads the captured variable watch, so assigning the new button after the restart also
        // redirects this function. A clip left early with Escape pays nothing.
        void Watch(bool toTheEnd)
        {
            watch.Click();
            Frames(30);
            if (toTheEnd) Frames(400);
            else Press(Key.Escape);
        }

        Watch(toTheEnd: false);
        Assert.Equal(0, MainMenu.GetCoins());
        Watch(toTheEnd: true);
        Watch(toTheEnd: true);
        Assert.Equal(300, MainMenu.GetCoins());

        _host.Dispose();
        _game.Now = _game.Now.AddMinutes(50);
        Start();
        watch = Find<CoinLadder>(_ => true).Watch;
        // The ladder has five steps and two were paid before the restart. Three more bring the
        // total to 1500, and the fourth click finds it resting.
        for (int i = 0; i < 4; i++) Watch(toTheEnd: true);
        Assert.Equal(1500, MainMenu.GetCoins());

        _game.Now = _game.Now.AddMinutes(61);
        // Lets the game notice that the hour is over, so that the next clip pays the first step's
        // 100 again.
        Frames(2);
        Watch(toTheEnd: true);
        Assert.Equal(1600, MainMenu.GetCoins());
    }

    [Fact]
    public void The_hour_may_end_during_a_clip()
    {
        var watch = Find<CoinLadder>(_ => true).Watch;
        watch.Click();
        Frames(430);
        watch.Click();
        Frames(30);
        // The second clip began before the hour ended and must still pay the second step: 100 +
        // 200 = 300.
        _game.Now = _game.Now.AddMinutes(61);
        Frames(400);
        Assert.Equal(300, MainMenu.GetCoins());
    }

    [Fact]
    public void After_a_wrong_clock_the_free_coins_are_back_within_an_hour()
    {
        _game.Now = _game.Now.AddYears(1);
        Find<CoinLadder>(_ => true).Watch.Click();
        Frames(430);
        Assert.Equal(1, GameData.GetInt(RewardedAdCycle.StageKey));
        _game.Now = _game.Now.AddYears(-1);
        // The game has to run with the corrected clock before the hour passes. Otherwise the timer
        // set a year ahead would still be the one in force at the next check.
        Frames(2);
        _game.Now = _game.Now.AddMinutes(61);
        Frames(2);
        Assert.Equal(0, GameData.GetInt(RewardedAdCycle.StageKey));
    }

    /// <summary>The state of the data folder after each frame is what the player finds if the program dies there.</summary>
    [Fact]
    public void After_a_power_cut_exactly_what_was_bought_is_paid()
    {
        const int coins = 3000, kit = 1, clip = 100, used = 20;
        _menu.GiveCoins(coins);
        // Takes energy away so that a bought refill is visible as more than the level noted below.
        _menu.RefillEnergy(-used);
        Frames(30);
        // Another thread writes, and thirty frames may be shorter than that takes.
        Assert.True(SaveQueue.Current.Write());
        int energy = MainMenu.GetCurrentEnergy();
        var left = new List<SavedGame>();
        void Keep(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                _host.Frame();
                left.Add(_game.Copy());
            }
        }
        var energyCard = Find<ShopCard>(card => card.Product.Type == CosmeticProductType.Energy);
        var kitCard = Find<ShopCard>(card => card.Product.ID == kit && card.Product.Type == CosmeticProductType.Kit);
        foreach (var card in (ShopCard[])[kitCard, energyCard])
        {
            card.Price.Click();
            Frames(30);
            Find<PurchasePopup>(_ => true).Buy.Click();
            Keep(30);
        }
        Find<CoinLadder>(_ => true).Watch.Click();
        // The start of the clip changes nothing of interest; copies are taken over the frames in
        // which it ends and pays.
        Frames(300);
        Keep(130);
        Assert.Equal(coins - kitCard.Cost - energyCard.Cost + clip, MainMenu.GetCoins());
        _host.Dispose();
        // Taken after the host has closed, so this last copy holds everything that was bought.
        left.Add(_game.Copy());

        var seen = new HashSet<(bool Kit, bool Energy, int Clips)>();
        foreach (var game in left)
        {
            using var host = game.Start();
            bool hasKit = ProgressManager.Instance.Get<CosmeticsProgress>().IsPurchased(kit), hasEnergy = MainMenu.GetCurrentEnergy() > energy;
            int clips = GameData.GetInt(RewardedAdCycle.StageKey);
            // Coins and goods must agree in every copy: a kit without its cost, or a cost without
            // its kit, breaks the sum. The term clips * clip holds here because a single clip was
            // watched.
            Assert.Equal(coins - (hasKit ? kitCard.Cost : 0) - (hasEnergy ? energyCard.Cost : 0) + clips * clip, MainMenu.GetCoins());
            seen.Add((hasKit, hasEnergy, clips));
        }
        left.ForEach(game => game.Dispose());
        // Another thread writes, so states in between can be missed.
        Assert.Equal((true, true, 1), seen.Last());
        Assert.True(seen.Count > 1);
        // The host used before was disposed above, so the test ends with a running one in _host
        // again.
        _host = Start();
    }
}
