using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

// The window at the end of a run, and what can follow it.
public partial class PratciseGame
{
    /// <summary>A button in the result window has been used; all others are ignored.</summary>
    public bool IsResultClicked { get; set; }
    public bool IsResultUIHidden() => Screen?.Result.IsHidden ?? true;

    private ResultUIData Figures =>
        new(GameType == GameType.DailyChallenge && Daily.Save is { DoubleRewards: true }, ActualScore,
            ActualTime, _actualObjectives, _actualAttempts, _numObjectives, _numAttempts);

    private void PratciseFinished()
    {
        _phase = Phase.Finished;
        HideBlocks();
        IsResultClicked = false;
        ShowLevel(false);
        Screen!.Result.SetValues(GameType, CareerDef!, Figures, won: IsChallenge ? _newStars > 0 : _actualObjectives == _numObjectives,
            _oldStars, _newStars);
        Screen.Result.Open();
    }

    /// <summary>Hides bar and controls to make room for a window, or shows them again.</summary>
    private void ShowLevel(bool shown)
    {
        Bar.Enabled = shown;
        if (PlayerInputManager.Instance is not { } hands) return;
        if (shown) hands.Show();
        else hands.Hide();
    }

    /// <summary>Called when the user leaves or tries again.</summary>
    public void ResultClicked(bool quit)
    {
        if (IsResultClicked) return;
        if (quit)
        {
            IsResultClicked = true;
            Screen!.Result.Close(() => QuitClicked(finished: true));
        }
        else
        {
            StopAndClearConfetti();
            Screen!.Result.RetryClicked();
        }
        Sound?.PlayRandomSoundOfType(SoundType.ButtonClick);
    }

    /// <summary>Starts a new run in the same scene, without loading anything.</summary>
    public void RestartClicked()
    {
        if (!IsResultUIHidden()) Screen!.Result.Hide();
        ShowLevel(true);
        ResetAttempts();
        Restart(first: true);
    }

    /// <summary>Whether leaving now would waste energy or what has been achieved in this run.</summary>
    public bool HasStake => !IsOver && (GameInfo.Instance.EnergyPaid > 0 || _actualObjectives > 0 || ActualScore > 0);

    public override void QuitClicked(bool finished)
    {
        if (!IsOver)
        {
            if (IsChallenge) Send("challenge_quit");
            else SendTutorial("tutorial_quit");
        }
        base.QuitClicked(IsOver);
    }
}
