using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Without the ball: running after it, and playing somebody else.</summary>
internal sealed class ChaseHand(PlayerInputManager hands) : Hand(hands)
{
    private const float SlideWaits = 0.6f;

    private bool _goesOn;
    private float _slideWished = -SlideWaits;

    /// <summary>Runs after the opponent who has the ball, until somebody else has it or the player wants something else.</summary>
    public void Begin()
    {
        _goesOn = true;
        Hands.Joystick?.Forget();
    }

    public void End() => _goesOn = false;

    public void GoOn()
    {
        if (!CanTackle) return;
        if (Time.Now - _slideWished < SlideWaits) Slide();
        else if (_goesOn && CanChase) Chase();
    }

    /// <summary>Throws himself at the ball; while he still gets up from a tackle, as soon as he can.</summary>
    public void Slide()
    {
        _slideWished = CanSlide ? -SlideWaits : Time.Now;
        if (CanSlide) Footballer?.TacklePlayer(slide: true);
    }

    /// <summary>Runs after the ball, or after the opponent who has it. Says whether there was a reason to.</summary>
    public bool Chase()
    {
        if (GameBall == null) return false;
        if (GameBall.HasOwner)
        {
            if (BallIsSafe || Scene.Moment == Moment.Corner) return false;
            TacklePlayer();
            return true;
        }
        if (GameBall.CanBeFocused || !GameBall.IsMoving) RunAfter(GameBall);
        else if (GameBall.PreviousOwner is { ParentTeam.IsPlayerControlled: false }) MeetBall();
        else return false;
        return true;
    }

    /// <summary>A pass of the others is still in the air: he runs to where it comes down.</summary>
    private void MeetBall()
    {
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
    }

    // ---- Whom he plays ---------------------------------------------------------------------------------------------

    /// <summary>Goes over to the team-mate who is nearest to the ball.</summary>
    public void ChangePlayer()
    {
        if (Player is not { ParentTeam: { } team } player || GameBall == null) return;
        var next = team.GetClosestPlayer(GameBall.Position, player as SoccerPlayer, includeGoalkeeper: false) ?? team.GetPlayer(0);
        if (next is not null) SwitchTo(next);
    }

    public void SwitchTo(SoccerPlayer player)
    {
        Kicks.Forget();
        End();
        Scene.SwitchControlledPlayer(player, ignoreTimer: false, force: false);
    }
}
