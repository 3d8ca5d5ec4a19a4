using System.Numerics;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Vantrel.Engine.Physics;

/// <summary>The bodies and colliders of a host, stepped with its game time.</summary>
public sealed class PhysicsWorld : HostSystem
{
    /// <summary>A kinematic body that moves faster than this was put elsewhere rather than moved.</summary>
    internal const float FastestPush = 60;
    private const float SkinWidth = 0.005f;
    /// <summary>People step over what is lower than this.</summary>
    private const float AnkleHeight = 0.3f;

    private readonly World _world = new() { SubstepCount = 1, SolverIterations = (12, 4) };
    private readonly List<Body> _bodies = [];
    private readonly List<Collider> _colliders = [];
    private readonly TriggerJudge _judge = new();
    private readonly List<(Collider A, Collider B, Vector3 Point, float Speed)> _contacts = [];
    private readonly uint[] _strangers = new uint[32];
    private readonly SphereCollider _probe = new();
    private readonly Action<Arbiter> _onCollide;
    private readonly DynamicTree.SweepCastFilterPre _canStrike;
    private readonly DynamicTree.SweepCastFilterPost _isStruck;
    private Body? _sweeping;
    private Vector3 _gravity = new(0, -9.81f, 0);

    public PhysicsWorld()
    {
        _onCollide = OnCollide;
        _canStrike = proxy => proxy is RigidBodyShape shape && shape.RigidBody != _sweeping!.Rigid && ColliderOf(shape) is { } other
            && CanMeet(_sweeping.Object.Layer, other.Object.Layer);
        _isStruck = IsStruck;
        _world.BroadPhaseFilter = new LayerFilter(this);
    }

    // ---- For the game ----------------------------------------------------------------------------------------------

    private static PhysicsWorld Here => Host.Current.System<PhysicsWorld>();

    /// <summary>Pulls every body that uses it.</summary>
    public static Vector3 Gravity { get => Here._gravity; set => Here._gravity = value; }

    /// <summary>Whether the objects of two layers notice each other at all.</summary>
    public static void SetMeeting(int layerA, int layerB, bool meet)
    {
        var strangers = Here._strangers;
        if (meet)
        {
            strangers[layerA] &= ~(1u << layerB);
            strangers[layerB] &= ~(1u << layerA);
        }
        else
        {
            strangers[layerA] |= 1u << layerB;
            strangers[layerB] |= 1u << layerA;
        }
    }

    internal bool CanMeet(int layerA, int layerB) => (_strangers[layerA] & (1u << layerB)) == 0;

    /// <summary>The first collider that a ray meets.</summary>
    /// <param name="layers">A bit for each layer that counts.</param>
    public static bool Ray(Vector3 from, Vector3 direction, float length, out RayHit hit, int layers = -1, bool triggers = false)
    {
        hit = default;
        direction = Vector3.Normalize(direction);
        var end = from + direction * length;
        Vector3 low = Vector3.Min(from, end), high = Vector3.Max(from, end);
        float nearest = length;
        foreach (var collider in Here._colliders)
        {
            if ((collider.IsTrigger && !triggers) || (layers & (1 << collider.Object.Layer)) == 0) continue;
            collider.Follow();
            if (!collider.BoxOverlaps(low, high)) continue;
            if (!NarrowPhase.RayCast(collider.Shape, collider.Turn, collider.At, from, direction, out float distance, out var normal)) continue;
            if (distance > nearest) continue;
            nearest = distance;
            hit = new(collider, from + direction * distance, normal, distance);
        }
        return hit.Collider != null;
    }

    /// <summary>Adds all colliders that reach into a sphere.</summary>
    public static void OverlapSphere(Vector3 centre, float radius, List<Collider> into, int layers = -1, bool triggers = false)
    {
        var here = Here;
        here._probe.Place(centre, radius);
        foreach (var collider in here._colliders)
        {
            if ((collider.IsTrigger && !triggers) || (layers & (1 << collider.Object.Layer)) == 0) continue;
            collider.Follow();
            if (collider.BoxOverlaps(here._probe.Low, here._probe.High) && TriggerJudge.Overlap(here._probe, collider)) into.Add(collider);
        }
    }

    /// <summary>Drives all free bodies round a point apart, the nearest most.</summary>
    /// <param name="upwards">Strikes from so far below, which lifts what it drives away.</param>
    public static void Explode(Vector3 centre, float impulse, float radius, float upwards = 0, int layers = -1)
    {
        foreach (var body in Here._bodies)
        {
            if (body.IsKinematic || (layers & (1 << body.Object.Layer)) == 0) continue;
            float distance = Vector3.Distance(body.Object.WorldPosition, centre);
            if (distance > radius) continue;
            var way = body.Object.WorldPosition - (centre - Vector3.UnitY * upwards);
            if (way.LengthSquared() < 1e-8f) way = Vector3.UnitY;
            body.AddImpulse(Vector3.Normalize(way) * impulse * (1 - distance / radius));
        }
    }

    // ---- Members ---------------------------------------------------------------------------------------------------

