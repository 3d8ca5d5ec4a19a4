using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Detects when a kick has led to nothing: the ball has come to rest, or no one got to it in time.</summary>
/// <param name="patience">How many seconds to wait for a loose ball in each attempt; unlimited by default.</param>
internal sealed class ShotWatcher(float patience = float.PositiveInfinity)
{
    /// <summary>A lost ball only ends the attempt after this many seconds, so that the user has seen it too.</summary>
    private const float Seen = 0.7f;

    private float _waited, _lostFor;

    /// <summary>Whether the ball has left the player who had it.</summary>
    public bool HasLeft { get; private set; }

    /// <summary>Resets it for another attempt.</summary>
    public void Reset() => (_waited, _lostFor, HasLeft) = (0, 0, false);

    /// <summary>Call it every frame during an attempt.</summary>
    public bool IsOver()
    {
        var ball = Ball.Instance!;
        if (ball.HasOwner) return false;
        HasLeft |= ball.IsMoving;
        if (!HasLeft) return false;
        _waited += Time.Delta;
        return !ball.IsMoving || _waited >= patience;
    }

    /// <summary>
    /// Whether nothing more can come of a shot: the ball bounces back, stops in front of the goal, or a player has it, even if it is the
    /// shooter himself after a rebound. Call it every frame during an attempt.
    /// </summary>
    public bool IsSpent()
    {
        var ball = Ball.Instance!;
        return IsOver() || IsSeenLost(IsTaken(out _) || (!ball.HasOwner && (ball.Velocity.X < 1 || ball.RestingPlace is { X: < PitchSize.GoalLine })));
    }

    /// <summary>Whether the ball has been lost for long enough for the user to have seen it. Call it every frame during an attempt.</summary>
    /// <param name="isLost">Whether nothing can come of the kick now.</param>
    public bool IsSeenLost(bool isLost)
    {
        _lostFor = isLost && HasLeft ? _lostFor + Time.Delta : 0;
        return _lostFor >= Seen;
    }

    /// <summary>Whether the kicked ball has been brought under control.</summary>
    public bool IsTaken(out BallOwner? by)
    {
        var ball = Ball.Instance!;
        by = ball.Owner;
        return HasLeft && by is not null && !ball.IsMoving;
    }
}
