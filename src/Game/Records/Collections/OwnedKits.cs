namespace Vantrel.Kickvale;

/// <summary>Which of the shop's kits the player owns.</summary>
public static class OwnedKits
{
    extension(ShopDatabase shop)
    {
        /// <summary>The kits that the player owns.</summary>
        public IEnumerable<CosmeticDefinition> GetUnlockedKits => ProgressManager.Instance.Get<CosmeticsProgress>().AllCosmetics
            .Select(owned => shop.GetKitById(owned.Id)).OfType<CosmeticDefinition>()
            .Where(kit => kit is { Kit: not null, Type: CosmeticProductType.Kit or CosmeticProductType.ExclusiveKit });

        /// <summary>The most expensive kit the player can still buy.</summary>
        public TeamJersey? GetLockedExpensiveKit() => shop.AllCosmetics
            .Where(kit => kit is { Type: CosmeticProductType.Kit, Kit: not null, Price: > 0 }
                && !ProgressManager.Instance.Get<CosmeticsProgress>().IsPurchased(kit.ID))
            .MaxBy(kit => kit.Price)?.Kit;

        /// <summary>
        /// The kits a team may wear instead of its own. Returns true if there is more to buy; the list then ends with a teaser, a kit
        /// without an id.
        /// </summary>
        public bool GetAllUnlockedKits(out TeamJersey?[] allKits, out int[] ids, bool noShop)
        {
            var owned = shop.GetUnlockedKits.ToArray();
            bool teases = !noShop && owned.Count(kit => kit.Type == CosmeticProductType.Kit) < shop.GetCosmeticsCountByType(CosmeticProductType.Kit);
            ids = [.. owned.Select(kit => kit.ID)];
            allKits = [.. owned.Select(kit => kit.Kit)];
            if (teases) allKits = [.. allKits, shop.GetLockedExpensiveKit()];
            return teases;
        }
    }
}
