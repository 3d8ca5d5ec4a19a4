namespace Vantrel.Engine;

/// <summary>A value that each host makes for itself when it is first asked for: the home of long-lived services and of static signals.</summary>
public sealed class HostLocal<T>(Func<T> make) where T : class
{
    private readonly int _index = HostStore.NextIndex();

    public T Value
    {
        get
        {
            var store = Host.Current.Store;
            if (store[_index] is T known) return known;
            // Scenes are built by other threads too, and all must find the same one.
            lock (store) return (T)(store[_index] ??= make());
        }
        set => Host.Current.Store[_index] = value;
    }

    public bool IsMade => Host.Current.Store[_index] != null;
}
