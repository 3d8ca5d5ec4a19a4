using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>
/// A first-generation goalkeeper: waits on his spot, goes towards any opponent who enters his area and dives at his feet, catches shots
/// near him standing, and dives for the rest.
/// </summary>
internal sealed partial class BrankarController : PlayerController, IBrankarController
{
    private const int GoalkeeperLayer = 3;
    private const float AtHome = 1.4f, AtHand = 3, Zakrok2 = 25, PickGroundHeightMax = 1.35f;

    private Vector3 _basePosition;
    private Quaternion _baseRotation = Quaternion.Identity;
    private bool _hasFocus, _isKickinFromGround;

    /// <summary>Where the ball is while he holds it.</summary>
    public GameObject? BallAnchorHands { get; init; }
    /// <summary>The colliders that stop the ball, depending on what he does: stand, dive high, dive low or jump.</summary>
    public required Collider DefaultCollider { get; init; }
    public required Collider DiveCollider { get; init; }
    public required Collider DiveGroundCollider { get; init; }
    public required Collider JumpCollider { get; init; }

    /// <summary>His hands, which cover the last bit of the way to the ball.</summary>
    public required KeeperHands Hands { get; init; }

    /// <summary>He stands still, whatever happens.</summary>
    public bool CompleteBlock { get; set; }

    public override FieldObjectType Type => FieldObjectType.Goalkeeper;
    public override bool CanSpecialMove => false;
    public override bool HasFocus => _hasFocus;
    public override bool IsLocked => BlocksInput || _hasFocusPoint;
    public override bool IsAnimating => BlocksInput;
    public override bool IsReady => !BlocksInput && !IsMoving;

    protected override bool IsActing =>
        base.IsActing || !BodyStates.IsNone(Animator.State(GoalkeeperLayer).Hash) || Animator.Transition(GoalkeeperLayer).Hash != 0;

    /// <summary>He is guarding his goal at a penalty, or waiting at the other end. At some penalties he is the one taking the kick.</summary>
    internal override bool IsPenaltyMode => Scene is { IsPenalty: true, SetPiece: { } piece } && piece.Taker != Player;

    /// <summary>He keeps his eyes on the game as he moves. Outside his area, or if controlled by the user, he runs like any other player.</summary>
    public override bool InGkMode => IsPenaltyMode || (!Player.IsPlayerControlled && (Player.HasBall ? Player.BallInHands : IsInArea(Object.WorldPosition)));

    private bool IsInArea(Vector3 place) => Stadium is not { } stadium || Player.ParentTeam is not { } team || stadium.IsInPenaltyArea(place, team.FieldSide);

    protected override void OnStart()
    {
        base.OnStart();
        UpdateBasePosition();
        UpdateBaseRotation();
    }

    // ---- His spot --------------------------------------------------------------------------------------------------

    public override Vector3 BasePosition => _basePosition;
    public override void UpdateBasePosition() => _basePosition = Object.WorldPosition with { Y = DefaultY };
    public override void UpdateBaseRotation() => _baseRotation = Object.WorldRotation;
    public override void ResetRotation() => Object.WorldRotation = _baseRotation;

    public override void ResetPosition(bool alsoRotation)
    {
        Object.WorldPosition = _basePosition;
        if (alsoRotation) ResetRotation();
    }

    private bool IsHome => Vector3.Distance(Object.WorldPosition, _basePosition) <= AtHome;

    public override void MovementEnded()
    {
        base.MovementEnded();
        if (IsHome) ResetRotation();
    }

    private void GoHome()
    {
        if (!IsHome) MovePlayerTo(_basePosition, allowSprint: false, isDirection: false);
    }

    // ---- Between shots ---------------------------------------------------------------------------------------------

    public void AddTarget()
    {
        if (_hasFocusPoint || !Scene.CanAcceptBall || Player.HasBall || IsOurs(GameBall?.Owner)) return;
        _hasFocus = true;
    }

    public void RemoveTarget()
    {
        if (Scene.Moment != Moment.Penalty) _hasFocus = false;
    }

    private bool IsOurs(BallOwner? owner) => owner is not null && owner.ParentTeam == Player.ParentTeam;

