namespace Vantrel.Kickvale.UI;

/// <summary>Spending and earning coins and energy for every screen of the menu. The bar counts them visibly.</summary>
public sealed partial class MainMenu
{
    private static bool IsFetched => RemoteConfig.Instance.IsFetched;

    public static int GetCoins() => Currency.Instance.Coins;
    public static int GetCurrentEnergy() => Energy.Instance.EnergyCount;

    /// <summary>Takes coins. If there are too few, the player is shown where to get more.</summary>
    public bool UseCoins(int sum, bool checkOnly = false)
    {
        if (GetCoins() < sum) return IsShort(coins: true);
        if (!checkOnly) GiveCoins(-sum);
        return true;
    }

    /// <param name="animate">False for coins that a screen counts up itself.</param>
    public void GiveCoins(int reward, bool animate = true)
    {
        Currency.Instance.UpdateByValue(reward);
        if (animate) TopLeftMenu.UpdateCurrency(reward);
    }

    /// <summary>Takes energy. If there is too little, the player is shown where to get more.</summary>
    public bool UseEnergy(int num, bool checkOnly = false)
    {
        if (!IsFetched) return false;
        if (GetCurrentEnergy() < num) return IsShort(coins: false);
        if (!checkOnly) RefillEnergy(-num);
        return true;
    }

    public void RefillEnergy(int num)
    {
        if (!IsFetched) return;
        Energy.Instance.UpdateByValue(num);
        TopLeftMenu.UpdateEnergy(num);
    }

    /// <summary>Adds refilled energy. Returns whether there was any.</summary>
    public static bool IsRefilling(out int nextRefillSeconds, out int count)
    {
        (nextRefillSeconds, count) = (0, 0);
        return IsFetched && Energy.Instance.IsRefilling(out nextRefillSeconds, out count);
    }

    private bool IsShort(bool coins)
    {
        var popup = new ShortagePopup(coins, () => ShopClicked(coins ? 1 : 0, audio: false),
            coins ? (int)Math.Ceiling(RewardedAdCycle.Rest.TotalMinutes) : 0);
        popup.OpenOnce(popup.Shop.Active ? popup.Shop : popup.Back);
        return false;
    }
}
