using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>
/// Records the last stretch of play together with what both teams were thinking. Each frame can be looked at again; afterwards play resumes
/// from the newest one.
/// </summary>
public sealed class ReplayManagerAiTest : Component
{
    private readonly List<ReplayObject> _replayObjects = [];
    private Thoughts[] _thoughts = [];
    private AiTest? _game;
    private TimeHold? _hold;
    private int _written;
    private bool _isArranged;
    private SoccerPlayer? _kicker;

    // After all players have moved, and before the cameras.
    public override int Order => 650;

    /// <summary>Maximum number of recorded frames.</summary>
    public int MaxFrames { get; init; } = 2500;
    /// <summary>Number of frames that can be shown.</summary>
    public int Frames => Math.Min(_written, MaxFrames);
    /// <summary>The frame being shown, from 1 for the oldest. During play, the newest.</summary>
    public int ReplayFrame { get; private set; }
    public bool IsReplaying => _hold != null;
    /// <summary>Whether the recording advances by itself, and starts again after the newest frame.</summary>
    public bool AutoPlay { get; set; }

    /// <summary>The thoughts of the frame being shown; null before the first one.</summary>
    public Thoughts? Shown => Frames > 0 ? At(ReplayFrame) : null;

    private Thoughts At(int frame) => _thoughts[(_written - Frames + frame - 1) % MaxFrames];

    /// <summary>Called when both teams are on the pitch.</summary>
    public void Init(AiTest game)
    {
        _game = game;
        _thoughts = new Thoughts[MaxFrames];
        foreach (var thing in game.AllPlayers.Append<FieldObject>(Ball.Instance!)) _replayObjects.Add(thing.Object.Add(new ReplayObject()).Init(MaxFrames));
        // There is no need to unsubscribe: the players disappear with the scene.
        foreach (var player in game.AllPlayers)
        {
            player.LocalPlayerChanged.Add(() => { if (player.State is PlayerState.Passing or PlayerState.Shooting) _kicker = player; });
        }
    }

    // ---- Recording -------------------------------------------------------------------------------------------------

    /// <summary>Call this after arranging something while time is stopped.</summary>
    public void Note() => _isArranged = true;

    private void Record()
    {
        var before = Frames > 0 ? At(Frames) : null;
        (_thoughts[_written % MaxFrames] ??= new()).Record(_game!, _kicker, before);
        foreach (var recorded in _replayObjects) recorded.UpdateData();
        _written++;
        ReplayFrame = Frames;
        (_isArranged, _kicker) = (false, null);
    }

    protected override void OnLateFrame()
    {
        if (_game is not { GameIsRunning: true }) return;
        if (!IsReplaying && (Time.Delta > 0 || _isArranged)) Record();
        else if (IsReplaying && AutoPlay) ChangeFrame(ReplayFrame < Frames ? ReplayFrame + 1 : 1);
    }

    // ---- Showing ---------------------------------------------------------------------------------------------------

    public void ReplayMode(bool active)
    {
        if (active == IsReplaying || Frames == 0) return;
        AutoPlay = false;
        if (active)
        {
            _hold = Time.Hold(this);
            ToggleObjects(true);
            return;
        }
        ChangeFrame(Frames);
        ToggleObjects(false);
        _hold!.Dispose();
        _hold = null;
    }

    private void ToggleObjects(bool active)
    {
        foreach (var replayed in _replayObjects) replayed.ToggleReplayMode(active);
    }

    /// <summary>Shows a recorded frame. Frames that don't exist are ignored.</summary>
    public void ChangeFrame(int frame)
    {
        if (frame < 1 || frame > Frames || frame == ReplayFrame) return;
        ReplayMode(true);
        ReplayFrame = frame;
        foreach (var replayed in _replayObjects) replayed.SetFrame(frame - 1);
        At(frame).Restore(_game!);
        Camera.Main?.Get<CameraFollowTarget>()?.ForceUpdate();
    }

    /// <summary>Shows the frame in which the previous or next pass or shot was decided.</summary>
    public void ShowKick(bool next)
    {
        for (int frame = ReplayFrame + (next ? 1 : -1); frame >= 1 && frame <= Frames; frame += next ? 1 : -1)
        {
            if (At(frame).Kicker is null) continue;
            ChangeFrame(frame);
            return;
        }
    }
}
