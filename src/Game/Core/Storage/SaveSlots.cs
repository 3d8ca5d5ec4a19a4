using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// The two files that a store writes in turn, and the stored value that remembers the newer one. So the last good copy
/// stays untouched until the next one is whole.
/// </summary>
/// <param name="pack">Gives the store's content, as it is at that moment.</param>
public sealed class SaveSlots(string name, string extension, string indexKey, Func<byte[]> pack)
{
    private bool _isLocked;
    private int _written;

    private static StorageFolder Storage => Host.Current.Storage;

    /// <summary>What the files hold is known.</summary>
    public bool WereRead { get; private set; }
    /// <summary>The store holds something that does not lie on the disk yet.</summary>
    public bool IsDirty => _isLocked || SaveQueue.Current.Contains(this);

    /// <summary>The slot last written. Where its number was lost, the younger file tells.</summary>
    private int Current
    {
        get
        {
            if (Storage.Preferences.Has(indexKey)) return Math.Clamp(Storage.Preferences.GetInt(indexKey), 0, Core.ProgressSaveMaxBackupCount);
            return Storage.WrittenAt(FileOf(0)) >= Storage.WrittenAt(FileOf(1)) ? 0 : 1;
        }
        set => Storage.Preferences.SetInt(indexKey, value);
    }

    /// <summary>
    /// Finds the newest file that can be understood. A damaged one is kept aside, since the next save may take its place. Where
    /// one is locked the store lives in memory from now on, since a save might bury what that file holds. A file that is not as it was
    /// written may still make sense, and lie; it only counts where the other is no better.
    /// </summary>
    public bool Load(Func<string, SlotState> read)
    {
        (WereRead, _isLocked) = (true, false);
        int newest = Current;
        bool isKnown = Storage.Preferences.Has(indexKey);
        int best = newest;
        if (!IsAsWritten(newest) && IsAsWritten(1 - newest))
        {
            Storage.SetAside(FileOf(newest));
            best = 1 - newest;
        }
        foreach (int slot in (ReadOnlySpan<int>)[best, 1 - best])
        {
            if (!isKnown && IsUnfinished(FileOf(slot))) continue;
            var state = read(FileOf(slot));
            if (state == SlotState.Damaged) Storage.SetAside(FileOf(slot));
            _isLocked |= state == SlotState.Locked;
            if (state != SlotState.Good) continue;
            if (slot != newest && !_isLocked) Current = slot;
            return true;
        }
        return false;
    }

    /// <summary>Brings the store to the disk, with all else that waits for that.</summary>
    public bool Save()
    {
        if (_isLocked) return false;
        SaveQueue.Current.Add(this);
        return SaveQueue.Current.Write();
    }

    /// <summary>Saves when the frame ends, or before that with the next other save.</summary>
    public void SaveSoon()
    {
        if (!_isLocked) SaveQueue.Current.Add(this);
    }

    /// <summary>Keeps copies of both files, whatever is written after.</summary>
    public void KeepAside()
    {
        for (int slot = 0; slot <= Core.ProgressSaveMaxBackupCount; slot++) Storage.SetAside(FileOf(slot), "outdated");
    }

    // ---- Only the queue calls these ----------------------------------------------------------------------------------

    /// <summary>What has to be written, and where.</summary>
    internal (string Name, byte[] Content) Pack()
    {
        _written = 1 - Current;
        // Once it is written the younger file would tell another story.
        GoBack();
        byte[] content = pack();
        Storage.Preferences.SetInt(SumKey(_written), NameHash.Of(content));
        return (FileOf(_written), content);
    }

    internal void Advance() => Current = _written;
    internal void GoBack() => Current = 1 - _written;

    /// <summary>
    /// The game ended within the store's very first save: the file is younger than the preferences, which are written last and
    /// know nothing of it.
    /// </summary>
    private static bool IsUnfinished(string file) =>
        Storage.WrittenAt(Preferences.FileName) is var noted && noted > DateTime.MinValue && Storage.WrittenAt(file) > noted;

    public override string ToString() => name;

    /// <summary>Older versions did not note what they wrote.</summary>
    private bool IsAsWritten(int slot)
    {
        if (!Storage.Preferences.Has(SumKey(slot))) return true;
        try
        {
            return Storage.Read(FileOf(slot)) is { } content && NameHash.Of(content) == Storage.Preferences.GetInt(SumKey(slot));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // Whoever reads it next finds out why.
            return true;
        }
    }

    private string SumKey(int slot) => $"{indexKey}_sum{slot}";

    private string FileOf(int slot) =>
        (slot < 1 ? name : string.Format(Core.ProgressSaveBackupFormat, name, slot)) + "." + extension;
}
