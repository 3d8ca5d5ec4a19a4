using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

// One attempt after another: a tap starts it, the level's verdict ends it.
public partial class PratciseGame
{
    private const string PratciseSuccessFormat = "{0}   {1}/{2}";
    private const float ResultAfter = 1;
    /// <summary>The levels that teach penalties. Their task is a single gesture, so nobody needs it twice.</summary>
    private const int ShootingPenalties = 25, SavingPenalties = 26;
    /// <summary>Minimum duration of a verdict in seconds, since the user may still be pressing whatever he pressed before it.</summary>
    private const float LeastVerdict = 0.35f, LeastVerdictSteering = 0.9f;
    /// <summary>After this time, steering on starts the next attempt without a new press.</summary>
    private const float LongestVerdictSteering = 1.5f;
    private static readonly Key[] s_noTaps = [Key.Escape, Key.PadStart, Key.F11, Key.Alt, Key.Control, Key.Command, Key.Tab, Key.R, Key.PadSelect];
    private static readonly Key[] s_steering =
    [
        Key.Left, Key.Right, Key.Up, Key.Down, Key.W, Key.A, Key.S, Key.D, Key.PadLeft, Key.PadRight, Key.PadUp, Key.PadDown, Key.Shift,
    ];

    private int _actualAttempts, _actualObjectives, _numAttempts, _numObjectives;
    private bool _isPlaying, _isSuccessOrFail, _waitForTap, _showHint, _pratciseIsOver, _challengeSuccess;
    private float _waitingSince;
    /// <summary>The frame in which the pause ended. The press that ended it isn't a tap as well.</summary>
    private int _resumedIn = -1;

    /// <summary>Levels use this to allow shooting; the last kick may switch it off.</summary>
    public override bool CanShoot => MayShoot;
    public bool MayShoot { get; set; } = true;
    public override bool WaitForTap => _waitForTap;
    public int ActualObjectives => _actualObjectives;

    // ---- Tap to continue -------------------------------------------------------------------------------------------

    private void ReadTap()
    {
        if (!_waitForTap || !IsResultUIHidden() || IsPaused || _resumedIn == Time.Frame || !IsTapped()) return;
        if (_pratciseIsOver)
        {
            _waitForTap = false;
            PratciseFinished();
        }
        else if (_isSuccessOrFail)
        {
            Restart(first: false);
            Begin();
        }
        else if (!_isPlaying && Data?.Prepare() != false)
        {
            if (Controls.InRun != Controls.Now) Adapt();
            Begin();
        }
        else
        {
            AwaitTap();
        }
    }

    private static bool IsSteering => MathF.Abs(Input.Axis(PlayKeys.Horizontal)) > 0.5f || MathF.Abs(Input.Axis(PlayKeys.Vertical)) > 0.5f;

