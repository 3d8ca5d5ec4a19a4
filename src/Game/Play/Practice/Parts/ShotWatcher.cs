using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Knows when a kick has led to nothing: the ball was on its way and has come to rest, or nobody got it in time.</summary>
/// <param name="patience">Seconds that a free ball is waited for in one attempt; endless unless given.</param>
public sealed class ShotWatcher(float patience = float.PositiveInfinity)
{
    private float _waited;

    /// <summary>The ball has left whoever had it.</summary>
    public bool HasLeft { get; private set; }

    /// <summary>Another attempt.</summary>
    public void Reset() => (_waited, HasLeft) = (0, false);

    /// <summary>Asked in each frame of an attempt.</summary>
    public bool IsOver()
    {
        var ball = Ball.Instance!;
        if (ball.HasOwner) return false;
        HasLeft |= ball.IsMoving;
        if (!HasLeft) return false;
        _waited += Time.Delta;
        return !ball.IsMoving || _waited >= patience;
    }

    /// <summary>Nothing more comes of a shot: it is over, or somebody has the ball, be it the shooter himself after a rebound.</summary>
    public bool IsSpent() => IsOver() || IsTaken(out _);

    /// <summary>The ball that was on its way has been brought under control.</summary>
    public bool IsTaken(out BallOwner? by)
    {
        var ball = Ball.Instance!;
        by = ball.Owner;
        return HasLeft && by is not null && !ball.IsMoving;
    }
}
