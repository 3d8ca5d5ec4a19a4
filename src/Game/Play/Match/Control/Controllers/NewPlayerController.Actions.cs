/*
 * Starts the clips for kicks, throws, tricks, tackles and feelings. A method here mostly hands the
 * request to a helper such as _moves, _tricks or _feelings, or fires an animator parameter, and
 * returns before anything has happened to the ball. The ball is played later, when a clip reaches
 * its event and the event method tells _player to finish what he began. The animator's enter and
 * exit calls bracket kicks and run-ups, switching his colliders off and on again. Tackled players
 * have their own pair for that, SetIsTackled and HandleIsTackled.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.Physics;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

// What he does beside running. Each action only starts an animation; its events, below, call back.
public partial class NewPlayerController
{
    // ---- With the ball ---------------------------------------------------------------------------------------------

    public override float AnimSpeed => _moves.Speed;
    public override void SetAnimSpeed(float speed) => _moves.Speed = speed;
    private protected void Begin(TriggerParameter action) => _moves.Begin(action);

    public override bool CanPass => !BlocksInput && _player.CanPass;
    public override bool CanShoot => !BlocksInput && _player.CanShoot;
    public override void PassAnim(Vector3 target, float angle) => _moves.Pass(angle);
    /// <summary>
    /// The clip is chosen by the angle between the way he faces and the way to the target, so he
    /// need not be turned towards it first.
    /// </summary>
    public override void ShootAnim(Vector3 target) => _moves.Shoot(Geometry.AngleBetween(Geometry.YawOf(Object.Forward), Geometry.YawOf(target - Position)));
    public override void PenaltyAnim() => _moves.KickSetPiece(Scene.Moment == Moment.Corner ? RunUp.FromCorner : 0);

    public override void ThrowAnim(Vector3 target, bool start)
    {
        // With start set he keeps his facing. Otherwise a human's thrower takes the aiming angle,
        // turned by half a circle unless the ball's Z is negative: an aim of 30 gives 30 at Z -5
        // and -150 at Z 5. Anybody else looks at the target.
        if (!start)
        {
            if (GameBall is { Owner: SoccerPlayer { IsPlayerControlled: true } thrower } ball) thrower.SetAngle(Scene.ShootingAngle.X - (ball.Position.Z < 0 ? 0 : 180));
            else LookAt(target);
        }
        Begin(ThrowIn);
    }

    public override bool CanSpecialMove => !BlocksInput && !_tricks.IsOpen && _player.CanSpecialMove;
    public override bool IsSpecialMove => _tricks.IsOpen;

    public override bool SpecialMoveAnim()
    {
        // When no trick is drawn, false tells the caller that no clip has begun.
        if (_tricks.Draw() is not { } trick) return false;
        _moves.Trick(trick);
        return true;
    }

    /// <summary>
    /// Runs when the clip reports its end, and also from StopCharacter and ForceStop, because a
    /// trick that is broken off doesn't reach that event.
    /// </summary>
    private void StopTrick() => _tricks.Close(Scene.Rules.TricksTire);

    public override void GiveBall(bool hasBall, bool inHands)
    {
        _inactivityTimer = 0;
        // A ball taken in the hands needs no first touch of the foot.
        if (hasBall && !inHands) Values.Fire(FirstTouch);
    }

    public override void ChangeBallAnchor(bool inHands)
    {
        if (_player.Ball is { } ball && GetBallAnchor(inHands) is { } anchor) ball.Parent = anchor;
    }

    /// <summary>
    /// Feet and hands share one anchor here; a subclass that holds the ball differently has to
    /// override this, and ChangeBallAnchor follows it.
    /// </summary>
    public override GameObject? GetBallAnchor(bool hands) => BallAnchorRootMotion;

    void ITriggerListener.OnTriggerExit(Collider own, Collider other) { }

    /// <summary>A loose ball at his feet is his.</summary>
    void ITriggerListener.OnTriggerEnter(Collider own, Collider other)
    {
        if (_player.HasBall || _player.Type == FieldObjectType.Goalkeeper || other.Object.Layer != Layers.Ball) return;
        // The pattern turns away both a missing ball and one that has an owner, so two players
        // can't claim the same ball one after the other.
        if (GameBall is not { HasOwner: false } ball || !ball.CanCatch(_player) || !Scene.CanAcceptBall) return;
        ball.Stop();
        _player.GiveBall(ball);
    }

    // ---- Tackles ---------------------------------------------------------------------------------------------------

    public override bool CanTackle => !BlocksInput && !_states.Tackles && _player.CanTackle;
    public override bool CanBeTackled => _player.CanBeTackled;
    public override void TackleAnim(bool slide) => _moves.Tackle(slide);
    /// <summary>
    /// The reach is looked up by the names of the event methods below, so renaming one of them also
    /// changes the key.
    /// </summary>
    public override (float Distance, float Time)? TackleReach(bool slide) => _moves.ReachOf(slide ? nameof(SlideTackle) : nameof(Tackle));

    public override void Stagger(bool slide)
    {
        // Written for both kinds of tackle, so a standing one clears what an earlier slide left.
        // Only a slide breaks off his run and action, and it does so before the new clip is asked
        // for.
        _recovery.HasFallen = slide;
        if (slide) StopCharacter(stopNav: true, force: true);
        _moves.LoseBall(slide);
    }

    public override void SetIsTackled()
    {
        // Colliders change only when Begin reports true, and HandleIsTackled restores them only
        // when Ends does; keep the two in step, or he stays without colliders.
        if (_recovery.Begin()) ToggleColliders(false);
    }

    protected virtual void HandleIsTackled()
    {
        if (_recovery.Ends()) ToggleColliders(true);
    }

    // ---- Joy and sorrow --------------------------------------------------------------------------------------------

    public override void HoldTrophy(bool hold) => _feelings.HoldTrophy(hold);
    public override void Stretch(bool stretch) => _feelings.Stretch(stretch);
    /// <summary>
    /// The trophy takes its place relative to the locator, or to the player himself if there is
    /// none, instead of staying where it was in the world.
    /// </summary>
    public override void GiveTrophy(GameObject trophy) => trophy.SetParent(TrophyLocator ?? Object, keepWorld: false);
    public override void BlockGoalAnimations(bool blocked) => Values[PlayerParameters.BlockGoalAnimations] = blocked;
    public override void ForceStopAnimations() => ForceStop();
    /// <summary>
    /// The first matching case wins: 0.9 gives 3, 0.8 and 0.7 give 4, 0.6 and 0.4 give 10, and 0.3
    /// gives 11.
    /// </summary>
    protected virtual int AnySorrow() => ShowChance.Value switch { > 0.8f => 3, > 0.6f => 4, >= 0.4f => 10, _ => 11 };
    protected virtual int RunningJoy() => ShowChance.Range(1, 5);

    public override void PlayUpperBodyAnim(int animId)
    {
        // The id has to be in place before the trigger fires, because the trigger alone doesn't
        // say which clip is meant.
        Values[SpecialId] = animId;
        Values.Fire(Special);
    }

    public override void Cry(bool cry, bool rootMotion, int animId, float offset)
    {
        // He gives up the ball before he weeps. An id below 1 leaves the choice of clip to
        // AnySorrow.
        if (cry && _player.HasBall) _player.GiveBall(null);
        if (cry) _feelings.Weep(animId >= 1 ? animId : AnySorrow(), offset);
        else _feelings.Calm();
    }

    public override void Celebrate(bool celebrate, bool run, float offset)
    {
        if (celebrate && _player.HasBall) _player.GiveBall(null);
        if (!celebrate) _feelings.EndJoy();
        else if (!run && IsSlideFull()) StartRoutine(_feelings.RejoiceAfter(IsSlideFull, offset));
        else _feelings.Rejoice(run ? RunningJoy() : 0, offset);
    }

    public override void CelebrateRun(Vector3 target)
    {
        Sprint(true);
        // A path of one point goes straight to MovePlayerTo, and force lifts the input block that
        // would refuse it. The joy begins only on arrival, after the sprint has ended.
        MovePlayerOnPath([target], allowSprint: true, force: true, () =>
        {
            UpdateSprint(false);
            Celebrate(true, true, 0);
        });
    }

    // ---- Called by the clips at the frame in which it happens ------------------------------------------------------

    protected void PassingBall() => _player.FinishPassing();
    protected void ShootingDoneEvent() => _player.FinishShooting();
    protected virtual void PenaltyDoneEvent() => _player.FinishShooting();
    /// <summary>
    /// AnimatorStateExited ends the run-up as well, which covers one that is left before its clip
    /// gets here.
    /// </summary>
    protected void RohDone() => _moves.EndRunUp();
    protected void GK_KickInShoot() => _player.FinishGoalKeeperKickin();
    protected void Throw() => _player.FinishThrowing();
    protected void Tackle() => _player.FinishTackling(slide: false);
    protected void SlideTackle() => _player.FinishTackling(slide: true);
    protected void StoppingDone() => _legs.Halt();

    protected void TrickDoneEvent()
    {
        _player.Lock(false);
        StopTrick();
    }

    /// <summary>A trick counts when an opponent stands close enough to be fooled.</summary>
    protected void Trick()
    {
        if (!_player.IsPlayerControlled || !_player.HasBall || _player.ParentTeam is not { } team) return;
        foreach (var opponent in Scene.OtherTeam(team)?.Players ?? [])
        {
            // Empty places in the team are skipped, and the distance must be strictly below
            // TackleDist. The first opponent found ends the search, so two of them nearby still
            // count as one trick.
            if (opponent is null || Vector3.Distance(opponent.Position, Position) >= Core.TackleDist) continue;
            Scene.StatUpdated(team.TeamSide, GameStatType.Trick, true);
            return;
        }
    }

    // ---- Called by the animator when a state begins and ends -------------------------------------------------------

    public virtual void AnimatorStateUpdate(int hash, float normalizedTime, AnimatorDispatcher dispatcher) { }

    public virtual void AnimatorStateEntered(int hash, AnimatorDispatcher dispatcher)
    {
        if (IsKick(hash) || PlayerStates.RunUps.Has(hash)) ToggleColliders(false);
    }

    public virtual void AnimatorStateExited(int hash, AnimatorDispatcher dispatcher)
    {
        if (PlayerStates.Pivots.Has(hash))
        {
            // The pivot has to be ended first, since the angle read in the next line belongs to
            // the legs.
            _legs.EndPivot();
            RotatePlayer(_legs.Angle, Movement.RotSpeed);
        }
        else if (IsKick(hash))
        {
            ToggleColliders(true);
        }
        else if (PlayerStates.RunUps.Has(hash))
        {
            ToggleColliders(true);
            _moves.EndRunUp();
        }
    }

    /// <summary>
    /// Throw-ins count as kicks, so his colliders are off during them too.
    /// </summary>
    private static bool IsKick(int hash) => PlayerStates.Shots.Has(hash) || PlayerStates.Passes.Has(hash) || PlayerStates.ThrowIns.Has(hash);
}
