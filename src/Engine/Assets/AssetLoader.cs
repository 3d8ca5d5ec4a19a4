namespace Vantrel.Engine;

/// <summary>Loads in the background and delivers the result, or the failure, at the beginning of a frame.</summary>
public sealed class AssetLoader
{
    private readonly Host _host;
    private readonly List<(Task Work, Action Deliver)> _waiting = [];

    internal AssetLoader(Host host) => _host = host;

    /// <param name="done">Receives the result, or null and the reason.</param>
    public void Load<T>(Func<T> read, Action<T?, Exception?> done) where T : class
    {
        var work = _host.RunInBackground(read);
        _waiting.Add((work, () => done(work.IsCompletedSuccessfully ? work.Result : null, work.Exception?.InnerException)));
    }

    internal void Deliver()
    {
        // Callbacks may request more; those are delivered in a later frame.
        for (int i = 0, count = _waiting.Count; i < count; i++)
        {
            var (work, deliver) = _waiting[i];
            if (_host.FixedLoadTimes) ((IAsyncResult)work).AsyncWaitHandle.WaitOne();
            if (!work.IsCompleted) continue;
            _waiting.RemoveAt(i--);
            count--;
            try
            {
                deliver();
            }
            catch (Exception fault)
            {
                Log.Error("The callback for a loaded asset failed.", fault);
            }
        }
    }
}
