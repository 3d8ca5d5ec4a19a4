using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Something about the saved data that the player should know, as the keys of two texts.</summary>
public sealed record SaveNotice(string Title, string Text)
{
    /// <summary>A damaged file was kept aside, and an intact copy took its place.</summary>
    public static readonly SaveNotice Recovered = new("savedamage_title", "savedamage_recovered");
    /// <summary>A damaged file was kept aside, and there was no intact copy.</summary>
    public static readonly SaveNotice Lost = new("savedamage_title", "savedamage_lost");
    /// <summary>The newest file of a record has disappeared. An older copy took its place if there was one.</summary>
    public static readonly SaveNotice Missing = new("savedamage_title", "savedamage_missing");
    /// <summary>The data folder can't be written.</summary>
    public static readonly SaveNotice NothingKept = new("savefail_title", "progress_not_kept");
    /// <summary>Something can't be saved until the game is restarted.</summary>
    public static readonly SaveNotice NotKept = new("savefail_title", "savefail_part");
}

/// <summary>What the player has not been told yet. The start screen and the menu show it; records can be loaded by any thread.</summary>
public sealed class SaveNotices
{
    private static readonly HostLocal<SaveNotices> s_current = new(() => new());

    private readonly List<SaveNotice> _waiting = [];

    private SaveNotices()
    {
        var storage = Host.Current.Storage;
        if (!storage.IsLasting) Add(SaveNotice.NothingKept);
        if (storage.Preferences.IsUnread) Add(SaveNotice.NotKept);
        else if (storage.Preferences.HasLosses) Add(SaveNotice.Lost);
        else if (storage.WasSetAside(Preferences.FileName)) Add(SaveNotice.Recovered);
    }

    public static SaveNotices Current => s_current.Value;

    public bool Any
    {
        get { lock (_waiting) return _waiting.Count > 0; }
    }

    /// <summary>Several files with the same fault are one notice.</summary>
    public void Add(SaveNotice notice)
    {
        lock (_waiting)
        {
            if (!_waiting.Contains(notice)) _waiting.Add(notice);
        }
    }

    /// <summary>Removes the oldest one, or returns null.</summary>
    public SaveNotice? Take()
    {
        lock (_waiting)
        {
            var oldest = _waiting.FirstOrDefault();
            if (oldest != null) _waiting.RemoveAt(0);
            return oldest;
        }
    }
}
