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
}
