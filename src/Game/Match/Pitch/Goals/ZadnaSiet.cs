using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The back net of a goal: it bulges where the ball hits it, swings back and comes to rest.</summary>
public sealed class ZadnaSiet : Component
{
    private const float Deepest = 1.5f, SwingBack = -0.25f;

    private Vector3 _hit;
    private bool _follows, _swings;

    /// <summary>The net belongs to the left goal.</summary>
    public required bool LeftSide { get; init; }
    public required GameObject Goal { get; init; }

    /// <summary>Where the net is pushed to, seen from the goal, and whether it moves at all: the net's shader draws it.</summary>
    public Vector3 BallPosition { get; private set; }
    public bool MoveNet { get; private set; }

    /// <summary>The ball has gone in: the net waits for it.</summary>
    public void AfterGoal()
    {
        Default();
        _follows = true;
    }

    public void Default()
    {
        _follows = _swings = MoveNet = false;
        _hit = BallPosition = Vector3.Zero;
    }

    protected override void OnFrame()
    {
        if (!_follows || Ball.Instance is not { } ball) return;
        _hit = ball.Position - Goal.WorldPosition;
        bool isInside = LeftSide ? _hit.X < 0 : _hit.X > 0;
        if (!isInside) _hit = Vector3.Zero;
        if (!isInside || _swings) return;
        _swings = true;
        StartRoutine(Vlnenie());
    }

    private IEnumerator<Wait> Vlnenie()
    {
        yield return Wait.Seconds(0.05f);
        _follows = false;
        _hit.X = Math.Clamp(_hit.X, -Deepest, Deepest);
        MoveNet = true;
        yield return Wait.For(Swing(Vector3.Zero, _hit, 6));
        yield return Wait.For(Swing(BallPosition, BallPosition with { X = SwingBack * BallPosition.X }, 5));
        yield return Wait.For(Swing(BallPosition, BallPosition with { X = SwingBack * BallPosition.X }, 4));
        yield return Wait.For(Swing(BallPosition, Vector3.Zero, 3));
        Default();
    }

    private IEnumerator<Wait> Swing(Vector3 from, Vector3 to, float speed)
    {
        for (float share = 0; share < 1;)
        {
            share = Math.Min(1, share + speed * Time.Delta);
            BallPosition = Vector3.Lerp(from, to, share);
            yield return Wait.Frame;
        }
    }
}
