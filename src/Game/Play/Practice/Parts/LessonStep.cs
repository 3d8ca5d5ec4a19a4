using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>
/// Stops the game until the user has made the gesture being taught, while the coaching hand demonstrates it. It is attached to the level,
/// which ends it with each verdict and each new attempt, so that the game never stays frozen.
/// </summary>
public sealed class LessonStep : Component
{
    private Func<bool>? _isDone;
    private Action? _done;
    private TimeHold? _hold;

    /// <summary>Whether the game is waiting.</summary>
    public bool IsOn => _isDone != null;

    /// <param name="isDone">Called every frame. The gesture must be possible now.</param>
    public void Begin(HandState gesture, Vector3 from, Vector3 to, bool isWorldPos, Func<bool> isDone, Action? done = null)
    {
        End();
        (_isDone, _done) = (isDone, done);
        PratciseGame.Instance!.Hand.Setup(gesture, from, to, isWorldPos);
        _hold = Time.Hold(this);
    }

    /// <summary>Whether a slide that starts now, or after a moment, would meet the opponent on his way.</summary>
    public static bool SlideMeets(SoccerPlayer who, SoccerPlayer opponent, float after = 0)
    {
        if (!opponent.HasBall || who.Controller is not { CanTackle: true }) return false;
        var (far, time) = who.SlideReach;
        var then = opponent.Position + opponent.RunsOn(time + after);
        return Vector3.Distance(then, who.Position) <= far + 1;
    }

    /// <summary>Teaches the swipe that makes a player slide into an opponent.</summary>
    public void TeachSlide(SoccerPlayer who, SoccerPlayer opponent)
    {
        const float beyond = 5;
        var way = Vector3.Normalize(opponent.Position - who.Position) * beyond;
        // Doesn't wait for the slide itself, since no time passes in the meantime.
        Begin(HandState.Swipe, who.Position - way, opponent.Position + way, isWorldPos: true, () => who.State == PlayerState.Tackling);
    }

    public void End()
    {
        if (_isDone == null) return;
        _isDone = null;
        _hold?.Dispose();
        _hold = null;
        PratciseGame.Instance?.Hand.DisableHand();
    }

    protected override void OnFrame()
    {
        if (_isDone?.Invoke() != true) return;
        var done = _done;
        End();
        done?.Invoke();
    }

    protected override void OnDisabled() => End();
}
