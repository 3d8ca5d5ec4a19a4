using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>Everything sold for coins, plus the kits that are not for sale.</summary>
public sealed class ShopDatabase
{
    public CosmeticDefinition[] Energy { get; set; } = [];
    /// <summary>In file order; the shop shows <see cref="Cosmetics"/>.</summary>
    [JsonPropertyName("cosmetics")] public CosmeticDefinition[] AllCosmetics { get; set; } = [];
    public CosmeticDefinition[] Exclusives { get; set; } = [];

    [JsonIgnore] public IEnumerable<CosmeticDefinition> AllExclusives => Exclusives;
    /// <summary>Sorted by kind, then by price.</summary>
    [JsonIgnore] public CosmeticDefinition[] Cosmetics => [.. AllCosmetics.Order(CosmeticsComparer.Instance)];

    public int GetCosmeticsCountByType(CosmeticProductType type) => AllCosmetics.Count(cosmetic => cosmetic.Type == type);

    public CosmeticDefinition? GetCosmeticById(int id) => Find(AllCosmetics, id);
    public CosmeticDefinition? GetExclusiveById(int id) => Find(Exclusives, id);
    public CosmeticDefinition? GetKitById(int id) => GetCosmeticById(id) ?? GetExclusiveById(id);

    /// <summary>The kits that the player owns.</summary>
    [JsonIgnore]
    public IEnumerable<CosmeticDefinition> GetUnlockedKits => ProgressManager.Instance.Get<CosmeticsProgress>().AllCosmetics
        .Select(owned => GetKitById(owned.Id)).OfType<CosmeticDefinition>()
        .Where(kit => kit is { Kit: not null, Type: CosmeticProductType.Kit or CosmeticProductType.ExclusiveKit });

    /// <summary>The most expensive kit the player can still buy.</summary>
    public TeamJersey? GetLockedExpensiveKit() => AllCosmetics
        .Where(kit => kit is { Type: CosmeticProductType.Kit, Kit: not null, Price: > 0 } && !ProgressManager.Instance.Get<CosmeticsProgress>().IsPurchased(kit.ID))
        .MaxBy(kit => kit.Price)?.Kit;

    /// <summary>The kits a team may wear instead of its own. Returns true if there is more to buy; the list then ends with a teaser, a kit without an id.</summary>
    public bool GetAllUnlockedKits(out TeamJersey?[] allKits, out int[] ids, bool noShop)
    {
        var owned = GetUnlockedKits.ToArray();
        bool teases = !noShop && owned.Count(kit => kit.Type == CosmeticProductType.Kit) < GetCosmeticsCountByType(CosmeticProductType.Kit);
        ids = [.. owned.Select(kit => kit.ID)];
        allKits = [.. owned.Select(kit => kit.Kit)];
        if (teases) allKits = [.. allKits, GetLockedExpensiveKit()];
        return teases;
    }

    private static CosmeticDefinition? Find(CosmeticDefinition[] among, int id) => id <= 0 ? null : Array.Find(among, cosmetic => cosmetic.ID == id);
}
