namespace Vantrel.Engine;

/// <summary>A static reference to the only object of its kind in a match. Each host has its own, and it reads as null once the object is destroyed.</summary>
public sealed class Slot<T> where T : class
{
    private readonly int _index = HostStore.NextIndex();

    public T? Value
    {
        get => LiveObject.Alive((T?)Host.Current.Store[_index]);
        set => Host.Current.Store[_index] = value;
    }

    /// <summary>The first one wins. A second one is a mistake in the scene and is logged.</summary>
    public void Claim(T newcomer)
    {
        if (Value is not { } first) Value = newcomer;
        else if (!ReferenceEquals(first, newcomer)) Log.Warn($"There is already a {typeof(T).Name}: {first}. {newcomer} is ignored.");
    }
}
