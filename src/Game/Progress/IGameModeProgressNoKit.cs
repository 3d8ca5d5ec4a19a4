using System.Text.Json;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>What the player has reached in one part of the game. It is saved whole, in turn to one of two files.</summary>
public abstract class IGameModeProgressNoKit
{
    private bool _loaded, _looked;

    private SaveSlots Slots => field ??= new(SaveFileName, "save", ProgressIndexKey);

    protected abstract string SaveFileName { get; }
    /// <summary>Where the number of the newer file is stored.</summary>
    protected abstract string ProgressIndexKey { get; }

    /// <summary>A save has failed and none has succeeded since.</summary>
    public bool IsDirty { get; private set; }
    public Core.LoadResponse LastLoadResponse { get; private set; }
    /// <summary>Something was there but could not be read. It is kept aside.</summary>
    public bool HasLoadError => LastLoadResponse is not (Core.LoadResponse.None or Core.LoadResponse.OK or Core.LoadResponse.FileDoesNotExist);

    /// <summary>The form in which the record was written, and the one in which this game writes.</summary>
    public virtual int Version => 0;
    public virtual int CurrentVersion => 0;
    public bool WasUpdated => Version != CurrentVersion;

    public abstract bool SaveProgress();
    /// <param name="force">Reads the file again, also when that was done before.</param>
    public abstract bool LoadProgress(bool force = false);

    protected bool SaveProgress(object? what)
    {
        IsDirty = true;
        if (!_looked) LookThrough();
        int slot = Slots.Next;
        IsDirty = !(Core.Save(Slots.FileOf(slot), what) && Slots.MoveTo(slot));
        return !IsDirty;
    }

    /// <summary>Reads the newest record that can be read.</summary>
    protected bool LoadProgress<T>(ref T? save, bool force) where T : class
    {
        if (_loaded && !force)
        {
            LastLoadResponse = Core.LoadResponse.OK;
            return true;
        }
        _loaded = false;
        _looked = true;
        LastLoadResponse = Core.LoadResponse.FileDoesNotExist;
        foreach (int slot in Slots.FromNewest)
        {
            var response = Read(slot, out T? record);
            if (record != null)
            {
                if (slot != Slots.Current) Slots.MoveTo(slot);
                (save, _loaded, LastLoadResponse) = (record, true, response);
                OnSaveFileLoadSuccess();
                return true;
            }
            if (!HasLoadError) LastLoadResponse = response;
        }
        return false;
    }

    protected virtual void OnSaveFileLoadSuccess() { }

    /// <summary>Nothing is written over a file that can't be read: it is kept aside before.</summary>
    private void LookThrough()
    {
        _looked = true;
        foreach (int slot in Slots.FromNewest) Read(slot, out JsonElement? _);
    }

    private Core.LoadResponse Read<T>(int slot, out T? record)
    {
        record = default;
        string file = Slots.FileOf(slot);
        var response = Core.LoadWithResponse(file, out string text);
        if (response == Core.LoadResponse.OK)
        {
            try
            {
                record = JsonSerializer.Deserialize<T>(text, SaveJson.Options);
                if (record != null) return response;
            }
            catch (JsonException) { }
            response = Core.LoadResponse.ExSerialization;
        }
        if (response != Core.LoadResponse.FileDoesNotExist) Host.Current.Storage.SetAside(file);
        return response;
    }
}
