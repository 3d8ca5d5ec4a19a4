using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>Everything sold for coins, plus the kits that are not for sale.</summary>
public sealed class ShopDatabase
{
    public CosmeticDefinition[] Energy { get; init; } = [];
    /// <summary>In file order; the shop shows <see cref="Cosmetics"/>.</summary>
    [JsonPropertyName("cosmetics")] public CosmeticDefinition[] AllCosmetics { get; init; } = [];
    public CosmeticDefinition[] Exclusives { get; init; } = [];

    /// <summary>Sorted by kind, then by price.</summary>
    [JsonIgnore] public CosmeticDefinition[] Cosmetics => [.. AllCosmetics.Order(CosmeticsComparer.Instance)];

    public int GetCosmeticsCountByType(CosmeticProductType type) => AllCosmetics.Count(cosmetic => cosmetic.Type == type);

    public CosmeticDefinition? GetCosmeticById(int id) => Find(AllCosmetics, id);
    public CosmeticDefinition? GetExclusiveById(int id) => Find(Exclusives, id);
    public CosmeticDefinition? GetKitById(int id) => GetCosmeticById(id) ?? GetExclusiveById(id);

    private static CosmeticDefinition? Find(CosmeticDefinition[] among, int id) => id <= 0 ? null : Array.Find(among, cosmetic => cosmetic.ID == id);
}
