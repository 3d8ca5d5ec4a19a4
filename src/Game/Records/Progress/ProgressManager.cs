using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Holds the progress of every mode for the whole run: the one door to all saved records.</summary>
public sealed class ProgressManager
{
    private static readonly HostLocal<ProgressManager> s_instance = new(() => new());

    private readonly List<IGameModeProgressNoKit> _all = [];

    public static ProgressManager Instance => s_instance.Value;

    /// <summary>Something does not lie on the disk yet, coins included.</summary>
    public bool HasDirty => _all.Exists(static progress => progress.IsDirty) || (Currency.HasInstance && Currency.Instance.IsDirty);

    /// <summary>The one object of its class. What is on the disk has been read.</summary>
    public T Get<T>() where T : class, IGameModeProgressNoKit, new()
    {
        // Scenes are built by other threads too, and all must find the same one.
        lock (_all)
        {
            foreach (var known in _all)
            {
                if (known is T found) return found;
            }
            var made = new T();
            made.LoadProgress();
            _all.Add(made);
            return made;
        }
    }

    /// <summary>
    /// Until the answer is disposed nothing is written. Then all records that were saved meanwhile, the coins and the notes in the
    /// preferences reach the disk at once: after a kill either all of them are there, or none.
    /// </summary>
    /// <param name="soon">In play: another thread writes them when the frame ends.</param>
    public IDisposable Together(bool soon = false) => SaveQueue.Current.Together(soon);

    /// <summary>Saves again what could not be saved before.</summary>
    public bool SaveDirty() => SaveQueue.Current.Write() && !HasDirty;
}
