using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Pausing, by the user or because something else takes over the screen.
public partial class Game
{
    /// <summary>A window, the wipe or a video covers the screen: there is nothing to pause, and nothing may be shown on top.</summary>
    private bool IsBusy => IsLoading || IsWiping || IsReplaying || !AdFinished || State == GameState.MatchPreview || Stopped == Stoppage.Whistle;

    /// <summary>The curtain is down: the match is being set up, or the user is leaving it.</summary>
    private bool IsLoading => Curtain?.IsDown == true;

    /// <summary>The user has switched to another window.</summary>
    private bool _isAway;

    public override bool IsReplaying => Show?.ReplayManager.IsReplaying == true;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Listen(Host.Current.FocusChanged, OnFocusChanged);
        Listen(Host.Current.Input.PadLost, PauseForPlayer);
        Listen(GameStats.StatUpdated, StatUpdated);
        Listen(CameraFollowTarget.CameraChanged, (_, index) => ShowMarkers(index == CameraFollow?.MatchMode));
    }

    /// <summary>
    /// A pause that began while the game was busy has no window from which to end it, so it ends when the game regains focus. Loading
    /// continues without the user; the match waits for him behind the curtain.
    /// </summary>
    private void OnFocusChanged(bool focused)
    {
        _isAway = !focused;
        if (!focused) IsPaused = !IsLoading;
        else if (Show?.ResultWindow is not { IsPause: true, IsHidden: false }) IsPaused = false;
    }

    public override void DeviceBackClicked()
    {
        if (IsReplaying) Show!.ReplayManager.ToggleReplay();
        else if (!IsBusy && Show?.ResultWindow.Question.IsHidden != false) base.DeviceBackClicked();
    }

    public override void PauseClicked()
    {
        // Without a window, the user could not end the pause.
        if (!IsPaused && IsBusy) return;
        if (!IsPaused) AudioManager.Instance?.PlayRandomSoundOfType(SoundType.ButtonClick);
        base.PauseClicked();
    }

    public override void ResumeClicked()
    {
        if (!IsBusy) AudioManager.Instance?.PlayRandomSoundOfType(SoundType.ButtonClick);
        base.ResumeClicked();
    }

    protected override void PauseTimeUi()
    {
        if (!IsInPlay) return;
        if (IsPaused) Stats?.AddPossessionOnPause();
        if (IsPaused) UIGameTime.PausePlaying();
        else UIGameTime.StartPlaying();
    }
}
