namespace Vantrel.Kickvale;

// What the ball asks its scene, and what it tells it.
public abstract partial class GameBase
{
    /// <summary>What becomes of the ball counts, or some of it, or nothing.</summary>
    public virtual BallSense BallCounts => BallSense.All;

    /// <summary>Who comes to a loose ball may have it.</summary>
    public virtual bool CanAcceptBall => true;

    /// <summary>Whether such a thing can be told now. If not, the ball keeps it.</summary>
    public virtual bool Hears(BallEvent what) => false;
    public virtual void Hear(in BallReport report) { }
}
