namespace Vantrel.Engine;

/// <summary>Learns what happens in the game.</summary>
public interface IAnalytics
{
    void Send(string happening, params ReadOnlySpan<(string Name, object Value)> details);
}
