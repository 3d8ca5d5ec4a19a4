/*
 * Moves a place button from the look in `before` to the look it had when this object was made.
 * Move adds up time steps until it returns true, and End sets the final look at once.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Counts new stars into a gate. Once there are enough, its message changes.</summary>
internal sealed class StarCount(PlaceButton button, PlaceLook before)
{
    private const float Filling = 0.5f, Leaving = 0.2f, Coming = 0.2f;
    private readonly PlaceLook _now = button.Look;
    private float _time;

    /// <returns>Whether the animation has finished.</returns>
    public bool Move(float delta)
    {
        _time += delta;
        // `filled` reaches 1 at 0.5 s, `left` at 0.7 s and `come` at 0.9 s.
        float filled = Math.Min(1, _time / Filling), left = (_time - Filling) / Leaving, come = (_time - Filling - Leaving) / Coming;
        if (come >= 1 || (filled >= 1 && before.Message == _now.Message))
        {
            End();
            return true;
        }
        button.Look = come > 0
            ? _now with { Gone = 1 - come }
            : before with { Counted = float.Lerp(before.Stars, _now.Stars, Geometry.SmoothStep(0, 1, filled)), Gone = Math.Clamp(left, 0, 1) };
        return false;
    }

    public void End() => button.Look = _now;
}
