namespace Vantrel.Engine;

/// <summary>Tells whether the services above can be reached.</summary>
public interface IReachability
{
    void Check(Action<bool> answered);
}
