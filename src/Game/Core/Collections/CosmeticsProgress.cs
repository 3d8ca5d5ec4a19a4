/*
 * Keeps the owned goods in a save, keyed by cosmetic id. Instance makes the object and loads its
 * save on first use. SetCosmetic writes to disk by itself, while RemoveCosmetic, Clear, Create and
 * UpdateVersion change memory only and need a SaveProgress afterwards.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>What the player owns of the shop's goods.</summary>
public sealed class CosmeticsProgress : IGameModeProgressNoKit
{
    private static readonly HostLocal<CosmeticsProgress> s_instance = new(() =>
    {
        var progress = new CosmeticsProgress();
        progress.LoadProgress();
        return progress;
    });

    private CosmeticsProgressSave _save = new();

    /// <summary>
    /// Create stamps the current version, which the field's initial value leaves at 0.
    /// </summary>
    public CosmeticsProgress() => Create();

    public static CosmeticsProgress Instance => s_instance.Value;
    public static bool HasInstance => s_instance.IsMade;

    protected override string SaveFileName => Core.CosmeticsSaveFileName;
    protected override string ProgressIndexKey => Core.CosmeticsProgressIndexKey;

    public override int CurrentVersion => 2;
    public override int Version => _save.Version;
    public void UpdateVersion() => _save.Version = CurrentVersion;

    public CosmeticsProgressSave Save => _save;
    public IEnumerable<Cosmetic> AllCosmetics => _save.Cosmetics.Values;

    public void Create() => _save = new() { Version = CurrentVersion };

    public override bool LoadProgress(bool force = false) => LoadProgress(ref _save!, force);

    public override bool SaveProgress()
    {
        if (!SaveProgress(_save)) return false;
        // Noted only after the save has succeeded, so that a failed one leaves the earlier version
        // number in place.
        GameData.SetInt(Core.CosmeticsVersionKey, CurrentVersion);
        return true;
    }

    public int GetCount() => _save.Cosmetics.Count;
    public int GetCountByType(CosmeticProductType type) => AllCosmetics.Count(cosmetic => cosmetic.Type == type);
    public bool GetCosmeticById(int cosmeticId, out Cosmetic? item) => _save.Cosmetics.TryGetValue(cosmeticId, out item);
    public bool IsPurchased(int cosmeticId) => _save.Cosmetics.ContainsKey(cosmeticId);

    /// <summary>From now on the player owns it, which is saved at once.</summary>
    public void SetCosmetic(CosmeticDefinition item)
    {
        // For a good that is already owned TryAdd answers false: the first entry stays and nothing
        // is written.
        if (_save.Cosmetics.TryAdd(item.ID, new(item.ID, item.Type))) SaveProgress();
    }

    public bool RemoveCosmetic(int cosmeticId) => _save.Cosmetics.Remove(cosmeticId);
    public void Clear() => _save.Cosmetics.Clear();
}
