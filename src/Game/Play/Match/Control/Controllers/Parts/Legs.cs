using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale;

/// <summary>How fast his legs run, as a fraction of full speed, and how they lean and turn into a new direction.</summary>
internal sealed class Legs(MovementSettings settings, AnimatorParameters values)
{
    private const float MinAngleToPivot = 135, Crawl = 0.1f, Tap = 0.5f, FastTurning = 1.4f, FastTurningDamp = 1.54f;
    /// <summary>Degrees per second.</summary>
    public const float FastestTurn = 450;

    private float _speed, _acceleration, _direction, _fastest, _turned;
    private int _turnedIn;

    public float Speed => _speed;
    public bool Moves => _speed > 0.01f;
    /// <summary>Fraction of his speed that he may use.</summary>
    public float Limit { get; set; } = 1;
    /// <summary>Degrees from where he faces to where he wants to go.</summary>
    public float Angle { get; private set; }

    // ---- Speed -----------------------------------------------------------------------------------------------------

    public void PickUp(float speed, float seconds) => _speed = Geometry.SmoothDamp(_speed, speed, ref _acceleration, seconds, Time.Delta);
    public void SlowDown() => PickUp(0, settings.Decceleration);
    public void Halt() => _speed = values[PlayerParameters.Speed] = 0;
    public void RememberPace() => _fastest = Math.Max(_fastest, _speed);

    /// <summary>Whether the order that has just ended was too short to get him going.</summary>
    public bool WasTap()
    {
        bool isTap = _fastest is > 0 and < Tap;
        _fastest = 0;
        return isTap;
    }

    // ---- Turning ---------------------------------------------------------------------------------------------------

    public void Aim(Vector3 facing, Vector3 wanted, bool pivots)
    {
        float angle = wanted.LengthSquared() > 0 ? Geometry.AngleBetween(Geometry.YawOf(facing), Geometry.YawOf(wanted)) : 0;
        angle = Math.Clamp(angle, -179, 179);
        Angle = pivots ? 0 : angle;
        _direction = (1 - Math.Clamp(MathF.Cos(angle * Geometry.Radians), 0, 1)) * MathF.Sign(angle);
    }

    /// <summary>
    /// Makes his legs lean, and returns whether his body turns too. A player with the ball turns on the spot before he runs back the way he
    /// came.
    /// </summary>
    public bool Lean(bool carriesBall, bool pivots)
    {
        values[WaitForTurn] = false;
        if (_speed <= Crawl)
        {
            values[Direction] = values[PlayerParameters.Angle] = Angle = 0;
            return false;
        }
        if (!carriesBall)
        {
            values[PlayerParameters.Angle] = 0;
            values.Damp(Direction, _direction, settings.LocomotionDirectionSpeed);
            return true;
        }
        if (!pivots) values[PlayerParameters.Angle] = Angle;
        bool turnsRound = MathF.Abs(Angle) > MinAngleToPivot;
        if (turnsRound || pivots)
        {
            values[WaitForTurn] = turnsRound && !pivots;
            values[Direction] = Angle = 0;
            return false;
        }
        values.Damp(Direction, _direction, settings.LocomotionDirectionSpeedWBall);
        return true;
    }

    public bool HaveTurned => _turnedIn == Time.Frame;

    /// <summary>How many degrees he turns in this frame; the faster he sprints, the fewer. Null if he has already turned.</summary>
    /// <param name="isSteered">The user steers him and expects him to answer at once.</param>
    public float? Turn(float angle, float rotationSpeed, bool isSteered)
    {
        Angle = 0;
        // He gets orders from his team and from his own legs, but only turns once.
        if (HaveTurned) return null;
        _turnedIn = Time.Frame;
        float speed = _speed > FastTurning ? rotationSpeed * (isSteered ? FastTurning : 1 / FastTurningDamp) / _speed : rotationSpeed;
        return _turned = Math.Clamp(angle * speed, -FastestTurn, FastestTurn) * Time.Delta;
    }

    /// <summary>What is left of an animation's turn if he also turns without it.</summary>
    public float Add(float turn)
    {
        float most = FastestTurn * Time.Delta;
        return HaveTurned ? Math.Clamp(_turned + turn, -most, most) - _turned : turn;
    }

    public void EndPivot()
    {
        values[PlayerParameters.Angle] = Angle;
        _direction = values[Direction] = 0;
        values[WaitForTurn] = false;
    }

    public void Straighten()
    {
        _direction = Angle = _fastest = 0;
        values[PlayerParameters.Angle] = values[Direction] = 0;
        values[WaitForTurn] = false;
    }
}
