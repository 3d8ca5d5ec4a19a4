using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Turning on the spot, in small steps and only if the angle is large enough.</summary>
internal sealed class Turning
{
    // Degrees per second. He needs a moment to get going.
    private const float StandingTurn = 310, TurnStart = 0.12f, TurnsBy = 7, WorthAStep = 22, FacesIt = 3;

    private float _speed;
    private bool _isTurning;

    /// <summary>How many degrees he turns in this frame.</summary>
    public float Step(float angle)
    {
        _isTurning = MathF.Abs(angle) > (_isTurning ? FacesIt : WorthAStep);
        float wanted = _isTurning ? Math.Clamp(angle * TurnsBy, -StandingTurn, StandingTurn) : 0;
        _speed = Geometry.MoveTowards(_speed, wanted, StandingTurn / TurnStart * Time.Delta);
        return _speed * Time.Delta;
    }
}
