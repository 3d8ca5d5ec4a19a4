/*
 * Runs a player's frame: OnFrame reads the animator, follows a target, decides whether he guards
 * against a carrier, lets his speed die away without orders, and writes the results to the
 * animator's parameters. The animation then answers through OnRootMotion, which turns him and
 * moves him by what it is given, after KeepClear and Limit have had their say. The distance he
 * really covered goes into a running average of speed. Input lasts for one frame, as OnLateFrame
 * shifts it into _hadInput and clears it.
 */
using System.Numerics;
using Vantrel.Engine;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

// What he does in each frame, and how the animation carries him.
public partial class NewPlayerController
{
    /// <summary>
    /// The first five are compared with squared distances, so Arrival 2.25 means 1.5 units and
    /// SprintArrival 15 about 3.9. FocusStart and FocusEnd are plain distances.
    /// </summary>
    private const float NearTarget = 25, SprintArrival = 15, WalkArrival = 5, KeeperArrival = 4, Arrival = 2.25f;
    private const float FocusStart = 20, FocusEnd = 25, Tap = 0.5f, StrafeDamp = 0.1f, InactiveAfter = 2;
    private const int SpeedHistoryLength = 30;

    private readonly float[] _speedHistory = new float[SpeedHistoryLength];
    private int _speedsMeasured;
    private float _speedSum, _xDot, _zDot, _inactivityTimer;
    private bool _isFocused, _wasFocusing, _turnBeforeZakrok;
    private FieldObject? _defenseTarget;

    public override bool IsInactive => _inactivityTimer > InactiveAfter;
    /// <summary>
    /// Until the history is full, the sum is divided by the measurements made so far: after 10
    /// frames by 10, not by 30.
    /// </summary>
    public override float RealAvgSpeed => _speedsMeasured == 0 ? 0 : _speedSum / Math.Min(_speedsMeasured, SpeedHistoryLength);

    /// <summary>A goalkeeper who faces a penalty.</summary>
    protected virtual bool IsPenaltyMode => false;
    protected bool IsFocused { get => _isFocused; set => _isFocused = value; }
    protected FieldObject? DefenseTarget { get => _defenseTarget; set => _defenseTarget = value; }
    protected (float X, float Z) StrafeValues { get => (_xDot, _zDot); set => (_xDot, _zDot) = value; }
    /// <summary>He turns to what he defends against before he lunges.</summary>
    protected bool TurnBeforeZakrok { get => _turnBeforeZakrok; set => _turnBeforeZakrok = value; }

    /// <summary>
    /// The order matters: LookAtLayers must come before whatever asks for the animator's states,
    /// and Guard and SlowDown must have set focus, strafing and speed before Show passes them on.
    /// </summary>
    protected override void OnFrame()
    {
        Breathe();
        LookAtLayers();
        // Once somebody owns the ball there is nothing left to meet, so the lock is released
        // before a target is followed.
        if (_lockedOnBall && GameBall is { HasOwner: true }) LockOnBall(false);
        BeginStep();
        // A goalkeeper with a focus is not led to his target here.
        if (_hasTarget && !(Type == FieldObjectType.Goalkeeper && HasFocus)) FollowTarget();
        Guard();
        SlowDown();
        HandleIsTackled();
        CoolDown();
        Show();
        if (!IsMoving) _inactivityTimer += Time.Delta;
    }

    protected virtual void BeginStep()
    {
        if (!_sprintIsAllowed && !_player.IsPlayerControlled && _isSprinting) UpdateSprint(false);
    }

    /// <summary>
    /// Input must be given anew in each frame; what is left in _hadInput lets SlowDown see whether
    /// there was any in the frame before.
    /// </summary>
    protected override void OnLateFrame() => (_hadInput, _hasInput) = (_hasInput, false);

    // ---- Towards a target ------------------------------------------------------------------------------------------

    private void FollowTarget()
    {
        // Height is left out, so that a target above the ground can still be reached.
        float away = Vector3.DistanceSquared(Object.WorldPosition with { Y = 0 }, _moveTarget with { Y = 0 });
        float near = _isSprinting ? SprintArrival : _isWalking ? WalkArrival : Type == FieldObjectType.Goalkeeper ? KeeperArrival : Arrival;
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
        (_defenseTarget, _isFocused, _xDot, _zDot, _turnBeforeZakrok) = (null, false, 0, 0, false);
        if (_player.HasBall || !_player.IsPlayerControlled || NearCarrier() is not { } carrier) return;
        // Positive when he stands on the side the carrier faces; behind the carrier's back he runs
        // normally.
        _isFocused = Vector3.Dot(Object.WorldPosition - carrier.Position, carrier.Object.Forward) > 0;
        if (!_isFocused) return;
        _defenseTarget = carrier;
        Strafe();
    }

