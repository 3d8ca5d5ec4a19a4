using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.Physics;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

// Actions: each only starts an animation, whose events call back.
public partial class NewPlayerController
{
    private const float IsTackledTimeout = 1, IsFallenTimeout = 4;

    private readonly TrickBag _tricks = new();
    private float _isTackledTimer;
    private bool _isTackled, _tackleSlide, _waitToCelebrate;

    public override bool CanPass => !_blockInput && _player.CanPass;
    public override bool CanShoot => !_blockInput && _player.CanShoot;
    public override bool CanTackle => !_blockInput && !_states.Tackles && _player.CanTackle;
    public override bool CanSpecialMove => !_blockInput && !_tricks.IsOpen && _player.CanSpecialMove;
    public override bool IsSpecialMove => _tricks.IsOpen;
    public override bool CanBeTackled => _player.CanBeTackled;

    protected void Begin(TriggerParameter action)
    {
        Values.Reset(PlayerParameters.ForceStop);
        Values.Reset(PlayerParameters.Stop);
        Values.Fire(action);
    }

    // ---- With the ball ---------------------------------------------------------------------------------------------

    public override void PassAnim(Vector3 target, float angle)
    {
        Values[PassAngle] = angle;
        Begin(PlayerParameters.Pass);
    }

    /// <summary>Ahead with the nearer foot, across, or over his shoulder.</summary>
    public override void ShootAnim(Vector3 target)
    {
        float angle = Geometry.AngleBetween(Geometry.YawOf(Object.Forward), Geometry.YawOf(target - Position));
        Values[KickAngle] = angle;
        Values[KickNumber] = angle switch
        {
            > 135 or <= -135 => 4,
            > 55 => 2,
            > 0 => 0,
            > -55 => 1,
            _ => 3,
        };
        Begin(Strike);
    }

    public override void ThrowAnim(Vector3 target, bool start)
    {
        if (!start)
        {
            if (GameBall is { Owner: SoccerPlayer { IsPlayerControlled: true } thrower } ball)
            {
                thrower.SetAngle(Scene.ShootingAngle.X - (ball.Position.Z < 0 ? 0 : 180));
            }
            else
            {
                LookAt(target);
            }
        }
        Begin(PlayerParameters.ThrowIn);
    }

    public override void PenaltyAnim()
    {
        Values[RunUpStart] = Scene.Moment == Moment.Corner ? RunUp.FromCorner : 0;
        Begin(RunUpRight);
        Values[RunUpSpeed] = 1;
    }

    public override bool SpecialMoveAnim()
    {
        if (_tricks.Draw() is not { } trick) return false;
        Values[TrickNumber] = trick;
        Values.Reset(PlayerParameters.ForceStop);
        Values.Fire(PlayerParameters.Trick);
        return true;
    }

    private void StopTrick() => _tricks.Close(Scene.Rules.TricksTire);

    // ---- Without it ------------------------------------------------------------------------------------------------

    public override void TackleAnim(bool slide)
    {
        Values.Reset(PlayerParameters.ForceStop);
        Values.Fire(slide ? PlayerParameters.Slide : PlayerParameters.Tackle);
    }

    public override (float Distance, float Time)? TackleReach(bool slide)
    {
        string name = slide ? nameof(SlideTackle) : nameof(Tackle);
        foreach (var motion in Animator.Machine.Motions)
        {
            foreach (var happening in motion.Events)
            {
                if (happening.Name != name) continue;
                float share = happening.Time / motion.Length(Values);
                return (motion.Root(0, share, Values).Move.Length(), happening.Time / Math.Max(SlowestAnimation, AnimSpeed));
            }
        }
        return null;
    }

    public override void Stagger(bool slide)
    {
        _tackleSlide = slide;
        if (slide) StopCharacter(stopNav: true, force: true);
        // A stop asked for with the fall would break the fall off.
        Values.Reset(PlayerParameters.ForceStop);
        Values.Fire(slide ? Fall : PlayerParameters.Stagger);
    }

    public override void SetIsTackled()
    {
        if (_isTackled) return;
        _isTackledTimer = 0;
        _isTackled = true;
        ToggleColliders(false);
    }

