namespace Vantrel.Kickvale;

/// <summary>The shop items the player owns.</summary>
public sealed class CosmeticsProgress : SavedProgress<CosmeticsProgressSave>
{
    public CosmeticsProgress() : base(Core.CosmeticsSaveFileName, Core.CosmeticsProgressIndexKey, 2, Core.CosmeticsVersionKey) => Create();

    public IEnumerable<Cosmetic> AllCosmetics => Owned.Values;

    private Dictionary<int, Cosmetic> Owned => Save!.Cosmetics;

    public int GetCount() => Owned.Count;
    public bool IsPurchased(int cosmeticId) => Owned.ContainsKey(cosmeticId);

    /// <summary>Adds an item to the player's collection and saves at once.</summary>
    public void SetCosmetic(CosmeticDefinition item)
    {
        if (Owned.TryAdd(item.ID, new(item.ID, item.Type))) SaveProgress();
    }
}
