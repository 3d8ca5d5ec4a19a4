/*
 * MoveTo fixes the start, target and duration of a move, and OnFrame carries the object along by
 * interpolating between the two. A new MoveTo restarts from wherever the object is. Subclasses can
 * react in AfterMoveTo.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Moves its object in a straight line at constant speed.</summary>
public class BaseMovement : Component
{
    private IMovementParent? _parent;
    private Vector3 _startPos;
    /// <summary>
    /// The inverse of the duration in seconds, and the share of the way covered.
    /// </summary>
    private float _timeInv, _movementDelta;

    /// <summary>Units per second, before any factors.</summary>
    public float MovementSpeed { get; init; } = 11;
    public float Acceleration { get; init; } = 3;
    /// <summary>The height of all movement.</summary>
    public float DefaultY { get; init; } = 0.01f;
    public Vector3 Target { get; protected set; }
    public bool IsMoving { get; protected set; }

    public virtual void Init(IMovementParent parent) => _parent = parent;
    public virtual void Stop() => IsMoving = false;

    public virtual void MoveTo(Vector3 target, bool allowSprint, GameObject? moveFocus = null, Action? callback = null, float angleMult = 1)
    {
        // Read once per move, so a later change of SpeedMod only affects the next MoveTo.
        float speed = MovementSpeed * GameBase.Current.BaseSpeed * (_parent?.SpeedMod ?? 1);
        if (speed <= 0) return;
        _startPos = Object.WorldPosition with { Y = DefaultY };
        Target = target with { Y = DefaultY };
        float duration = Vector3.Distance(_startPos, Target) / speed;
        // At zero distance, the inverse would be infinite.
        if (duration > 0)
        {
            IsMoving = true;
            _movementDelta = 0;
            _timeInv = 1 / duration;
        }
        AfterMoveTo();
    }

    protected virtual void AfterMoveTo() { }

    protected override void OnFrame()
    {
        if (!IsMoving) return;
        // Reached one frame after the share hits 1, so IsMoving outlasts the arrival by a frame.
        if (_movementDelta >= 1)
        {
            Object.WorldPosition = Target;
            IsMoving = false;
            return;
        }
        // 22 units at speed 11 take 2 s, so 0.1 s adds 0.05.
        _movementDelta += Time.Delta * _timeInv;
        Object.WorldPosition = Vector3.Lerp(_startPos, Target, Math.Clamp(_movementDelta, 0, 1));
    }
}
