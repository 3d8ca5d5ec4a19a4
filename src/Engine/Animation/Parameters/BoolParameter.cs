/*
 * Turns a flag, stored as 0 or 1, into transition conditions by comparing it with 0.
 */
namespace Vantrel.Engine.Animation;

public sealed class BoolParameter(string name) : AnimatorParameter(name)
{
    public static implicit operator Condition(BoolParameter parameter) => new(parameter, Comparison.Different, 0);
    public static Condition operator !(BoolParameter parameter) => new(parameter, Comparison.Equal, 0);
}
