using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

// One attempt after another: a tap starts it, the level's verdict ends it.
public partial class PratciseGame
{
    /// <summary>The course of a run. In three of these phases, the level waits for a tap.</summary>
    private enum Phase
    {
        SettingUp,
        /// <summary>The task is explained; a tap starts the first attempt.</summary>
        Ready,
        Playing,
        /// <summary>The verdict on an attempt is shown; a tap starts the next one. If it says nothing new, that starts by itself.</summary>
        Judged,
        /// <summary>The last attempt is over; the result window opens soon, or with a tap.</summary>
        Over,
        Finished,
    }

    private const string PratciseSuccessFormat = "{0}   {1}/{2}";
    private const float ResultAfter = 1, RemarkFor = 1.2f;
    /// <summary>Steering keys only end a verdict after this many seconds, since the user may still be steering.</summary>
    private const float LeastVerdictSteering = 0.9f;
    /// <summary>After this time, steering on starts the next attempt without a new press, and a verdict that says nothing new ends.</summary>
    private const float LongVerdict = 1.5f;
    private static readonly Key[] s_noTaps = [Key.Escape, Key.PadStart, Key.F11, Key.Alt, Key.Control, Key.Command, Key.Tab, Key.R, Key.PadSelect];
    private static readonly Key[] s_steering =
    [
        Key.Left, Key.Right, Key.Up, Key.Down, Key.W, Key.A, Key.S, Key.D, Key.PadLeft, Key.PadRight, Key.PadUp, Key.PadDown, Key.Shift,
    ];

    private int _actualAttempts, _actualObjectives, _numAttempts, _numObjectives;
    private Phase _phase;
    private float _waitingSince;
    private bool _wasSteering;
    /// <summary>The verdict is a success that isn't the last, or what the user was told after an earlier attempt.</summary>
    private bool _saysNothingNew;
    /// <summary>The attempt began without a prompt to continue, so a press that started it was meant for the ball.</summary>
    private bool _beganUnasked;
    /// <summary>Whether the next attempt starts with the coach's hint.</summary>
    private bool _showHint;
    /// <summary>The frame in which the pause ended. The press that ended it isn't a tap as well.</summary>
    private int _resumedIn = -1;

    /// <summary>Levels use this to allow shooting; the last kick may switch it off.</summary>
    public override bool CanShoot => MayShoot;
    public bool MayShoot { get; set; } = true;
    public override bool WaitForTap => _phase is Phase.Ready or Phase.Judged or Phase.Over;
    private bool IsOver => _phase >= Phase.Over;
    public int ActualObjectives => _actualObjectives;

    // ---- Tap to continue -------------------------------------------------------------------------------------------

    private void ReadTap(bool isStickMoved)
    {
        // Behind the curtain, he can't have read the task yet.
        if (!WaitForTap || !IsResultUIHidden() || IsPaused || Screen!.Curtain.IsDown || _resumedIn == Time.Frame || !IsTapped(isStickMoved)) return;
        if (IsOver)
        {
            PratciseFinished();
        }
        else if (_phase == Phase.Judged)
        {
            BeginNext();
        }
        else if (Data?.Prepare() != false)
        {
            if (Controls.InRun == Controls.Now || Adapt()) Begin();
        }
        else
        {
            AwaitTap();
        }
    }

    private static bool IsSteering => MathF.Abs(Input.Axis(PlayKeys.Horizontal)) > 0.5f || MathF.Abs(Input.Axis(PlayKeys.Vertical)) > 0.5f;

