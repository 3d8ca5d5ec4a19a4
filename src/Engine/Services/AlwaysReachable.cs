namespace Vantrel.Engine;

/// <summary>The stand-ins live on this machine and are always there.</summary>
public sealed class AlwaysReachable : IReachability
{
    public void Check(Action<bool> answered) => answered(true);
}
