namespace Vantrel.Engine;

/// <summary>Checks whether the other services can be reached.</summary>
public interface IReachability
{
    void Check(Action<bool> answered);
}
