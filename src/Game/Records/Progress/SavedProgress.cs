using System.Text.Json;

namespace Vantrel.Kickvale;

/// <summary>
/// A progress record with its persistence: <see cref="SaveSlots"/> handles files, damage and retries, the record only its mode. Get it from
/// <see cref="ProgressManager.Get{T}"/>.
/// </summary>
/// <param name="version">The format version that this build writes.</param>
/// <param name="versionKey">The preference that also stores the version, if any.</param>
public abstract class SavedProgress<TSave>(string saveFileName, string progressIndexKey, int version = 0, string? versionKey = null) : IGameModeProgressNoKit
    where TSave : ProgressSave, new()
{
    private bool _loaded;

    private SaveSlots Slots => field ??= new(saveFileName, "save", progressIndexKey, () => Core.Pack(Save!));

    /// <summary>Null until it is loaded or created.</summary>
    public TSave? Save { get; protected set; }

    public bool IsDirty => Slots.IsDirty;
    public Core.LoadResponse LastLoadResponse { get; private set; }
    public bool HasLoadError => LastLoadResponse is not (Core.LoadResponse.None or Core.LoadResponse.OK or Core.LoadResponse.FileDoesNotExist);

    public int CurrentVersion => version;
    public int Version => Save?.Version ?? CurrentVersion;
    public bool WasUpdated => Version != CurrentVersion;

    /// <summary>Resets the record. The caller has to save.</summary>
    public virtual void Create() => Save = new() { Version = CurrentVersion };

    /// <summary>Marks the record as one of the current version.</summary>
    public void UpdateVersion()
    {
        if (Save != null) Save.Version = CurrentVersion;
    }

    /// <summary>Saves at once, which takes some milliseconds. During a match, use <see cref="SaveSoon"/>.</summary>
    public bool SaveProgress() => PrepareSave() && Slots.Save();

    /// <summary>Saves at the end of the frame without holding up the game.</summary>
    public void SaveSoon()
    {
        if (PrepareSave()) Slots.SaveSoon();
    }

    /// <summary>Loads the newest readable record.</summary>
    public bool LoadProgress(bool force = false)
    {
        if (_loaded && !force)
        {
            LastLoadResponse = Core.LoadResponse.OK;
            return true;
        }
        LastLoadResponse = Core.LoadResponse.FileDoesNotExist;
        _loaded = Slots.Load(TakeOver);
        if (!_loaded) return false;
        if (Version < CurrentVersion)
        {
            Slots.KeepAside();
            Upgrade();
        }
        OnSaveFileLoadSuccess();
        return true;
    }

    /// <summary>Loads the record or, if none can be read, creates a new one. For modes that start without any choice by the player.</summary>
    public void LoadOrCreate()
    {
        if (LoadProgress() || Save != null) return;
        Create();
        SaveProgress();
    }

    /// <summary>Adapts a record that an older version of the game has saved. A copy of its file is kept.</summary>
    protected virtual void Upgrade() => UpdateVersion();
    protected virtual void OnSaveFileLoadSuccess() { }
    /// <summary>For values stored next to the record that belong to it.</summary>
    protected virtual void OnSaving() { }

    private bool PrepareSave()
    {
        if (Save == null) return false;
        // Never overwrite an unreadable file: it is set aside first.
        if (!Slots.WereRead) Slots.Load(file => Read(file, out _));
        if (versionKey != null) GameData.SetInt(versionKey, CurrentVersion);
        OnSaving();
        // From now on the in-memory state wins over the file.
        return _loaded = true;
    }

    private SlotState TakeOver(string file)
    {
        var state = Read(file, out var save);
        if (save != null) Save = save;
        return state;
    }

    private SlotState Read(string file, out TSave? save)
    {
        save = null;
        var response = Core.LoadWithResponse(file, out string text);
        if (response == Core.LoadResponse.OK)
        {
            save = Parse(text);
            if (save == null) response = Core.LoadResponse.ExSerialization;
        }
        if (response == Core.LoadResponse.OK || !HasLoadError) LastLoadResponse = response;
        return response switch
        {
            Core.LoadResponse.OK => SlotState.Good,
            Core.LoadResponse.FileDoesNotExist => SlotState.Missing,
            Core.LoadResponse.ExIO or Core.LoadResponse.ExUnauthorizedAccess or Core.LoadResponse.ExDirectoryNotFound => SlotState.Locked,
            _ => SlotState.Damaged,
        };
    }

    private static TSave? Parse(string text)
    {
        try
        {
            return JsonSerializer.Deserialize<TSave>(text, SaveJson.Options) is { IsWhole: true } save ? save : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }
}
