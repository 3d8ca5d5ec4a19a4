namespace Vantrel.Kickvale;

/// <summary>The record of a mode in which the player chooses a kit.</summary>
public abstract class ModeProgress<TSave>(string saveFileName, string progressIndexKey, int version = 0, string? versionKey = null)
    : SavedProgress<TSave>(saveFileName, progressIndexKey, version, versionKey), IGameModeProgress where TSave : ModeSave, new()
{
    /// <summary>The preference that stores the player's team, if he plays the mode with one.</summary>
    protected virtual string? TeamKey => null;

    protected override void OnSaving()
    {
        if (TeamKey != null) Save!.TeamId = GameData.GetInt(TeamKey);
    }

    protected override void OnSaveFileLoadSuccess()
    {
        if (TeamKey != null && Save!.TeamId > 0 && !GameData.GetInt(TeamKey, out _)) GameData.SetInt(TeamKey, Save.TeamId);
    }

    public void SetCurrentKit(KitType type, int kitId, bool doSave)
    {
        if (Save == null) return;
        (Save.KitType, Save.AlternativeKitId) = (type, kitId);
        if (doSave) SaveProgress();
    }

    public void GetCurrentKit(out KitType type, out int kitId) => (type, kitId) = (Save?.KitType ?? KitType.Home, Save?.AlternativeKitId ?? 0);
}
