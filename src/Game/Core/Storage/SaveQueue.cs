using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// Pending saves. They take effect atomically: every store overwrites its older file, then a single write of the preferences makes the new
/// files current. Killing the game therefore never leaves coins without the round that earned them.
/// </summary>
public sealed class SaveQueue : HostSystem
{
    /// <summary>Seconds until a failed write is retried.</summary>
    private const double RetryAfter = 5;

    private readonly List<SaveSlots> _waiting = [];
    /// <summary>The stores that another thread is writing, and the result.</summary>
    private readonly List<SaveSlots> _inWork = [];
    private Task<bool>? _work;
    private int _scopes;
    private bool _isSoonEnough;
    private double _retryAt;

    public static SaveQueue Current => Host.Current.System<SaveQueue>();

    private static Preferences Preferences => Host.Current.Storage.Preferences;

    /// <summary>Changed preferences alone are reason enough: a hint that has been read stays read, whatever happens next.</summary>
    private bool IsNeeded => _waiting.Count > 0 || Preferences.IsChanged;

    /// <summary>The last write failed, for example because the disk is full. It is retried every few seconds.</summary>
    public bool HasFailed { get; private set; }

    public bool Contains(SaveSlots slots) => _waiting.Contains(slots) || _inWork.Contains(slots);

    /// <summary>Writes a store with the next save, or when the frame ends.</summary>
    public void Add(SaveSlots slots)
    {
        if (Host.IsWorker) Log.Error($"Only the game's own thread saves, but \"{slots}\" is saved by one that builds something.");
        if (!_waiting.Contains(slots)) _waiting.Add(slots);
    }

    /// <summary>Until the returned object is disposed, nothing is written: no records, coins or preferences. Then everything is.</summary>
    /// <param name="soon">Write on another thread when the frame ends, so that play never waits for the disk. In nested calls, the outermost one
    /// decides.</param>
    public IDisposable Together(bool soon = false)
    {
        if (_scopes++ == 0) _isSoonEnough = soon;
        Preferences.IsHeld = true;
        return new Scope(this);
    }

    /// <summary>Writes everything pending. If one part fails, everything stays pending.</summary>
    public bool Write()
    {
        if (_scopes > 0) return true;
        TakeAnswer();
        if (!IsNeeded) return true;
        HasFailed = Preferences.CanFlush && !TryWrite();
        if (HasFailed || !Preferences.CanFlush)
        {
            _retryAt = Host.Current.Clock.UnscaledNow + RetryAfter;
            return false;
        }
        _waiting.Clear();
        _retryAt = 0;
        return true;
    }

    protected override void OnLayout()
    {
        if (_scopes > 0 || _work is { IsCompleted: false }) return;
        TakeAnswer();
        if (!IsNeeded || Host.Current.Clock.UnscaledNow < _retryAt) return;
        // Failed writes are retried here, where failures are reported.
        if (_retryAt > 0 || !Preferences.CanFlush) Write();
        else BeginWork();
    }

    protected override void OnHostClosed()
    {
        TakeAnswer();
        if (_waiting.Count > 0) Write();
    }

    /// <summary>Writes everything pending on another thread, since the disk can take as long as a frame.</summary>
    private void BeginWork()
    {
        var files = Pack();
        foreach (var slots in _waiting) slots.Advance();
        _work = Host.Current.Storage.WriteLater([.. files, .. Preferences.Pack()]);
        _inWork.AddRange(_waiting);
        _waiting.Clear();
    }

    private void TakeAnswer()
    {
        if (_work == null) return;
        if (!_work.GetAwaiter().GetResult())
        {
            foreach (var slots in _inWork)
            {
                slots.GoBack();
                Add(slots);
            }
            Preferences.Touch();
            _retryAt = Host.Current.Clock.UnscaledNow;
        }
        _work = null;
        _inWork.Clear();
    }

    private bool TryWrite()
    {
        if (!Pack().TrueForAll(static file => Core.SaveFile(file.Name, file.Content))) return false;
        foreach (var slots in _waiting) slots.Advance();
        if (Preferences.Flush()) return true;
        foreach (var slots in _waiting) slots.GoBack();
        return false;
    }

    /// <summary>Encrypting the first store on this machine saves the installation's ID, which must not write other preferences with it.</summary>
    private List<(string Name, byte[] Content)> Pack()
    {
        Preferences.IsHeld = true;
        try
        {
            var files = new List<(string, byte[])>();
            foreach (var slots in _waiting.ToArray())
            {
                if (slots.Pack() is { } file) files.Add(file);
                else _waiting.Remove(slots);
            }
            return files;
        }
        finally
        {
            Preferences.IsHeld = false;
        }
    }

    private void Close()
    {
        if (--_scopes > 0) return;
        Preferences.IsHeld = false;
        if (!_isSoonEnough) Write();
    }

    private sealed class Scope(SaveQueue queue) : IDisposable
    {
        private bool _isClosed;

        public void Dispose()
        {
            if (!_isClosed) queue.Close();
            _isClosed = true;
        }
    }
}
