using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// Explains each kind of set piece to users with a mouse until they have taken one, and open play before their first kick-off. With keys or a gamepad,
/// <see cref="KeyHints"/> show what to do, except when to dive at a penalty. After a tackle that was too hasty, the next kick-off explains how to time it, on every device.
/// </summary>
internal sealed class SetPieceCoach : Component
{
    private const string KnownKey = "setPiecesKnown";
    private const int BubbleOrder = 12;
    /// <summary>The lessons before a kick-off.</summary>
    private const int OpenPlay = 6, Tackling = 7;
    /// <summary>Stored with the lessons that the user knows: a tackle of his was hasty, perhaps in a match that he then lost and tries again.</summary>
    private const int HasRushedIn = 8;
    private static readonly Vector2 s_place = new(0, -300);
    private static readonly Text s_chaseAndShoot = $"{Loc.Get("help_mouse_chase")}\n{Loc.Get("help_mouse_shoot")}";
    // In units per second.
    private const float Still = 3;

    /// <summary>In this order, their bits are stored. The stick aims every set piece in the same way.</summary>
    private static readonly (Moment Kind, Text Words)[] s_lessons =
    [
        (Moment.Open, Loc.Get("coach_arrow")), (Moment.Corner, Loc.Get("coach_corner")), (Moment.ThrowIn, Loc.Get("coach_throw")),
        (Moment.GoalKick, Loc.Get("coach_goal_kick")), (Moment.Penalty, Loc.Get("coach_penalty")),
        // The same words as in the level with a penalty to save.
        (Moment.Save, PlayKeys.Explain(Loc.Get("career_26_long"), Loc.Get("career_26_long_swipe"))),
        (Moment.Open, $"{Loc.Get("help_mouse_pass")}\n{s_chaseAndShoot}"),
        (Moment.Open, PlayKeys.Explain(Loc.Get("coach_tackle"), Loc.Get("coach_tackle_swipe"))),
    ];

    private readonly PratciseBubble _bubble;
    private int _shown = -1;
    private Vector3 _view;

    private SetPieceCoach(PratciseBubble bubble) => _bubble = bubble;

    /// <summary>Whether the next kick-off explains how to time a tackle.</summary>
    public static bool ExplainsTackling => IsKnown(HasRushedIn) && !IsKnown(Tackling);

    /// <summary>Whether the user has read, before a kick-off, how to play with a mouse.</summary>
    public static bool HasExplainedPlay => IsKnown(OpenPlay);

    private static bool IsByMouse => Host.Current.Input.PlayDevice == InputDevice.Mouse && Controls.Now == PlayStyle.Gestures;

    /// <summary>
    /// How to win the ball and shoot with a mouse, if the user has yet to read it. The caller has to show it. A level before the first match teaches passes.
    /// </summary>
    public static Text? TakePlayLesson()
    {
        if (!IsByMouse || HasExplainedPlay) return null;
        Remember(OpenPlay);
        return s_chaseAndShoot;
    }

    public static GameObject Create()
    {
        var bubble = PratciseBubble.Create("words", BubbleOrder);
        return new("set piece coach") { Components = [new SetPieceCoach(bubble.Need<PratciseBubble>())], Children = [bubble] };
    }

    protected override void OnFrame()
    {
        if (GameBase.Current.ControlledPlayer is SoccerPlayer { HasRushedIn: true } && !IsKnown(HasRushedIn)) Remember(HasRushedIn);
        int lesson = Lesson();
        var view = Camera.Main is { } camera ? camera.Eye + camera.Object.Forward * camera.Eye.Length() : default;
        bool isStill = Vector3.Distance(view, _view) <= Still * Time.Delta;
        _view = view;
        // The bubble looks for a place where it covers no player, so the camera has to arrive first.
        if (lesson == _shown || (lesson >= 0 && !isStill)) return;
        if (_shown >= 0 && GameBase.Current is { WaitForTap: false, SetPiece: not { MayKick: true, Taker.IsLocked: false } })
        {
            Remember(_shown);
        }
        _shown = lesson;
        _bubble.ForceHide();
        if (lesson < 0) return;
        _bubble.Setup(s_lessons[lesson].Words, s_place, autoTurn: false, PratciseBubbleDirection.CenterTop);
        _bubble.Show();
    }

    /// <summary>The lesson that the user needs now, or -1. During the kick, the words would cover the taker.</summary>
    private int Lesson()
    {
        if (Game.Instance is { IsPaused: false, IsReplaying: false, WaitForTap: true, Stopped: Stoppage.KickOff, IsExplaining: false, HumanTeam: not null })
        {
            if (ExplainsTackling) return Tackling;
            return IsByMouse ? UnlessKnown(OpenPlay) : -1;
        }
        if (Game.Instance is not { IsPaused: false, AcceptsInput: true, Setup.IsPratciseShootout: false, SetPiece: { MayKick: true, Taker: { } taker } piece }
            || (taker.IsPlayerControlled ? taker.IsLocked : piece.Kind != Moment.Save))
        {
            return -1;
        }
        var style = Controls.Now;
        int lesson = piece.Kind == Moment.Save || style == PlayStyle.Gestures ? LessonOn(piece.Kind) : style == PlayStyle.Buttons ? 0 : -1;
        return lesson < 0 ? -1 : UnlessKnown(lesson);
    }

    private static int UnlessKnown(int lesson) => IsKnown(lesson) ? -1 : lesson;
    private static bool IsKnown(int lesson) => new KnownHints(KnownKey).Has(lesson);
    private static void Remember(int lesson) => new KnownHints(KnownKey).Add(lesson);

    // On its own, so that only set pieces create the closure, not every frame.
    private static int LessonOn(Moment kind) => Array.FindIndex(s_lessons, lesson => lesson.Kind == kind);
}
