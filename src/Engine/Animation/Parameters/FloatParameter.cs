/*
 * Builds transition conditions from strict comparisons, so a value equal to the threshold meets
 * neither of them.
 */
namespace Vantrel.Engine.Animation;

public sealed class FloatParameter(string name) : AnimatorParameter(name)
{
    public static Condition operator >(FloatParameter parameter, float value) => new(parameter, Comparison.Above, value);
    public static Condition operator <(FloatParameter parameter, float value) => new(parameter, Comparison.Below, value);
}
