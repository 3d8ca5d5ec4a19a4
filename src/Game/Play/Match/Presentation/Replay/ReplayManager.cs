using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>Records the last stretch of play and replays it while the match is stopped.</summary>
public sealed class ReplayManager : Component
{
    /// <summary>
    /// How many frames of play a replay shows, since the user wants to see what has just happened. While play is stopped, frames don't count, so that
    /// a goal is shown however long the players have been celebrating.
    /// </summary>
    private const int FirstLook = 300;
    /// <summary>
    /// How many frames are shown after play has stopped and before it restarts. In between, everyone waits, or is moved behind the wipe.
    /// </summary>
    private const int Aftermath = 70, RunUp = 50;
    /// <summary>Minimum number of frames worth replaying.</summary>
    private const int Fewest = 30;

    /// <summary>
    /// The camera doesn't follow the ball beyond these points, so that the pitch always fills most of the view. At the touchline next to the camera,
    /// it goes on farther, or the bar would hide the ball.
    /// </summary>
    private static readonly Vector3 s_nearest = new(16 - PitchSize.GoalLine, 0, 14 - PitchSize.TouchLine),
        s_farthest = new(PitchSize.GoalLine - 16, 0, PitchSize.TouchLine - 34);

    private const float CameraLag = 0.18f, CutFrom = 30;
    /// <summary>How many frames the camera looks ahead, so that the goal is in view before the ball gets there.</summary>
    private const int LooksAhead = 45;
    /// <summary>How far ahead of the ball it looks at most. Farther on, the ball would leave the view.</summary>
    private const float FarthestAhead = 14;
    /// <summary>How far from the middle of the goal the view stays once a shot has gone wide, as a fraction of the ball's distance.</summary>
    private const float SeeksGoal = 0.5f;
    /// <summary>How fast the player winds through a replay, in frames a frame, and changes its speed, each second.</summary>
    private const float Winding = 4, SpeedChange = 0.7f;

    private readonly List<ReplayObject> _replayObjects = [];
    private readonly GameObject _aim = new("aim");
    private Vector3 _aimSpeed;
    private Game? _game;
    private TimeHold? _hold;
    private int _replayableFrames, _prevReplayKey, _firstFrame;
    // The crowd's mood in each recorded frame, and whether the ball was in play.
    private (Vector2 Mood, bool InPlay)[] _moments = [];
    private int _written;
    private float _replayFrame;
    /// <summary>The user holds the keys with which he was running when the replay began.</summary>
    private bool _stillRuns;
    private bool _waits, _autoPlay, _clockRan, _followed, _hadMarkings;
    private int _mode;

    public required ReplayBar Bar { get; init; }

    public static ReplayManager Create()
    {
        var bar = new ReplayBar { Enabled = false };
        var manager = new ReplayManager { Bar = bar };
        bar.Leave.Clicked = manager.ToggleReplay;
        bar.Play.Clicked = manager.ToggleAutoPlay;
        _ = new GameObject("replay") { Components = [manager], Children = [bar, manager._aim] };
        return manager;
    }

    /// <summary>Maximum number of recorded frames.</summary>
    public int MaxFrames { get; init; } = 2500;
    /// <summary>The frame being shown, from 1 for the oldest.</summary>
    public int ReplayFrame => (int)_replayFrame;
    public bool IsReplaying => _hold != null;

    // Runs after all players have moved, and before the cameras.
    public override int Order => 650;

    /// <summary>Called when another match starts.</summary>
    public void Init(Game? game)
    {
        _replayObjects.Clear();
        (_game, _replayableFrames, _written, _moments) = (game, 0, 0, new (Vector2, bool)[MaxFrames]);
    }

    public void AddReplayObject(ReplayObject replayObject) => _replayObjects.Add(replayObject);

    protected override void OnEnabled() => Listen(Bar.Moment.Changed, share => { if (IsReplaying) ChangeReplayFrame(1 + share * (_replayableFrames - 1)); });

    public void ToggleReplay()
    {
        if (IsReplaying) ReplayMode(false);
        else _waits = true;
    }

    /// <summary>
    /// Waits for a wipe, which would freeze in front of the replay. Called at the end of a frame: in the middle of one, players would still act, but
    /// where the replay has put them.
    /// </summary>
    private void BeginAfterWipe()
    {
        if (!_waits || _game is { IsWiping: true }) return;
        _waits = false;
        ReplayMode(true);
    }