    private bool IsTapped(bool isStickMoved)
    {
        float waited = Time.UnscaledNow - _waitingSince;
        if (_phase == Phase.Judged && waited >= LongVerdict && (_saysNothingNew || IsSteering)) return true;
        // Some tasks begin with the stick, which isn't a key.
        if (_phase == Phase.Ready && isStickMoved) return true;
        if (!Input.AnyPressed || Array.Exists(s_noTaps, Input.IsPressed)) return false;
        if (waited < (_phase != Phase.Ready && Array.Exists(s_steering, Input.IsPressed) ? LeastVerdictSteering : TapPrompt.Waits)) return false;
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began && Host.Current.System<InterfaceSystem>().IsPointerOver(touch.Finger)) return false;
        }
        return true;
    }

    /// <summary>Whether the user presses something while all he can do is wait.</summary>
    public bool IsImpatient => !IsPaused && !IsHintShown && _resumedIn != Time.Frame && IsTapped(isStickMoved: false);

    private void BeginNext()
    {
        Restart(first: false);
        Begin(isUnasked: _saysNothingNew);
    }

    /// <summary>Gives control back to the user; from now on the attempt counts.</summary>
    private void Begin(bool isUnasked = false)
    {
        (_phase, _beganUnasked) = (Phase.Playing, isUnasked);
        Screen!.Bubble.ForceHide();
        AskToGoOn();
        EnableInput(true);
        // He may have picked up the keys only now.
        if (Moment is not (Moment.Open or Moment.Save) && Controls.Now != PlayStyle.Gestures) ShowShootingArrow();
        Data?.Begin();
        Sound?.PlaySoundOfType(SoundType.WhistleShort, 0);
        if (_showHint) HintClicked();
        else PlayerInputManager.Instance?.KeepPress();
        _showHint = false;
    }

    /// <summary>Waits for the next tap.</summary>
    private void AwaitTap()
    {
        _waitingSince = Time.UnscaledNow;
        EnableInput(false);
        // It may still show the last shot.
        PlayerInputManager.Instance?.PowerBooster?.Hide();
        AskToGoOn();
    }

    /// <summary>Shows the prompt as long as the level, or the coach's hint, waits for a press. Whatever goes on by itself needs none.</summary>
    private void AskToGoOn() =>
        Screen!.Tap.Canvas.Enabled = _phase == Phase.Ready || (_phase == Phase.Judged && !_saysNothingNew) || IsHintShown;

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
        if (first)
        {
            _phase = Phase.SettingUp;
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
        if (first)
        {
            Explain();
            Controls.BeginRun();
        }
        Data.Restart(first);
        Data.ResetSprint();
        // Shows players who have been put back without any delay.
        Engine.View.Camera.Main?.Object.Get<CameraFollowTarget>()?.ForceUpdate();
        if (!first) return;
        Hand.DisableHand();
        Data.ShowGesture();
        _phase = Phase.Ready;
        AwaitTap();
    }

    /// <summary>Sets the level up for another device. Returns false if the user has to look again before he can start.</summary>
    private bool Adapt()
    {
        Controls.BeginRun();
        Hand.DisableHand();
        var ball = Ball.Instance!.Position;
        Data!.Adapt();
        // A swipe that has just begun was meant for what he saw before.
        if (!Bubble.HasToBeReadAgain && (!ByGestures || Ball.Instance.Position == ball)) return true;
        Explain();
        Data.ShowGesture();
        AwaitTap();
        return false;
    }

    private void ResetAttempts()
    {
        (_actualAttempts, _actualObjectives, ActualTime, ActualScore, _showHint, _oldStars, _newStars) = (1, 0, 0, 0, false, 0, 0);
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
            ChallengeOver(new(Won: true, checkpoint, forceWin), result);
            return;
        }
        UpdateObjectives(_actualObjectives + 1);
        if (_actualObjectives == _numObjectives) Complete();
        else if (IsLastAttempt) End();
        else Applaud();
        // The window that follows the last one says it.
        Show(won: true, CountedSuccess, banner: _actualObjectives < _numObjectives);
    }

    public void PratciseFailed(float reward, bool checkpoint, bool forceFail)
    {
        if (IsChallenge)
        {
            ChallengeOver(new(Won: false, checkpoint, forceFail), reward);
            return;
        }
        if (IsLastAttempt || IsOutOfReach)
        {
            End();
            SendTutorial("tutorial_fail");
        }
        else if (GameType == GameType.Pratcise && CareerDef is not CareerDefinition { IsSingleGesture: true } && _actualAttempts == _actualObjectives + 2)
        {
            // After two failures, the task is shown once more.
            _showHint = true;
        }
        Show(won: false, Reason);
    }

    private bool IsLastAttempt => _actualAttempts == _numAttempts;
    /// <summary>Whether there are fewer attempts left than objectives.</summary>
    private bool IsOutOfReach => _numAttempts - _actualAttempts < _numObjectives - _actualObjectives;
    private string CountedSuccess => string.Format(PratciseSuccessFormat, Loc.Get("pratcise_success"), _actualObjectives, _numObjectives);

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
    private static void Applaud()
    {
        Sound?.PlayRandomSoundOfType(SoundType.PratciseCheckpoint);
        Sound?.PlayRandomSoundOfType(SoundType.GoalCheer);
        CrowdPicture.Instance?.Cheer(TeamSide.Home, 2);
    }

    private static void Cheer()
    {
        Sound?.PlaySoundOfType(SoundType.WhistleShortLong, 0);
        Sound?.PlayRandomSoundOfType(SoundType.GoalCheer);
        CrowdPicture.Instance?.Cheer(TeamSide.Home, 4);
    }

    private void End()
    {
        _phase = Phase.Over;
        StartRoutine(ShowResult());
    }

    /// <summary>The last thing that went wrong, as the verdict said it.</summary>
    public Text WhyLost { get; private set; }

    /// <summary>Shows the verdict until the user continues.</summary>
    private void Show(bool won, Text words, bool banner = true)
    {
        if (!IsOver) _phase = Phase.Judged;
        _saysNothingNew = won || words == WhyLost;
        if (!won)
        {
            WhyLost = words;
            Sound?.PlayRandomSoundOfType(SoundType.PratciseCheckpointFail);
        }
        Data?.StartEmocie(won);
        if (banner)
        {
            var (block, other) = won ? (Screen!.SuccessBlock, Screen.FailBlock) : (Screen!.FailBlock, Screen.SuccessBlock);
            other.CanvasActive(false);
            block.Words.Text = words;
            block.CanvasActive(true);
        }
        AwaitTap();
    }

    /// <summary>Shows what went wrong while the run continues.</summary>
    public void Remark(Text words)
    {
        Sound?.PlayRandomSoundOfType(SoundType.PratciseCheckpointFail);
        StartRoutine(ShowRemark(words));
    }

    private IEnumerator<Wait> ShowRemark(Text words)
    {
        var block = Screen!.FailBlock;
        block.Words.Text = words;
        block.CanvasActive(true);
        yield return Wait.Seconds(RemarkFor);
        // By now, it may show the verdict on the run.
        if (_phase == Phase.Playing) block.CanvasActive(false);
    }

    private IEnumerator<Wait> ShowResult()
    {
        yield return Wait.Seconds(ResultAfter);
        if (_phase == Phase.Over && IsResultUIHidden()) PratciseFinished();
    }
}
