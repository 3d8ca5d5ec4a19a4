/*
 * Add and Remove replace one immutable combined delegate, which Raise calls in order of adding.
 * The classes differ only in their number of arguments, and ISignal removes a handler passed as a
 * plain Delegate.
 */
namespace Vantrel.Engine;

/// <summary>An event whose handlers can be added and removed at any time, even while it is being raised.</summary>
public sealed class Signal : ISignal
{
    private Action? _handlers;

    public void Add(Action handler) => _handlers += handler;
    /// <summary>
    /// Takes out the last matching entry: a handler added twice still runs once, and an unknown one
    /// changes nothing.
    /// </summary>
    public void Remove(Action handler) => _handlers -= handler;
    /// <summary>
    /// Runs the list as it was at the call: a handler removed meanwhile is still called, an added
    /// one waits for the next Raise.
    /// </summary>
    public void Raise() => _handlers?.Invoke();
    void ISignal.Remove(Delegate handler) => Remove((Action)handler);
}

public sealed class Signal<T> : ISignal
{
    private Action<T>? _handlers;

    public void Add(Action<T> handler) => _handlers += handler;
    public void Remove(Action<T> handler) => _handlers -= handler;
    public void Raise(T value) => _handlers?.Invoke(value);
    void ISignal.Remove(Delegate handler) => Remove((Action<T>)handler);
}

public sealed class Signal<T1, T2> : ISignal
{
    private Action<T1, T2>? _handlers;

    public void Add(Action<T1, T2> handler) => _handlers += handler;
    public void Remove(Action<T1, T2> handler) => _handlers -= handler;
    public void Raise(T1 first, T2 second) => _handlers?.Invoke(first, second);
    void ISignal.Remove(Delegate handler) => Remove((Action<T1, T2>)handler);
}

public sealed class Signal<T1, T2, T3> : ISignal
{
    private Action<T1, T2, T3>? _handlers;

    public void Add(Action<T1, T2, T3> handler) => _handlers += handler;
    public void Remove(Action<T1, T2, T3> handler) => _handlers -= handler;
    public void Raise(T1 first, T2 second, T3 third) => _handlers?.Invoke(first, second, third);
    void ISignal.Remove(Delegate handler) => Remove((Action<T1, T2, T3>)handler);
}

/// <summary>Lets a component unsubscribe without knowing the signal's argument type.</summary>
internal interface ISignal
{
    /// <summary>
    /// The delegate must have the signal's own handler type, or the cast throws.
    /// </summary>
    void Remove(Delegate handler);
}
