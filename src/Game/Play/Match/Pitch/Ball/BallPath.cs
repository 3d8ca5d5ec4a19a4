using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>Predicts how the ball flies, bounces, slides and rolls if nobody touches it, one physics step at a time.</summary>
/// <param name="spin">The speed at which it would roll with its present spin. A kick gives it none.</param>
internal struct BallPath(PhysicsBallMovement ball, Vector3 place, Vector3 velocity, float spin = 0)
{
    /// <summary>Fraction of its vertical speed that it keeps in a bounce.</summary>
    private const float Bounce = 0.5f;
    /// <summary>How well it grips the grass, and which fraction of its speed a solid ball keeps until it rolls instead of sliding.</summary>
    private const float Friction = 0.55f, Rolling = 5 / 7f;

    private readonly float _floor = ball.DefaultY, _drag = ball.DragKoef, _grassDrag = ball.GrassDrag, _step = Time.PhysicsStep;
    private readonly Vector3 _gravity = PhysicsWorld.Gravity;
    private Vector3 _place = place, _velocity = velocity;
    private float _spin = spin;

    public readonly Vector3 Place => _place;
    public readonly Vector3 Velocity => _velocity;
    public float Seconds { get; private set; }
    /// <summary>Whether it stays on the ground.</summary>
    public bool IsRolling { get; private set; }

    /// <summary>Returns whether it touches the ground.</summary>
    public bool Advance()
    {
        Seconds += _step;
        _place = FootballMath.Fly(ref _velocity, _place, _drag, _step, _gravity);
        _spin *= 1 - _step * _drag;
        IsRolling = false;
        if (_place.Y > _floor || _velocity.Y > 0) return false;
        _place.Y = _floor;
        float fall = -_velocity.Y;
        IsRolling = fall <= FootballMath.RollSpeed;
        _velocity.Y = IsRolling ? 0 : Bounce * fall;
        Grip(_velocity.Y + fall);
        _velocity = FootballMath.Roll(_velocity, _grassDrag, _step);
        return true;
    }

    /// <summary>A ball that was kicked without spin slides at first, and friction slows it down until it rolls.</summary>
    /// <param name="push">How much the ground has changed its vertical speed.</param>
    private void Grip(float push)
    {
        float speed = new Vector2(_velocity.X, _velocity.Z).Length();
        if (speed == 0) return;
        float lost = Math.Clamp((speed - _spin) * (1 - Rolling), -Friction * push, Friction * push), left = 1 - lost / speed;
        _spin += lost * Rolling / (1 - Rolling);
        _velocity = new(_velocity.X * left, _velocity.Y, _velocity.Z * left);
    }
}