    private bool IsTapped()
    {
        float waited = Time.UnscaledNow - _waitingSince;
        if (_isSuccessOrFail && waited >= LongestVerdictSteering && IsSteering) return true;
        if (!Input.AnyPressed || Array.Exists(s_noTaps, Input.IsPressed)) return false;
        if (_isPlaying && waited < (Array.Exists(s_steering, Input.IsPressed) ? LeastVerdictSteering : LeastVerdict)) return false;
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began && Host.Current.System<InterfaceSystem>().IsPointerOver(touch.Finger)) return false;
        }
        return true;
    }

    /// <summary>Gives control back to the user; from now on the attempt counts.</summary>
    private void Begin()
    {
        (_isPlaying, _waitForTap, _isSuccessOrFail) = (true, false, false);
        Screen!.Bubble.ForceHide();
        Screen.Tap.Canvas.Enabled = false;
        EnableInput(true);
        // He may have picked up the keys only now.
        if (Moment is not (Moment.Open or Moment.Save) && Controls.Now != PlayStyle.Gestures) ShowShootingArrow();
        Data?.Begin();
        Sound?.PlaySoundOfType(SoundType.WhistleShort, 0);
        if (!_showHint) return;
        _showHint = false;
        HintClicked();
    }

    /// <summary>Waits for the next tap.</summary>
    private void AwaitTap()
    {
        (_waitForTap, _waitingSince) = (true, Time.UnscaledNow);
        EnableInput(false);
        Screen!.Tap.Canvas.Enabled = true;
    }

    private static void EnableInput(bool open)
    {
        if (PlayerInputManager.Instance is not { } hands) return;
        hands.InputEnabled = open;
        hands.BlockInput = !open;
        // A tap to continue may also land on the stick and buttons.
        hands.MainCanvas!.TakesPointer = open;
        if (hands.Joystick is { } stick) stick.InputEnabled = open;
        hands.LockJoystick(false);
    }

    private static AudioManager? Sound => AudioManager.Instance;

    // ---- Runs and attempts -----------------------------------------------------------------------------------------

    /// <param name="first">Whether this is a new run instead of the next attempt in the current one.</param>
    private void Restart(bool first)
    {
        _pratciseIsOver = false;
        if (first)
        {
            _isPlaying = _isSuccessOrFail = false;
        }
        else
        {
            _actualAttempts++;
            UpdateAttempts();
        }
        MayShoot = true;
        UpdateChallengeStars(fail: false);
        HideBlocks();
        if (Data == null) return;
        Data.StopEmocie();
        Data.ClearMark();
        if (first) Explain();
        if (first) Controls.BeginRun();
        Data.Restart(first);
        Data.ResetSprint();
        // Shows players who have been put back without any delay.
        Engine.View.Camera.Main?.Object.Get<CameraFollowTarget>()?.ForceUpdate();
        if (first) AwaitTap();
    }

    private void Adapt()
    {
        Controls.BeginRun();
        Data!.Adapt();
    }

    private void ResetAttempts()
    {
        (_actualAttempts, _actualObjectives, ActualTime, ActualScore, _showHint, _challengeSuccess, _oldStars, _newStars) = (1, 0, 0, 0, false, false, 0, 0);
        UpdateObjectives(0);
        UpdateAttempts();
    }

    private void HideBlocks()
    {
        Screen!.SuccessBlock.CanvasActive(false);
        Screen.FailBlock.CanvasActive(false);
        Screen.Tap.Canvas.Enabled = false;
        Screen.HintBubble.ForceHide();
    }

    // ---- Verdicts --------------------------------------------------------------------------------------------------

    /// <param name="result">The value by which a challenge is ranked.</param>
    /// <param name="checkpoint">Whether this is only a step, not the whole attempt.</param>
    /// <param name="forceWin">Whether a challenge ends immediately.</param>
    public void PratciseSuccess(float result, bool checkpoint, bool forceWin)
    {
        if (IsChallenge)
        {
            ChallengeOver(true, result, checkpoint, forceFail: false, forceWin);
            return;
        }
        UpdateObjectives(_actualObjectives + 1);
        if (_actualObjectives == _numObjectives) Complete();
        else if (_actualAttempts == _numAttempts) End();
        else Applaud();
        Show(won: true, string.Format(PratciseSuccessFormat, Loc.Get("pratcise_success"), _actualObjectives, _numObjectives));
    }

    public void PratciseFailed(float reward, bool checkpoint, bool forceFail)
    {
        if (IsChallenge)
        {
            ChallengeOver(false, reward, checkpoint, forceFail, forceWin: false);
            return;
        }
        if (_actualAttempts == _numAttempts || _numAttempts - _actualAttempts < _numObjectives - _actualObjectives)
        {
            End();
            Host.Current.Services.Analytics.Send("tutorial_fail", ("tutorial_id", LevelId), ("attempts", _actualAttempts), ("objectives", _actualObjectives),
                ("instanceId", _pratciseInstanceId), ("swipe", ByGestures), ("v", 2));
        }
        else if (GameType == GameType.Pratcise && LevelId is not (ShootingPenalties or SavingPenalties) && _actualAttempts == _actualObjectives + 2)
        {
            // After two failures, the task is shown once more.
            _showHint = true;
        }
        Show(won: false, Reason);
    }

    /// <summary>What went wrong, or words of comfort.</summary>
    private Text Reason => Data!.Why is { Length: > 0 } why ? why : Loc.Get("pratcise_failed");

    /// <summary>Called when everything the level asks for has been done.</summary>
    private void Complete()
    {
        PlayConfetti();
        Sound?.PlayRandomSoundOfType(SoundType.PratciseSuccess);
        bool isNew = CompleteProgress(true);
        Host.Current.Services.Analytics.Send("tutorial_complete", ("id", LevelId), ("attempts", _actualAttempts), ("objectives", _actualObjectives),
            ("firstRun", isNew), ("instanceId", _pratciseInstanceId), ("v", 2));
        HandleRateDialog();
        Cheer();
        End();
    }

    /// <summary>The stands enjoy every success, not just the last one.</summary>
    private void Applaud()
    {
        Sound?.PlayRandomSoundOfType(SoundType.PratciseCheckpoint);
        Sound?.PlayRandomSoundOfType(SoundType.GoalCheer);
        CrowdPicture.Instance?.Cheer(TeamSide.Home, 2);
    }

    private void Cheer()
    {
        Sound?.PlaySoundOfType(SoundType.WhistleShortLong, 0);
        Sound?.PlayRandomSoundOfType(SoundType.GoalCheer);
        CrowdPicture.Instance?.Cheer(TeamSide.Home, 4);
    }

    private void End()
    {
        _pratciseIsOver = true;
        StartRoutine(ShowResult());
    }

    /// <summary>The last thing that went wrong, as the verdict said it.</summary>
    public Text WhyLost { get; private set; }

    /// <summary>Shows the verdict until the user continues.</summary>
    private void Show(bool won, Text words, bool banner = true)
    {
        if (!_pratciseIsOver) _isSuccessOrFail = true;
        if (!won)
        {
            WhyLost = words;
            Sound?.PlayRandomSoundOfType(SoundType.PratciseCheckpointFail);
        }
        Data?.StartEmocie(won);
        if (banner)
        {
            var block = won ? Screen!.SuccessBlock : Screen!.FailBlock;
            block.Words.Text = words;
            block.CanvasActive(true);
        }
        AwaitTap();
    }

    private IEnumerator<Wait> ShowResult()
    {
        yield return Wait.Seconds(ResultAfter);
        if (!_pratciseIsOver || !IsResultUIHidden() || !_waitForTap) yield break;
        _waitForTap = false;
        PratciseFinished();
    }
}
