namespace Vantrel.Engine;

/// <summary>A value that each host creates for itself on first use, for long-lived services and static signals.</summary>
public sealed class HostLocal<T>(Func<T> make) where T : class
{
    private readonly int _index = HostStore.NextIndex();

    public T Value
    {
        get
        {
            var store = Host.Current.Store;
            if (store[_index] is T known) return known;
            // Scenes are also built on other threads, and all must get the same instance.
            lock (store) return (T)(store[_index] ??= make());
        }
        set => Host.Current.Store[_index] = value;
    }

    public bool IsMade => Host.Current.Store[_index] != null;
}