    internal RigidBody Add(Body body)
    {
        _bodies.Add(body);
        var rigid = _world.CreateRigidBody();
        rigid.Tag = body;
        rigid.BeginCollide += _onCollide;
        // Colliders that were there before the body belong to it from now on.
        foreach (var collider in _colliders)
        {
            if (collider.Body != body && collider.Object.GetInParents<Body>() == body) Rehome(collider, body);
        }
        return rigid;
    }

    internal void Remove(Body body)
    {
        _bodies.Remove(body);
        _world.Remove(body.Rigid!);
    }

    private void Rehome(Collider collider, Body body)
    {
        Remove(collider);
        collider.Body = body;
        Add(collider);
    }

    internal void Add(Collider collider)
    {
        collider.Follow();
        _colliders.Add(collider);
        if (collider.IsTrigger) return;
        if (collider.Body != null)
        {
            collider.Body.AddSolid(collider);
            return;
        }
        var rigid = _world.CreateRigidBody();
        rigid.Tag = collider;
        rigid.MotionType = MotionType.Static;
        rigid.Position = collider.At;
        rigid.Orientation = collider.Turn;
        rigid.AddShape(collider.Shape, MassInertiaUpdateMode.Preserve);
        collider.Fixed = rigid;
    }

    internal void Remove(Collider collider)
    {
        _colliders.Remove(collider);
        _judge.Forget(collider);
        collider.Body?.RemoveSolid(collider);
        if (collider.Fixed == null) return;
        collider.Fixed.RemoveShape(collider.Shape);
        _world.Remove(collider.Fixed);
        collider.Fixed = null;
    }

    /// <summary>Gives a body the shapes that its solid colliders have now.</summary>
    internal void Rebuild(Body body)
    {
        if (!body.TakeShapesChanged()) return;
        var rigid = body.Rigid!;
        rigid.ClearShapes(MassInertiaUpdateMode.Preserve);
        if (body.Solids.Count == 0)
        {
            rigid.SetMassInertia(JSymmetricMatrix.Identity, body.Mass);
            return;
        }
        var back = Quaternion.Conjugate(body.Object.WorldRotation);
        var centre = Vector3.Zero;
        foreach (var solid in body.Solids) centre += Vector3.Transform(solid.At - body.Object.WorldPosition, back);
        centre /= body.Solids.Count;
        body.SetCentre(centre);
        foreach (var solid in body.Solids)
        {
            var place = Vector3.Transform(solid.At - body.Object.WorldPosition, back) - centre;
            var turn = Quaternion.Normalize(back * solid.Turn);
            rigid.AddShape(new ColliderShape(solid, place, turn), MassInertiaUpdateMode.Preserve);
        }
        rigid.SetMassInertia(body.Mass);
    }

    private static Collider? ColliderOf(RigidBodyShape shape) => shape is ColliderShape part ? part.Collider : shape.RigidBody?.Tag as Collider;

    /// <summary>A collider's shape in its place on a body.</summary>
    private sealed class ColliderShape(Collider collider, Vector3 place, Quaternion turn)
        : TransformedShape(collider.Shape, place, JMatrix.CreateFromQuaternion(turn))
    {
        public Collider Collider => collider;
    }

    private sealed class LayerFilter(PhysicsWorld world) : IBroadPhaseFilter
    {
        public bool Filter(IDynamicTreeProxy proxyA, IDynamicTreeProxy proxyB) =>
            proxyA is RigidBodyShape a && proxyB is RigidBodyShape b && ColliderOf(a) is { } first && ColliderOf(b) is { } second
            && world.CanMeet(first.Object.Layer, second.Object.Layer);
    }

    // ---- Steps -----------------------------------------------------------------------------------------------------

    protected internal override void OnInput()
    {
        foreach (var body in _bodies) body.Unshow();
    }

    protected internal override void OnPhysicsStep(float delta)
    {
        foreach (var collider in _colliders)
        {
            if (!collider.Follow()) continue;
            if (collider.Fixed != null)
            {
                collider.Fixed.Position = collider.At;
                collider.Fixed.Orientation = collider.Turn;
            }
        }
        foreach (var body in _bodies)
        {
            Rebuild(body);
            body.BeforeStep(delta, _gravity);
            if (body.IsFast && !body.IsKinematic && body.Rigid!.IsActive) Sweep(body, delta);
        }
        _world.Step(delta, multiThread: false);
        foreach (var body in _bodies) body.AfterStep();
        foreach (var collider in _colliders) collider.Follow();
        TellContacts();
        _judge.Judge(_colliders, this);
    }

    protected internal override void OnPhysicsDone(float blend)
    {
        foreach (var body in _bodies) body.Show(blend);
    }

    protected internal override void OnHostClosed() => _world.Dispose();

    // ---- Contacts --------------------------------------------------------------------------------------------------

    private void OnCollide(Arbiter arbiter)
    {
        ref var data = ref arbiter.Handle.Data;
        if (Part(arbiter.Body1, arbiter.Body2) is not { } a || Part(arbiter.Body2, arbiter.Body1) is not { } b) return;
        data.Restitution = PhysicsMaterial.BounceOf(a.Material, b.Material);
        data.Friction = MathF.Sqrt(a.Material.Friction * b.Material.Friction);
        // Both bodies report the pair: the first one counts.
        foreach (var known in _contacts)
        {
            if (known.A == a && known.B == b) return;
        }
        var speed = (Vector3)arbiter.Body1.Velocity - arbiter.Body2.Velocity;
        _contacts.Add((a, b, (Vector3)arbiter.Body1.Position + data.Contact0.RelativePosition1, speed.Length()));
    }

