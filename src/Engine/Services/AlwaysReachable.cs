namespace Vantrel.Engine;

/// <summary>The local stand-ins are always reachable.</summary>
internal sealed class AlwaysReachable : IReachability
{
    public void Check(Action<bool> answered) => answered(true);
}
