namespace Vantrel.Engine.Physics;

/// <summary>
/// A component that is notified when something enters or leaves a trigger on its object or its body. No exit is reported for a collider
/// that is disabled, hidden or destroyed inside.
/// </summary>
public interface ITriggerListener
{
    void OnTriggerEnter(Collider own, Collider other);
    void OnTriggerExit(Collider own, Collider other);
}
