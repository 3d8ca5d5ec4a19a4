using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Vantrel.Engine.Physics;

/// <summary>A shape that follows its object. Solid ones belong to the body on their object or above it, or stand fast without one.</summary>
public abstract class Collider : Component
{
    private static readonly PhysicsMaterial s_plain = new();

    private Matrix4x4 _seen;
    private bool _isTrigger, _stale = true;

    /// <summary>Reports what overlaps it instead of stopping it.</summary>
    public bool IsTrigger
    {
        get => _isTrigger;
        set
        {
            if (_isTrigger == value) return;
            _isTrigger = value;
            if (!IsLive) return;
            World.Remove(this);
            World.Add(this);
        }
    }

    public Vector3 Center { get; set { field = value; _stale = true; } }
    public PhysicsMaterial Material { get; set; } = s_plain;
    public Body? Body { get; internal set; }

    // Where the shape is as of the last step, and the box round it.
    internal Vector3 At, Low, High;
    internal Quaternion Turn = Quaternion.Identity;
    internal abstract RigidBodyShape Shape { get; }
    internal Jitter2.Dynamics.RigidBody? Fixed;

    private static PhysicsWorld World => Host.Current.System<PhysicsWorld>();

    protected internal override void OnEnabled()
    {
        Body = Object.GetInParents<Body>();
        World.Add(this);
    }

    protected internal override void OnDisabled() => World.Remove(this);

    /// <summary>The size has changed.</summary>
    protected void Resized() => _stale = true;

    /// <summary>Sets the shape's size for the scale of its object.</summary>
    private protected abstract void Fit(Vector3 scale);

    /// <summary>Half the size of the box that holds the turned shape.</summary>
    private protected abstract Vector3 Extent();

    /// <summary>Follows the object. Says whether anything has changed since the last time.</summary>
    internal bool Follow()
    {
        var world = Object.World;
        if (!_stale && world == _seen) return false;
        _stale = false;
        _seen = world;
        // A mirrored object mirrors the place of the shape; the shapes themselves look the same in a mirror.
        Vector3 x = new(world.M11, world.M12, world.M13), y = new(world.M21, world.M22, world.M23), z = new(world.M31, world.M32, world.M33);
        var scale = new Vector3(x.Length(), y.Length(), z.Length());
        x = scale.X > 0 ? x / scale.X : Vector3.UnitX;
        y = scale.Y > 0 ? y / scale.Y : Vector3.UnitY;
        z = Vector3.Cross(x, y);
        Turn = Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
        At = Vector3.Transform(Center, world);
        Fit(Vector3.Max(scale, new(0.0001f)));
        var extent = Extent();
        (Low, High) = (At - extent, At + extent);
        return true;
    }

    /// <summary>The box round the shape in the world.</summary>
    public (Vector3 Low, Vector3 High) Bounds
    {
        get
        {
            Follow();
            return (Low, High);
        }
    }

    internal bool BoxOverlaps(Vector3 low, Vector3 high) =>
        Low.X <= high.X && High.X >= low.X && Low.Z <= high.Z && High.Z >= low.Z && Low.Y <= high.Y && High.Y >= low.Y;
}
