namespace Vantrel.Engine;

/// <summary>Receives events about what happens in the game.</summary>
public interface IAnalytics
{
    void Send(string happening, params ReadOnlySpan<(string Name, object Value)> details);
}
