/*
 * Keeps a library world in line with the game's bodies and colliders and steps it. A solid
 * collider hangs on its Body or, without one, on a static library body made here; a trigger never
 * enters the library world and is judged separately. Each step moves the shapes to their objects,
 * prepares the bodies, runs the library, reads the results back and notifies listeners last. Ray
 * queries don't use the library's tree but go through the collider lists themselves.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;

namespace Vantrel.Engine.Physics;

/// <summary>The bodies and colliders of a host, stepped with its game time.</summary>
public sealed class PhysicsWorld : HostSystem
{
    // The library's pair search depends on hashes that differ from run to run; contacts must still be solved in a fixed order.
    private readonly World _world = new() { SubstepCount = 1, SolverIterations = (12, 4), SolveMode = SolveMode.Deterministic };
    private readonly List<Body> _bodies = [];
    /// <summary>
    /// _solids holds the members of _colliders that are not triggers. Add and Remove both branch on
    /// IsTrigger, so it must not change while a collider is listed; its setter therefore removes
    /// the collider first and adds it again afterwards.
    /// </summary>
    private readonly List<Collider> _colliders = [], _solids = [];
    private readonly TriggerNotifier _triggers = new();
    private readonly ContactNotifier _contacts;
    private readonly FastFlight _flight;
    private Vector3 _gravity = new(0, -9.81f, 0);
    private bool _hasWokenBody;

    public PhysicsWorld()
    {
        _contacts = new(_world);
        _flight = new(_world, _contacts);
        _world.BroadPhaseFilter = new PairFilter();
        _world.NarrowPhaseFilter = _contacts;
    }

    // ---- For the game ----------------------------------------------------------------------------------------------

    private static PhysicsWorld Here => Host.Current.System<PhysicsWorld>();

    /// <summary>Acts on every body that uses gravity.</summary>
    public static Vector3 Gravity { get => Here._gravity; set => Here._gravity = value; }

    /// <summary>Finds the first collider hit by a ray.</summary>
    /// <param name="layers">One bit for each layer to include.</param>
    public static bool Ray(Vector3 from, Vector3 direction, float length, out RayHit hit, int layers = -1, bool triggers = false)
    {
        hit = default;
        // With a direction of length one, the distances found below are in world units and can be
        // compared with the length.
        direction = Vector3.Normalize(direction);
        var end = from + direction * length;
        var way = new Box(Vector3.Min(from, end), Vector3.Max(from, end));
        float nearest = length;
        foreach (var collider in triggers ? Here._colliders : Here._solids)
        {
            // The default of -1 has all bits set and so includes every layer; for layer 3 alone,
            // pass 1 << 3 = 8.
            if ((layers & (1 << collider.Object.Layer)) == 0) continue;
            // The object may have moved since the last step, so the pose and box are refreshed
            // before they are tested.
            collider.Follow();
            if (!collider.Box.Touches(way)) continue;
            if (!NarrowPhase.RayCast(collider.Shape, collider.Turn, collider.At, from, direction, out float distance, out _)) continue;
            // As nearest starts at the full length, this also drops hits beyond the end of the
            // ray. Of two hits at the same distance, the later one in the list wins.
            if (distance > nearest) continue;
            nearest = distance;
            hit = new(collider, from + direction * distance, distance);
        }
        return hit.Collider != null;
    }

    // ---- Members ---------------------------------------------------------------------------------------------------

    internal RigidBody Add(Body body)
    {
        _bodies.Add(body);
        var rigid = _world.CreateRigidBody();
        // Colliders that existed before the body belong to it from now on.
        for (int i = _colliders.Count - 1; i >= 0; i--)
        {
            var collider = _colliders[i];
            if (collider.Body == body || collider.Object.GetInParents<Body>() != body) continue;
            // This must run while Body still names the previous owner, so that the owner or the
            // static body lets go of the shape before Add attaches it to the new one. Add appends
            // to the end of the list, so walking backwards neither skips a collider nor meets one
            // twice.
            Remove(collider);
            collider.Body = body;
            Add(collider);
        }
        return rigid;
    }

    internal void Remove(Body body)
    {
        _bodies.Remove(body);
        Remove(body.Rigid!);
    }

    internal void Add(Collider collider)
    {
        // The static body below takes its pose from At and Turn, so they must be current first.
        collider.Follow();
        _colliders.Add(collider);
        if (collider.IsTrigger) return;
        _solids.Add(collider);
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
        _triggers.Forget(collider);
        if (collider.IsTrigger) return;
        _solids.Remove(collider);
        collider.Body?.RemoveSolid(collider);
        if (collider.Fixed == null) return;
        Remove(collider.Fixed);
        collider.Fixed = null;
    }

    /// <summary>The library keeps old contacts for reuse, and with them their bodies; these must not keep a destroyed scene in memory.</summary>
    private void Remove(RigidBody rigid)
    {
        rigid.ClearShapes(MassInertiaUpdateMode.Preserve);
        rigid.Tag = null;
        _world.Remove(rigid);
    }

    /// <summary>
    /// A BodyPart carries its own collider; a bare shape, as on the static bodies made in Add,
    /// leads to it through the body's Tag. After removal both ways yield null, which makes the pair
    /// filters drop the shape.
    /// </summary>
    internal static Collider? ColliderOf(RigidBodyShape shape) => shape is BodyPart part ? part.Collider : shape.RigidBody?.Tag as Collider;

    private sealed class PairFilter : IBroadPhaseFilter
    {
        public bool Filter(IDynamicTreeProxy proxyA, IDynamicTreeProxy proxyB)
        {
            if (proxyA is not RigidBodyShape a || proxyB is not RigidBodyShape b) return false;
            // Two bodies that can't be pushed have nothing to solve, so at least one must be
            // dynamic.
            if (a.RigidBody!.MotionType != MotionType.Dynamic && b.RigidBody!.MotionType != MotionType.Dynamic) return false;
            return ColliderOf(a) != null && ColliderOf(b) != null;
        }
    }

    /// <summary>
    /// A sleeping body was woken. It might go back to sleep in the coming step and swallow the impulse that woke it, so no body may fall
    /// asleep in that step.
    /// </summary>
    internal void KeepAwake() => _hasWokenBody = true;

    // ---- Steps -----------------------------------------------------------------------------------------------------

    protected internal override void OnInput()
    {
        foreach (var body in _bodies) body.Unshow();
    }

    protected internal override void OnPhysicsStep(float delta)
    {
        foreach (var collider in CollectionsMarshal.AsSpan(_colliders)) Follow(collider);
        foreach (var body in CollectionsMarshal.AsSpan(_bodies)) body.BeforeStep(delta, _gravity, _flight);
        _world.AllowDeactivation = !_hasWokenBody;
        // Cleared before the step and the notifications, so that a body woken during them still
        // counts for the next step.
        _hasWokenBody = false;
        _world.Step(delta, multiThread: false);
        foreach (var body in CollectionsMarshal.AsSpan(_bodies)) body.AfterStep();
        foreach (var collider in CollectionsMarshal.AsSpan(_colliders))
        {
            // The step has moved these bodies, so the boxes of their colliders are brought up to
            // date before the listeners and the trigger check run.
            if (collider.Body is { IsFlying: true }) collider.Follow();
        }
        // Listeners may enable or disable colliders, which changes the lists; they are therefore
        // called only after the loops over them.
        _contacts.Notify();
        _triggers.Judge(_colliders);
    }

    private static void Follow(Collider collider)
    {
        // Read beforehand, because Follow clears the flag.
        bool reshaped = collider.IsReshaped;
        if (!collider.Follow() || collider.IsTrigger) return;
        if (collider.Fixed is { } rigid)
        {
            rigid.Position = collider.At;
            rigid.Orientation = collider.Turn;
        }
        else if (reshaped)
        {
            collider.Body!.Reshape();
        }
        else if (collider.Object != collider.Body!.Object)
        {
            // A collider on the body's own object moves along with it; only one on a child object
            // can shift relative to the body and needs its part placed anew.
            collider.Body.Refit(collider);
        }
    }

    protected internal override void OnPhysicsDone(float blend)
    {
        foreach (var body in _bodies) body.Show(blend);
    }

    protected internal override void OnHostClosed() => _world.Dispose();

    /// <summary>
    /// Triggers are not in _solids and so never block a walker.
    /// </summary>
    internal Vector3 Slide(Body body, Vector3 to) => Footing.KeepOut(body, to, _solids);
}
