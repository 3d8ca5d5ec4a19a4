namespace Vantrel.Engine;

/// <summary>An object or component that can say how it is, for whoever looks at a running game from outside.</summary>
public interface ITellsState
{
    void Tell(IDictionary<string, object?> state);
}
