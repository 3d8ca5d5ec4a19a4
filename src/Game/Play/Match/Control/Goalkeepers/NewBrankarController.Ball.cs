/*
 * Carries the ball from the keeper's catch to his throw or kick. GiveBall gathers a caught ball,
 * and ChangeBallAnchor moves it between his hands and the root-motion anchor, starting or stopping
 * the user's countdown. OnFrame runs CountDown and FollowKick. PassAnim and ShootBall go through
 * Release, which only starts an animation; the ball is played once that animation calls PassHands
 * or ShootHands.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

// Holding the ball, and bringing it back into play.
public sealed partial class NewBrankarController
{
    private static readonly int s_punt = NameHash.Of("vykop_z_ruk");

    /// <summary>
    /// Seconds left, meaningful only while _isTimed is set.
    /// </summary>
    private float _inHandsTime;
    private bool _isTimed, _isKickinFromGround;

    /// <summary>How many seconds he waits for the user's order.</summary>
    public float InHandsTimeout { get; init; } = 4;

    /// <summary>
    /// Stays null until the first tick, so nothing shows while he is still busy catching. Rounds
    /// up: with 3.2 seconds left it gives 4.
    /// </summary>
    public int? SecondsToRelease => _isTimed && _inHandsTime < InHandsTimeout ? (int)MathF.Ceiling(_inHandsTime) : null;

    /// <summary>
    /// While this is set, BeginStep returns before sending him after a ball or back to his spot.
    /// </summary>
    public void KickinFromGround() => _isKickinFromGround = true;

    private void CountDown()
    {
        if (!_isTimed || !Player.BallInHands || !Player.IsPlayerControlled) return;
        // Time runs only while he stands idle, so the catch itself costs the user nothing.
        if (IsInIdleGk) _inHandsTime -= Time.Delta;
        if (_inHandsTime >= 0) return;
        // Cleared before the scene is told, so that one expiry is reported once.
        _isTimed = false;
        // From now on, he decides for himself.
        Scene.SetGoalKeeperHasBall();
    }

    // ---- Holding ---------------------------------------------------------------------------------------------------

    public override GameObject? GetBallAnchor(bool hands) => hands ? BallAnchorLeftHand ?? BallAnchorRootMotion : BallAnchorRootMotion;

    public override void ChangeBallAnchor(bool inHands)
    {
        if (!Player.HasBall) return;
        base.ChangeBallAnchor(inHands);
        Values[BallInHands] = inHands;
        // Each move into his hands restarts the full time.
        if (!inHands) _isTimed = false;
        else if (Player.IsPlayerControlled && Scene.Rules.LimitsHolding) (_inHandsTime, _isTimed) = (InHandsTimeout, true);
    }

    public override void GiveBall(bool hasBall, bool inHands)
    {
        base.GiveBall(hasBall, inHands);
        if (hasBall)
        {
            RemoveTarget();
            if (!inHands || !Scene.IsPlaying) return;
            Values[SaveSpeed] = AnimSpeed * PlayerMachines.PaceWithBall;
            Gather(GameBall?.Position.Y ?? 0);
            return;
        }
        // Reset directly, as ChangeBallAnchor returns early when he has no ball.
        Values[BallInHands] = false;
        _isTimed = false;
    }

    // ---- Releasing -------------------------------------------------------------------------------------------------

    public override void ShootAnim(Vector3 target)
    {
        if (!Player.BallInHands)
        {
            base.ShootAnim(target);
            return;
        }
        Scene.RunUpStarted(Player);
        ShootBall(target, fromGround: false);
    }

    /// <summary>If the user isn't steering, he sends the ball upfield, never into his own goal.</summary>
    public override Vector3 LookDirection
    {
        get
        {
            var look = base.LookDirection;
            return !HasInput && Player.ParentTeam?.Branka is { } goal && Vector3.Dot(look, goal.Forward) < 0 ? goal.Forward : look;
        }
        set { }
    }

    public override void PassAnim(Vector3 target, float angle)
    {
        if (!Player.BallInHands)
        {
            base.PassAnim(target, angle);
            return;
        }
        Release(target, HandThrow);
    }

    public override void ShootBall(Vector3 target, bool fromGround)
    {
        if (Player.IsDummy)
        {
            // A dummy plays no animation that would call these, so the kick is finished at once.
            if (fromGround) PenaltyDoneEvent();
            else ShootHands();
        }
        else if (fromGround)
        {
            PenaltyAnim();
        }
        else
        {
            Release(target, Punt);
        }
    }

    /// <summary>He turns to his target while drawing back.</summary>
    private void Release(Vector3 target, TriggerParameter how)
    {
        TurnTowards(target - Position);
        // This also stops the countdown, which could otherwise expire in the middle of the kick.
        ChangeBallAnchor(false);
        Begin(how);
    }

    /// <summary>While he draws back, he turns on: opponents run out of the way of his kick, or into it.</summary>
    private void FollowKick()
    {
        // Only punts steered by the user are followed; a throw keeps the direction set in Release.
        if (_action == s_punt && Player is { BallInHands: true, IsPlayerControlled: true, KickLands: { } place }) TurnTowards(place - Position);
    }

    public override bool StopCharacter(bool stopNav, bool force)
    {
        // A forced stop also gives up the shot he is facing, and ends the loop in Claim if he is
        // coming for a cross.
        if (force) _hasFocusPoint = false;
        return base.StopCharacter(stopNav, force);
    }

    // Called by his animations.

    private void ShootHands() => Player.ShootFinished(fromGround: false);
    private void PassHands() => Player.FinishPassing();

    protected override void PenaltyDoneEvent()
    {
        if (Scene.IsPenalty) Player.FinishShooting();
        else Player.ShootFinished(fromGround: true);
    }

    private void Dummy() => _proceduralDistance = 1;
}
