namespace Vantrel.Kickvale;

public static partial class Core
{
    /// <summary>Seconds until the next point of energy, unless the remote value "energy_refill" says otherwise.</summary>
    public const int EnergyRefillCycle = 600;
    public const int LevelEnergyCost = 1;
    public const int MatchEnergyCost = 2;

    public const int TeamEditCoinsCost = 500;
    public const int EntryFeeCoinsCost = 500;
    /// <summary>Coins for a new round of daily challenges.</summary>
    public const int DCCycleCost = 300;
    /// <summary>Coins for each of the three daily quests, in their order.</summary>
    public static readonly IReadOnlyList<int> DailyQuestPrices = [25, 50, 75];
    public const int cosmeticKitBasePrice = 500;
    public const int cosmeticKitPriceStep = 250;
    /// <summary>Coins that say sorry for a purse that could not be read.</summary>
    public const int DecryptionErrorApologyAmount = 15000;
}