    protected override void OnFrame()
    {
        if (CompleteBlock) return;
        base.OnFrame();
        if (_hasFocusPoint && (GameBall is { HasOwner: true } || (!Scene.PlayRuns && !IsPenaltyMode))) ForgetShot();
        if (Player.IsPlayerControlled || IsLocked || IsPenaltyMode || _isKickinFromGround) return;
        if (!Scene.CanAcceptBall || Player.HasBall || IsOurs(GameBall?.Owner)) RemoveTarget();
        if (_hasFocus && GameBall is { } ball) Engage(ball);
        else if (Scene.CanAcceptBall && !Player.HasBall && !IsMoving) GoHome();
    }

    /// <summary>
    /// Walks to the ball and takes it, if necessary from an opponent's feet. A ball that a team-mate has left there is up to the
    /// team-mates.
    /// </summary>
    private void Engage(Ball ball)
    {
        if (Player.ParentTeam is { } team && Stadium is { } stadium && !stadium.IsWithinPenalty(ball.Position, team.FieldSide))
        {
            RemoveTarget();
            StopCharacter();
            return;
        }
        var way = (ball.Position - Object.WorldPosition) with { Y = 0 };
        if (way.Length() > AtHand)
        {
            MovePlayerTo(ball.Position, allowSprint: false, isDirection: false);
            return;
        }
        if (!ball.HasOwner && (ball.PreviousOwner is null || IsOurs(ball.PreviousOwner))) return;
        StopCharacter();
        if (ball.HasOwner) DoZakrok();
        else if (ball.Position.Y < PickGroundHeightMax) Save(SaveMove.PickUp, mirrored: false);
    }

    protected override GameObject? Focus() => InGkMode ? (_hasFocus ? GameBall?.Object : null) : base.Focus();

    private void DoZakrok()
    {
        Values[RushOutNumber] = 1;
        Values.Fire(RushOut);
    }

    protected override Vector3 Limit(Vector3 move)
    {
        if (!Player.BallInHands || Stadium is not { } stadium || Player.ParentTeam is not { } team) return move;
        return stadium.MayHoldBall(Object.WorldPosition + move, team.FieldSide, out var inside) ? move : inside - Object.WorldPosition;
    }

    // ---- The ball in his hands, and back into play -----------------------------------------------------------------

    public void KickinFromGround() => _isKickinFromGround = true;
    public override GameObject? GetBallAnchor(bool hands) => hands ? BallAnchorHands : BallAnchorRootMotion;

    public override void ChangeBallAnchor(bool inHands)
    {
        base.ChangeBallAnchor(inHands);
        Values[BallInHands] = inHands;
    }

    public override void GiveBall(bool hasBall, bool inHands)
    {
        base.GiveBall(hasBall, inHands);
        if (hasBall) RemoveTarget();
        else Values[BallInHands] = false;
    }

    public override void ShootAnim(Vector3 target)
    {
        if (Player.BallInHands) ShootBall(target, fromGround: false);
        else base.ShootAnim(target);
    }

    public override void PassAnim(Vector3 target, float angle)
    {
        if (Player.BallInHands) Release(target, HandThrow);
        else base.PassAnim(target, angle);
    }

    public override void ShootBall(Vector3 target, bool fromGround)
    {
        if (Player.IsDummy) Player.ShootFinished(fromGround);
        else if (fromGround) PenaltyAnim();
        else Release(target, Punt);
    }

    private void Release(Vector3 target, Engine.Animation.TriggerParameter how)
    {
        LookAt(target);
        ChangeBallAnchor(false);
        ToggleColliders(false);
        Moves.Begin(how);
    }

    // ---- Called by his animations ----------------------------------------------------------------------------------

    private void ShootHands() => Player.ShootFinished(fromGround: false);
    private void PassHands() => Player.FinishPassing();

    protected override void PenaltyDoneEvent()
    {
        _isKickinFromGround = false;
        if (Scene.IsPenalty) Player.FinishShooting();
        else Player.ShootFinished(fromGround: true);
    }

    /// <summary>His hands are where the ball should be.</summary>
    private void Dummy()
    {
        if (_save == SaveMove.PickUp) Zakrok(0);
    }

    private void Zakrok(int num)
    {
        if (Player.HasBall || !Scene.PlayRuns || GameBall is not { } ball || Vector3.DistanceSquared(ball.Position, Object.WorldPosition) >= Zakrok2) return;
        if (ball.Owner is { } owner)
        {
            if (IsOurs(owner) || !owner.CanBeTackled) return;
            owner.GiveBall(null);
            owner.Controller?.Stagger(false);
        }
        Player.GiveBall(ball, toHands: true, changeParent: true);
    }
}
