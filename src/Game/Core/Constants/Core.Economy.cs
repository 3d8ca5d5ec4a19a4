namespace Vantrel.Kickvale;

public static partial class Core
{
    /// <summary>Seconds until the next point of energy, unless the remote value "energy_refill" overrides it.</summary>
    public const int EnergyRefillCycle = 600;
    public const int LevelEnergyCost = 1;
    public const int MatchEnergyCost = 2;

    public const int TeamEditCoinsCost = 500;
    /// <summary>The prices of the three daily quests in coins, in order.</summary>
    public static readonly IReadOnlyList<int> DailyQuestPrices = [25, 50, 75];
    public const int cosmeticKitBasePrice = 500;
    public const int cosmeticKitPriceStep = 250;
}
