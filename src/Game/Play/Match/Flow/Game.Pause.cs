using Vantrel.Engine;

namespace Vantrel.Kickvale;

// The player stops his match for a while, or something else takes the screen.
public partial class Game
{
    /// <summary>A window, the wipe or a video has the screen: there is nothing to pause, and nothing to show over it.</summary>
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

    /// <summary>A pause that began while the game was busy has no window from which the player could end it: it ends when he is back.</summary>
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
