using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>The back net of a goal: it bulges where the ball hits it, swings back and settles.</summary>
public sealed class ZadnaSiet : Component
{
    /// <summary>How far the hardest shot pushes the net back.</summary>
    public const float Give = 2.4f;
    /// <summary>How far in front of the back net a ball stops next to the ground and the posts, where the net gives way least.</summary>
    public const float Tied = 0.8f;
    private const float Deepest = 1.5f, SwingBack = -0.25f;
    // What slows down a ball in the net, and what pushes it out again.
    private const float Hold = 26, Spring = 120;

    private Vector3 _hit;
    private float _wave, _lean;
    private bool _follows, _swings;

    /// <summary>Whether this is the net of the left goal.</summary>
    public required bool LeftSide { get; init; }
    public required GameObject Goal { get; init; }

    /// <summary>Where the net is pushed to, relative to the goal, and whether it is moving at all. Used by the net's shader.</summary>
    public Vector3 BallPosition => _hit with { X = LeftSide ? Math.Min(_wave, -_lean) : Math.Max(_wave, _lean) };
    public bool MoveNet { get; private set; }

    /// <summary>Called when the ball has gone in, so that the net reacts to it.</summary>
    public void AfterGoal()
    {
        Default();
        _follows = true;
    }

    public void Default()
    {
        _follows = _swings = MoveNet = false;
        _hit = Vector3.Zero;
        _wave = _lean = 0;
    }

    protected override void OnFrame()
    {
        if (!_follows || Ball.Instance is not { } ball) return;
        _hit = ball.Position - Goal.WorldPosition;
        bool isInside = LeftSide ? _hit.X < 0 : _hit.X > 0;
        if (!isInside) _hit = Vector3.Zero;
        if (!isInside || _swings) return;
        _swings = true;
        StartRoutine(Ripple());
    }

    /// <summary>The ball sinks into the net, which slows it down and lets it drop.</summary>
    protected override void OnPhysicsStep()
    {
        _lean = 0;
        if (Ball.Instance is not { IsMoving: true } ball) return;
        var at = ball.Position - Goal.WorldPosition;
        float outwards = LeftSide ? -1 : 1, depth = at.X * outwards + Core.BallZeroY - PitchSize.GoalDepth;
        const float side = PitchSize.GoalWidth / 2, roof = PitchSize.GoalHeight;
        if (depth is <= -Tied or > Give || MathF.Abs(at.Z) > side || at.Y > roof) return;
        _lean = Math.Max(0, depth);
        if (MoveNet) (_hit.Y, _hit.Z) = (at.Y, at.Z);
        var body = ball.Get<Body>()!;
        var velocity = body.Velocity;
        float kept = Math.Max(0, 1 - Hold * Time.Delta);
        body.Velocity = new(velocity.X * kept - outwards * Spring * _lean * Time.Delta, velocity.Y > 0 ? velocity.Y * kept : velocity.Y, velocity.Z * kept);
    }

    private IEnumerator<Wait> Ripple()
    {
        yield return Wait.Seconds(0.05f);
        _follows = false;
        MoveNet = true;
        float push = Math.Clamp(_hit.X, -Deepest, Deepest);
        yield return Wait.For(Swing(0, push, 6));
        yield return Wait.For(Swing(push, push *= SwingBack, 5));
        yield return Wait.For(Swing(push, push *= SwingBack, 4));
        yield return Wait.For(Swing(push, 0, 3));
        Default();
    }

    private IEnumerator<Wait> Swing(float from, float to, float speed)
    {
        for (float share = 0; share < 1;)
        {
            share = Math.Min(1, share + speed * Time.Delta);
            _wave = Geometry.Lerp(from, to, share);
            yield return Wait.Frame;
        }
    }
}
