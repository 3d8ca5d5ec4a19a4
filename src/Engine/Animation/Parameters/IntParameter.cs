/*
 * Builds transition conditions whose whole number becomes a float, like the stored values, so
 * equality is exact only up to a magnitude of 16,777,216.
 */
namespace Vantrel.Engine.Animation;

public sealed class IntParameter(string name) : AnimatorParameter(name)
{
    public Condition Is(int value) => new(this, Comparison.Equal, value);
    public Condition IsNot(int value) => new(this, Comparison.Different, value);
    public static Condition operator >(IntParameter parameter, int value) => new(parameter, Comparison.Above, value);
    public static Condition operator <(IntParameter parameter, int value) => new(parameter, Comparison.Below, value);
}
