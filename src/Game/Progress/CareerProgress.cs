namespace Vantrel.Kickvale;

/// <summary>The player's way through the basics career. Trophies and special modes keep nodes of their own here.</summary>
public sealed class CareerProgress : IGameModeProgress
{
    private CareerProgressSave? _save;

    protected override string SaveFileName => Core.CareerSaveFileName;
    protected override string ProgressIndexKey => Core.CareerProgressIndexKey;

    public override int CurrentVersion => 3;
    public override int Version => _save?.Version ?? CurrentVersion;

    /// <summary>The basics career is finished.</summary>
    public bool LastTrophyIsClaimed => IsTrophyClaimed(Core.LastBasicsTrophyId);

    public override bool SaveProgress() => SaveProgress(_save);
    public override bool LoadProgress(bool force = false) => LoadProgress(ref _save, force);

    public bool GetProgressById(int careerId, out CareerProgressNode? node)
    {
        node = null;
        return _save != null && _save.Progress.TryGetValue(careerId, out node);
    }

    /// <summary>Begins anew: every node of the map is there and only the first is open.</summary>
    public void Create()
    {
        _save = new() { Version = CurrentVersion };
        foreach (var level in Database.Career.AllLevels)
        {
            if (level.IsUsed) _save.Progress.TryAdd(level.Id, new() { Open = level.Id == 1 });
        }
    }

    /// <summary>Keeps the nodes of an older form.</summary>
    public void UpdateVersion()
    {
        if (_save != null) _save.Version = CurrentVersion;
    }

    public bool IsTrophyClaimed(int id) =>
        Database.Trophies.GetTrophyById(id) is { CareerId: > 0 } trophy && GetProgressById(trophy.CareerId, out var node) && node!.Completed;

    public override void SetCurrentKit(KitType type, int kitId, bool doSave)
    {
        if (_save == null) return;
        (_save.KitType, _save.AlternativeKitId) = (type, kitId);
        if (doSave) SaveProgress();
    }

    public override void GetCurrentKit(out KitType type, out int kitId) => (type, kitId) = (_save?.KitType ?? KitType.Home, _save?.AlternativeKitId ?? 0);
}
