/*
 * Starts passes, throws, shots, goal kicks and tricks. An order stores its aim in fields, locks
 * the player and, except for a trick, the ball, and asks the Controller for the animation. The
 * Finish methods of this class read those fields later, at the moment of contact, and send the
 * ball off, so _passPosition, _shootPosition, _shotPower and _switchTarget have to survive from
 * one half to the other. Ordinary and swiped shots meet in StartShot, which picks the animation by
 * the kind of play.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// The first half of every action: an order that locks him and starts its animation.
public partial class SoccerPlayer
{
    private const float UsualShotPower = 0.65f, SwipeReach = 5;

    private Vector3 _passPosition, _shootPosition, _shotDir;
    private float _shotPower, _shotRefDistance;
    /// <summary>
    /// While _isSwipeShot is set, the finish kicks along _shotDir with _shotRefDistance where it
    /// supports swipes; otherwise those two are ignored, whatever an earlier swipe left in them.
    /// </summary>
    private bool _isSwipeShot, _kickInIsPass;
    /// <summary>
    /// Set by Expect or by a finish that looks for the nearest mate, and cleared when the switch is
    /// carried out, so that one pass moves the control once.
    /// </summary>
    private SoccerPlayer? _switchTarget;

    public void SetShotPower(float power) => _shotPower = power;

    private void LockBall(Ball? ball)
    {
        Lock(true);
        ball?.Lock(this);
    }

    // ---- Passing ---------------------------------------------------------------------------------------------------

    public void PassBall(Vector3 position)
    {
        _passPosition = position;
        LockBall(Ball);
        Ball?.SetIsPassed(true);
        float angle = Geometry.AngleBetween(Geometry.YawOf(Object.Forward), Geometry.YawOf(_passPosition - Position));
        Controller?.PassAnim(_passPosition, angle);
        ChangeState(PlayerState.Passing);
    }

    /// <param name="overridePassPosition">Passes to a point ahead of the team-mate rather than to his feet.</param>
    public void PassBall(SoccerPlayer? pasee, bool overridePassPosition, Vector3 pass)
    {
        // Expect has to come first: it refuses a null team-mate or a passer without the ball,
        // which the overload for a position does not check.
        if (!Expect(pasee)) return;
        PassBall((overridePassPosition ? pass : pasee!.Position) with { Y = BallHeight });
    }

    public void ThrowBall(Vector3 position)
    {
        _isThrowIn = true;
        _passPosition = position;
        LockBall(Ball);
        Controller?.ThrowAnim(_passPosition, start: false);
        ChangeState(PlayerState.Passing);
        if (Game.Swipe && IsPlayerControlled) Match?.PenaltyArrow?.Hide();
    }

    public void ThrowBall(SoccerPlayer? pasee)
    {
        if (Expect(pasee)) ThrowBall(pasee!.Position with { Y = BallHeight });
    }

    private static float BallHeight => GameBall?.Movement.DefaultY ?? Core.BallZeroY;

    /// <summary>The team-mate prepares for the ball and takes the human's control with it.</summary>
    private bool Expect(SoccerPlayer? pasee)
    {
        if (!HasBall || pasee is null) return false;
        _switchTarget = pasee;
        pasee.SetIsPasee();
        return true;
    }

    // ---- Shooting --------------------------------------------------------------------------------------------------

    /// <summary>A kick out of a goalkeeper's hands or from the ground, or the human's own.</summary>
    public void ShootBall(Vector3 position, bool fromGround)
    {
        // A kick from the ground may start without owning the ball. The first branch leaves
        // _shotPower as it was set before and changes no state; a computer player with the ball at
        // his feet takes an ordinary shot at full power instead.
        if (!HasBall && !fromGround) return;
        if (IsPlayerControlled || !HasBall || BallInHands)
        {
            _shootPosition = position;
            LockBall(GameBall);
            Controller?.ShootBall(position, fromGround);
            if (Match != null) Match.IsKickIn = false;
            return;
        }
        Controller?.ResetRotation();
        _shotPower = 1;
        ShootBall(position);
    }

    public void ShootBall(Vector3 position)
    {
        _isSwipeShot = false;
        StartShot(position);
    }

    /// <summary>At the opponents' goal.</summary>
    public void ShootBall(float shotPow = UsualShotPower)
    {
        if (Stadium is not { } stadium || ParentTeam is not { } team) return;
        _shotPower = shotPow;
        ShootBall(stadium.Side(Opposite(team.FieldSide)).GoalShootPoint.WorldPosition);
    }

    public void SwipeShootBall(Vector3 dir, float angle, float power, float refDistance)
    {
        (_shotDir, _shotPower, _shotRefDistance, _isSwipeShot) = (dir, power, refDistance, true);
        // With the ball at X 10 and a direction of (1, 0, 0), the point lies at X 15. It guides
        // the animation, and at a throw-in it becomes the place to throw to.
        StartShot(((GameBall?.Position ?? Position) + SwipeReach * dir) with { Y = DefaultY });
    }

    private static FieldSide Opposite(FieldSide side) => side == FieldSide.Left ? FieldSide.Right : FieldSide.Left;

    private static bool IsPenalty =>
        Match?.State is GameState.PenaltyAttacking or GameState.PenaltyDefending || Practice?.Mode is PratciseGameMode.PenaltyAttacking or PratciseGameMode.PenaltyDefending;

    private static bool IsCornerOrFreeKick =>
        Match?.State is GameState.Corner or GameState.FreeKick || Practice?.Mode is PratciseGameMode.Corner or PratciseGameMode.FreeKick;

    private void StartShot(Vector3 position)
    {
        // At a penalty, corner or free kick the ball need not belong to the kicker; in all other
        // play a shot without it is dropped.
        if (!HasBall && !IsPenalty && !IsCornerOrFreeKick) return;
        _shootPosition = position;
        if (IsPenalty)
        {
            if (Match is { CanShootPenalty: false } || Practice is { CanShoot: false }) return;
            Controller?.PenaltyAnim();
            // A penalty level moves on here, as the run-up starts, and once more in ShootInLevel
            // when the ball is struck.
            Practice?.NextStage();
            if (Match is { IsPratciseShootoutTutorialAttack: true }) Match.SetPratciseShootoutTutorialHand(false, false);
        }
        else if (IsCornerOrFreeKick)
        {
            if (Practice is { CanShoot: false }) return;
            GameBall?.SetIsPassed(true);
            Controller?.PenaltyAnim();
        }
        else if (Match is { IsThrowIn: true })
        {
            if (IsPlayerControlled) Match.PenaltyArrow?.Hide();
            // This copies the target into _passPosition, where FinishThrowing looks for it.
            ThrowBall(_shootPosition);
        }
        else
        {
            Controller?.ShootAnim(_shootPosition);
        }
        // GameBall and not Ball, since at a set piece he may not own one.
        LockBall(GameBall);
        ChangeState(PlayerState.Shooting);
    }

    // ---- Goal kicks and tricks -------------------------------------------------------------------------------------

    public void BrankarKickinShootBall(bool pass = false, Vector3 position = default)
    {
        // KickFromGround later reads _kickInIsPass to choose between a pass to the stored position
        // and an aimed kick. Without a controller or a ball nothing is changed, so no half-started
        // goal kick is left behind.
        if (Controller is not { } controller || GameBall is not { } ball) return;
        var kicker = controller.GetPlayerComponent;
        kicker.GiveBall(null);
        kicker.Lock(true);
        ball.Lock(this);
        (_kickInIsPass, _passPosition) = (pass, position);
        if (Match is { } match)
        {
            match.WasGK_KickIn = true;
            match.OnGoalKick();
            match.ToggleBrankaEnabled(isLeft: true, true);
            match.ToggleBrankaEnabled(isLeft: false, true);
        }
        controller.PenaltyAnim();
    }

    public void SpecialMove()
    {
        // He is locked just when the trick has really begun; a refusal or a missing controller
        // leaves him free to move.
        if (Controller?.SpecialMoveAnim() == true) Lock(true);
    }
}
