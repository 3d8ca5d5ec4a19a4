using System.Numerics;
using Jitter2;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Vantrel.Engine.Physics;

/// <summary>Looks ahead for balls: whatever one would enter or skip over within a step, it bounces off at the exact place and time.</summary>
internal sealed class FastFlight
{
    /// <summary>Between a post and the bar, or a post and the ground, a ball may bounce twice within a step.</summary>
    private const int MaxBounces = 3;
    /// <summary>Contacts no deeper than this are left to the normal collision handling.</summary>
    private const float Shallow = 0.02f;
    private const float Gap = 0.002f;
    /// <summary>The sweep starts this far behind the ball; otherwise it would miss a wall that the ball is already touching.</summary>
    private const float RunUp = 0.02f;

    private readonly World _world;
    private readonly ContactNotifier _contacts;
    private readonly DynamicTree.SweepCastFilterPre _canStrike;
    private readonly DynamicTree.SweepCastFilterPost _isStruck;
    private RigidBody? _ball;
    private float _left;

    public FastFlight(World world, ContactNotifier contacts)
    {
        (_world, _contacts) = (world, contacts);
        _canStrike = CanStrike;
        _isStruck = IsStruck;
    }

    /// <summary>Lets the ball bounce as often as necessary and returns the fraction of the step that is left for it to fly on.</summary>
    public float Bounce(Body body, SphereCollider sphere, float step)
    {
        _ball = body.Rigid!;
        _left = step;
        for (int bounces = 0; ; bounces++)
        {
            Vector3 from = _ball.Position, velocity = _ball.Velocity;
            float speed = velocity.Length();
            if (speed * _left <= Shallow) break;
            if (bounces == MaxBounces) return 0;
            float before = RunUp / speed;
            if (!_world.DynamicTree.SweepCastSphere(sphere.WorldRadius, from - velocity * before, velocity, _left + before, _canStrike, _isStruck,
                    out var proxy, out _, out _, out var face, out float time)) break;
            time = Math.Max(0, time - before);
            Vector3 normal = Vector3.Dot(face, velocity) > 0 ? -face : face;
            var touching = from + velocity * time;
            _ball.Position = touching + normal * Gap;
            Strike(sphere, (RigidBodyShape)proxy!, touching - normal * sphere.WorldRadius, normal);
            _left -= time;
        }
        return _left / step;
    }

    private void Strike(SphereCollider sphere, RigidBodyShape shape, Vector3 at, Vector3 normal)
    {
        var struck = shape.RigidBody!;
        var other = PhysicsWorld.ColliderOf(shape)!;
        var meeting = SpeedAt(_ball!, at) - SpeedAt(struck, at);
        float into = -Vector3.Dot(meeting, normal);
        _contacts.Report(sphere, other, at, into);
        if (into <= 0) return;

        float push = (1 + PhysicsMaterial.BounceOf(sphere.Material, other.Material)) * into / (Yield(_ball!, at, normal) + Yield(struck, at, normal));
        var impulse = normal * push;
        var slip = meeting + normal * into;
        float slipping = slip.Length();
        if (slipping > 0.001f)
        {
            slip /= slipping;
            impulse -= slip * Math.Min(PhysicsMaterial.GripOf(sphere.Material, other.Material) * push,
                slipping / (Yield(_ball!, at, slip) + Yield(struck, at, slip)));
        }
        _ball!.ApplyImpulse(impulse, at);
        struck.ApplyImpulse(-impulse, at);
    }

    private static Vector3 SpeedAt(RigidBody body, Vector3 point) =>
        body.MotionType == MotionType.Static ? Vector3.Zero : body.Velocity + Vector3.Cross(body.AngularVelocity, point - body.Position);

    /// <summary>How much speed an impulse in a direction gives a body at a point.</summary>
    private static float Yield(RigidBody body, Vector3 point, Vector3 direction)
    {
        if (body.MotionType != MotionType.Dynamic) return 0;
        ref var data = ref body.Data;
        Vector3 arm = point - (Vector3)data.Position;
        Vector3 spin = JVector.Transform(Vector3.Cross(arm, direction), data.InverseInertiaWorld);
        return Vector3.Dot(data.InverseMassVector, direction * direction) + Vector3.Dot(Vector3.Cross(spin, arm), direction);
    }

    private bool CanStrike(IDynamicTreeProxy proxy) =>
        proxy is RigidBodyShape shape && shape.RigidBody != _ball && PhysicsWorld.ColliderOf(shape) != null;

    private bool IsStruck(DynamicTree.SweepCastResult result) =>
        result.Lambda > 0 && MathF.Abs(JVector.Dot(_ball!.Velocity, result.Normal)) * _left > Shallow;
}
