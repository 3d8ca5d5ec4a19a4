namespace Vantrel.Engine;

/// <summary>An object or component that can describe its state to anything that watches a running game from outside.</summary>
public interface ITellsState
{
    void Tell(IDictionary<string, object?> state);
}
