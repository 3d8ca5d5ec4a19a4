namespace Vantrel.Engine;

/// <summary>Something large that is made when somebody wants it, and kept only as long as anybody has it.</summary>
public sealed class Loan<T>(Func<T> make) where T : class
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
