namespace Vantrel.Kickvale;

public static partial class Core
{
    /// <summary>Seconds until the next point of energy, unless the remote value "energy_refill" overrides it.</summary>
    public const int EnergyRefillCycle = 600;
    public const int LevelEnergyCost = 1;
    public const int MatchEnergyCost = 2;

    public const int TeamEditCoinsCost = 500;
    public const int EntryFeeCoinsCost = 500;
    /// <summary>The price of a new round of daily challenges, in coins.</summary>
    public const int DCCycleCost = 300;
    /// <summary>The prices of the three daily quests in coins, in order.</summary>
    public static readonly IReadOnlyList<int> DailyQuestPrices = [25, 50, 75];
    public const int cosmeticKitBasePrice = 500;
    public const int cosmeticKitPriceStep = 250;
    /// <summary>Coins given as an apology if the purse could not be read.</summary>
    public const int DecryptionErrorApologyAmount = 15000;
}
