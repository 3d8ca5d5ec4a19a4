/*
 * Manages the goalkeeper's time with the ball in his hands and the ways it leaves them. Taking it
 * by hand starts a countdown for the human, which ends in a forced kick if he waits too long.
 * Shots and passes from the hands first move the ball to the other anchor and then begin an
 * animation; the private methods at the end finish the release on the player. With the ball not in
 * his hands, shooting and passing fall back to the base class.
 */
using System.Numerics;
using Vantrel.Engine;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

// The ball in his hands, and back into play.
public sealed partial class NewBrankarController
{
    private const float ForcedPower = 0.75f, ForcedDistance = 20, ForcedSpread = 10;

    private float _inHandsTime;
    private bool _isKickinFromGround, _isPassingByHand;

    /// <summary>Seconds for which the human may keep the ball.</summary>
    public float InHandsTimeout { get; init; } = 6;

    private PlayerNameDisplay? Names => Match?.PlayerNames;

    public void KickinFromGround() => _isKickinFromGround = true;

    /// <summary>
    /// Time runs only while he is idle, so other animations do not use it up. The display drops
    /// fractions: 5.9 shows as 5, and 0 stays visible during the last second.
    /// </summary>
    private void CountDown()
    {
        if (!Player.BallInHands || !Player.IsPlayerControlled || Names is not { TimerEnable: true } names) return;
        if (IsInIdleGk) _inHandsTime -= Time.Delta;
        names.BrankarTimer = (int)_inHandsTime;
        if (_inHandsTime >= 0) return;
        ForceBrankarHandShoot();
        // Stops the countdown, so the forced kick is not repeated in the next frame.
        names.TimerEnable = false;
    }

    /// <summary>He has kept it too long: out it goes, into his own half.</summary>
    private void ForceBrankarHandShoot()
    {
        bool isLeft = Player.ParentTeam is { FieldSide: FieldSide.Left };
        BlocksInput = true;
        Player.SetAngle(isLeft ? 90 : -90);
        Player.SetShotPower(ForcedPower);
        // Gives 10 to 30 units along the pitch, negative for the team on the left: a draw of -4
        // makes 16, or -16 for the left.
        float way = ForcedDistance + Chance.Range(-ForcedSpread, ForcedSpread);
        Player.ShootBall(new(isLeft ? -way : way, 0, 0), fromGround: false);
        if (Match != null) Match.WasGK_KickIn = true;
        BlocksInput = false;
    }

    // ---- Holding ---------------------------------------------------------------------------------------------------

    public override GameObject? GetBallAnchor(bool hands) => hands ? BallAnchorLeftHand ?? BallAnchorRootMotion : BallAnchorRootMotion;

    /// <summary>
    /// Has to be called while he still has the ball, otherwise neither anchor nor timer changes.
    /// </summary>
    public override void ChangeBallAnchor(bool inHands)
    {
        if (!Player.HasBall) return;
        base.ChangeBallAnchor(inHands);
        Values[BallInHands] = inHands;
        bool counts = inHands && Player.IsPlayerControlled;
        if (counts) _inHandsTime = InHandsTimeout;
        // A computer's goalkeeper who takes the ball leaves the timer alone, but letting go hides
        // it for both kinds.
        if (counts || !inHands) ShowTimer(counts);
    }

    private void ShowTimer(bool shown)
    {
        if (Names == null) return;
        Names.TimerEnable = shown;
        if (shown) Names.BrankarTimer = (int)InHandsTimeout;
    }

    public override void GiveBall(bool hasBall, bool inHands)
    {
        base.GiveBall(hasBall, inHands);
        if (hasBall)
        {
            // With the ball his he drops the target he was moving to.
            RemoveTarget();
            return;
        }
        Values[BallInHands] = false;
        ShowTimer(false);
    }

    // ---- Releasing -------------------------------------------------------------------------------------------------

    public override void ShootAnim(Vector3 target)
    {
        if (!Player.BallInHands)
        {
            base.ShootAnim(target);
            return;
        }
        if (Player.IsPlayerControlled) Match?.OnKickOutOfHands(Player);
        ShootBall(target, fromGround: false);
    }

    public override void PassAnim(Vector3 target, float angle)
    {
        if (!Player.BallInHands)
        {
            base.PassAnim(target, angle);
            return;
        }
        // Tells ShootHands that this release is a pass. It must be set before the throw begins and
        // lasts until the release or a forced stop.
        _isPassingByHand = true;
        LookAt(target);
        ChangeBallAnchor(false);
        Begin(HandThrow);
    }

    /// <summary>
    /// A dummy finishes at once without an animation; others only begin one here, and the ball is
    /// released later.
    /// </summary>
    public override void ShootBall(Vector3 target, bool fromGround)
    {
        if (Player.IsDummy)
        {
            if (fromGround) PenaltyDoneEvent();
            else ShootHands();
        }
        else if (fromGround)
        {
            PenaltyAnim();
        }
        else
        {
            LookAt(target);
            ChangeBallAnchor(false);
            Begin(Punt);
        }
    }

    public override bool StopCharacter(bool stopNav, bool force)
    {
        _turnToFocus = false;
        // A forced stop may cut off a throw before its release; a flag left over would make the
        // next shot finish as a pass.
        if (force) _hasFocusPoint = _isPassingByHand = false;
        return base.StopCharacter(stopNav, force);
    }

    // Called by his clips.

    private void ShootHands()
    {
        // Read before it is cleared, since ShootFinished needs the old value.
        bool pass = _isPassingByHand;
        _isPassingByHand = false;
        Player.ShootFinished(fromGround: false, pass);
    }

    private void PassHands()
    {
        _isPassingByHand = false;
        Player.FinishPassing();
    }

    protected override void PenaltyDoneEvent() => Player.ShootFinished(fromGround: true, pass: false);
    private void Dummy() => _proceduralDistance = 1;
}
