using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// The two files that a store alternates between, and the stored value that says which is newer. The last good copy stays untouched until
/// the next one is complete.
/// </summary>
/// <param name="pack">Returns the store's content at that moment.</param>
public sealed class SaveSlots(string name, string extension, string indexKey, Func<byte[]> pack)
{
    private bool _isLocked, _isMissing, _isUnwritable;
    private int _written;

    private static StorageFolder Storage => Host.Current.Storage;

    /// <summary>Whether the content of the files is known.</summary>
    public bool WereRead { get; private set; }
    /// <summary>Whether the store has unsaved changes.</summary>
    public bool IsDirty => _isLocked || SaveQueue.Current.Contains(this);

    /// <summary>The slot last written. If its number was lost, the newer file counts.</summary>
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
    /// Finds the newest file that can be understood. A damaged one is kept aside, since the next save may take its place. If one is locked,
    /// the store is kept in memory from then on, since saving might destroy that file's content. A modified file may still parse but hold
    /// false values; it is used only if the other file is no better.
    /// </summary>
    public bool Load(Func<string, SlotState> read)
    {
        (WereRead, _isLocked) = (true, false);
        int newest = Current;
        bool isKnown = Storage.Preferences.Has(indexKey);
        int best = newest;
        bool isAltered = !IsAsWritten(newest);
        _isMissing = isAltered && Storage.WrittenAt(FileOf(newest)) == DateTime.MinValue;
        // Otherwise every start would report it until the next save.
        if (_isMissing) Storage.Preferences.Delete(SumKey(newest));
        if (isAltered && IsAsWritten(1 - newest))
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
            Notify(SaveNotice.Recovered);
            return true;
        }
        Notify(SaveNotice.Lost);
        return false;
    }

    private void Notify(SaveNotice ifDamaged)
    {
        if (_isLocked) SaveNotices.Current.Add(SaveNotice.NotKept);
        else if (Storage.WasSetAside(FileOf(0)) || Storage.WasSetAside(FileOf(1))) SaveNotices.Current.Add(ifDamaged);
        else if (_isMissing) SaveNotices.Current.Add(SaveNotice.Missing);
    }

    /// <summary>Writes the store to disk, together with everything else that is pending.</summary>
    public bool Save()
    {
        if (_isLocked) return false;
        SaveQueue.Current.Add(this);
        return SaveQueue.Current.Write();
    }

    /// <summary>Saves at the end of the frame, or earlier if something else is saved.</summary>
    public void SaveSoon()
    {
        if (!_isLocked) SaveQueue.Current.Add(this);
    }

    /// <summary>Keeps copies of both files, whatever is written afterwards.</summary>
    public void KeepAside()
    {
        // Nothing is written then, and a file that can't be copied would be moved away.
        if (_isLocked) return;
        for (int slot = 0; slot <= Core.ProgressSaveMaxBackupCount; slot++) Storage.SetAside(FileOf(slot), "outdated");
    }

    // ---- Only called by the queue ------------------------------------------------------------------------------------

    /// <summary>
    /// The file to write, and its content. Null if the store holds something that can't be written, such as NaN: then its last good file
    /// stays, and the other stores are saved without it.
    /// </summary>
    internal (string Name, byte[] Content)? Pack()
    {
        byte[] content;
        try
        {
            content = pack();
        }
        catch (Exception fault)
        {
            if (!_isUnwritable)
            {
                Log.Error($"\"{name}\" can't be written.", fault);
                SaveNotices.Current.Add(SaveNotice.NotKept);
            }
            _isUnwritable = true;
            return null;
        }
        _isUnwritable = false;
        _written = 1 - Current;
        // This has to be decided now: after the write, a different file would be the newer one.
        GoBack();
        Storage.Preferences.SetInt(SumKey(_written), NameHash.Of(content));
        return (FileOf(_written), content);
    }

    internal void Advance() => Current = _written;
    internal void GoBack() => Current = 1 - _written;

    /// <summary>
    /// The game ended during the store's very first save: the file is newer than the preferences, which are written last and don't include it
    /// yet. Damaged ones may just have lost its number.
    /// </summary>
    private static bool IsUnfinished(string file) => !Storage.Preferences.HasLosses
        && Storage.WrittenAt(Preferences.FileName) is var noted && noted > DateTime.MinValue && Storage.WrittenAt(file) > noted;

    public override string ToString() => name;

    /// <summary>Older versions did not store a checksum.</summary>
    private bool IsAsWritten(int slot)
    {
        if (!Storage.Preferences.Has(SumKey(slot))) return true;
        try
        {
            return Storage.Read(FileOf(slot)) is { } content && NameHash.Of(content) == Storage.Preferences.GetInt(SumKey(slot));
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            // The next read will find out why.
            return true;
        }
    }

    private string SumKey(int slot) => $"{indexKey}_sum{slot}";

    private string FileOf(int slot) =>
        (slot < 1 ? name : string.Format(Core.ProgressSaveBackupFormat, name, slot)) + "." + extension;
}
