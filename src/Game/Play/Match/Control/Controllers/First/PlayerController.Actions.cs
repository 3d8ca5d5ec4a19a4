/*
 * Starts the player's animations for passes, shots, throws, tricks, tackles and feelings, and
 * completes those actions on Player when the clips raise their events. The Can properties combine
 * Player's own permission with input blocking, turning or an open trick, while the Anim methods do
 * not test them. Kicks and throws go through Strike before _moves plays the clip; later an event
 * such as PassingBall or ShootingDoneEvent reports the result to Player. Winning a loose ball runs
 * separately, through the trigger callback.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

// Actions: each only starts an animation, whose events call back.
public partial class PlayerController
{
    private readonly TrickBag _tricks = new();
    private readonly Recovery _recovery = new();
    /// <summary>
    /// _moves and _feelings start as null, so both have to be assigned before the actions that use
    /// them are called.
    /// </summary>
    private PlayerMoves _moves = null!;
    private Feelings _feelings = null!;

    /// <summary>
    /// Turning blocks passing and shooting but not tackling, and blocked input does not protect him
    /// from being tackled.
    /// </summary>
    public override bool CanPass => !BlocksInput && !IsTurning && Player.CanPass;
    public override bool CanShoot => !BlocksInput && !IsTurning && Player.CanShoot;
    public override bool CanTackle => !BlocksInput && Player.CanTackle;
    public override bool CanBeTackled => !IsTurning && Player.CanBeTackled;
    public override bool CanSpecialMove => !BlocksInput && !_tricks.IsOpen && Player.CanSpecialMove;
    public override bool IsSpecialMove => _tricks.IsOpen;
    public override bool IsSlideFull() => _states.Slides;
    public override float AnimSpeed => _moves.Speed;
    public override void SetAnimSpeed(float speed) => _moves.Speed = speed;
    private protected PlayerMoves Moves => _moves;

    /// <summary>
    /// Compares his facing with the direction from his position to the target, so it needs a point
    /// in the world, not a direction.
    /// </summary>
    private float AngleTo(Vector3 target) => Geometry.AngleBetween(Geometry.YawOf(Object.Forward), Geometry.YawOf(target - Object.WorldPosition));

    /// <summary>Whoever strikes the ball bumps into nobody.</summary>
    private void Strike()
    {
        // Ending the turn drops the pending wait, so FollowTurn no longer acts on it while the
        // kick plays.
        Sprint(false);
        EndTurn();
        ToggleColliders(false);
    }

    // ---- With the ball ---------------------------------------------------------------------------------------------

    public override void PassAnim(Vector3 target, float angle)
    {
        Strike();
        _moves.Pass(angle);
    }

    public override void ShootAnim(Vector3 target)
    {
        Strike();
        _moves.Shoot(AngleTo(target));
    }

    public override void PenaltyAnim()
    {
        Strike();
        // Only a corner uses its own run-up value; at other moments 0 is passed.
        _moves.KickSetPiece(Scene.Moment == Moment.Corner ? RunUp.FromCorner : 0);
    }

    public override void ThrowAnim(Vector3 target, bool start)
    {
        Strike();
        // With start set he keeps his present facing. Otherwise a controlled player with the ball
        // takes the aiming angle, less 180 unless his Z is negative: an angle of 30 stays 30 at Z
        // -5 and becomes -150 at Z 5.
        if (!start)
        {
            if (Player is { IsPlayerControlled: true, HasBall: true }) Player.SetAngle(Scene.ShootingAngle.X - (Object.WorldPosition.Z < 0 ? 0 : 180));
            else LookAt(target);
        }
        _moves.Begin(PlayerParameters.ThrowIn);
    }

    public override bool SpecialMoveAnim()
    {
        // When no trick is drawn, sprint and any pending stop stay as they were.
        if (_tricks.Draw() is not { } trick) return false;
        Sprint(false);
        // Cancels a delayed stop, which WaitToStop could otherwise carry out in the middle of the
        // trick.
        _stopIn = 0;
        _moves.Trick(trick);
        return true;
    }

    private void EndTrick() => _tricks.Close(Scene.Rules.TricksTire);

    // ---- Without it ------------------------------------------------------------------------------------------------

    public override void TackleAnim(bool slide)
    {
        Sprint(false);
        _moves.Tackle(slide);
    }

    /// <summary>
    /// The key is the name of the event method the clip calls, so renaming Tackle or SlideTackle
    /// also changes this lookup.
    /// </summary>
    public override (float Distance, float Time)? TackleReach(bool slide) => _moves.ReachOf(slide ? nameof(SlideTackle) : nameof(Tackle));

    public override void Stagger(bool slide)
    {
        _recovery.HasFallen = slide;
        // The stop is forced so that it also works when he has no path; after a standing tackle he
        // is not stopped here.
        if (slide) StopCharacter(stopNav: true, force: true);
        _moves.LoseBall(slide);
    }

    public override void SetIsTackled()
    {
        if (_recovery.Begin()) ToggleColliders(false);
    }

    // ---- Ball ------------------------------------------------------------------------------------------------------

    public override void GiveBall(bool hasBall, bool inHands)
    {
        // The timer restarts on losing the ball as well as on getting it; the rest applies only to
        // getting it.
        _inactivityTimer = 0;
        if (!hasBall) return;
        // Without a wanted direction, LookDirection falls back to where he faces.
        _lookDirection = null;
        if (!inHands) Values.Fire(PlayerParameters.FirstTouch);
    }

    public override void ChangeBallAnchor(bool inHands)
    {
        if (Player.Ball is { } ball && GetBallAnchor(inHands) is { } anchor) ball.Parent = anchor;
    }

    public override GameObject? GetBallAnchor(bool hands) => BallAnchorRootMotion;

    void ITriggerListener.OnTriggerExit(Collider own, Collider other) { }

    /// <summary>A loose ball at his feet is his.</summary>
    void ITriggerListener.OnTriggerEnter(Collider own, Collider other)
    {
        if (Type == FieldObjectType.Goalkeeper || Player.HasBall || other.Object.Layer != Layers.Ball || !Scene.CanAcceptBall) return;
        if (GameBall is not { HasOwner: false } ball || !ball.CanCatch(Player)) return;
        // The ball is stopped before it changes hands, and only after CanCatch has agreed.
        ball.Stop();
        Player.GiveBall(ball);
    }

    // ---- Joy and sorrow --------------------------------------------------------------------------------------------

    public override void Cry(bool cry, bool rootMotion, int animId, float offset)
    {
        if (!cry)
        {
            _feelings.Calm();
            return;
        }
        if (Player.HasBall) Player.GiveBall(null);
        // An explicit id of 1 or more wins; otherwise root motion picks 3 and its absence 4, so id
        // 0 with root motion gives 3.
        _feelings.Weep(animId >= 1 ? animId : rootMotion ? 3 : 4, offset);
    }

    public override void Celebrate(bool celebrate, bool run, float offset)
    {
        if (!celebrate)
        {
            _feelings.EndJoy();
            return;
        }
        if (Player.HasBall) Player.GiveBall(null);
        // A running celebration starts at once, even out of a slide. A standing one during a slide
        // goes to a routine that is given IsSlideFull to test for itself.
        if (run || !IsSlideFull()) _feelings.Rejoice(run ? 1 : 0, offset);
        else StartRoutine(_feelings.RejoiceAfter(IsSlideFull, offset));
    }

    /// <summary>
    /// The joy is the arrival callback, and force lifts blocked input that would make MovePlayerTo
    /// refuse the run.
    /// </summary>
    public override void CelebrateRun(Vector3 target) => MovePlayerOnPath([target], allowSprint: false, force: true, () => Celebrate(true, true, 0));
    public override void HoldTrophy(bool hold) => _feelings.HoldTrophy(hold);
    public override void GiveTrophy(GameObject trophy) => trophy.SetParent(TrophyLocator ?? Object, keepWorld: false);
    public override void Stretch(bool stretch) => _feelings.Stretch(stretch);
    public override void BlockGoalAnimations(bool blocked) => Values[PlayerParameters.BlockGoalAnimations] = blocked;
    public override void ForceStopAnimations() => ForceStop();

    // ---- Called by the clips at the frame in which it happens ------------------------------------------------------

    protected void PassingBall()
    {
        // This stop is not forced, so it does nothing when he has no path, and the pass is
        // finished either way.
        StopCharacter();
        Player.FinishPassing();
    }

    protected void ShootingDoneEvent()
    {
        // He is stopped only if he still holds the ball at this frame; the shot is finished in
        // both cases.
        if (Player.HasBall) StopCharacter();
        Player.FinishShooting();
    }

    protected virtual void PenaltyDoneEvent() => Player.FinishShooting();
    protected void RohDone() => _moves.EndRunUp();
    protected void GK_KickInShoot() => Player.FinishGoalKeeperKickin();
    protected void Throw() => Player.FinishThrowing();
    protected void Tackle() => Player.FinishTackling(slide: false);
    protected void SlideTackle() => Player.FinishTackling(slide: true);
    protected void StoppingDone() => StandStill();

    /// <summary>A trick counts when an opponent stands close enough to be fooled.</summary>
    protected void Trick()
    {
        if (!Player.IsPlayerControlled || !Player.HasBall || Player.ParentTeam is not { } team) return;
        // The goalkeeper counts as a rival too, and the distance must be strictly below
        // TackleDist.
        if (Scene.OtherTeam(team)?.GetClosestPlayer(Object.WorldPosition, null, includeGoalkeeper: true) is { } rival && Vector3.Distance(rival.Position, Object.WorldPosition) < Core.TackleDist)
            Scene.StatUpdated(team.TeamSide, GameStatType.Trick, true);
    }

    protected void TrickDoneEvent()
    {
        // Unlocks the player and then closes the trick bag, whose IsOpen keeps CanSpecialMove
        // false.
        Player.Lock(false);
        EndTrick();
    }
}
