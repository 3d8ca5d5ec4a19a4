using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Pausing, by the user or because something else takes over the screen.
public partial class Game
{
    /// <summary>A window, the wipe or a video covers the screen: there is nothing to pause, and nothing may be shown on top.</summary>
    private bool IsBusy => IsWiping || IsReplaying || !AdFinished || State == GameState.MatchPreview || Stopped == Stoppage.Whistle;

    private bool IsReplaying => Show?.ReplayManager.IsReplaying == true;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        ListenToPopups();
        Listen(Host.Current.FocusChanged, OnFocusChanged);
        Listen(GameStats.StatUpdated, StatUpdated);
        Listen(CameraFollowTarget.CameraChanged, (_, index) => ShowMarkers(index == Core.CameraModeDefault));
    }

    /// <summary>A pause that began while the game was busy has no window from which to end it, so it ends when the game regains focus.</summary>
    private void OnFocusChanged(bool focused)
    {
        if (!focused) IsPaused = true;
        else if (Show?.ResultWindow is not { IsPause: true, IsHidden: false }) IsPaused = false;
    }

    public override void DeviceBackClicked()
    {
        if (IsReplaying) Show!.ReplayManager.ToggleReplay();
        else if (!IsBusy) base.DeviceBackClicked();
    }

    public override void PauseClicked()
    {
        if (!IsPaused) AudioManager.Instance?.PlayRandomSoundOfType(SoundType.ButtonClick);
        base.PauseClicked();
    }

    public override void ResumeClicked()
    {
        if (!IsBusy)
        {
            if (IsInPlay) Stats?.StartLogging();
            AudioManager.Instance?.PlayRandomSoundOfType(SoundType.ButtonClick);
        }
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
