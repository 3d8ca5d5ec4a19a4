using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// The two files that a store writes in turn, and the stored value that remembers the newer one. So the last good copy
/// stays untouched until the next one is whole.
/// </summary>
public sealed class SaveSlots(string name, string extension, string indexKey)
{
    private static StorageFolder Storage => Host.Current.Storage;

    /// <summary>The slot last written. Where its number was lost, the younger file tells.</summary>
    public int Current
    {
        get
        {
            if (Storage.Preferences.Has(indexKey)) return Math.Clamp(Storage.Preferences.GetInt(indexKey), 0, Core.ProgressSaveMaxBackupCount);
            return Enumerable.Range(0, Core.ProgressSaveMaxBackupCount + 1).MaxBy(slot => Storage.WrittenAt(FileOf(slot)));
        }
    }

    public int Next => Current >= Core.ProgressSaveMaxBackupCount ? 0 : Current + 1;

    /// <summary>All slots, the newest first: the order in which a store looks for its last good copy.</summary>
    public int[] FromNewest => Current == 0 ? [0, 1] : [1, 0];

    public string FileOf(int slot) =>
        (slot < 1 ? name : string.Format(Core.ProgressSaveBackupFormat, name, slot)) + "." + extension;

    /// <summary>Makes a slot the current one. Where that can't be remembered, nothing changes.</summary>
    public bool MoveTo(int slot)
    {
        int before = Current;
        Storage.Preferences.SetInt(indexKey, slot);
        if (Storage.Preferences.Flush()) return true;
        Storage.Preferences.SetInt(indexKey, before);
        return false;
    }
}