    public void ReplayMode(bool active)
    {
        if (active == IsReplaying || (active && _replayableFrames < Fewest)) return;
        if (active) Begin();
        else End();
    }

    private void Begin()
    {
        (_hold, _stillRuns) = (Time.Hold(this), true);
        _clockRan = _game?.UIGameTime.IsRunning ?? false;
        _game?.UIGameTime.PausePlaying();
        foreach (var replayed in _replayObjects) replayed.ToggleReplayMode(true);
        DefaultValues();
        ToggleAutoPlay();
        _firstFrame = FindFirstFrame();
        ChangeReplayFrame(_firstFrame);
        ChangeFrame(ReplayFrame);
        _aim.WorldPosition = Aim();
        if (Camera.Main?.Get<CameraFollowTarget>() is { } camera)
        {
            (_followed, _mode) = (camera.Enabled, camera.SelectedModeIndex);
            camera.SetTarget(_aim);
            camera.Setup(CameraModes.Replay);
        }
        _game?.ClearPicture(true);
        if (_game?.Show is { } show)
        {
            // The paper of the celebration would hang in the air before the ball is in, and the next kick-off is already marked on the grass.
            show.Cannons.Object.Active = false;
            _hadMarkings = !show.FieldOverlay.IsHidden;
            show.FieldOverlay.Hide();
        }
        Bar.Enabled = true;
    }

    /// <summary>While play is stopped, the replay doesn't go back beyond the restart before it, for example the corner that led to the goal.</summary>
    private int FindFirstFrame()
    {
        int frame = _replayableFrames;
        bool isStopped = !MomentOf(frame).InPlay;
        for (int play = 0; frame > 1 && play < FirstLook; frame--)
        {
            if (MomentOf(frame).InPlay) play++;
            else if (isStopped && play > 0) return Math.Max(1, frame - RunUp);
        }
        return frame;
    }

    private bool IsWorthSeeing(int frame)
    {
        for (int near = Math.Max(1, frame - Aftermath); near <= Math.Min(frame + RunUp, _replayableFrames); near++)
        {
            if (MomentOf(near).InPlay) return true;
        }
        return false;
    }

    /// <summary>Goes on to the next frame, leaves out what isn't worth seeing, and repeats everything from where it began.</summary>
    private void GoOn()
    {
        bool wasWorthSeeing = IsWorthSeeing(ReplayFrame);
        _replayFrame += Bar.Speed.Value;
        while (wasWorthSeeing && _replayFrame < _replayableFrames + 1 && !IsWorthSeeing(ReplayFrame)) _replayFrame++;
        if (_replayFrame >= _replayableFrames + 1) _replayFrame = _firstFrame;
    }

    private ref (Vector2 Mood, bool InPlay) MomentOf(int frame) => ref _moments[(_written - _replayableFrames + frame - 1) % MaxFrames];

    private void End()
    {
        DefaultValues();
        foreach (var replayed in _replayObjects) replayed.ToggleReplayMode(false);
        Bar.Enabled = false;
        _game?.ClearPicture(false);
        if (_game?.Show is { } show)
        {
            show.Cannons.Object.Active = true;
            if (_hadMarkings) show.FieldOverlay.Show();
        }
        // Whatever was stopped before the replay is stopped again.
        if (_clockRan) _game!.UIGameTime.StartPlaying();
        if (Camera.Main?.Get<CameraFollowTarget>() is { } camera) camera.Setup(_followed ? _mode : Core.CameraModeDefault);
        _hold!.Dispose();
        _hold = null;
    }

    /// <summary>Returns everything to the newest frame.</summary>
    public void DefaultValues()
    {
        _autoPlay = false;
        Bar.Speed.Value = 1;
        (_replayFrame, _prevReplayKey) = (_replayableFrames, _replayableFrames);
        ChangeFrame(_replayableFrames);
    }

    public void ToggleAutoPlay()
    {
        _autoPlay = !_autoPlay;
        Bar.ShowPlaying(_autoPlay);
    }

