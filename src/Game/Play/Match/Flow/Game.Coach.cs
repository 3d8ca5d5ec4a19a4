using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

// Basics-career levels played as a match: the coach explains the task and, in a shoot-out, demonstrates both gestures.
public partial class Game
{
    private const int ShootingLesson = 19, SavingLesson = 20, BubbleOrder = 40;
    private const float BesideKeeper = 6;
    private static readonly Vector2 s_bubblePlace = new(0, -400);

    private PratciseBubble? _bubble;
    private TutorialHand? _hand;
    private TimeHold? _lessonHold;
    private int _saves;
    private bool _isExplained, _knowsShooting, _knowsSaving;

    /// <summary>The user plays with gestures and hasn't scored yet.</summary>
    public override bool IsPratciseShootoutTutorialAttack =>
        IsLesson(Moment.Penalty) && (HumanTeam == TeamA ? UIGameScore.HomeScore : UIGameScore.AwayScore) == 0;
    /// <summary>The user plays with gestures and hasn't saved a kick yet.</summary>
    public override bool IsPratciseShootoutTutorialDefend => IsLesson(Moment.Save) && _saves == 0;

    private bool IsLesson(Moment moment) =>
        Setup is { IsPratciseShootout: true } && Show != null && Controls.Now != PlayStyle.Buttons && HumanTeam != null && Moment == moment;

    private void SetUpCoach()
    {
        if (Show == null || HumanTeam == null || Setup is not { IsPratciseMatch: true }) return;
        GameObject bubble = PratciseBubble.Create("coach", BubbleOrder), hand = TutorialHand.Create();
        (_bubble, _hand) = (bubble.Need<PratciseBubble>(), hand.Need<TutorialHand>());
        Tree.Place(bubble, Object);
        Tree.Place(hand, Object);
    }

    /// <summary>Whether the coach is explaining the task of a level.</summary>
    internal bool IsExplaining => _bubble is { IsHidden: false };

    private void Say(Text words)
    {
        _bubble!.Setup(words, s_bubblePlace, autoTurn: false, PratciseBubbleDirection.CenterTop);
        _bubble.Show();
    }

    private Text Task => PlayKeys.Explain(Setup!.Level!.LocalizedLongDescription, Setup.Level.LocalizedLongDescriptionSwipe);

    private void ExplainTask()
    {
        if (_bubble == null || _isExplained) return;
        _isExplained = true;
        // A user who tries the match again knows the task, but not yet how to win the ball.
        if (Setup!.IsPratciseShootout) Say(Task);
        else if (!SetPieceCoach.ExplainsTackling)
        {
            var task = Setup.Level!.LocalizedLongDescription;
            Say(SetPieceCoach.TakePlayLesson() is { } lesson ? PlayKeys.Explain(task, $"{task}\n{lesson}") : Task);
        }
    }

    /// <summary>Runs before the user's first kick and before the first one to save.</summary>
    private IEnumerator<Wait> Teach(bool shoots)
    {
        if (_bubble == null || (shoots ? _knowsShooting : _knowsSaving)) yield break;
        if (shoots) _knowsShooting = true;
        else _knowsSaving = true;
        if (shoots && !_isExplained)
        {
            ExplainTask();
            yield return Wait.For(Read());
        }
        if (Database.Pratcises.GetPratciseById(shoots ? ShootingLesson : SavingLesson) is { } lesson)
        {
            Say(PlayKeys.Explain(lesson.DescriptionLong, lesson.DescriptionLongSwipe));
            yield return Wait.For(Read());
        }
        _bubble.ForceHide();
    }

    private IEnumerator<Wait> Read()
    {
        AskToGoOn();
        yield return Wait.For(Tap());
        Show?.TapPrompt.Hide();
    }

    public override void SetPratciseShootoutTutorialHand(bool active, bool isAttacking = false)
    {
        if (_hand == null) return;
        _lessonHold?.Dispose();
        _lessonHold = null;
        if (!active)
        {
            _hand.DisableHand();
        }
        else if (isAttacking)
        {
            var goal = Stadium.Branka(SetPiece!.Value.Side);
            _hand.Setup(HandState.Swipe, Ball.Position, goal.BrankarSpot + new Vector3(0, 0, BesideKeeper), isWorldPos: true);
        }
        else if (HumanTeam!.Brankar!.Controller is NewBrankarController keeper)
        {
            // The game waits for exactly this tap.
            PlayerInput!.InputEnabled = true;
            _lessonHold = Time.Hold(this);
            _hand.Setup(HandState.Tap, keeper.FocusPointRaw, isWorldPos: true);
        }
    }
}
