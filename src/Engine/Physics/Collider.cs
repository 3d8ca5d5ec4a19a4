using System.Numerics;
using Jitter2.Collision.Shapes;

namespace Vantrel.Engine.Physics;

/// <summary>A shape that follows its object. A solid collider belongs to the body on its object or above it; without one, it is immovable.</summary>
public abstract class Collider : Component
{
    private const float SameScale = 1e-10f;
    private static readonly PhysicsMaterial s_plain = new();

    private Matrix4x4 _seen;
    private Vector3 _scale;
    private bool _isTrigger;

    /// <summary>Reports what overlaps it instead of stopping it.</summary>
    public bool IsTrigger
    {
        get => _isTrigger;
        set
        {
            if (_isTrigger == value) return;
            if (IsLive) World.Remove(this);
            _isTrigger = value;
            if (IsLive) World.Add(this);
        }
    }

    public Vector3 Center { get; set { field = value; IsReshaped = true; } }
    public PhysicsMaterial Material { get; set; } = s_plain;
    public Body? Body { get; internal set; }

    /// <summary>The bounding box of the shape in the world.</summary>
    public (Vector3 Low, Vector3 High) Bounds
    {
        get
        {
            Follow();
            return (Box.Low, Box.High);
        }
    }

    // The position, rotation and bounding box of the shape as of the last step.
    internal Vector3 At;
    internal Quaternion Turn = Quaternion.Identity;
    internal Box Box;
    /// <summary>Whether its size or centre has been set since it last followed its object.</summary>
    internal bool IsReshaped { get; private set; } = true;
    internal abstract RigidBodyShape Shape { get; }
    /// <summary>The library's body for a solid collider without a body of its own.</summary>
    internal Jitter2.Dynamics.RigidBody? Fixed;

    private static PhysicsWorld World => Host.Current.System<PhysicsWorld>();

    protected internal override void OnEnabled()
    {
        Body = Object.GetInParents<Body>();
        World.Add(this);
    }

    protected internal override void OnDisabled() => World.Remove(this);

    /// <summary>Call this after changing the size.</summary>
    protected void Resized() => IsReshaped = true;

    /// <summary>Adjusts the shape's size to the scale of its object.</summary>
    private protected abstract void Fit(Vector3 scale);

    /// <summary>Half the size of the rotated shape's bounding box.</summary>
    private protected abstract Vector3 Extent();

    /// <summary>Follows the object. Returns whether anything has changed since the last time.</summary>
    internal bool Follow()
    {
        var world = Object.World;
        if (!IsReshaped && world == _seen) return false;
        _seen = world;
        // A mirrored object mirrors the position of the shape; the shapes themselves are symmetrical.
        Vector3 x = new(world.M11, world.M12, world.M13), y = new(world.M21, world.M22, world.M23), z = new(world.M31, world.M32, world.M33);
        var scale = new Vector3(x.Length(), y.Length(), z.Length());
        x = scale.X > 0 ? x / scale.X : Vector3.UnitX;
        y = scale.Y > 0 ? y / scale.Y : Vector3.UnitY;
        z = Vector3.Cross(x, y);
        Turn = Quaternion.CreateFromRotationMatrix(new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
        At = Vector3.Transform(Center, world);
        if (IsReshaped || Vector3.DistanceSquared(scale, _scale) > SameScale)
        {
            _scale = scale;
            Fit(Vector3.Max(scale, new(0.0001f)));
        }
        IsReshaped = false;
        Box = Box.Around(At, Extent());
        return true;
    }
}
