using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.Physics;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

// The coach explains the task, and repeats it on request. Also handles pausing the level.
public partial class PratciseGame
{
    private static readonly Vector2 s_hintPlace = new(775, 410);

    /// <summary>The task, worded for the controls in use.</summary>
    public Text Task =>
        (Data as DailyChallengePratcise)?.LongDescription is { Length: > 0 } challenge
            ? challenge
            : PlayKeys.Explain(Def!.DescriptionLong, Def.DescriptionLongSwipe);

    /// <summary>The frame in which the user asked for the hint. The press that opens it doesn't close it as well.</summary>
    private int _hintedIn = -1;

    public bool IsHintShown => Screen is { HintBubble.IsOpen: true };

    /// <summary>Shows the task next to what it refers to until play starts.</summary>
    public void Explain()
    {
        var layout = Data!.Ground.Layout;
        Screen!.Bubble.Setup(Task, new(layout.Bubble[0], layout.Bubble[1]));
        Screen.Bubble.Show();
    }

    /// <summary>Lets a level say something else first.</summary>
    public PratciseBubble Bubble => Screen!.Bubble;
    public TutorialHand Hand => Screen!.Hand;
    protected override LevelCurtain? Curtain => Screen?.Curtain;

    // ---- What the coach's words must not cover -----------------------------------------------------------------------

    public override IEnumerable<(Vector3 From, Vector3 To)> PlacedThings
    {
        get
        {
            if (Data?.Ground.Root is not { } ground) yield break;
            var colliders = new List<Collider>();
            ground.GetAllInChildren(colliders);
            foreach (var collider in colliders)
            {
                if (!collider.Enabled) continue;
                var (from, to) = collider.Bounds;
                // The trigger of a zone on the grass is much taller than what is visible of it.
                if (collider.Object.Get<PratciseCheckpoint>() is { Plane: ZonePlane.Ground, Panel: not null } zone && zone.Trigger == collider)
                {
                    (from.Y, to.Y) = (0, 0.1f);
                }
                yield return (from, to);
            }
        }
    }

    public override float? CameraEnd => Data?.Object.Get<Glance>() is { IsOn: true } glance ? glance.To : null;

    // ---- Hint --------------------------------------------------------------------------------------------------------

    /// <summary>Opens or closes the coach's hint. The game waits in the meantime. After an attempt, the next one starts with it.</summary>
    public void HintClicked()
    {
        if (!IsResultUIHidden() || IsPaused) return;
        if (_phase == Phase.Judged)
        {
            _showHint = true;
            BeginNext();
            return;
        }
        if (WaitForTap) return;
        var bubble = Screen!.HintBubble;
        if (bubble.IsHidden)
        {
            Sound?.PlayRandomSoundOfType(SoundType.ButtonClick);
            SayHint(Task);
            (_hintedIn, _beganUnasked) = (Time.Frame, false);
        }
        bubble.Clicked();
        AskToGoOn();
    }

    private static bool IsBarPressed
    {
        get
        {
            foreach (var touch in Input.Touches)
            {
                if (touch.Phase != TouchPhase.Began) continue;
                if (Host.Current.System<InterfaceSystem>().ElementAt(touch.Position)?.GetInParents<LevelBar>() != null) return true;
            }
            return false;
        }
    }

    public void SayHint(Text words) => Screen!.HintBubble.Setup(words, s_hintPlace, autoTurn: false, PratciseBubbleDirection.TopRight);

    // ---- Pause -----------------------------------------------------------------------------------------------------

    public override void PauseClicked()
    {
        if (!IsResultUIHidden() || Screen!.Curtain.IsDown) return;
        Sound?.PlayRandomSoundOfType(SoundType.ButtonClick);
        Screen.HintBubble.ForceHide();
        AskToGoOn();
        base.PauseClicked();
    }

    public override void ResumeClicked()
    {
        // A result stays until the user has answered it, even if the pause came from losing focus.
        if (!IsPaused || Screen!.Result is { IsHidden: false, PauseMode: false }) return;
        _resumedIn = Time.Frame;
        Screen.Result.Hide();
        ShowLevel(true);
        ActiveBlocks(true);
        Sound?.PlayRandomSoundOfType(SoundType.ButtonClick);
        base.ResumeClicked();
    }

    /// <summary>The question whether to leave takes the key itself.</summary>
    public override void DeviceBackClicked()
    {
        if (!Screen!.Result.IsAsking) base.DeviceBackClicked();
    }

    protected override void ShowPauseUi()
    {
        Screen!.Hand.Paused = IsPaused;
        if (!IsPaused || !IsResultUIHidden()) return;
        ShowLevel(false);
        ActiveBlocks(false);
        Screen.Result.SetPause(GameType, CareerDef, Figures);
        Screen.Result.Open();
    }

    private void ActiveBlocks(bool active)
    {
        Screen!.SuccessBlock.Active(active);
        Screen.FailBlock.Active(active);
        Screen.Tap.Canvas.Active = Screen.Bubble.Object.Active = active;
    }

    private void OnFocusChanged(bool focused)
    {
        if (Screen == null || Screen.Curtain.IsDown) return;
        // If the user was playing, the pause stays on when he returns; a result just continues.
        if (!focused) IsPaused = true;
        else if (Screen.Result is not { IsHidden: false, PauseMode: true }) IsPaused = false;
    }
}
