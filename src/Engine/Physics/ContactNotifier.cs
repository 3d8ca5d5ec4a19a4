using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Vantrel.Engine.Physics;

/// <summary>Sets the bounciness and friction of each touching pair, and notifies both sides of a new contact once the step is over.</summary>
internal sealed class ContactNotifier(World world) : INarrowPhaseFilter
{
    private readonly List<Contact> _news = [];

    /// <summary>
    /// Called for each touching pair in a step. The library decides how a pair bounces when it records the first contact point, so the pair
    /// must already exist with its own values by then.
    /// </summary>
    public bool Filter(RigidBodyShape shapeA, RigidBodyShape shapeB, ref JVector pointA, ref JVector pointB, ref JVector normal, ref float penetration)
    {
        if (PhysicsWorld.ColliderOf(shapeA) is not { } a || PhysicsWorld.ColliderOf(shapeB) is not { } b) return false;
        bool isNew = !world.GetArbiter(shapeA.ShapeId, shapeB.ShapeId, out var pair);
        if (isNew)
        {
            world.GetOrCreateArbiter(shapeA.ShapeId, shapeB.ShapeId, shapeA.RigidBody!, shapeB.RigidBody!, out pair);
            Report(a, b, pointA, JVector.Dot(shapeA.RigidBody!.Velocity - shapeB.RigidBody!.Velocity, normal));
        }
        ref var data = ref pair!.Handle.Data;
        data.Restitution = PhysicsMaterial.BounceOf(a.Material, b.Material);
        data.Friction = PhysicsMaterial.GripOf(a.Material, b.Material);
        return true;
    }

    public void Report(Collider a, Collider b, System.Numerics.Vector3 point, float speed) => _news.Add(new(a, b, point, Math.Abs(speed)));

    public void Notify()
    {
        for (int i = 0; i < _news.Count; i++)
        {
            var (a, b, point, speed) = _news[i];
            Notify(new(a, b, point, speed));
            Notify(new(b, a, point, speed));
        }
        _news.Clear();
    }

    // An earlier listener may have disabled one of the two; then there is nothing left to report.
    private static void Notify(in Contact contact)
    {
        var listening = contact.Own.Body?.Object ?? contact.Own.Object;
        for (int i = 0; i < listening.Components.Count; i++)
        {
            if (!contact.Own.IsLive || !contact.Other.IsLive) return;
            if (listening.Components[i] is not IContactListener listener || !listening.Components[i].IsLive) continue;
            try
            {
                listener.OnContact(contact);
            }
            catch (Exception fault)
            {
                Log.Error($"{listener} failed at a contact.", fault);
            }
        }
    }
}