    /// <summary>An opponent who comes with the ball; once seen, he is watched a little farther.</summary>
    protected BallOwner? NearCarrier()
    {
        if (GameBall is not { Owner: { Type: not FieldObjectType.Goalkeeper } carrier } || carrier.ParentTeam == _player.ParentTeam) return null;
        float distance = Vector3.Distance(Object.WorldPosition, carrier.Position);
        // The two limits keep the focus from flickering: at 22 units he goes on watching a carrier
        // he was watching, but does not begin to.
        _wasFocusing = distance < FocusStart || (_wasFocusing && distance < FocusEnd);
        return _wasFocusing ? carrier : null;
    }

    protected void Strafe()
    {
        // The wish is split along his own axes: sideways keeps its fraction, while forwards or
        // backwards is the full speed with a sign, or 0 when the wish is exactly sideways.
        _zDot = Vector3.Dot(Object.Right, _desiredDir);
        _xDot = _speed * MathF.Sign(Vector3.Dot(Object.Forward, _desiredDir));
    }

    // ---- Without orders --------------------------------------------------------------------------------------------

    private void SlowDown()
    {
        if (!_hasInput)
        {
            // A trick counts as input, which keeps him from being slowed down while it plays.
            if (IsTrickFull) _hasInput = true;
            if (_player.IsPlayerControlled && !_hadInput) _faced = Object.Forward;
        }
        if (!HasInput && !_hasTarget && (_player.IsPlayerControlled || _hadTarget || IsMoving))
        {
            _speed = Geometry.SmoothDamp(_speed, 0, ref _acceleration, Decceleration, Time.Delta);
            // The peak speed is judged once after input ends and then cleared, so one tap gives at
            // most one turn. A peak of 0.3 is below Tap and turns him; 0.6 does not.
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
        // Smoothing only creeps towards zero, so below 0.01 counts as rest. Clearing _hadTarget
        // makes OnCameToRest run once for each journey.
        if (!_hadTarget || _speed >= 0.01f) return;
        _hadTarget = false;
        OnCameToRest();
    }

    protected virtual bool TapTurns => true;
    protected virtual void OnCameToRest() { }

    /// <summary>A mere tap does not move him: he looks that way.</summary>
    private void TurnOnTheSpot()
    {
        if (_desiredDir.LengthSquared() > 0) LookAt(Position + 5 * _desiredDir);
        Values[Angle] = 0;
        Values[WaitForTurn] = false;
    }

    protected virtual void Show()
    {
        Values[PlayerParameters.Speed] = _isRunning ? _speed : 0;
        Values[Defending] = _isFocused;
        Values[Strafing] = false;
        Values[XDot] = _xDot;
        Values.Damp(ZDot, _zDot, StrafeDamp);
    }

    // ---- Carried by the animation ----------------------------------------------------------------------------------

    public virtual void OnRootMotion(Vector3 move, float turn)
    {
        // One source of turning wins: the faced direction while movement is locked, then the
        // defence target, and only otherwise the animation's own turn.
        if (_lockedMovement)
        {
            if (HasInput && _faced.LengthSquared() > 0) LookAt(Position + 5 * _faced);
        }
        else if (_defenseTarget is { } target && (_turnBeforeZakrok || (_isFocused && MayTurnToTarget)))
        {
            LookAt(target.Position);
            _turnBeforeZakrok = false;
        }
        else if (turn != 0)
        {
            TurnBy(turn);
        }

        float measured = 0;
        // Standing in full idle he ignores small root movements, but the zero is still measured so
        // that the average falls.
        if (!IsInIdleFull || _speed >= 0.01f)
        {
            var way = Limit(KeepClear(move with { Y = 0 }));
            if (_body != null) _body.Slide(way);
            else Object.WorldPosition += way;
            // Not idle: the setter of Position puts his height back to DefaultY after the slide.
            Position = Object.WorldPosition;
            measured = way.Length() / Time.Delta;
        }
        Measure(measured);
    }

    protected virtual bool MayTurnToTarget => CanTackle;

    /// <summary>Where he may not go, the animation does not carry him.</summary>
    protected virtual Vector3 Limit(Vector3 move) => move;

    private void Measure(float speed)
    {
        int place = _speedsMeasured++ % SpeedHistoryLength;
        // The new speed replaces the one from 30 measurements ago, so the sum stays current
        // without adding up the whole array.
        _speedSum += speed - _speedHistory[place];
        _speedHistory[place] = speed;
        if (place != 0) return;
        // Sums of differences drift; now and then they are made anew.
        _speedSum = 0;
        foreach (float known in _speedHistory) _speedSum += known;
    }
}
