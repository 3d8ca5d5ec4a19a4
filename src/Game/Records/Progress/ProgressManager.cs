using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Holds every mode's progress while the game runs; the only access point to saved records.</summary>
public sealed class ProgressManager
{
    private static readonly HostLocal<ProgressManager> s_instance = new(() => new());

    private readonly List<IGameModeProgressNoKit> _all = [];

    public static ProgressManager Instance => s_instance.Value;

    /// <summary>There are unsaved changes, coins included.</summary>
    public bool HasDirty => _all.Exists(static progress => progress.IsDirty) || (Currency.HasInstance && Currency.Instance.IsDirty);

    /// <summary>The only instance of its type, already loaded from disk.</summary>
    public T Get<T>() where T : class, IGameModeProgressNoKit, new()
    {
        // Scenes are also built on other threads, and all of them must get the same instance.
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
    /// Nothing is written until the returned object is disposed. Then all records saved in the meantime, the coins and the preferences are
    /// written atomically: if the game is killed, either all of them are saved or none.
    /// </summary>
    /// <param name="soon">During play: write on another thread at the end of the frame.</param>
    public IDisposable Together(bool soon = false) => SaveQueue.Current.Together(soon);

    /// <summary>Retries saves that failed.</summary>
    public bool SaveDirty() => SaveQueue.Current.Write() && !HasDirty;
}