    private static Collider? Part(RigidBody rigid, RigidBody other)
    {
        if (rigid.Tag is Collider own) return own;
        if (rigid.Tag is not Body body || body.Solids.Count == 0) return null;
        if (body.Solids.Count == 1) return body.Solids[0];
        var nearest = body.Solids[0];
        foreach (var solid in body.Solids)
        {
            if (Vector3.DistanceSquared(solid.At, other.Position) < Vector3.DistanceSquared(nearest.At, other.Position)) nearest = solid;
        }
        return nearest;
    }

    private void TellContacts()
    {
        for (int i = 0; i < _contacts.Count; i++)
        {
            var (a, b, point, speed) = _contacts[i];
            Tell(new(a, b, point, speed));
            Tell(new(b, a, point, speed));
        }
        _contacts.Clear();
    }

    private static void Tell(in Contact contact)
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

    // ---- Fast bodies -----------------------------------------------------------------------------------------------

    /// <summary>What a fast body would leap over in this step it bounces off first, at the very spot.</summary>
    private void Sweep(Body body, float delta)
    {
        if (body.Solids is not [SphereCollider sphere]) return;
        var rigid = body.Rigid!;
        Vector3 velocity = rigid.Velocity, from = rigid.Position;
        if (velocity.Length() * delta < sphere.WorldRadius / 2) return;
        _sweeping = body;
        if (!_world.DynamicTree.SweepCastSphere(sphere.WorldRadius, from, velocity, delta, _canStrike, _isStruck,
                out var proxy, out _, out var point, out var face, out float time)) return;

        var other = ColliderOf((RigidBodyShape)proxy!)!;
        Vector3 normal = face;
        if (Vector3.Dot(normal, velocity) > 0) normal = -normal;
        var struck = ((RigidBodyShape)proxy!).RigidBody!;
        bool gives = struck.MotionType == MotionType.Dynamic;
        var meeting = velocity - struck.Velocity;
        float into = -Vector3.Dot(meeting, normal);
        var along = meeting + normal * into;
        float inverse = 1 / body.Mass + (gives ? 1 / struck.Mass : 0);
        float push = (1 + PhysicsMaterial.BounceOf(sphere.Material, other.Material)) * into / inverse;
        var impulse = normal * push;
        float grip = MathF.Sqrt(sphere.Material.Friction * other.Material.Friction) * push, slip = along.Length();
        // A rolling ball keeps five sevenths of its speed along the surface.
        if (slip > 0.001f) impulse -= along / slip * Math.Min(grip, slip / inverse * 2 / 7);

        rigid.Position = from + velocity * time + normal * SkinWidth;
        rigid.Velocity = velocity + impulse / body.Mass;
        Vector3 at = from + velocity * time - normal * sphere.WorldRadius;
        if (gives)
        {
            struck.SetActivationState(true);
            struck.ApplyImpulse(-impulse, at);
        }
        _contacts.Add((sphere, other, at, into));
    }

    /// <summary>A surface that is only grazed can't be leapt over: the ordinary contact serves.</summary>
    private bool IsStruck(DynamicTree.SweepCastResult result)
    {
        var velocity = (Vector3)_sweeping!.Rigid!.Velocity;
        float into = MathF.Abs(Vector3.Dot(velocity, result.Normal));
        return result.Lambda > 0 && into * Time.PhysicsStep > ((SphereCollider)_sweeping.Solids[0]).WorldRadius / 2;
    }

    // ---- Walking bodies --------------------------------------------------------------------------------------------

    internal Vector3 Slide(Body body, Vector3 to)
    {
        if (body.Solids.Count == 0) return to;
        var walker = body.Solids[0];
        walker.Follow();
        var offset = walker.At - body.Object.WorldPosition;
        Vector3 low = walker.Low - body.Object.WorldPosition, high = walker.High - body.Object.WorldPosition;
        foreach (var obstacle in _colliders)
        {
            if (obstacle.IsTrigger || obstacle.Body != null || !obstacle.BoxOverlaps(to + low, to + high)) continue;
            if (obstacle.High.Y < to.Y + low.Y + AnkleHeight) continue;
            if (!CanMeet(walker.Object.Layer, obstacle.Object.Layer)) continue;
            if (!NarrowPhase.MprEpa(walker.Shape, obstacle.Shape, walker.Turn, obstacle.Turn, to + offset, obstacle.At, out _, out _, out var normal, out float depth)) continue;
            var aside = new Vector3(normal.X, 0, normal.Z);
            float flat = aside.Length();
            if (flat < 0.5f) continue;
            aside *= depth / (flat * flat);
            if (Vector3.Dot(aside, to + offset - obstacle.At) < 0) aside = -aside;
            to += aside;
        }
        return to;
    }
}
