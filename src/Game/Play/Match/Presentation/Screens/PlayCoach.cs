using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;
using static Vantrel.Kickvale.UI.KnownHints;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// In open play, tells users with a mouse or a finger how to win the ball, sprint and do a trick, each when they first need it and the ball is far from both
/// goals. With keys or a gamepad, <see cref="KeyHints"/> show the same.
/// </summary>
internal sealed class PlayCoach : Component
{
    private const int BubbleOrder = 12;
    /// <summary>At the bottom, where players rarely are, or below the score if the ball or the user's player is in the lower part of the screen, as a share of its height.</summary>
    private const float FromBottom = 40, FromTop = 130, Lower = 0.4f;
    /// <summary>For how many seconds a hint must be useful before it appears, how long it can be read, and how long the user then plays without one.</summary>
    private const float Settles = 0.4f, Reads = 5, Rests = 3;
    /// <summary>How far away the next opponent in his way is at least if there is open grass, and at most if he needs a trick.</summary>
    private const float OpenGrass = 45, InReach = 18;
    /// <summary>How fast he is at least if he runs.</summary>
    private const float Runs = 9;
    /// <summary>How far to the side of his way an opponent may be and still be in it.</summary>
    private const float Aside = 7;

    private static readonly Text[] s_hints = [Loc.Get("help_mouse_chase"), FirstPart("career_19_long"), PlayKeys.Name(Loc.Get("coach_trick"))];

    private readonly PratciseBubble _bubble;
    private readonly KnownHints _known = new(InPlay);
    private int _needed = -1, _shown;
    private float _since, _ends, _next;

    private PlayCoach(PratciseBubble bubble)
    {
        _bubble = bubble;
        // Players run everywhere, so there is no free place for long.
        _bubble.IsFixed = true;
    }

    public static GameObject Create()
    {
        var bubble = PratciseBubble.Create("hint", BubbleOrder);
        var words = bubble.Need<PratciseBubble>();
        return new("play coach") { Components = [new PlayCoach(words), new GivesWay { Part = words.Body }], Children = [bubble] };
    }

    /// <summary>The level that teaches it goes on to say where.</summary>
    private static Text FirstPart(string task) => PlayKeys.Name(Loc.Get(task).With(static words => words.Split('|')[0]));

    protected override void OnFrame()
    {
        if (PlayerInputManager.Instance is not { } hands) return;
        var player = GameBase.Current.ControlledPlayer as SoccerPlayer;
        if (hands.Buttons.MeansSprint) _known.Add(Sprint);
        if (player?.Controller is { IsSpecialMove: true }) _known.Add(Trick);
        if (Controls.Now == PlayStyle.Gestures && player is { State: PlayerState.Tackling }) _known.Add(Chase);
        if (!_bubble.IsHidden)
        {
            if (Time.Now < _ends && !_known.Has(_shown) && IsCalm && IsTheirs == (_shown == Chase)) return;
            _bubble.ForceHide();
            if (Time.Now >= _ends)
            {
                _known.Add(_shown);
                _next = Time.Now + Rests;
            }
        }
        int needed = !IsCalm || Time.Now < _next || Controls.Now != PlayStyle.Gestures ? -1 : player is { HasBall: true } ? WithBall(player) : WithoutBall;
        if (needed != _needed) (_needed, _since) = (needed, Time.Now);
        if (needed < 0 || Time.Now - _since < Settles || _known.Has(needed)) return;
        (_shown, _ends) = (needed, Time.Now + Reads);
        float edge = _bubble.MainCanvas!.Size.Y / 2;
        bool isLow = IsLow(Ball.Instance) || IsLow(player);
        _bubble.Setup(s_hints[needed], new(0, isLow ? edge - FromTop : FromBottom - edge), autoTurn: false, isLow ? PratciseBubbleDirection.CenterBottom : PratciseBubbleDirection.CenterTop);
        _bubble.Show();
    }

    private static bool IsLow(FieldObject? thing) => thing != null && Camera.Main?.WorldToViewport(thing.Position).Y < Lower;

    private static BallOwner? Last => Ball.Instance is { } ball ? ball.Owner ?? ball.PreviousOwner : null;
    private static bool IsTheirs => Last is { ParentTeam.IsPlayerControlled: false };
    private static bool IsCalm => Last is SoccerPlayer { IsInRange: false, BallInHands: false }
        && Game.Instance is { IsPaused: false, IsReplaying: false, IsInPlay: true, Moment: Moment.Open };

    /// <summary>How to win the ball, unless the user has already read it before a kick-off.</summary>
    private int WithoutBall
    {
        get
        {
            if (!IsTheirs || Host.Current.Input.PlayDevice != InputDevice.Mouse || _known.Has(Chase)) return -1;
            if (!SetPieceCoach.HasExplainedPlay) return Chase;
            _known.Add(Chase);
            return -1;
        }
    }

    private static int WithBall(SoccerPlayer player)
    {
        float room = float.PositiveInfinity;
        foreach (var opponent in GameBase.Current.OtherTeam(player.ParentTeam!)!.Players)
        {
            if (opponent is null) continue;
            var there = (opponent.Position - player.Position) with { Y = 0 };
            float along = Vector3.Dot(there, player.Object.Forward);
            if (along > 0 && (there - along * player.Object.Forward).Length() < Aside) room = Math.Min(room, along);
        }
        return room > OpenGrass && player.Controller is { RealAvgSpeed: > Runs } ? Sprint : room < InReach ? Trick : -1;
    }
}
