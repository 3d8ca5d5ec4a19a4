using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Input without the ball: chasing it, and switching players.</summary>
internal sealed class ChaseHand(PlayerInputManager hands) : Hand(hands)
{
    private const float SlideWaits = 0.6f, SameWish = 0.4f;
    /// <summary>A team-mate goes instead if the player is farther away than this and needs this many times as long.</summary>
    private const float TooFar = 5, TooLate = 2;
    /// <summary>How long a chase goes on with the same player before a better placed one may take over, so that control doesn't go back and forth.</summary>
    private const float Settles = 1;

    private bool _goesOn;
    private float _slideWished = -SlideWaits, _leftOff = -SameWish, _hadBall = -SameWish;
    private int _chasedIn = -2, _metIn = -2;
    private float _given = -Settles;

    /// <summary>Whether the user is after the ball right now.</summary>
    public bool IsOn => Time.Frame - _chasedIn <= 1;
    /// <summary>Whether he is running to where the ball will land. Keys with which the user still steers would hold him back.</summary>
    public bool MeetsBall => Time.Frame - _metIn <= 1;

    /// <summary>Chases the ball, whichever opponent has it, until his team has it or the user does something else.</summary>
    public void Begin()
    {
        Hands.Joystick?.Forget();
        CallSooner();
        _goesOn = true;
    }

    /// <summary>Switches to a team-mate who can be there much sooner.</summary>
    public void CallSooner()
    {
        if (FindSooner() is { } mate) SwitchTo(mate);
    }

    private SoccerPlayer? FindSooner()
    {
        if (!Scene.Rules.ControlFollowsBall || GameBall is not { } ball || Player is not { ParentTeam: { } team } player
            || Vector3.Distance(player.Position, ball.Position) < TooFar)
        {
            return null;
        }
        return team.FirstAt(ball, null) is { } first && ball.SecondsTo(first.Position) * TooLate < ball.SecondsTo(player.Position) ? first : null;
    }

    public void End()
    {
        if (_goesOn)
        {
            Rest();
            _leftOff = Time.Now;
        }
        _goesOn = false;
    }

    /// <summary>Goes on with a chase that ended with the touch that is being interpreted.</summary>
    public void Resume()
    {
        if (Time.Now - _leftOff < SameWish) Begin();
    }

    public void GoOn()
    {
        if (MineHasBall) _hadBall = Time.Now;
        if (Time.Now - _slideWished < SlideWaits && CanSlide) Slide();
        else if (_goesOn && CanChase) Chase();
    }

    /// <summary>Slides for the ball. If he is still turning to it or getting up from a tackle, he does so as soon as he can.</summary>
    public void Slide()
    {
        _slideWished = CanSlide ? -SlideWaits : Time.Now;
        if (CanSlide) Footballer?.TacklePlayer(slide: true);
    }

    /// <summary>Chases the ball, or the opponent who has it. Returns whether there was a reason to.</summary>
    public bool Chase()
    {
        if (!GoAfterBall()) return false;
        _chasedIn = Time.Frame;
        // The ball has left him behind, but not if he is lunging for it.
        if (Time.Now - _given > Settles && CurrentController!.CanTackle && FindSooner() is { } mate)
        {
            bool goesOn = _goesOn;
            SwitchTo(mate);
            _goesOn = goesOn;
        }
        return true;
    }

    /// <summary>Called when the user controls another player.</summary>
    public void OnPlayerSwitched() => _given = Time.Now;

    private bool GoAfterBall()
    {
        if (GameBall == null) return false;
        if (GameBall.HasOwner)
        {
            if (BallIsSafe || Scene.Moment == Moment.Corner) return false;
            TacklePlayer();
            return true;
        }
        if (GameBall.CanBeFocused || !GameBall.IsMoving) RunAfter(GameBall);
        else if ((IsOwnKick && !_goesOn) || GameBall.PreviousOwner == null) return false;
        else MeetBall();
        return true;
    }

    /// <summary>The ball is still in the air, so he runs to where it will land.</summary>
    private void MeetBall()
    {
        _metIn = Time.Frame;
        if (CanMove) CurrentController!.MovePlayerTo(GameBall!.Target, AllowSprint, isDirection: false);
    }

    private void TacklePlayer()
    {
        if (!CanTackle || GameBall!.Owner is not { CanBeFocused: true } owner) return;
        RunAfter(owner);
    }

    private void RunAfter(FieldObject? target)
    {
        Kicks.Forget();
        Hands.Joystick?.Forget();
        Footballer?.SetFocusTarget(target, indicators: true);
        Hurry();
    }

    /// <summary>A chasing player sprints automatically until he lunges. At the dribbler's pace he would never catch up.</summary>
    private void Hurry()
    {
        if (Allowed.Special && AllowSprint && IsFieldPlayer && !Hands.Buttons.HoldsSprint) CurrentController!.UpdateSprint(true);
    }

    /// <summary>The chase is over.</summary>
    public void Rest()
    {
        if (IsFieldPlayer && !Hands.Buttons.HoldsSprint) CurrentController!.UpdateSprint(false);
    }

    // ---- Switching players -----------------------------------------------------------------------------------------

    /// <summary>Switches to the team-mate who can stop the dribbler first, or who reaches the ball first.</summary>
    public void ChangePlayer()
    {
        if (Player is not { ParentTeam: { } team } player || GameBall == null) return;
        // The user was given the player he is asking for a moment ago.
        if (Time.Now - Scene.TurnedToCarrier < SameWish) return;
        // He has just been robbed, so the key was meant for a pass.
        if (Time.Now - _hadBall < SameWish && !IsOwnKick) return;
        var next = team.FirstAt(GameBall, player as SoccerPlayer) ?? team.GetPlayer(0);
        if (next is not null) SwitchTo(next);
    }

    public void SwitchTo(SoccerPlayer player)
    {
        Kicks.Forget();
        End();
        Scene.SwitchControlledPlayer(player, ignoreTimer: false, force: false);
    }
}
