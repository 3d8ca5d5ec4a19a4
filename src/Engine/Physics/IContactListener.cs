namespace Vantrel.Engine.Physics;

/// <summary>A component that is notified when its body hits something.</summary>
public interface IContactListener
{
    void OnContact(in Contact contact);
}
