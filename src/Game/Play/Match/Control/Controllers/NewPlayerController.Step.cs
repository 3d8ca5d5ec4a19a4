/*
 * Steers a footballer in each frame and turns the animation's root motion into his steps on the
 * pitch. OnFrame sends him on towards his target, decides whether he watches an opposing carrier,
 * brakes him, and only then writes speed and sidesteps to the animator. OnRootMotion takes the
 * movement that the animation yields, turns him and shifts him. Both sides share _speed and
 * Watched, so Guard has to run before Show. OnLateFrame closes the frame by ageing the input flag.
 */
using System.Numerics;
using Vantrel.Engine;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

// What he does in each frame, and how the animation carries him.
public partial class NewPlayerController
{
    /// <summary>
    /// Squares of distances, because FollowTarget compares them with a squared distance: 2.25 means
    /// 1.5 away, 15 nearly 3.9.
    /// </summary>
    private const float NearTarget = 25, SprintArrival = 15, WalkArrival = 5, KeeperArrival = 4, Arrival = 2.25f;
    private const float FocusStart = 20, FocusEnd = 25, Tap = 0.5f, StrafeDamp = 0.1f, InactiveAfter = 2;

    private readonly PaceMeter _pace = new();
    private float _inactivityTimer;

    public override bool IsInactive => _inactivityTimer > InactiveAfter;
    public override float RealAvgSpeed => _pace.Average;

    /// <summary>A goalkeeper who faces a penalty.</summary>
    protected virtual bool IsPenaltyMode => false;
    private protected Watch Watched { get; } = new();

    protected override void OnFrame()
    {
        _breath.Recover();
        _states = new(Animator);
        // Released before FollowTarget runs, so he doesn't go on after a ball that somebody
        // already has.
        if (_lockedOnBall && GameBall is { HasOwner: true }) LockOnBall(false);
        BeginStep();
        if (_hasTarget && !(Type == FieldObjectType.Goalkeeper && HasFocus)) FollowTarget();
        Guard();
        SlowDown();
        HandleIsTackled();
        _tricks.Rest();
        Show();
        if (!IsMoving) _inactivityTimer += Time.Delta;
    }

    protected virtual void BeginStep()
    {
        // Applies only to players the user doesn't control; the user's sprint isn't ended here.
        if (!_sprintIsAllowed && !_player.IsPlayerControlled && IsSprinting) UpdateSprint(false);
    }

    /// <summary>
    /// Input lasts one frame longer as _hadInput, so SlowDown can tell a single frame without input
    /// from a real release.
    /// </summary>
    protected override void OnLateFrame() => (_hadInput, _hasInput) = (_hasInput, false);

    // ---- Towards a target ------------------------------------------------------------------------------------------

    private void FollowTarget()
    {
        // Height is left out, so a target above or below him still counts as reached.
        float away = Vector3.DistanceSquared(Object.WorldPosition with { Y = 0 }, _moveTarget with { Y = 0 });
        // The first match decides: a sprinting goalkeeper arrives at 15, not at 4. The faster he
        // is, the earlier he has to begin braking.
        float near = IsSprinting ? SprintArrival : _isWalking ? WalkArrival : Type == FieldObjectType.Goalkeeper ? KeeperArrival : Arrival;
        if (away < NearTarget && away < near)
        {
            TargetReached();
            return;
        }
        // Whoever follows the ball meets it where it comes down, or where it rolls.
        if (_lockedOnBall && GameBall is { } ball) MovePlayerTo(ball.CanBeFocused ? ball.Position : ball.Target, allowSprint: false, isDirection: false);
        else MovePlayerTo(_moveTarget, Type != FieldObjectType.Goalkeeper, isDirection: false);
    }

    // ---- In the way of an opponent ---------------------------------------------------------------------------------

    /// <summary>The human's defender faces a carrier before him and goes sideways and backwards, his eyes on the ball.</summary>
    protected virtual void Guard()
    {
        Watched.Begin();
        if (_player.HasBall || !_player.IsPlayerControlled || NearCarrier() is not { } carrier) return;
        // Positive while he stands on the side the carrier is facing. Once the carrier is past
        // him, he stops watching and runs normally.
        Watched.IsFocused = Vector3.Dot(Object.WorldPosition - carrier.Position, carrier.Object.Forward) > 0;
        if (!Watched.IsFocused) return;
        Watched.Target = carrier;
        Strafe();
    }

    /// <summary>An opponent who comes with the ball; once seen, he is watched a little farther.</summary>
    protected BallOwner? NearCarrier()
    {
        if (GameBall is not { Owner: { Type: not FieldObjectType.Goalkeeper } carrier } || carrier.ParentTeam == _player.ParentTeam) return null;
        float distance = Vector3.Distance(Object.WorldPosition, carrier.Position);
        // Two limits keep him from flickering between watching and running: at a distance of 22, a
        // new carrier is ignored, but one already watched stays watched until 25.
        Watched.WasNear = distance < FocusStart || (Watched.WasNear && distance < FocusEnd);
        return Watched.WasNear ? carrier : null;
    }

