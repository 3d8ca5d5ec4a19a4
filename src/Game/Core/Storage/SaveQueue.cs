using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// What is to be saved and does not lie on the disk yet. All of it counts at once: every store writes its older file anew, then
/// one write of the preferences makes these the current ones. So no kill leaves coins without the round that earned them.
/// </summary>
public sealed class SaveQueue : HostSystem
{
    /// <summary>Seconds until what could not be written is tried again.</summary>
    private const double RetryAfter = 5;

    private readonly List<SaveSlots> _waiting = [];
    /// <summary>What another thread is writing, and its answer.</summary>
    private readonly List<SaveSlots> _inWork = [];
    private Task<bool>? _work;
    private int _scopes;
    private bool _isSoonEnough;
    private double _retryAt;

    public static SaveQueue Current => Host.Current.System<SaveQueue>();

    private static Preferences Preferences => Host.Current.Storage.Preferences;

    /// <summary>A note alone is reason enough: who has read a hint has read it, whatever happens next.</summary>
    private bool IsNeeded => _waiting.Count > 0 || Preferences.IsChanged;

    public bool Contains(SaveSlots slots) => _waiting.Contains(slots) || _inWork.Contains(slots);

    /// <summary>Has a store written with the next save, at the latest when the frame ends.</summary>
    public void Add(SaveSlots slots)
    {
        if (Host.IsWorker) Log.Error($"Only the game's own thread saves, but \"{slots}\" is saved by one that builds something.");
        if (!_waiting.Contains(slots)) _waiting.Add(slots);
    }

    /// <summary>
    /// Until the answer is disposed nothing reaches the disk: neither records nor coins nor notes in the preferences. Then all do.
    /// </summary>
    /// <param name="soon">Not before the frame ends, on another thread: in play nobody waits for the disk. Who holds others decides for them.</param>
    public IDisposable Together(bool soon = false)
    {
        if (_scopes++ == 0) _isSoonEnough = soon;
        Preferences.IsHeld = true;
        return new Scope(this);
    }

    /// <summary>Writes all that waits. Where one part can't be written, all of it goes on waiting.</summary>
    public bool Write()
    {
        if (_scopes > 0) return true;
        TakeAnswer();
        if (!IsNeeded) return true;
        if (!Preferences.CanFlush || !TryWrite())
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
        // Whatever failed before is tried here, where failures are reported.
        if (_retryAt > 0 || !Preferences.CanFlush) Write();
        else BeginWork();
    }

    protected override void OnHostClosed()
    {
        TakeAnswer();
        if (_waiting.Count > 0) Write();
    }

    /// <summary>Has another thread write what waits, since the disk takes as long as a frame.</summary>
    private void BeginWork()
    {
        var files = Pack();
        foreach (var slots in _waiting) slots.Advance();
        _work = Host.Current.Storage.WriteLater([.. files, (Preferences.FileName, Preferences.Pack())]);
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

    /// <summary>The first store that is locked on this machine notes the machine's name: that must not take other notes along.</summary>
    private List<(string Name, byte[] Content)> Pack()
    {
        Preferences.IsHeld = true;
        try
        {
            return _waiting.ConvertAll(static slots => slots.Pack());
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
