namespace Vantrel.Engine.Physics;

/// <summary>
/// A component that wants to know what comes into a trigger on its object or its body, and what goes.
/// A collider that is disabled, hidden or destroyed inside never goes: nobody hears of it.
/// </summary>
public interface ITriggerListener
{
    void OnTriggerEnter(Collider own, Collider other);
    void OnTriggerExit(Collider own, Collider other);
}