    protected virtual void HandleIsTackled()
    {
        if (!_isTackled || (_isTackledTimer += Time.Delta) < (_tackleSlide ? IsFallenTimeout : IsTackledTimeout)) return;
        _isTackled = false;
        ToggleColliders(true);
    }

    // ---- Ball ------------------------------------------------------------------------------------------------------

    public override void GiveBall(bool hasBall, bool inHands)
    {
        _inactivityTimer = 0;
        if (hasBall && !inHands) Values.Fire(PlayerParameters.FirstTouch);
    }

    public override void ChangeBallAnchor(bool inHands)
    {
        if (_player.Ball is { } ball && GetBallAnchor(inHands) is { } anchor) ball.Parent = anchor;
    }

    public override GameObject? GetBallAnchor(bool hands) => BallAnchorRootMotion;

    void ITriggerListener.OnTriggerExit(Collider own, Collider other) => OnLeft(own, other);
    void ITriggerListener.OnTriggerEnter(Collider own, Collider other) => OnTouched(own, other);
    protected virtual void OnLeft(Collider own, Collider other) { }

    /// <summary>A loose ball at his feet is his.</summary>
    protected virtual void OnTouched(Collider own, Collider other)
    {
        if (_player.HasBall || _player.Type == FieldObjectType.Goalkeeper || other.Object.Layer != Layers.Ball) return;
        if (GameBall is not { HasOwner: false } ball || !ball.CanCatch(_player)) return;
        if (!Scene.CanAcceptBall) return;
        ball.Stop();
        _player.GiveBall(ball);
    }

    // ---- Joy and sorrow --------------------------------------------------------------------------------------------

    public override void Cry(bool cry, bool rootMotion, int animId, float offset)
    {
        if (!cry)
        {
            Values[Other] = -1;
            return;
        }
        if (_player.HasBall) _player.GiveBall(null);
        Values[AnimationOffset] = offset;
        Values[Other] = animId >= 1 ? animId : AnySorrow();
    }

    protected virtual int AnySorrow() => ShowChance.Value switch { > 0.8f => 3, > 0.6f => 4, >= 0.4f => 10, _ => 11 };

    public override void HoldTrophy(bool hold) => Values[Other] = hold ? 5 : -1;
    public override void Stretch(bool stretch) => Values[Other] = stretch ? ShowChance.Range(0, 3) : -1;
    public override void GiveTrophy(GameObject trophy) => trophy.SetParent(TrophyLocator ?? Object, keepWorld: false);
    public override void BlockGoalAnimations(bool blocked) => Values[PlayerParameters.BlockGoalAnimations] = blocked;
    public override void ForceStopAnimations() => ForceStop();

    public override void PlayUpperBodyAnim(int animId)
    {
        Values[SpecialId] = animId;
        Values.Fire(Special);
    }

    public override void Celebrate(bool celebrate, bool run, float offset)
    {
        if (!celebrate)
        {
            Values[Celebration] = false;
            Values[CelebrationNumber] = -1;
            Values[AnimationOffset] = 0;
            return;
        }
        if (_player.HasBall) _player.GiveBall(null);
        if (run || !IsSlideFull())
        {
            DoCelebration(run, offset);
            return;
        }
        _waitToCelebrate = true;
        StartRoutine(CelebrateAfterSlide(offset));
    }

    private IEnumerator<Wait> CelebrateAfterSlide(float offset)
    {
        do yield return Wait.Frame;
        while (_waitToCelebrate && IsSlideFull());
        if (!_waitToCelebrate) yield break;
        DoCelebration(run: false, offset);
        _waitToCelebrate = false;
    }

    private void DoCelebration(bool run, float offset)
    {
        Values[AnimationOffset] = offset;
        Values[CelebrationNumber] = run ? RunningJoy() : 0;
        Values[Celebration] = true;
    }

    protected virtual int RunningJoy() => ShowChance.Range(1, 5);

    public override void CelebrateRun(Vector3 target)
    {
        Sprint(true);
        MovePlayerOnPath([target], allowSprint: true, force: true, () =>
        {
            UpdateSprint(false);
            Celebrate(true, true, 0);
        });
    }
}
