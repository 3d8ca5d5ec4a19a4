using System.Text.Json;

namespace Vantrel.Kickvale;

/// <summary>
/// A record of progress and all that keeps it: <see cref="SaveSlots"/> knows of files, damage and retries, the record only of
/// its game. Everybody gets it from <see cref="ProgressManager.Get{T}"/>.
/// </summary>
/// <param name="version">The form in which this game writes.</param>
/// <param name="versionKey">Where that is noted beside the record, if anywhere.</param>
public abstract class SavedProgress<TSave>(string saveFileName, string progressIndexKey, int version = 0, string? versionKey = null) : IGameModeProgressNoKit
    where TSave : ProgressSave, new()
{
    private bool _loaded;

    private SaveSlots Slots => field ??= new(saveFileName, "save", progressIndexKey, () => Core.Pack(Save!));

    /// <summary>None until it is loaded or created.</summary>
    public TSave? Save { get; protected set; }

    public bool IsDirty => Slots.IsDirty;
    public Core.LoadResponse LastLoadResponse { get; private set; }
    public bool HasLoadError => LastLoadResponse is not (Core.LoadResponse.None or Core.LoadResponse.OK or Core.LoadResponse.FileDoesNotExist);

    public int CurrentVersion => version;
    public int Version => Save?.Version ?? CurrentVersion;
    public bool WasUpdated => Version != CurrentVersion;

    /// <summary>Begins anew. Whoever asks for that saves.</summary>
    public virtual void Create() => Save = new() { Version = CurrentVersion };

    /// <summary>Keeps what an older form held.</summary>
    public void UpdateVersion()
    {
        if (Save != null) Save.Version = CurrentVersion;
    }

    /// <summary>Saves at once, which takes some milliseconds. While a match is played <see cref="SaveSoon"/> is the better one.</summary>
    public bool SaveProgress() => PrepareSave() && Slots.Save();

    /// <summary>Saves when the frame ends, without holding up the game.</summary>
    public void SaveSoon()
    {
        if (PrepareSave()) Slots.SaveSoon();
    }

    /// <summary>Reads the newest record that can be read.</summary>
    public bool LoadProgress(bool force = false)
    {
        if (_loaded && !force)
        {
            LastLoadResponse = Core.LoadResponse.OK;
            return true;
        }
        LastLoadResponse = Core.LoadResponse.FileDoesNotExist;
        _loaded = Slots.Load(TakeOver);
        if (_loaded) OnSaveFileLoadSuccess();
        return _loaded;
    }

    /// <summary>Keeps a copy of what is on the disk, for a record that will be begun anew.</summary>
    public void KeepAside() => Slots.KeepAside();

    /// <summary>Reads what is there, or begins anew where nothing can be read. For modes that begin without a choice of the player.</summary>
    public void LoadOrCreate()
    {
        if (LoadProgress() || Save != null) return;
        Create();
        SaveProgress();
    }

    protected virtual void OnSaveFileLoadSuccess() { }
    /// <summary>For notes that lie beside the record and belong to it.</summary>
    protected virtual void OnSaving() { }

    private bool PrepareSave()
    {
        if (Save == null) return false;
        // Nothing is written over a file that can't be read: it is kept aside before.
        if (!Slots.WereRead) Slots.Load(file => Read(file, out _));
        if (versionKey != null) GameData.SetInt(versionKey, CurrentVersion);
        OnSaving();
        // From now on what the player has done since counts, and not what the file says.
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