    /// <summary>
    /// Ahead is his full speed with only a sign, and 0 if he wants to go exactly sideways. Aside is
    /// the sideways share of the wanted direction and doesn't depend on his speed.
    /// </summary>
    protected void Strafe() => Watched.Steps = (_speed * MathF.Sign(Vector3.Dot(Object.Forward, _desiredDir)), Vector3.Dot(Object.Right, _desiredDir));

    // ---- Without orders --------------------------------------------------------------------------------------------

    private void SlowDown()
    {
        if (!_hasInput)
        {
            // A trick counts as input, so he isn't braked in the middle of it.
            if (_states.Tricks) _hasInput = true;
            if (_player.IsPlayerControlled && !_hadInput) _faced = Object.Forward;
        }
        if (!HasInput && !_hasTarget && (_player.IsPlayerControlled || _hadTarget || IsMoving))
        {
            // _acceleration carries the damping from one frame to the next, so it has to be a
            // field.
            _speed = Geometry.SmoothDamp(_speed, 0, ref _acceleration, Decceleration, Time.Delta);
            // The highest speed since he last braked shows whether it was a tap: 0.3 only turns
            // him, 0.8 lets him run out. Clearing it makes sure that this is judged once per
            // release.
            if (!_hadTarget && _maxSpeedAchieved > 0)
            {
                if (_maxSpeedAchieved < Tap && !IsPenaltyMode && !_lockedMovement && TapTurns) TurnOnTheSpot();
                _maxSpeedAchieved = 0;
            }
        }
        else if (!_isWalking && !_lockedMovement)
        {
            _maxSpeedAchieved = Math.Max(_maxSpeedAchieved, _speed);
        }
        // Reports his rest once per target, and only when the braking has brought him below 0.01.
        if (!_hadTarget || _speed >= 0.01f) return;
        _hadTarget = false;
        OnCameToRest();
    }

    protected virtual bool TapTurns => true;
    protected virtual void OnCameToRest() { }

    /// <summary>A mere tap does not move him: he looks that way.</summary>
    private void TurnOnTheSpot()
    {
        // Without a direction, the point would be his own position, and there would be nothing to
        // look at.
        if (_desiredDir.LengthSquared() > 0) LookAt(Position + 5 * _desiredDir);
        Values[Angle] = 0;
        Values[WaitForTurn] = false;
    }

    protected virtual void Show()
    {
        Values[PlayerParameters.Speed] = _isRunning ? _speed : 0;
        Values[Defending] = Watched.IsFocused;
        Values[Strafing] = false;
        Values[XDot] = Watched.Steps.Ahead;
        Values.Damp(ZDot, Watched.Steps.Aside, StrafeDamp);
    }

    // ---- Carried by the animation ----------------------------------------------------------------------------------

    public virtual void OnRootMotion(Vector3 move, float turn)
    {
        // Only one source may turn him in a frame: the held direction while movement is locked,
        // then the watched opponent, then the animation. TurnsFirst lets him face the target once
        // even if he isn't focused on it or may not turn.
        if (_lockedMovement)
        {
            if (HasInput && _faced.LengthSquared() > 0) LookAt(Position + 5 * _faced);
        }
        else if (Watched.Target is { } target && (Watched.TurnsFirst || (Watched.IsFocused && MayTurnToTarget)))
        {
            KeepFacing(target.Position);
            Watched.TurnsFirst = false;
        }
        else if (turn != 0)
        {
            TurnBy(turn);
        }

        float measured = 0;
        // While he stands idle and the scene isn't playing, the animation's small shifts are
        // dropped, so he doesn't drift. The meter still gets a 0, which pulls his average down.
        if (!IsInIdleFull || _speed >= 0.01f || Scene.IsPlaying)
        {
            // Limit comes last, so it also has the final say over what KeepClear returns.
            var way = Limit(KeepClear(move with { Y = 0 }));
            if (_body != null) _body.Slide(way);
            else Object.WorldPosition += way;
            Position = Object.WorldPosition;
            measured = way.Length() / Time.Delta;
        }
        _pace.Add(measured);
    }

    /// <summary>His eyes stay on whoever comes; his feet need time to follow.</summary>
    private void KeepFacing(Vector3 target)
    {
        float angle = Geometry.AngleBetween(Geometry.YawOf(Object.Forward), Geometry.YawOf(target - Object.WorldPosition));
        // The turn rate grows with the angle that is left, up to FastestTurn in either direction,
        // so he eases into facing the target.
        TurnBy(Math.Clamp(angle * TurnsBy * 2, -FastestTurn, FastestTurn) * Time.Delta);
    }

    protected virtual bool MayTurnToTarget => CanTackle;

    /// <summary>Where he may not go, the animation does not carry him.</summary>
    protected virtual Vector3 Limit(Vector3 move) => move;
}
