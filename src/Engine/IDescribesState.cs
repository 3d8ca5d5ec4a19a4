namespace Vantrel.Engine;

/// <summary>An object or component that can describe its state to anything that watches a running game from outside.</summary>
public interface IDescribesState
{
    void Describe(IDictionary<string, object?> state);
}