    /// <summary>A user who has opened the replay by accident goes on playing, so those keys also lead back.</summary>
    private static bool WantsToPlay =>
        Input.IsPressed(PlayKeys.GoOn) || Input.IsPressed(PlayKeys.Pass) || Input.IsPressed(PlayKeys.Shoot) || Input.IsPressed(PlayKeys.Special);

    /// <summary>With keys or a gamepad. The mouse uses the bar.</summary>
    private void ReadKeys()
    {
        if (Input.IsPressed(PlayKeys.ReplayStop)) ToggleAutoPlay();
        float speeding = Input.Axis(PlayKeys.ReplaySpeed), winding = Input.Axis(PlayKeys.ReplayMoment);
        _stillRuns &= speeding != 0 || winding != 0;
        if (_stillRuns) return;
        Bar.Speed.Value += speeding * SpeedChange * Time.UnscaledDelta;
        if (winding == 0) return;
        ChangeReplayFrame(_replayFrame + winding * Winding - (_autoPlay ? Bar.Speed.Value : 0));
        ShowMoment();
    }

    private void ShowMoment() => Bar.Moment.Value = (_replayFrame - 1) / Math.Max(1, _replayableFrames - 1);

    public void ChangeReplayFrame(float value) => _replayFrame = Math.Clamp(value, 1, _replayableFrames);

    public void ChangeFrame(int frame)
    {
        if (frame < 1 || frame > _replayableFrames) return;
        foreach (var replayed in _replayObjects)
        {
            if (!replayed.IsDestroyed) replayed.SetFrame(frame - 1);
        }
        if (CrowdPicture.Instance is { } crowd) crowd.Mood = MomentOf(frame).Mood;
    }

    private Vector3 Aim()
    {
        if (Ball.Instance?.Object.Get<ReplayObject>() is not { } recording) return default;
        int later = Math.Min(ReplayFrame + LooksAhead, _replayableFrames);
        Vector3 place = PlaceToShow(recording, ReplayFrame), ahead = IsWorthSeeing(later) ? PlaceToShow(recording, later) - place : default;
        return Vector3.Clamp(place + ahead * Math.Min(0.5f, FarthestAhead / Math.Max(1, ahead.Length())), s_nearest, s_farthest);
    }

    /// <summary>Where the ball is or, after it has gone out, where it did so: the goal that a shot has missed says more than the stand behind it.</summary>
    private Vector3 PlaceToShow(ReplayObject recording, int frame)
    {
        int played = frame;
        while (played > Math.Max(1, frame - Aftermath) && !MomentOf(played).InPlay) played--;
        if (played == frame || !MomentOf(played).InPlay) return recording.PlaceAt(frame - 1);
        var place = recording.PlaceAt(played - 1);
        if (MathF.Abs(place.Z) < PitchSize.PenaltyAreaWidth / 2) place.Z *= SeeksGoal;
        return place;
    }

    /// <summary>Time is stopped, but the camera keeps moving.</summary>
    private void FollowBall()
    {
        var at = Aim();
        bool jumps = Vector3.Distance(at, _aim.WorldPosition) > CutFrom;
        _aim.WorldPosition = jumps ? at : Geometry.SmoothDamp(_aim.WorldPosition, at, ref _aimSpeed, CameraLag, Time.UnscaledDelta);
        Camera.Main?.Get<CameraFollowTarget>()?.ForceUpdate();
    }

    private void Record()
    {
        // No one wants to see the teams walk out again.
        if (Time.Delta == 0 || _game is { GameIsRunning: false, IsPenaltyShootout: false }) return;
        foreach (var replayed in _replayObjects)
        {
            if (!replayed.IsDestroyed) replayed.UpdateData();
        }
        _moments[_written % MaxFrames] = (CrowdPicture.Instance?.Mood ?? default, _game is { IsWorthReplaying: true });
        _written++;
        _replayableFrames = Math.Min(_replayableFrames + 1, MaxFrames);
    }

    protected override void OnLateFrame()
    {
        if (_game == null) return;
        if (!IsReplaying)
        {
            Record();
            BeginAfterWipe();
            return;
        }
        if (WantsToPlay)
        {
            End();
            return;
        }
        ReadKeys();
        if (_autoPlay)
        {
            GoOn();
            ShowMoment();
        }
        if (ReplayFrame != _prevReplayKey) ChangeFrame(ReplayFrame);
        _prevReplayKey = ReplayFrame;
        FollowBall();
    }
}
