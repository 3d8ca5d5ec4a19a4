namespace Vantrel.Kickvale;

// What the ball asks its scene, and what it reports to it.
public abstract partial class GameBase
{
    /// <summary>Which ball events currently count: all, some or none.</summary>
    public virtual BallSense BallCounts => BallSense.All;

    /// <summary>Whether players can pick up a loose ball.</summary>
    public virtual bool CanAcceptBall => true;

    /// <summary>Whether this event can be reported now. If not, the ball holds it back.</summary>
    public virtual bool CanReport(BallEvent what) => false;
    public virtual void OnBallReport(in BallReport report) { }
}
