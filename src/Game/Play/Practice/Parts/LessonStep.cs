using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>
/// Stops the game until the player has made the gesture that is taught, while the coaching hand shows it. It stands on the level, which
/// ends it with each verdict and each new attempt: nobody is left frozen.
/// </summary>
public sealed class LessonStep : Component
{
    private Func<bool>? _isDone;
    private Action? _done;
    private TimeHold? _hold;

    /// <summary>The game waits.</summary>
    public bool IsOn => _isDone != null;

    /// <param name="isDone">Asked in each frame; the gesture must be possible now.</param>
    public void Begin(HandState gesture, Vector3 from, Vector3 to, bool isWorldPos, Func<bool> isDone, Action? done = null)
    {
        End();
        (_isDone, _done) = (isDone, done);
        PratciseGame.Instance!.Hand.Setup(gesture, from, to, isWorldPos);
        _hold = Time.Hold(this);
    }

    /// <summary>A slide that begins now, or after a moment, meets the opponent on his way.</summary>
    public static bool SlideMeets(SoccerPlayer who, SoccerPlayer opponent, float after = 0)
    {
        if (!opponent.HasBall || who.Controller is not { CanTackle: true }) return false;
        var (far, time) = who.SlideReach;
        var then = opponent.Position + opponent.RunsOn(time + after);
        return Vector3.Distance(then, who.Position) <= far + 1;
    }

    /// <summary>The swipe by which somebody slides into an opponent.</summary>
    public void TeachSlide(SoccerPlayer who, SoccerPlayer opponent)
    {
        const float beyond = 5;
        var way = Vector3.Normalize(opponent.Position - who.Position) * beyond;
        // Not whether he slides: for that time would have to go on.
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
