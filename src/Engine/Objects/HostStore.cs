namespace Vantrel.Engine;

/// <summary>The values of all static slots for one host.</summary>
internal sealed class HostStore
{
    private static int s_last = -1;
    private object?[] _values = new object?[64];

    public static int NextIndex() => Interlocked.Increment(ref s_last);

    public object? this[int index]
    {
        get => index < _values.Length ? _values[index] : null;
        set
        {
            lock (this) Set(index, value);
        }
    }

    private void Set(int index, object? value)
    {
        if (index >= _values.Length) Array.Resize(ref _values, Math.Max(index + 1, _values.Length * 2));
        _values[index] = value;
    }

    /// <summary>Releases destroyed objects: a single component would keep its whole scene in memory, including all images.</summary>
    public void DropDestroyed()
    {
        lock (this)
        {
            foreach (ref object? value in _values.AsSpan())
            {
                if (value is LiveObject { IsDestroyed: true }) value = null;
            }
        }
    }

    public void DisposeAll()
    {
        foreach (object? value in _values)
        {
            if (value is IDisposable disposable and not LiveObject) disposable.Dispose();
        }
        Array.Clear(_values);
    }
}
