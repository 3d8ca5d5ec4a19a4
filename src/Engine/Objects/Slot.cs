namespace Vantrel.Engine;

/// <summary>A static place for "the one of this match": each host has its own, and it is empty once its object is destroyed.</summary>
public sealed class Slot<T> where T : class
{
    private readonly int _index = HostStore.NextIndex();

    public T? Value
    {
        get => LiveObject.Alive((T?)Host.Current.Store[_index]);
        set => Host.Current.Store[_index] = value;
    }

    /// <summary>The first one stays. That there is a second one is a mistake of the scene, and told.</summary>
    public void Claim(T newcomer)
    {
        if (Value is not { } first) Value = newcomer;
        else if (!ReferenceEquals(first, newcomer)) Log.Warn($"There is a {typeof(T).Name} already: {first}. {newcomer} does not count.");
    }
}
