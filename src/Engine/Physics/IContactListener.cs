namespace Vantrel.Engine.Physics;

/// <summary>A component that wants to know what its body strikes.</summary>
public interface IContactListener
{
    void OnContact(in Contact contact);
}
