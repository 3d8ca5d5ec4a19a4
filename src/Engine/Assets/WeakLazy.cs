namespace Vantrel.Engine;

/// <summary>A large object that is created on demand and shared for as long as it is in use.</summary>
public sealed class WeakLazy<T>(Func<T> make) where T : class
{
    private readonly WeakReference<T?> _made = new(null);

    public T Value
    {
        get
        {
            lock (_made)
            {
                if (!_made.TryGetTarget(out var value)) _made.SetTarget(value = make());
                return value;
            }
        }
    }
}
