using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>
/// Moves a first-generation player across the grass, to a point or in a direction. He accelerates gradually, runs in wide curves, and takes
/// small steps while keeping his eyes on another player.
/// </summary>
internal sealed class PlayerMovement : BaseMovement
{
    private const float DirectionReach = 50, KeeperReach = 4, FarthestAlongLine = 13, NearTarget = 25, Arrival = 0.4f;

    private PlayerController _controller = null!;
    private SoccerPlayer _player = null!;
    private GameObject? _moveFocus;
    private Action? _movementCallback;
    private float _progress, _lastDistance, _preset = 1;
    private bool _allowSprint;

    /// <summary>Maps the progress of his acceleration, 0 to 1, to a fraction of his top speed.</summary>
    public Curve SpeedCurve { get; init; } = Curve.Line(0, 1, 1);
    /// <summary>Fraction of the angle to his new heading that he turns per second.</summary>
    public float TurnSpeed { get; set; } = 7;
    public float TurnSpeedWBallMult { get; init; } = 0.5f;
    /// <summary>How much faster he turns from a standing start.</summary>
    public float SpeedTurnRatio { get; init; } = 4;
    /// <summary>Fraction of his speed that is left in the sharpest turn.</summary>
    public float TurningSpeedLerpMax { get; init; } = 0.5f;
    /// <summary>The same for steps backwards and sideways.</summary>
    public float StrafingSpeedMod { get; init; } = 0.5f;
    public float SprintSpeedMod { get; init; } = 1.3f;
    /// <summary>Distance at which he adapts to the pace of the player he is chasing.</summary>
    public float FocusSlowdownRange { get; init; } = 3;

    /// <summary>Units per second.</summary>
    public float Speed { get; private set; }
    public bool IsSprinting { get; set; }
    private bool Sprints => IsSprinting && _allowSprint;
    public float MaxSpeed => MovementSpeed * GameBase.Current.BaseSpeed * _controller.SpeedMod * _preset * (Sprints ? SprintSpeedMod : 1);

    public override void Init(IMovementParent parent)
    {
        base.Init(parent);
        _controller = (PlayerController)parent;
        _player = Object.Need<SoccerPlayer>();
    }

    // ---- Orders ----------------------------------------------------------------------------------------------------

    public override void MoveTo(Vector3 target, bool allowSprint, GameObject? moveFocus = null, Action? callback = null, float angleMult = 1)
    {
        if (MovementSpeed <= 0) return;
        ForceMoveTarget(target);
        (_moveFocus, _movementCallback, _allowSprint, _preset) = (moveFocus, callback, allowSprint, 1);
        _lastDistance = WayTo(Target).LengthSquared();
        if (!IsMoving) _progress = Speed = 0;
        IsMoving = true;
    }

    public void MoveByDirection(Vector3 dir, bool allowSprint, GameObject? moveFocus, Action? callback)
    {
        var target = Object.WorldPosition - dir * (_controller.IsPenaltyMode ? KeeperReach : DirectionReach);
        if (_controller.IsPenaltyMode) target.Z = Math.Clamp(target.Z, -FarthestAlongLine, FarthestAlongLine);
        MoveTo(target, allowSprint, moveFocus, callback);
    }

    public void ForceMoveTarget(Vector3 target) => Target = target with { Y = DefaultY };

    /// <summary>Sets his speed immediately, as a fraction of his top speed, which can also be limited.</summary>
    public void PresetMovement(float percSpeed, float maxSpeedMod, bool isMoving)
    {
        (_progress, _preset, IsMoving) = (percSpeed, maxSpeedMod, isMoving);
        Speed = SpeedCurve.At(percSpeed) * MaxSpeed;
    }

    public override void Stop()
    {
        base.Stop();
        _progress = Speed = 0;
        (_moveFocus, _movementCallback) = (null, null);
    }

    private Vector3 WayTo(Vector3 target) => (target - Object.WorldPosition) with { Y = 0 };

    // ---- Frame by frame --------------------------------------------------------------------------------------------

    protected override void OnFrame()
    {
        if (!IsMoving || _controller.IsCarried) return;
        float top = MaxSpeed;
        if (top <= 0) return;
        if (_controller.IsLockedOnBall && Ball.Instance is { } ball) ForceMoveTarget(ball.CanBeFocused ? ball.Position : ball.Target);
        var way = WayTo(Target);
        float distance = way.LengthSquared();
        if (_player.FocusTarget is SoccerPlayer carrier)
        {
            way = WayTo(carrier.Position);
            float near = way.LengthSquared() / (FocusSlowdownRange * FocusSlowdownRange);
            if (near < 1) top = Geometry.Lerp(carrier.Controller?.Speed ?? top, top, near);
        }
        Step(way.LengthSquared() > 0 ? Vector3.Normalize(way) : Object.Forward, top);
        bool passedIt = distance > _lastDistance && !_controller.IsLockedOnBall;
        _lastDistance = distance;
        if (distance < NearTarget && (distance <= Arrival || passedIt)) Arrive();
    }

    private void Step(Vector3 heading, float top)
    {
        bool isLocked = _controller.LockedMovement, isKeeper = _controller.InGkMode, faces = _moveFocus != null && !_player.IsFocusing;
        if (!isLocked) _progress = Math.Min(1, _progress + Time.Delta * Acceleration);
        Speed = isLocked ? top : SpeedCurve.At(_progress) * top;
        if (_controller.IsPenaltyMode)
        {
            heading = new(0, 0, heading.Z);
        }
        else if (!faces && !isKeeper)
        {
            heading = Turn(heading, Speed / top);
            Object.WorldRotation = Geometry.LookAlong(heading);
        }
        else if (faces)
        {
            _controller.TurnTo(_moveFocus!.WorldPosition);
            float ahead = Vector3.Dot(heading, Object.Forward), aside = MathF.Abs(Vector3.Dot(heading, Object.Right));
            if (!isKeeper) Speed *= ahead < 0 ? StrafingSpeedMod : Geometry.Lerp(1, StrafingSpeedMod, aside);
        }
        _controller.SetMovementAxis(heading, faces || isKeeper);
        if (!isLocked) _controller.Carry(heading * (Speed * Time.Delta));
    }

    /// <summary>The faster he runs, the wider the curve; the sharper the curve, the slower he gets.</summary>
    private Vector3 Turn(Vector3 heading, float share)
    {
        float rate = TurnSpeed * (_player.HasBall ? TurnSpeedWBallMult : 1) / (Sprints ? SprintSpeedMod : 1);
        float from = Geometry.YawOf(Object.Forward),
            turned = Geometry.AngleBetween(from, Geometry.YawOf(heading)) * Math.Min(1, Time.Delta * Geometry.Lerp(rate * SpeedTurnRatio, rate, share));
        Speed *= Geometry.Lerp(TurningSpeedLerpMax, 1, MathF.Cos(turned * Geometry.Radians));
        float yaw = (from + turned) * Geometry.Radians;
        return new(MathF.Sin(yaw), 0, MathF.Cos(yaw));
    }

    private void Arrive()
    {
        if (_movementCallback is { } callback)
        {
            _movementCallback = null;
            callback();
            return;
        }
        Stop();
        _controller.MovementEnded();
    }
}
