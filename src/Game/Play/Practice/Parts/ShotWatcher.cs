using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Detects when a kick has led to nothing: the ball has come to rest, or no one got to it in time.</summary>
/// <param name="patience">How many seconds to wait for a loose ball in each attempt; unlimited by default.</param>
internal sealed class ShotWatcher(float patience = float.PositiveInfinity)
{
    private float _waited;

    /// <summary>Whether the ball has left the player who had it.</summary>
    public bool HasLeft { get; private set; }

    /// <summary>Resets it for another attempt.</summary>
    public void Reset() => (_waited, HasLeft) = (0, false);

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
    /// Whether nothing more can come of a shot: it is over, or a player has the ball, even if it is the shooter himself after a rebound.
    /// </summary>
    public bool IsSpent() => IsOver() || IsTaken(out _);

    /// <summary>Whether the kicked ball has been brought under control.</summary>
    public bool IsTaken(out BallOwner? by)
    {
        var ball = Ball.Instance!;
        by = ball.Owner;
        return HasLeft && by is not null && !ball.IsMoving;
    }
}
