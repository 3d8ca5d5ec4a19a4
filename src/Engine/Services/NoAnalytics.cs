/*
 * Discards events, so callers can send them without checking for a service.
 */
namespace Vantrel.Engine;

/// <summary>Nothing leaves this machine.</summary>
internal sealed class NoAnalytics : IAnalytics
{
    public void Send(string happening, params ReadOnlySpan<(string Name, object Value)> details) { }
}
